namespace Vorn.Tiel.Host.GameData;

using System;
using Google.Protobuf.Collections;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Timed buffs and debuffs of the unit, and the summary that everybody reads: one value for each kind and card.</summary>
public sealed partial class UnitData
{
    private readonly FastSortedList<long, StateLocalData> localStates = new();
    private readonly FastSortedList<int, int> buffSummary = new();
    private int lastSnState;
    private bool buffStateDirty;

    /// <summary>Rules set it to keep the unit from acting until then.</summary>
    public int ActionBlockTick { get; set; }

    /// <summary>Those that end first come first.</summary>
    public ReadOnlySpan<StateLocalData> GetStateEnumerable() => localStates.Values;

    /// <summary>Adds a state, unless a shield stops it. Without duration it has no end.</summary>
    public bool AddBuffState(BuffType buffType, int buffValue, int idCard, int activeTick, int durationTick, bool ignoreShield) =>
        throw new NotImplementedException();

    /// <summary>A state from the unit's own card, from now on.</summary>
    public void AddBuffState(BuffType buffType, int buffValue, int durationTick) =>
        AddBuffState(buffType, buffValue, IdCard, shared.Tick, durationTick, false);

    public void AddReflectionBuff(BuffType buffType, int buffValue, int durationTick)
    {
        var added = AddBuffState(buffType, buffValue, IdCard, shared.Tick, durationTick, false);
        OnReflectionBuff?.Invoke(this, buffType, buffValue, durationTick, added);
    }

    public void ClearBuffState()
    {
        if (localStates.Count > 0)
            throw new NotImplementedException();

        OnRefreshBuff?.Invoke(this);
    }

    public void ClearDebuffState() => throw new NotImplementedException();

    /// <summary>Takes away all that one card gave.</summary>
    public void ClearBuff(int idCard) => throw new NotImplementedException();

    public StateLocalData? GetLocalStateByBuffKey(long buffKey)
    {
        foreach (var state in localStates.Values)
        {
            if (state.BuffKey == buffKey)
                return state;
        }

        return null;
    }

    /// <summary>The state of a kind that lasts longest.</summary>
    public StateLocalData? FindLatestStateLocalData(BuffType buffType)
    {
        StateLocalData? latest = null;
        foreach (var state in localStates.Values)
        {
            if (state.BuffType == buffType && state.ExpireTick > (latest?.ExpireTick ?? 0))
                latest = state;
        }

        return latest;
    }

    public bool HasBuffState(int buffKey) => buffSummary.ContainsKey(buffKey);

    public bool HasBuffType(BuffType buffType) => HasBuffType(buffType, 0);

    /// <param name="buffType">The kind.</param>
    /// <param name="excludeIdCard">States from this card don't count; 0 for none.</param>
    public bool HasBuffType(BuffType buffType, int excludeIdCard)
    {
        for (var i = 0; i < buffSummary.Count; i++)
        {
            var (type, idCard) = StateLocalData.FromBuffKey(buffSummary.KeyAt(i));
            if (type == buffType && (excludeIdCard == 0 || idCard != excludeIdCard))
                return true;
        }

        return false;
    }

    public bool HasDebuff() => buffSummary.Count == 0 ? false : throw new NotImplementedException();

    /// <summary>Enchant and states of a kind together.</summary>
    public int GetBuffValue(BuffType buffType)
    {
        enchant.TryGetValue(buffType, out var value);
        for (var i = 0; i < buffSummary.Count; i++)
        {
            if (StateLocalData.FromBuffKey(buffSummary.KeyAt(i)).BuffType == buffType)
                value += buffSummary.ValueAt(i);
        }

        return value;
    }

    private static void Load(FastSortedList<long, StateLocalData> states, MapField<int, StateSyncData> records)
    {
        foreach (var (sn, record) in records)
        {
            var state = StateLocalData.Create(sn, record);
            states.Add(state.GetSortKey(), state);
        }
    }

    private static void Save(FastSortedList<long, StateLocalData> states, MapField<int, StateSyncData> records)
    {
        records.Clear();
        for (var i = 0; i < states.Count; i++)
            records.Add(states.ValueAt(i).Sn, states.ValueAt(i).ToSyncData());
    }

    private void LoadStates()
    {
        lastSnState = data.LastSnState;
        Load(localStates, data.States);
        CheckBuffSummary();
    }

    private void SaveStates(UnitSyncData syncData)
    {
        syncData.LastSnState = lastSnState;
        Save(localStates, syncData.States);
    }

    /// <summary>Folds the states into the summary. A unit that freezes or thaws starts its attack anew.</summary>
    private void CheckBuffSummary()
    {
        if (localStates.Count > 0)
            throw new NotImplementedException();

        buffStateDirty = true;
    }
}
