namespace Vorn.CommonData.Enum;

/// <content>The questions that are asked most, by name.</content>
public static partial class GameModeExtension
{
    public static bool HasTag_Pvp(this GameMode mode) => mode.HasTag(GameModeTag.pvp);

    public static bool HasTag_Friend(this GameMode mode) => mode.HasTag(GameModeTag.friend);

    public static bool HasTag_Clan(this GameMode mode) => mode.HasTag(GameModeTag.clan);

    public static bool HasTag_Inf(this GameMode mode) => mode.HasTag(GameModeTag.inf);

    public static bool HasTag_BanCard(this GameMode mode) => mode.HasTag(GameModeTag.ban_card);

    public static bool HasTag_InfHard(this GameMode mode) => mode.HasTag(GameModeTag.inf_hard);

    public static bool HasTag_Raid(this GameMode mode) => mode.HasTag(GameModeTag.raid);

    public static bool HasTag_Racetrack(this GameMode mode) => mode.HasTag(GameModeTag.racetrack);

    public static bool HasTag_Push(this GameMode mode) => mode.HasTag(GameModeTag.push);

    public static bool HasTag_Challenge(this GameMode mode) => mode.HasTag(GameModeTag.challenge);

    public static bool HasTag_ManaCap(this GameMode mode) => mode.HasTag(GameModeTag.mana_cap);

    public static bool HasTag_Test(this GameMode mode) => mode.HasTag(GameModeTag.test);

    public static bool HasTag_SinglePlay(this GameMode mode) => mode.HasTag(GameModeTag.single_play);

    public static bool HasAttr_InitTowerHp(this GameMode mode) => mode.HasAttr(GameModeAttr.init_tower_hp);

    public static bool HasAttr_IdRaid(this GameMode mode) => mode.HasAttr(GameModeAttr.id_raid);

    public static bool HasAttr_CostTokenP1(this GameMode mode) => mode.HasAttr(GameModeAttr.cost_token_p1);

    public static bool HasAttr_CostTokenP2(this GameMode mode) => mode.HasAttr(GameModeAttr.cost_token_p2);

    public static bool HasAttr_WavePerRound(this GameMode mode) => mode.HasAttr(GameModeAttr.wave_per_round);

    public static bool HasAttr_LockCard(this GameMode mode) => mode.HasAttr(GameModeAttr.lock_card);

    public static bool HasAttr_IdPreset(this GameMode mode) => mode.HasAttr(GameModeAttr.id_preset);

    public static bool HasAttr_ManaCap(this GameMode mode) => mode.HasAttr(GameModeAttr.mana_cap);

    public static bool HasAttr_BossMana(this GameMode mode) => mode.HasAttr(GameModeAttr.boss_mana);

    public static bool HasAttr_BanRole(this GameMode mode) => mode.HasAttr(GameModeAttr.ban_role);

    public static bool HasAttr_BanGrade(this GameMode mode) => mode.HasAttr(GameModeAttr.ban_grade);

    public static bool HasAttr_MobKillManaRate(this GameMode mode) => mode.HasAttr(GameModeAttr.mob_kill_mana_rate);

    public static bool HasAttr_IdWaveSet(this GameMode mode) => mode.HasAttr(GameModeAttr.id_wave_set);

    public static bool HasAttr_BombPerWave(this GameMode mode) => mode.HasAttr(GameModeAttr.bomb_per_wave);

    public static bool HasAttr_BombTimer(this GameMode mode) => mode.HasAttr(GameModeAttr.bomb_timer);

    public static bool HasAttr_StarDownTimer(this GameMode mode) => mode.HasAttr(GameModeAttr.star_down_timer);
}
