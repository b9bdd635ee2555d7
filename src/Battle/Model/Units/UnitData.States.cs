namespace Vorn.Tiel.Host.GameData;

using System;
using Google.Protobuf.Collections;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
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

    /// <summary>Adds a state, unless it is a debuff that a shield stops. Without duration it has no end.</summary>
    public bool AddBuffState(BuffType buffType, int buffValue, int idCard, int activeTick, int durationTick, bool ignoreShield)
    {
        if (
            !ignoreShield
            && GameRuleHelper.IsDebuff(buffType)
            && !PassShields(ReflectionType.DeBuff, (int)buffType, buffValue, durationTick)
        )
            return false;
        // Who is frozen does not freeze for longer.
        if (buffType == BuffType.Freeze && durationTick > 0 && HasBuffType(BuffType.Freeze))
            return false;

        lastSnState++;
        AddState(localStates, lastSnState, buffType, buffValue, idCard, activeTick, durationTick);
        CheckBuffSummary();
        return true;
    }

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
        localStates.Clear();
        buffSummary.Clear();
        ApplyBuffState(shared.Tick);
        OnRefreshBuff?.Invoke(this);
    }

    public void ClearDebuffState()
    {
        localStates.RemoveAll(static (_, state) => GameRuleHelper.IsDebuff(state.BuffType));
        CheckBuffSummary();
        OnDispell?.Invoke(this);
    }

    /// <summary>Takes away all that one card gave.</summary>
    public void ClearBuff(int idCard)
    {
        localStates.RemoveAll((_, state) => state.IdCard == idCard);
        CheckBuffSummary();
    }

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

    public bool HasDebuff()
    {
        for (var i = 0; i < buffSummary.Count; i++)
        {
            if (GameRuleHelper.IsDebuff(StateLocalData.FromBuffKey(buffSummary.KeyAt(i)).BuffType))
                return true;
        }

        return false;
    }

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

    internal static void Load(FastSortedList<long, StateLocalData> states, MapField<int, StateSyncData> records)
    {
        foreach (var (sn, record) in records.Entries())
        {
            var state = StateLocalData.Create(sn, record);
            states.Add(state.GetSortKey(), state);
        }
    }

    internal static void Save(FastSortedList<long, StateLocalData> states, MapField<int, StateSyncData> records)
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

    internal static void AddState(
        FastSortedList<long, StateLocalData> states,
        int sn,
        BuffType buffType,
        int buffValue,
        int idCard,
        int activeTick,
        int durationTick
    )
    {
        var state = new StateLocalData
        {
            Sn = sn,
            BuffType = buffType,
            IdCard = idCard,
            BuffValue = buffValue,
            ActiveTick = activeTick,
            ExpireTick = durationTick == 0 ? int.MaxValue : activeTick + durationTick,
        };
        states.Add(state.GetSortKey(), state);
    }

    /// <summary>The buff of a projectile that hits the unit.</summary>
    private bool AddBuffStateProj(ConstProjectile constProj, int durationTick)
    {
        var added = AddBuffState(
            constProj.BuffType,
            constProj.BuffValue,
            constProj.IdCard,
            shared.Tick,
            durationTick,
            constProj.BuffIgnoreShield
        );
        if (constProj.BuffType == BuffType.ShieldOnce)
            ShieldOnceBrokenCardKey = constProj.GetConstCard().Key();
        return added;
    }

    private void RemoveBuffState(BuffType buffType)
    {
        localStates.RemoveAll((_, state) => state.BuffType == buffType);
        CheckBuffSummary();
    }

    /// <summary>Ends the states that are over.</summary>
    private bool PurgeBuffState(int currentTick)
    {
        var purged = false;
        while (localStates.Count > 0 && localStates.KeyAt(0) < StateLocalData.TimeToSortKey(currentTick + 1))
        {
            var state = localStates.ValueAt(0);
            localStates.RemoveAt(0);
            Upper.ReportUnitBuffExpired(this, state);
            purged = true;
        }

        return purged;
    }

    /// <summary>Folds the states into the summary. A unit that freezes or thaws starts its attack anew.</summary>
    private void CheckBuffSummary()
    {
        var wasFrozen = HasBuffType(BuffType.Freeze);
        buffSummary.Clear();
        for (var i = 0; i < localStates.Count; i++)
        {
            var state = localStates.ValueAt(i);
            buffSummary[state.BuffKey] = buffSummary.TryGetValue(state.BuffKey, out var value)
                ? Fold(state.BuffType, value, state.BuffValue)
                : state.BuffValue;
        }

        if (wasFrozen != HasBuffType(BuffType.Freeze))
        {
            shared.DirtyUnit = true;
            InfernoAttackDamage = 0;
            CancelAttack();
            AttackState = UnitAttackState.Cooling;
        }

        buffStateDirty = true;
        OnRefreshBuff?.Invoke(this);
    }

    private static int Fold(BuffType buffType, int value, int added)
    {
        if (buffType == BuffType.BuffDmgAdd)
            return value + added;
        if (buffType != BuffType.BuffDmgUpStack)
            return Math.Max(value, added);

        var max = ConstCommon.buff_dmg_up_stack_enchant_max;
        return max >= 1 ? Math.Min(max, value + added) : value + added;
    }
}
