namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// One road from tower to tower, and on it two bosses that push each other. Who hits his boss harder drives him, and with him
/// the other, towards the opponent.
/// </summary>
public sealed partial class PushGameRule(GameData data, ManagedRandom? hostRandom) : MultiGameRule(data, hostRandom, -75464)
{
    private readonly int limitTick = ConstCommon.push_time_total;

    public override int RoadSegment => 18;
    public override int WidthRoadToBoard => ConstCommon.push_width_board_to_road;
    public override int HeightRoadToBoard => ConstCommon.push_height_board_to_road;
    public override bool NeedToSetNextBossId => false;

    protected override RoadReach Reach => RoadReach.Push;

    /// <summary>No wave has a duration here.</summary>
    public override void Initialize() { }

    public override Vector2 RoadIndexToVector2(int roadIndex) => GetPlaceAroundBoard(roadIndex, 4, -75465);

    /// <summary>The board lies on the far side of the road.</summary>
    public override Vector2 CellIndexToVector2(int cellIndex) =>
        base.CellIndexToVector2(cellIndex) + new Vector2(0, 6 * (RoadDistance / RoadSegment / 2));

    public override Vector2 ToOpponentPos(Vector2 pos) => new(pos.X, -pos.Y);

    public override int CellCountToOpBoard() => 0;

    protected override void DoProcess(int currentTick)
    {
        if (limitTick < currentTick)
            EndGame();
        base.DoProcess(currentTick);
        if (FindBoss(Player1, SnBoss1) is not { } boss1 || FindBoss(Player2, SnBoss2) is not { } boss2)
            return;

        UpdateBossPosition(boss1, boss2);
        if (HostMode)
            DistributeMana(currentTick, boss1, boss2);
    }

    /// <summary>The only wave is the bosses'.</summary>
    protected override bool IsNextWaveStarted(int tick) => CurrentWave == 0 && tick >= GameRuleHelper.GetGameStartDelay(Mode);

    protected override void AttackAim(PlayerData player, WorldData world, UnitData unit, int target, AttackTimeInfo info)
    {
        if (target != 0)
            FreezeOpBoardWispOnAttackAim(player, unit, info);
        base.AttackAim(player, world, unit, target, info);
    }

    protected override void OnTowerAttacked(PlayerData player, int oldHp, int newHp)
    {
        if (newHp < 1)
            EndGame();
    }

    /// <summary>A fallen tower loses. Else the boss decides who is farther from his player's tower.</summary>
    protected override int GetWinnerIdUser()
    {
        var (hp1, hp2) = (Player1.World.Tower.Hp, Player2.World.Tower.Hp);
        if (hp1 != hp2 && Math.Min(hp1, hp2) < 1)
            return hp1 < 1 ? IdUser2 : IdUser1;

        return GetBossPos(Player2, SnBoss2) < GetBossPos(Player1, SnBoss1) ? IdUser2 : IdUser1;
    }

    protected override Dictionary<GameResultKey, int> GetGameResult(int winnerId, int surrenderId)
    {
        var loserPos = winnerId == IdUser1 ? GetBossPos(Player2, SnBoss2) : GetBossPos(Player1, SnBoss1);
        var pushPos = Math.Clamp(loserPos, 0, ConstCommon.road_distance_push_mode);
        HostLogger.Log(LogLevel.Debug, $"game-result push-pos : {pushPos}/{ConstCommon.road_distance_push_mode}");

        var result = base.GetGameResult(winnerId, surrenderId);
        result[GameResultKey.PushPos] = pushPos;
        return result;
    }
}
