namespace Vorn.Tiel.HostRender;

/// <summary>Keys of effects and names of projectiles that the battle's code plays by itself.</summary>
public static partial class HostRenderConst
{
    public const string CellSelectedVFX = "_Cell_Selected";
    public const string CellTargetableVFX = "_Cell_Targetable";
    public const string CombineCandidateVFX = "_Cell_Activation";
    public const string CellPowerUpVFX = "PowerUp_System";
    public const string CombineDarkenVFX = "Combine_Activate";
    public const string MobSpawnEffectByDieVFXAlly = "_Mob_Spawn_Before_Ally";
    public const string MobSpawnEffectByDieVFXEnemy = "_Mob_Spawn_Before_Enemy";
    public const string PoisonHitVFX = "Hit_Poison";
    public const string FireHitVFX = "Hit_Fire";
    public const string HitVFXId = "Hit";
    public const string CriticalVFXId = "Critical";
    public const string MobRewardManaVFXId = "Reward_Mana_Mob";
    public const string TowerSummonForeNoticeVFXId = "Fore_Notice";
    public const string BossDropCoinVFXId = "Drop_Coin";
    public const string BossDropBoxVFXId = "Drop_Box";
    public const string BossDropRaidCoinVFXId = "Drop_Raid_Coin";
    public const string TowerThreatVFXId = "Tower_Threat";
    public const string TowerStruckVFXId = "Tower_Struck";
    public const string UnitAddStarOne = "Add_Star_One";
    public const string UnitAddStarTwo = "Add_Star_Two";
    public const string BossConsumeProjAssetName = "FX_Mob_Absorb_Projectile_00";
    public const string BossSpawnProjAssetName = "FX_Proj_Spawn_Mob_Boss_00";
    public const string ShieldOnceBrokenVFX = "_Shield_Once_Broken";
    public const string PassiveShieldVFX = "PassiveShield";
    public const string DispellVFX = "Dispell_Unit";
    public const string RaidBossProj00Name = "FX_Proj_Mob_Olga_01";
    public const string RaidBossProj01Name = "FX_Proj_Mob_Olga_00";
    public const string DayFlyExplosion = "DayFly_Explosion";
    public const string AmberSleep = "Amber_Sleep";
    public const string DeathExplosion = "Death_Explosion";
    public const string ExtraStarUp = "Extra_Star_Up";
    public const string GreenHeartCombineVfx = "Green_Heart_Combine";
    public const string RedHeartCombineVfx = "Red_Heart_Combine";
    public const string RedHeartDestroy = "FX_RedHeart_Destroy";
    public const string ItemStarShowerLocation = "FX_RaceTrack_Star_Shower_00";
    public const string ItemStarShowerFall = "FX_RaceTrack_Star_Shower_01";

    /// <summary>The caller adds the number of stars.</summary>
    public const string ItemStarUpOnCellPrefix = "FX_RaceTrack_Star_Up_";

    public const string CommonHeal = "FX_Common_Heal";
    public const string CommonDotHeal = "FX_Common_Heal_Dot";
    public const string MobReverseOut = "FX_Mob_Reverse_Out";
    public const string MobReverseIn = "FX_Mob_Reverse_In";
    public const string RandomDmgUp = "FX_Buff_Success_00";
    public const string KeikaKillUnitVFX = "FX_Tower_Keika_Destroy";
    public const string KeikaCombinedVFX = "FX_Tower_Keika_Buff_Disappear";
    public const string keikaMaskVfxId = "KeikaMask";
    public const string keikaMaskMaxVfxId = "KeikaMaskMax";
    public const string BelialKillUnitVFX = "FX_Tower_Belial_Destroy";
    public const string TeddyCombineStarUpX1Vfx = "FX_Teddy_Combine_StarUp_1";
    public const string TeddyCombineStarUpX2Vfx = "FX_Teddy_Combine_StarUp_2";
    public const string TeddyCombineStarDownX1Vfx = "FX_Teddy_Combine_StarDown_1";
    public const string TeddyCombineStarDownX2Vfx = "FX_Teddy_Combine_StarDown_2";
    public const string IncreaseStarAriaVfx = "FX_Aria_StarUp_1";
    public const string DecreaseStarAriaVfx = "FX_Aria_StarDown_1";

    /// <summary>The caller adds the score.</summary>
    public const string ScheduleAddBoardLogicBuffScoreVfxIdPrefix = "FX_RaceTrack_Star_Up_";

    public const string HourGrassHitVFX = "FX_Mob_TimeLock_Hit_00";
}
