namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What lies on the floor of a cell, be it soil, flowers, thorns or frost, and serves or harms whatever card stands there. A cell belongs to
/// one card's floor for good. Thorns and frost lie in layers; soil is the stronger, the more of it a board has, and flowers, the more touch.
/// </summary>
/// <remarks>Shots lay floors where they land, on host and clients alike. Who owns the cell stands in the unit's record.</remarks>
public sealed class Floor(UnitData unit)
{
    internal static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["combine_cynthia"] = (card, a) =>
        {
            LayOnMerge(card, a, TargetSelectType.RandomFloor, ConstCommon.host_proj_default_duration);
            Lay(card.CombineAction.Projectile, BuffType.BuffSpeedUp, 0);
        },
        ["unique_cynthia"] = (card, a) =>
            Grow(card.FloorLogicBuffParam01, FloorBuffStateLogicType.ConnectedFloorBuffState, BuffType.BuffSpeedUp, a.Value, a.X1, 0),

        ["combine_persephone"] = LayOnOpponent,
        ["combine_persephone_coop"] = LayOnOpponent,
        ["card_skill_lisa_champ"] = (card, a) => LayBySkill(card, a, BuffType.DebuffSlow, 0),
        ["card_skill_lisa_champ_coop"] = (card, a) => LayBySkill(card, a, BuffType.BuffSpeedUp, 1),

        ["skill_wodan"] = (card, a) =>
        {
            var skill = TowerSkillKeywords.Choose(card, TowerSkillType.FloorBuffOnEachBoard, a.X1);
            skill.TargetType = TargetType.Cell;
            skill.UnitCnt = a.X2;
            skill.ExtraUnitCnt = 1;
            skill.ExtraUnitBp = a.Value;
            skill.FloorBuffIndex = a.X3;
            skill.FloorBuffOpIndex = a.X4;
        },
        ["unique_wodan"] = (card, a) =>
        {
            var (buff, value) = a.BuffOf(a.X1);
            var shot = GetShot(card.TowerSkill, a.X2);
            shot.IdProj = a.X3;
            Lay(shot, buff, value, a.X2);
            Grow(card.GetFloorLogicBuffParam(a.X2)!, FloorBuffStateLogicType.CountFloorBuffState, buff, value, a.Value, a.X4);
        },
    };

    private readonly UnitData unit = unit;
    private readonly FastSortedList<long, StateLocalData> localFloorBuffStates = new();
    private readonly FastSortedList<int, int> floorBuffStateSummary = new();
    private readonly Dictionary<int, int> floorBuffStackCount = [];
    private int lastSnFloorBuffState;
    private bool floorBuffStateDirty;

    /// <summary>For the views.</summary>
    public event UnitData.UnitDelegate? OnRefreshFloorBuff;

    /// <summary>The board must value this cell anew.</summary>
    public bool FloorBuffStateLogicDirty { get; private set; }

    /// <summary>How many cells made it as strong as it is: those that touch, or all of the board.</summary>
    public int ConnectedFloorBuffCnt { get; private set; }

    /// <inheritdoc cref="ConnectedFloorBuffCnt"/>
    public int FloorBuffOnBoardCnt { get; private set; }

    public bool IsLaid => unit.FloorBuffStateOwnerIdCard != 0;

    /// <summary>The unit's numbers must be made anew.</summary>
    internal bool IsDirty => floorBuffStateDirty;

    /// <summary>Cells that touch have the same; 0 for floors that don't care.</summary>
    private int ConnectedFloorBuffGroupId { get; set; }

    private ConstCard? FloorBuffStateOwnerConstCard =>
        ConstLookup.Card(
            unit.RuleType,
            unit.FloorBuffStateOwnerIdCard,
            unit.FloorBuffStateOwnerLv,
            unit.FloorBuffStateOwnerStar,
            unit.FloorBuffStateOwnerPower
        );

    private FloorLogicBuffParam? Param => FloorBuffStateOwnerConstCard?.GetFloorLogicBuffParam(unit.FloorBuffIndex);

    /// <summary>Lets a shot lay a floor where it lands.</summary>
    /// <param name="shot">The shot.</param>
    /// <param name="buff">What the floor does.</param>
    /// <param name="value">How much; 0 if that follows from the cells around.</param>
    /// <param name="index">Which of the card's two <see cref="FloorLogicBuffParam"/> governs it.</param>
    internal static void Lay(ConstProjectile shot, BuffType buff, int value, int index = 0)
    {
        shot.TargetType = TargetType.Cell;
        shot.DamageType = DamageType.FloorBuff;
        shot.FloorBuffType = buff;
        shot.FloorBuffValue = value;
        shot.FloorBuffIndex = index;
    }

    /// <summary>A tower's skill lays as many floors on either board, on each its own.</summary>
    internal static void LayOnEachBoard(
        BaseGameRule rule,
        PlayerData player,
        PlayerData opponent,
        ConstCard.TowerSkillMeta skill,
        int shotTick
    )
    {
        var random = rule.GetHostRandom();
        var count = skill.UnitCnt + (GameRuleHelper.Dice(random, skill.ExtraUnitBp) ? skill.ExtraUnitCnt : 0);
        List<int> cells = [];
        Throw(player, skill.FloorBuffIndex);
        Throw(opponent, skill.FloorBuffOpIndex);

        void Throw(PlayerData target, int index)
        {
            GameRuleHelper.GetTargetUnit(target, TargetSelectType.RandomFloor, count, random, cells);
            foreach (var cell in cells)
                target.World.PushHostProjectile(
                    BaseGameRule.TowerCell,
                    target != player,
                    cell,
                    shotTick,
                    ConstCommon.host_op_proj_default_duration,
                    0,
                    player.Team,
                    GetShot(skill, index)
                );
        }
    }

    /// <summary>Twice a step: values all floors of a board, once any asks for it.</summary>
    internal static void ProcessFloorBuffState(PlayerData player)
    {
        var units = player.World.Board.GetUnitEnumerable();
        var dirty = false;
        foreach (var unit in units)
            dirty |= unit.Floor.FloorBuffStateLogicDirty;
        if (!dirty)
            return;

        foreach (var unit in units)
            unit.Floor.ConnectedFloorBuffGroupId = 0;
        foreach (var unit in units)
        {
            unit.Floor.ProcessFloorBuffLogic();
            unit.Floor.FloorBuffStateLogicComplete();
        }
    }

    /// <summary>Gives the cell to a card's floor, or raises the level of the one it has.</summary>
    public bool TrySetFloorBuffStateOwner(int idCard, int lv, int power, int star, int index)
    {
        if (IsLaid && (unit.FloorBuffStateOwnerIdCard != idCard || unit.FloorBuffIndex != index))
            return false;

        unit.FloorBuffIndex = index;
        unit.FloorBuffStateOwnerIdCard = idCard;
        if (lv >= unit.FloorBuffStateOwnerLv)
        {
            unit.FloorBuffStateOwnerLv = lv;
            unit.FloorBuffStateOwnerPower = power;
            unit.FloorBuffStateOwnerStar = star;
        }

        FloorBuffStateLogicDirty = true;
        return true;
    }

    /// <summary>A shot lays its floor.</summary>
    public bool AddFloorBuffState(ConstProjectile shot) =>
        TrySetFloorBuffStateOwner(shot.IdCard, shot.Lv, shot.Power, shot.Star, shot.FloorBuffIndex)
        && AddFloorBuffState(shot.FloorBuffType, shot.FloorBuffValue, shot.FloorBuffTick);

    /// <summary>Adds a buff of the card that owns the floor, up to its limit. Without duration it has no end.</summary>
    public bool AddFloorBuffState(BuffType buffType, int buffValue, int durationTick)
    {
        var param =
            (FloorBuffStateOwnerConstCard ?? throw Error(-75419)).GetFloorLogicBuffParam(unit.FloorBuffIndex) ?? throw Error(-75420);
        if (
            buffType == param.FloorBuffTargetBuffType
            && param.FloorBuffMaxStack > 0
            && CountStates(StateLocalData.ToBuffKey(buffType, unit.FloorBuffStateOwnerIdCard)) >= param.FloorBuffMaxStack
        )
            return false;

        lastSnFloorBuffState++;
        UnitData.AddState(
            localFloorBuffStates,
            lastSnFloorBuffState,
            buffType,
            buffValue,
            unit.FloorBuffStateOwnerIdCard,
            unit.UnitProcessTick,
            durationTick
        );
        CheckFloorBuffStateSummary();
        return true;
    }

    public bool HasFloorBuffState(int buffKey) => floorBuffStateSummary.ContainsKey(buffKey);

    public int GetFloorBuffStackCount(BuffType buffType) =>
        floorBuffStackCount.GetValueOrDefault(StateLocalData.ToBuffKey(buffType, unit.FloorBuffStateOwnerIdCard));

    internal void Load(UnitSyncData data)
    {
        lastSnFloorBuffState = data.LastSnFloorState;
        UnitData.Load(localFloorBuffStates, data.FloorStates);
        switch (Param?.FloorBuffLogicType)
        {
            case FloorBuffStateLogicType.CountFloorBuffState:
                FloorBuffOnBoardCnt = data.FloorBuffExtraData;
                break;
            case FloorBuffStateLogicType.ConnectedFloorBuffState:
                ConnectedFloorBuffCnt = data.FloorBuffExtraData;
                break;
        }

        CheckFloorBuffStateSummary();
    }

    internal void Save(UnitSyncData data)
    {
        data.LastSnFloorState = lastSnFloorBuffState;
        UnitData.Save(localFloorBuffStates, data.FloorStates);
        data.FloorBuffExtraData = Param?.FloorBuffLogicType switch
        {
            FloorBuffStateLogicType.CountFloorBuffState => FloorBuffOnBoardCnt,
            FloorBuffStateLogicType.ConnectedFloorBuffState => ConnectedFloorBuffCnt,
            _ => 0,
        };
    }

    /// <summary>Ends what is over.</summary>
    internal void PurgeFloorBuffState(int tick)
    {
        var purged = false;
        while (localFloorBuffStates.Count > 0 && localFloorBuffStates.KeyAt(0) < StateLocalData.TimeToSortKey(tick + 1))
        {
            localFloorBuffStates.RemoveAt(0);
            FloorBuffStateLogicDirty |= (Param ?? throw Error(-75421)).FloorBuffLogicType != FloorBuffStateLogicType.None;
            purged = true;
        }

        if (purged)
            CheckFloorBuffStateSummary();
    }

    /// <summary>Folds the states into their summary. The tower's own floor does nothing while the tower is silenced.</summary>
    internal void CheckFloorBuffStateSummary()
    {
        floorBuffStateSummary.Clear();
        floorBuffStackCount.Clear();
        var board = unit.Upper;
        if (
            localFloorBuffStates.Count > 0
            && !(board.GetTowerId() == unit.FloorBuffStateOwnerIdCard && board.IsTowerSilence(unit.UnitProcessTick))
        )
        {
            var stackOp = (Param ?? throw Error(-75422)).FloorBuffStackOp;
            for (var i = 0; i < localFloorBuffStates.Count; i++)
            {
                var state = localFloorBuffStates.ValueAt(i);
                var key = state.BuffKey;
                floorBuffStateSummary[key] = floorBuffStateSummary.TryGetValue(key, out var value)
                    ? Fold(stackOp, state.BuffType, value, state.BuffValue)
                    : state.BuffValue;
                floorBuffStackCount[key] = floorBuffStackCount.GetValueOrDefault(key) + 1;
            }
        }

        floorBuffStateDirty = true;
        OnRefreshFloorBuff?.Invoke(unit);
    }

    /// <summary>One value for each kind and card, from which the unit's numbers are made now.</summary>
    internal FastSortedList<int, int> TakeSummary()
    {
        if (floorBuffStateDirty)
            CheckFloorBuffStateSummary();
        floorBuffStateDirty = false;
        return floorBuffStateSummary;
    }

    private void FloorBuffStateLogicComplete() => FloorBuffStateLogicDirty = false;

    /// <summary>Its strength, if that follows from other cells.</summary>
    private void ProcessFloorBuffLogic()
    {
        if (Param is not { FloorBuffLogicType: not FloorBuffStateLogicType.None } param)
            return;

        var isConnected = param.FloorBuffLogicType == FloorBuffStateLogicType.ConnectedFloorBuffState;
        if (isConnected && ConnectedFloorBuffGroupId == 0)
            Connect(unit.CellIndex + 1);

        var (countFloorBuffs, connectedFloorBuffs) = (0, 0);
        foreach (var other in unit.Upper.GetUnitEnumerable())
        {
            countFloorBuffs += IsSame(other.Floor) ? 1 : 0;
            connectedFloorBuffs += other.Floor.ConnectedFloorBuffGroupId == ConnectedFloorBuffGroupId ? 1 : 0;
        }

        long value = param.FloorBuffLogicParam01;
        if (isConnected)
        {
            ConnectedFloorBuffCnt = connectedFloorBuffs;
            // Not Math.Pow: its last digit differs between machines.
            var growth = 1.0;
            for (var i = 1; i < ConnectedFloorBuffCnt; i++)
                growth *= 1 + param.FloorBuffLogicParam02 / 10000.0;
            value = value * (long)(growth * 10000) / 10000;
        }
        else
        {
            FloorBuffOnBoardCnt =
                param.FloorBuffLogicParam03 > 0 ? Math.Min(countFloorBuffs, param.FloorBuffLogicParam03) : countFloorBuffs;
            for (var i = 1; i < FloorBuffOnBoardCnt; i++)
                value += value * param.FloorBuffLogicParam02 / 10000;
        }

        RemoveFloorBuffState(param.FloorBuffTargetBuffType);
        AddFloorBuffState(param.FloorBuffTargetBuffType, (int)value, 0);
    }

    /// <summary>Joins all cells of this floor that touch.</summary>
    private void Connect(int group)
    {
        ConnectedFloorBuffGroupId = group;
        foreach (var cell in BoardData.Neighbours(unit.CellIndex))
        {
            var other = unit.Upper.GetCells(cell)!.Floor;
            if (other.ConnectedFloorBuffGroupId == 0 && IsSame(other))
                other.Connect(group);
        }
    }

    private bool IsSame(Floor other) =>
        other.unit.FloorBuffStateOwnerIdCard == unit.FloorBuffStateOwnerIdCard && other.unit.FloorBuffIndex == unit.FloorBuffIndex;

    /// <summary>Another state must follow at once.</summary>
    private void RemoveFloorBuffState(BuffType buffType)
    {
        var buffKey = StateLocalData.ToBuffKey(buffType, unit.FloorBuffStateOwnerIdCard);
        localFloorBuffStates.RemoveAll((_, state) => state.BuffKey == buffKey);
    }

    private int CountStates(int buffKey)
    {
        var count = 0;
        for (var i = 0; i < localFloorBuffStates.Count; i++)
            count += localFloorBuffStates.ValueAt(i).BuffKey == buffKey ? 1 : 0;
        return count;
    }

    private static int Fold(FloorBuffStackOp stackOp, BuffType buffType, int value, int added) =>
        stackOp switch
        {
            FloorBuffStackOp.Add => value + added,
            FloorBuffStackOp.None when buffType is BuffType.BuffDmgUpStack or BuffType.BuffDmgAdd => value + added,
            FloorBuffStackOp.None or FloorBuffStackOp.Max => Math.Max(value, added),
            _ => throw new HostException("Not Implemented Yet", -75030),
        };

    private static LogicException Error(int code) => new("바닥 버프 로직 에러", code);

    private static ConstProjectile GetShot(ConstCard.TowerSkillMeta skill, int index) => index == 0 ? skill.Projectile : skill.Projectile02;

    private static void LayOnMerge(ConstCard card, CardAttribute a, TargetSelectType select, int projDuration)
    {
        var action = card.CombineAction;
        card.CombineActionType = CombineActionType.FloorBuff;
        action.TargetType = TargetType.Cell;
        action.TargetSelectType = select;
        action.TargetRandomCnt = a.Value / 10000;
        action.ProjDuration = projDuration;
        action.Projectile.IdProj = a.X1;
        action.Projectile.DamageAreaType = DamageAreaType.UnitSingle;
    }

    private static void LayOnOpponent(ConstCard card, CardAttribute a)
    {
        var (buff, value) = a.BuffOf(a.X3);
        LayOnMerge(card, a, TargetSelectType.RandomOpFloor, ConstCommon.host_op_proj_default_duration);
        Lay(card.CombineAction.Projectile, buff, value);
        Stack(card.FloorLogicBuffParam01, buff, a.X2);
    }

    private static void LayBySkill(ConstCard card, CardAttribute a, BuffType buff, int index)
    {
        var skill = CardSkillKeywords.Choose(card, a, CardSkillType.BuffRandomCell);
        skill.TargetOpponent = true;
        skill.TargetCount = 1;
        skill.Projectile.IdProj = a.X1;
        skill.Projectile.ProjectileSpeed = a.SpeedOf(a.X1);
        Lay(skill.Projectile, buff, a.Value, index);
        Stack(card.GetFloorLogicBuffParam(index)!, buff, a.X5);
    }

    private static void Stack(FloorLogicBuffParam floor, BuffType buff, int most)
    {
        floor.FloorBuffTargetBuffType = buff;
        floor.FloorBuffStackOp = FloorBuffStackOp.Add;
        floor.FloorBuffMaxStack = most;
    }

    private static void Grow(FloorLogicBuffParam floor, FloorBuffStateLogicType logic, BuffType buff, int value, int growth, int most)
    {
        floor.FloorBuffTargetBuffType = buff;
        floor.FloorBuffLogicType = logic;
        floor.FloorBuffLogicParam01 = value;
        floor.FloorBuffLogicParam02 = growth;
        floor.FloorBuffLogicParam03 = most;
    }
}
