namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>One item slot. An emptied slot keeps id and serial until the next item comes.</summary>
public sealed class UsableData
{
    private const int ActiveDelay = 300;

    private readonly UsableSyncData data;
    private readonly SharedGameData shared;

    public UsableData(int key, UsableSyncData data, SharedGameData shared, WorldData upper)
    {
        this.data = data;
        this.shared = shared;
        Upper = upper;
        UsableIndex = key;
        ReadConstants();
    }

    public delegate void SyncedDelegate(UsableData usable, UsableDiffData diff);

    public event SyncedDelegate? OnSynced;

    public WorldData Upper { get; }
    public int UsableIndex { get; }

    /// <summary>None for a slot that never held an item.</summary>
    public ConstUsable? ConstUsable { get; private set; }

    /// <summary>Rises with every item, so that a request for an earlier one is refused.</summary>
    public int Sn => data.Sn;
    public int IdUsable => data.IdUsable;
    public int Stack => data.Stack;
    public int ActiveTick => data.ActiveTick;

    public bool IsHostMode() => shared.HostMode;

    public void SetUsable(int currentTick, int idUsable, int stack)
    {
        ConstUsable = ConstUsable.GetData(idUsable);
        data.Sn++;
        data.IdUsable = idUsable;
        data.ActiveTick = currentTick + ActiveDelay;
        data.Stack = Math.Min(data.Stack + stack, ConstUsable.MaxStack);
    }

    public void OnUse()
    {
        data.Stack--;
        Upper.ReportUsableUse(this);
    }

    public void OnDataMerged(UsableDiffData diff)
    {
        ReadConstants();
        OnSynced?.Invoke(this, diff);
    }

    private void ReadConstants() => ConstUsable = data.IdUsable > 0 ? ConstUsable.GetData(data.IdUsable) : null;
}
