namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The item slots of a world.</summary>
public sealed partial class WorldData
{
    private readonly FastSortedList<int, UsableData> usables = new();

    public delegate void UsableUseDelegate(UsableData usable);

    public event UsableUseDelegate? OnUsableUse;

    public ReadOnlySpan<UsableData> GetUsables() => usables.Values;

    public UsableData? GetUsables(int key) => usables.GetValueOrDefault(key);

    public bool IsUsableContains(int idUsable)
    {
        foreach (var usable in usables.Values)
        {
            if (usable.IdUsable == idUsable)
                return true;
        }

        return false;
    }

    /// <summary>Puts an item into the first free slot. Without one it is lost.</summary>
    public void SetUsable(int currentTick, int idUsable, int stack)
    {
        foreach (var usable in usables.Values)
        {
            if (usable.Stack >= 1)
                continue;

            usable.SetUsable(currentTick, idUsable, stack);
            HostLogger.Log(LogLevel.Debug, $"[{currentTick}] Set Usable - sn : {usable.Sn}, id_usable:{idUsable}, stack:{stack}");
            return;
        }

        HostLogger.Log(LogLevel.Debug, $"[{currentTick}] Set Usable - no empty slot");
    }

    /// <summary>The tick until which items of this type are locked.</summary>
    public int GetUsableTypeLockTick(UsableType usableType) => data.UsableLockTick.TryGetValue((int)usableType, out var tick) ? tick : 0;

    public void SetUsableLockTick(ConstUsable constUsable)
    {
        if (constUsable.UsableTypeCoolTime > 0)
            data.UsableLockTick[(int)constUsable.UsableType] = shared.Tick + constUsable.UsableTypeCoolTime;
    }

    public void ReportUsableUse(UsableData usable)
    {
        if (usable.ConstUsable != null)
            SetUsableLockTick(usable.ConstUsable);
        OnUsableUse?.Invoke(usable);
    }

    private void MergeUsables(WorldDiffData diff)
    {
        foreach (var index in diff.UsablesInsert.Keys)
            usables[index] = new UsableData(index, data.Usables[index], shared, this);
        foreach (var (index, usableDiff) in diff.UsablesUpdate)
            usables[index].OnDataMerged(usableDiff);
        foreach (var index in diff.UsablesDelete)
            usables.Remove(index);
    }
}
