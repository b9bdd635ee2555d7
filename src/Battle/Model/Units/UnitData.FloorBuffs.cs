namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Buffs that lie on the cell's floor and serve whatever card stands there. A cell belongs to one card's floor for good.</summary>
public sealed partial class UnitData
{
    private readonly FastSortedList<long, StateLocalData> localFloorBuffStates = new();
    private readonly FastSortedList<int, int> floorBuffStateSummary = new();
    private readonly Dictionary<int, int> floorBuffStackCount = [];
    private int lastSnFloorBuffState;
    private bool floorBuffStateDirty;

    /// <summary>The board must value this cell's floor anew.</summary>
    public bool FloorBuffStateLogicDirty { get; private set; }

    public int ConnectedFloorBuffGroupId { get; internal set; }
    public int ConnectedFloorBuffCnt { get; internal set; }
    public int FloorBuffOnBoardCnt { get; internal set; }

    public ConstCard? FloorBuffStateOwnerConstCard =>
        ConstLookup.Card(RuleType, FloorBuffStateOwnerIdCard, FloorBuffStateOwnerLv, FloorBuffStateOwnerStar, FloorBuffStateOwnerPower);

    /// <summary>Gives the cell to a card's floor buff, or raises the level of the one it has.</summary>
    public bool TrySetFloorBuffStateOwner(int idCard, int lv, int power, int star, int index)
    {
        if (FloorBuffStateOwnerIdCard != 0 && (FloorBuffStateOwnerIdCard != idCard || FloorBuffIndex != index))
            return false;

        FloorBuffIndex = index;
        FloorBuffStateOwnerIdCard = idCard;
        if (lv >= FloorBuffStateOwnerLv)
        {
            FloorBuffStateOwnerLv = lv;
            FloorBuffStateOwnerPower = power;
            FloorBuffStateOwnerStar = star;
        }

        FloorBuffStateLogicDirty = true;
        return true;
    }

    /// <summary>Adds a buff of the card that owns the floor, up to its limit. Without duration it has no end.</summary>
    public bool AddFloorBuffState(BuffType buffType, int buffValue, int idCard, int index, int activeTick, int durationTick)
    {
        var param =
            (FloorBuffStateOwnerConstCard ?? throw FloorBuffError(-75419)).GetFloorLogicBuffParam(index) ?? throw FloorBuffError(-75420);
        if (
            buffType == param.FloorBuffTargetBuffType
            && param.FloorBuffMaxStack > 0
            && CountFloorBuffStates(StateLocalData.ToBuffKey(buffType, idCard)) >= param.FloorBuffMaxStack
        )
            return false;

        lastSnFloorBuffState++;
        AddState(localFloorBuffStates, lastSnFloorBuffState, buffType, buffValue, idCard, activeTick, durationTick);
        CheckFloorBuffStateSummary();
        return true;
    }

    /// <summary>A projectile lays its floor buff.</summary>
    public bool AddFloorBuffState(ConstProjectile constProj) =>
        TrySetFloorBuffStateOwner(constProj.IdCard, constProj.Lv, constProj.Power, constProj.Star, constProj.FloorBuffIndex)
        && AddFloorBuffState(
            constProj.FloorBuffType,
            constProj.FloorBuffValue,
            constProj.IdCard,
            constProj.FloorBuffIndex,
            shared.Tick,
            constProj.FloorBuffTick
        );

    /// <param name="ownerIdCard">The card that laid them.</param>
    /// <param name="buffType">Their kind.</param>
    /// <param name="checkFloorBuffStateSummary">Not needed if another state follows at once.</param>
    public void RemoveFloorBuffState(int ownerIdCard, BuffType buffType, bool checkFloorBuffStateSummary)
    {
        var buffKey = StateLocalData.ToBuffKey(buffType, ownerIdCard);
        localFloorBuffStates.RemoveAll((_, state) => state.BuffKey == buffKey);
        if (checkFloorBuffStateSummary)
            CheckFloorBuffStateSummary();
    }

    public bool HasFloorBuffState(int buffKey) => floorBuffStateSummary.ContainsKey(buffKey);

    public int GetFloorBuffStackCount(BuffType buffType) =>
        floorBuffStackCount.GetValueOrDefault(StateLocalData.ToBuffKey(buffType, FloorBuffStateOwnerIdCard));

    public void FloorBuffStateLogicComplete() => FloorBuffStateLogicDirty = false;

    private void LoadFloorBuffStates()
    {
        lastSnFloorBuffState = data.LastSnFloorState;
        Load(localFloorBuffStates, data.FloorStates);
        switch (GetFloorBuffLogicType())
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

    private void SaveFloorBuffStates(UnitSyncData syncData)
    {
        syncData.LastSnFloorState = lastSnFloorBuffState;
        Save(localFloorBuffStates, syncData.FloorStates);
        syncData.FloorBuffExtraData = GetFloorBuffLogicType() switch
        {
            FloorBuffStateLogicType.CountFloorBuffState => FloorBuffOnBoardCnt,
            FloorBuffStateLogicType.ConnectedFloorBuffState => ConnectedFloorBuffCnt,
            _ => 0,
        };
    }

    private FloorBuffStateLogicType GetFloorBuffLogicType() =>
        FloorBuffStateOwnerConstCard?.GetFloorLogicBuffParam(FloorBuffIndex)?.FloorBuffLogicType ?? FloorBuffStateLogicType.None;

    private static LogicException FloorBuffError(int code) => new("바닥 버프 로직 에러", code);

    private int CountFloorBuffStates(int buffKey)
    {
        var count = 0;
        for (var i = 0; i < localFloorBuffStates.Count; i++)
            count += localFloorBuffStates.ValueAt(i).BuffKey == buffKey ? 1 : 0;
        return count;
    }

    private bool PurgeFloorBuffState(int currentTick)
    {
        var purged = false;
        while (localFloorBuffStates.Count > 0 && localFloorBuffStates.KeyAt(0) < StateLocalData.TimeToSortKey(currentTick + 1))
        {
            localFloorBuffStates.RemoveAt(0);
            if (GetFloorBuffParam(-75421).FloorBuffLogicType != FloorBuffStateLogicType.None)
                FloorBuffStateLogicDirty = true;
            purged = true;
        }

        return purged;
    }

    /// <summary>Folds the floor's states into their summary. The tower's own floor does nothing while the tower is silenced.</summary>
    private void CheckFloorBuffStateSummary()
    {
        floorBuffStateSummary.Clear();
        floorBuffStackCount.Clear();
        if (localFloorBuffStates.Count > 0 && !(Upper.GetTowerId() == FloorBuffStateOwnerIdCard && Upper.IsTowerSilence(shared.Tick)))
        {
            var stackOp = GetFloorBuffParam(-75422).FloorBuffStackOp;
            for (var i = 0; i < localFloorBuffStates.Count; i++)
            {
                var state = localFloorBuffStates.ValueAt(i);
                var key = state.BuffKey;
                floorBuffStateSummary[key] = floorBuffStateSummary.TryGetValue(key, out var value)
                    ? FoldFloorBuff(stackOp, state.BuffType, value, state.BuffValue)
                    : state.BuffValue;
                floorBuffStackCount[key] = floorBuffStackCount.GetValueOrDefault(key) + 1;
            }
        }

        floorBuffStateDirty = true;
        OnRefreshFloorBuff?.Invoke(this);
    }

    private FloorLogicBuffParam GetFloorBuffParam(int errorCode) =>
        FloorBuffStateOwnerConstCard?.GetFloorLogicBuffParam(FloorBuffIndex) ?? throw FloorBuffError(errorCode);

    private static int FoldFloorBuff(FloorBuffStackOp stackOp, BuffType buffType, int value, int added) =>
        stackOp switch
        {
            FloorBuffStackOp.Add => value + added,
            FloorBuffStackOp.None when buffType is BuffType.BuffDmgUpStack or BuffType.BuffDmgAdd => value + added,
            FloorBuffStackOp.None or FloorBuffStackOp.Max => Math.Max(value, added),
            _ => throw new HostException("Not Implemented Yet", -75030),
        };
}
