namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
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
    public bool TrySetFloorBuffStateOwner(int idCard, int lv, int power, int star, int index) => throw new NotImplementedException();

    public bool AddFloorBuffState(BuffType buffType, int buffValue, int idCard, int index, int activeTick, int durationTick) =>
        throw new NotImplementedException();

    /// <summary>A projectile lays its floor buff.</summary>
    public bool AddFloorBuffState(ConstProjectile constProj) => throw new NotImplementedException();

    public void RemoveFloorBuffState(int ownerIdCard, BuffType buffType, bool checkFloorBuffStateSummary) =>
        throw new NotImplementedException();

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

    private void CheckFloorBuffStateSummary()
    {
        if (localFloorBuffStates.Count > 0)
            throw new NotImplementedException();

        floorBuffStateDirty = true;
        OnRefreshFloorBuff?.Invoke(this);
    }
}
