namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Two players in one battle, as opponents or partners. The other player is called the opponent in both cases. The first
/// player acts first in every part of a step.
/// </summary>
public abstract partial class MultiGameRule : BaseGameRule
{
    private readonly Dictionary<(int Cell, int OpCell), int> cellToCellDistanceCache = [];

    /// <summary>Scratch room for cells that an effect selects, on the own board and on the opponent's.</summary>
    private readonly List<int> selectUnitList = [];
    private readonly List<int> selectOpUnitList = [];

    /// <param name="data">The battle.</param>
    /// <param name="hostRandom">Only for the host.</param>
    /// <param name="missingPlayerCode">What a battle without two players fails with.</param>
    protected MultiGameRule(GameData data, ManagedRandom? hostRandom, int missingPlayerCode)
        : base(data, hostRandom)
    {
        if (data.GetPlayer(TeamType.Team01) is not { } first || data.GetPlayer(TeamType.Team02) is not { } second)
            throw new HostException("멀티 모드의 플레이어가 2명이 아님", missingPlayerCode);

        (Player1, Player2) = second.IdUser < first.IdUser ? (second, first) : (first, second);
        MobSelector1 = new MobSelector(Player1.World.Road);
        MobSelector2 = new MobSelector(Player2.World.Road);
    }

    /// <summary>The player with the smaller id.</summary>
    public PlayerData Player1 { get; }
    public PlayerData Player2 { get; }
    public int IdUser1 => Player1.IdUser;
    public int IdUser2 => Player2.IdUser;

    /// <summary>The mobs that each player's units shoot at. Modes with joined roads set their own.</summary>
    protected MobSelector MobSelector1 { get; set; }
    protected MobSelector MobSelector2 { get; set; }

    public override PlayerData? GetPlayer(int idUser) =>
        idUser == IdUser1 ? Player1
        : idUser == IdUser2 ? Player2
        : null;

    public override PlayerData? GetOpPlayer(int idUser) =>
        idUser == IdUser1 ? Player2
        : idUser == IdUser2 ? Player1
        : null;

    public override MobSelector? GetMobSelector(int idUser) =>
        idUser == IdUser1 ? MobSelector1
        : idUser == IdUser2 ? MobSelector2
        : null;

    public override void Surrender(int idPlayer)
    {
        if (GetOpPlayer(idPlayer) is { } winner)
            EndGame(winner.IdUser, idPlayer);
        else
            HostLogger.Log(LogLevel.Error, $"failed to surrender(who are you??) - player id:{idPlayer} rule-type:{(int)RuleType}");
    }

    /// <summary>Where a place of the opponent's side lies, seen from the own side: mirrored, with row 0 nearest.</summary>
    public virtual Vector2 ToOpponentPos(Vector2 pos) => new(pos.X, -pos.Y - 3 * (RoadDistance / RoadSegment));

    /// <summary>Cells from the own board to the opponent's.</summary>
    public virtual int CellCountToOpBoard() => 3;

    public int GetCellToOpCellDistance(int cellIndex, int opCellIndex)
    {
        if (!cellToCellDistanceCache.TryGetValue((cellIndex, opCellIndex), out var distance))
        {
            distance = Distance(CellIndexToVector2(cellIndex), ToOpponentPos(CellIndexToVector2(opCellIndex)));
            cellToCellDistanceCache.Add((cellIndex, opCellIndex), distance);
        }

        return distance;
    }

    protected override void DoProcess(int currentTick)
    {
        ProcessLocalSchedule(currentTick);
        ProcessProjectiles(currentTick);
        ProcessObstacle(Player1, MobSelector1, currentTick);
        ProcessObstacle(Player2, MobSelector2, currentTick);
        Floor.ProcessFloorBuffState(Player1);
        Floor.ProcessFloorBuffState(Player2);

        Player1.World.PreProcessAttack();
        Player2.World.PreProcessAttack();
        ProcessAttack(Player1, MobSelector1, MobSelector2, currentTick);
        ProcessAttack(Player2, MobSelector2, MobSelector1, currentTick);
        Player1.World.PostProcessAttack();
        Player2.World.PostProcessAttack();

        // A shot at close range may hit in the same step.
        ProcessProjectiles(currentTick);
        Floor.ProcessFloorBuffState(Player1);
        Floor.ProcessFloorBuffState(Player2);
        ProcessJob(Player1, LastTick, currentTick);
        ProcessJob(Player2, LastTick, currentTick);
    }

    /// <summary>Projectiles may come from the other board.</summary>
    protected override PlayerData? GetAttackPlayer(PlayerData player, ProjectileLocalData projectile) =>
        player.Team == projectile.AttackerTeam ? player : GetOpPlayer(player.IdUser);

    protected override int GetAtkUnitUsn(PlayerData player, ProjectileLocalData projectile) =>
        base.GetAtkUnitUsn(projectile.FromOpponent ? GetOpPlayer(player.IdUser)! : player, projectile);

    protected override PlayerData? GetMobCreateTargetPlayer(int idUser, bool opBoard) => opBoard ? GetOpPlayer(idUser) : GetPlayer(idUser);

    protected override bool HasValidFireTarget(UnitData unit, WorldData world)
    {
        if (unit.Target == 0 || unit.ConstCard is not { } card || unit.ConstProj == null)
            return false;

        return card.TargetType switch
        {
            TargetType.Pos or TargetType.Cell => true,
            TargetType.Mob => (
                FindMob(world, unit.Target) ?? GetOpPlayer(world.Upper.IdUser)?.World.Road.GetMobs(unit.Target)
            )?.IsValidFireTarget() ?? false,
            _ => false,
        };
    }

    /// <summary>The damage counts for the side that did it. Partners' mobs may have been hurt by either deck.</summary>
    protected override void OnMobDamaged(int idUser, MobData mob, long realDamage, long damage, TeamType atkTeam, int atkIdCard)
    {
        if (GetPlayer(idUser) is not { } player || GetOpPlayer(idUser) is not { } opponent)
            return;

        if (atkTeam == TeamType.None && RuleType.IsCoopType())
        {
            if (!RecordDamagePerIdCard(player, damage, atkIdCard) && !RecordDamagePerIdCard(opponent, damage, atkIdCard))
                player.Deck.RecordDamagePerCard(damage, atkIdCard);
            return;
        }

        var attacker = player.Team == (atkTeam == TeamType.None ? mob.Upper.GetTeam() : atkTeam) ? player : opponent;
        if (!RecordDamagePerIdCard(attacker, damage, atkIdCard))
            attacker.Deck.RecordDamagePerCard(damage, atkIdCard);
    }

    protected override void GenerateDeathOverTimeBomb(int bombCount)
    {
        GenerateDeathOverTimeBomb(Player1, bombCount, selectUnitList);
        GenerateDeathOverTimeBomb(Player2, bombCount, selectUnitList);
    }

    protected override void OnRefreshRoadBuff(int idUser)
    {
        base.OnRefreshRoadBuff(idUser);
        DoRefreshBuff(GetPlayer(idUser)!, GetOpPlayer(idUser)!.World.Road, RoadBuffActionType.OpStarSum);
    }

    protected override void OnRefreshBoardBuff(int idUser)
    {
        var board = GetPlayer(idUser)!.World.Board;
        var opBoard = GetOpPlayer(idUser)!.World.Board;
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (unit.ConstCard is not { BoardBuffActionType: BoardBuffActionType.SameStarOnBoard } card)
                continue;

            if (card.BoardBuffType != BuffType.None)
                board.AddBuff(unit.Star, unit.IdCard, card.BoardBuffType, card.BoardBuffValue);
            if (card.BoardBuffTypeOp != BuffType.None)
                opBoard.AddBuff(unit.Star, unit.IdCard, card.BoardBuffTypeOp, card.BoardBuffValueOp);
        }
    }

    /// <summary>Partners do not reflect each other's effects.</summary>
    protected override bool FindRune(WorldData world, RuneBuffKey runeBuffKey, int idCard, out int runeValue)
    {
        runeValue = 0;
        return !(runeBuffKey == RuneBuffKey.rune_sp_reflect_shield && RuleType.IsCoopType())
            && base.FindRune(world, runeBuffKey, idCard, out runeValue);
    }

    private void ProcessProjectiles(int currentTick)
    {
        ProcessProjectile(Player1, MobSelector1, currentTick);
        ProcessProjectile(Player2, MobSelector2, currentTick);
        ProcessRicochetHostProj(Player1);
        ProcessRicochetHostProj(Player2);
    }

    private void ProcessAttack(PlayerData player, MobSelector mobSelector, MobSelector opMobSelector, int currentTick)
    {
        var opponent = GetOpPlayer(player.IdUser)!;
        foreach (var unit in player.World.Board.GetUnitEnumerable())
        {
            if (!unit.IsActive())
                continue;

            if (unit.ConstCard is { TargetOpMob: true, TargetType: TargetType.Mob or TargetType.Pos })
                ProcessAttack(player, opponent.World, opMobSelector, unit, LastTick, currentTick);
            else
                ProcessAttack(player, player.World, mobSelector, unit, LastTick, currentTick);
        }

        player.World.Road.ProcessRoadBuff(player, mobSelector, currentTick);
    }
}
