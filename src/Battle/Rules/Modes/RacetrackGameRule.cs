namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players on one road round their board, against the clock: they share the tower's lives and the score. One of them owns the
/// road at a time; mobs and obstacles come onto the owner's.
/// </summary>
public sealed partial class RacetrackGameRule : PartnerGameRule
{
    /// <summary>The roads are one from their first place on.</summary>
    private const int Joint = 1;

    private const int ActiveDelay = 500;

    private readonly int limitTick = ConstCommon.racetrack_time_total;

    public RacetrackGameRule(GameData data, ManagedRandom? hostRandom)
        : base(data, hostRandom, -75193, Joint, false)
    {
        MobSelector1 = new MobSelectorCoop(Player1.World.Road, Player2.World.Road, Joint);
        MobSelector2 = new MobSelectorCoop(Player2.World.Road, Player1.World.Road, Joint);
        if (!HostMode)
            return;

        // What one player uses is locked for both.
        Player1.World.OnUsableUse += usable => LockUsable(Player2, usable);
        Player2.World.OnUsableUse += usable => LockUsable(Player1, usable);
    }

    public override int RoadSegment => 24;
    public override int WidthRoadToBoard => ConstCommon.race_track_width_board_to_road;
    public override int HeightRoadToBoard => ConstCommon.race_track_height_board_to_road;
    public override bool NeedToSetNextBossId => false;

    protected override RoadReach Reach => RoadReach.Racetrack;

    public override Vector2 RoadIndexToVector2(int roadIndex) => GetPlaceAroundBoard(roadIndex, 1, -75242);

    /// <summary>The board lies on the far side, inside the loop.</summary>
    public override Vector2 CellIndexToVector2(int cellIndex) =>
        base.CellIndexToVector2(cellIndex) + new Vector2(0, 6 * (RoadDistance / RoadSegment / 2));

    /// <summary>To the partner the road runs the other way.</summary>
    public override (int BeginPos, int EndPos) GetAttackRange(int idUser, int cellIndex, AttackRangeType rangeType)
    {
        var (first, last) = GetReach(cellIndex, rangeType);
        return ToRange(idUser == RoadOwnerPlayerId() ? (first, last) : (RoadMaxIndex - last, RoadMaxIndex - first));
    }

    /// <summary>A new owner has the road only once the change is over.</summary>
    public int RoadOwnerPlayerId() =>
        GameData.RoadOwnerChangeTick < CurrentTick ? GameData.RoadOwnerPlayerId : GetOpPlayer(GameData.RoadOwnerPlayerId)!.IdUser;

    protected override MobSelector GetCombineActionMobSelector(PlayerData player) =>
        new MobSelectorCoop(player.World.Road, GetOpPlayer(player.IdUser)!.World.Road, Joint);

    protected override IReadOnlyList<int> GetListIdBoss(int idBand, int round) => ConstTableHelper.GetListIdBossInf(idBand, round);

    protected override void HostInitOnFirstUpdate()
    {
        base.HostInitOnFirstUpdate();
        foreach (var player in GameData.GetPlayerEnumerable())
            player.World.SetUsable(CurrentTick, ConstCommon.racetrack_item_default, 1);
    }

    protected override void DoProcess(int currentTick)
    {
        if (limitTick < currentTick)
            EndGame();
        base.DoProcess(currentTick);
    }

    /// <summary>A wave lasts its time or until the road is clear, and waits while the road changes hands.</summary>
    protected override bool IsNextWaveStarted(int tick)
    {
        if (CurrentWave == 0)
            return tick >= GameRuleHelper.GetGameStartDelay(Mode);
        if (tick <= waveLockTick)
            return false;

        if (CurrentWaveDurationTick >= 1 && tick >= CurrentWaveStartTick + CurrentWaveDurationTick)
        {
            NextWaveTick = 0;
            return true;
        }

        if (!HostMode)
            return CurrentWave < GameData.Wave;
        if (TakeNextWaveTick(tick))
            return true;

        PlanWaveAfterClear(
            tick,
            CurrentWaveDurationTick != 0 ? ConstCommon.wave_start_delay_coop_mode : ConstCommon.boss_die_delay_coop_mode
        );
        return false;
    }

    /// <summary>Both towers are one.</summary>
    protected override void OnTowerAttacked(PlayerData player, int oldHp, int newHp)
    {
        GetOpPlayer(player.IdUser)!.World.Tower.GetSyncData().Hp = newHp;
        if (newHp < 1)
            EndGame();
    }

    protected override void OnMobDie(int idUser, MobData mob, bool critical, TeamType attackerTeam, int wavePerRound, int atkUsn)
    {
        base.OnMobDie(idUser, mob, critical, attackerTeam, wavePerRound, atkUsn);
        var score = mob.ConstMob.Score;
        var bonusBp = mob.GetBuffValue(StateLocalData.ToBuffKey(BuffType.BuffMobScoreBp, 0));
        GetPlayer(idUser)!.GetSyncData().Score += score + (int)((long)score * bonusBp / 10000);
    }

    protected override Dictionary<GameResultKey, int> GetGameResult(int winnerId, int surrenderId) =>
        new() { [GameResultKey.RacetrackScore] = Player1.Score + Player2.Score };

    protected override PlayerData? GetMobCreateTargetPlayer(int idUser, bool opBoard) => GetPlayer(RoadOwnerPlayerId());

    protected override int CreateObstacle(
        int currentTick,
        int idUser,
        int pos,
        int searchDistance,
        int damage,
        ConstObstacle constObstacle,
        TeamType attackerTeam,
        int hp,
        int @ref,
        int ownerIdUser
    ) =>
        base.CreateObstacle(
            currentTick,
            RoadOwnerPlayerId(),
            pos,
            searchDistance,
            damage,
            constObstacle,
            attackerTeam,
            hp,
            @ref,
            ownerIdUser
        );

    /// <summary>Since it was laid, the road may have changed hands.</summary>
    protected override void RemoveObstacle(int idUser, int @ref)
    {
        base.RemoveObstacle(idUser, @ref);
        base.RemoveObstacle(GetOpPlayer(idUser)!.IdUser, @ref);
    }

    protected override void OnMobAddAttacked(int idUser, int idCard, int pos) => base.OnMobAddAttacked(RoadOwnerPlayerId(), idCard, pos);

    protected override void GenerateWaveMob(int newWave, int waveStartTick, int wavePerRound)
    {
        var owner = GetPlayer(RoadOwnerPlayerId())!;
        var beginTick = waveStartTick + GameRuleHelper.GetWaveMobCreateDelay(Mode, newWave, wavePerRound) + ActiveDelay;
        foreach (var (tick, idMob) in ConstWave.GetData(GetCurrentWaveSet(), newWave, wavePerRound).Mobs)
        {
            AddWaveMob(owner, idMob, newWave, beginTick + tick, MobCreateType.Rule);
        }
    }
}
