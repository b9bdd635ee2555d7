namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players against one boss, which stands where their roads are one. Its hit points decide the phase, and the phase decides
/// which mobs come. A tower that falls returns as long as the partner's stands.
/// </summary>
public sealed partial class RaidGameRule : PartnerGameRule
{
    /// <summary>The first mob of every raid.</summary>
    private const int SnBoss = 1;

    /// <summary>From the end of a change of phase to the next wave.</summary>
    private const int WaveDelayAfterPhase = 1000;

    private readonly ConstRaid constRaid;

    /// <summary>From 1 to 3; 0 without a boss.</summary>
    private int currentPhase;

    /// <summary>Until then no wave begins.</summary>
    private int phaseTransEndTick;

    public RaidGameRule(GameData data, ManagedRandom? hostRandom)
        : base(data, hostRandom, -75374, ConstCommon.road_joint_raid_mode, true)
    {
        MobSelector1 = CreateMobSelector(Player1);
        MobSelector2 = CreateMobSelector(Player2);
        constRaid = ConstRaid.GetData(data.GameMode.GetAttr_Int(GameModeAttr.id_raid));
        ReadPhase();
    }

    public override int RoadSegment => 9;
    public override int WidthRoadToBoard => ConstCommon.raid_width_board_to_road;
    public override int HeightRoadToBoard => ConstCommon.raid_height_board_to_road;
    public override bool NeedToSetNextBossId => false;

    protected override RoadReach Reach => RoadReach.Raid;

    public override Vector2 RoadIndexToVector2(int roadIndex) => GetPlaceAroundBoard(roadIndex, 4, -75375);

    protected override MobSelector GetCombineActionMobSelector(PlayerData player) => CreateMobSelector(player);

    protected override void DoProcess(int currentTick)
    {
        ReadPhase();
        base.DoProcess(currentTick);
    }

    /// <summary>The better of both players' masteries counts for the boss.</summary>
    protected override long GetMobHpFromMastery(PlayerData player, long mobHp, MobType mobType)
    {
        if (mobType != MobType.RaidBoss)
            return base.GetMobHpFromMastery(player, mobHp, mobType);

        var bp = Math.Max(
            Player1.GetMasteryPoint(MasteryBuffKey.spawn_mob_hp_down),
            Player2.GetMasteryPoint(MasteryBuffKey.spawn_mob_hp_down)
        );
        return bp < 1 ? mobHp : mobHp - mobHp * bp / 10000;
    }

    protected override void OnTowerAttacked(PlayerData player, int oldHp, int newHp)
    {
        if (oldHp < 1 || newHp > 0)
            return;

        var tower = player.World.Tower.GetSyncData();
        var partnerTower = GetOpPlayer(player.IdUser)!.World.Tower.GetSyncData();
        if (partnerTower.Hp >= 1)
        {
            tower.ResurrectionTick = CurrentTick + ConstCommon.raid_resurrection_tick;
            return;
        }

        tower.ResurrectionTick = 0;
        partnerTower.ResurrectionTick = 0;
        EndGame();
    }

    /// <summary>Towers whose fall has ended the battle stay down.</summary>
    protected override void OnTowerResurrection(int idUser, TowerData tower)
    {
        if (IsEnded)
            return;

        tower.GetSyncData().Hp = 1;
        tower.GetSyncData().ImmuneTick = 0;
    }

    protected override void OnMobDie(int idUser, MobData mob, bool critical, TeamType attackerTeam, int wavePerRound, int atkUsn)
    {
        base.OnMobDie(idUser, mob, critical, attackerTeam, wavePerRound, atkUsn);
        if (mob.IdMob == constRaid.IdMob)
            EndGame();
    }

    /// <summary>How many phases of the boss the players got through.</summary>
    protected override Dictionary<GameResultKey, int> GetGameResult(int winnerId, int surrenderId)
    {
        var phase = FindBoss() is { Hp: <= 0 } ? 3 : Math.Max(0, currentPhase - 1);
        HostLogger.Log(LogLevel.Debug, $"Raid - GetGameResult : {phase}");
        return new() { [GameResultKey.RaidPhase] = phase };
    }

    private MobSelectorRaid CreateMobSelector(PlayerData player) =>
        new(player.World.Road, GetOpPlayer(player.IdUser)!.World.Road, ConstCommon.road_joint_raid_mode);

    private MobData? FindBoss() => FindMob(Player1.World, SnBoss);

    /// <summary>Asks the boss itself, who also tells a client that joins in the middle of a change.</summary>
    private void ReadPhase() =>
        (currentPhase, phaseTransEndTick) = FindBoss()?.GetSpecialLogic() is IRaidBoss boss ? (boss.Phase, boss.PhaseTick) : (0, 0);
}
