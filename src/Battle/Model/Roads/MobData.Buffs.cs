namespace Vorn.Tiel.Host.GameData;

using System;
using Google.Protobuf.Collections;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>Timed buffs and debuffs of a mob, and what they make of its speed and of the damage that it takes.</summary>
public sealed partial class MobData
{
    /// <summary>Most mobs never have more kinds of buffs at once.</summary>
    private const int UsualBuffs = 4;

    /// <summary>Those that end first come first.</summary>
    private readonly FastSortedList<long, StateLocalData> states = new(2 * UsualBuffs);

    /// <summary>One value for each kind and card.</summary>
    private readonly FastSortedList<int, int> buffSummary = new(UsualBuffs);

    /// <summary>Until when shots in flight will have brought a buff.</summary>
    private readonly FastSortedList<int, int> preStates = new(UsualBuffs);

    /// <summary>When damage and healing over time fall next.</summary>
    private readonly FastSortedList<int, int> nextDamageTicks = new(UsualBuffs);
    private int lastSnState;

    public delegate void DotDamagedDelegate(MobData mob, int damage, BuffType buffType);

    public delegate void BombExplosionDelegate(MobData mob, int damage, int area);

    public event DotDamagedDelegate? OnDotDamaged;
    public event BombExplosionDelegate? OnBombExplosion;

    /// <summary>Distance per tick.</summary>
    public int Speed { get; set; }

    /// <summary>Factors in basis points on the damage that the mob takes.</summary>
    public int Weak { get; set; } = 10000;
    public int Strong { get; set; } = 10000;
    public int WeakCnt { get; private set; }
    public int BrittleCnt { get; private set; }

    /// <summary>How much slower the mob is, all slows together.</summary>
    public int DebuffSlowValue { get; private set; }

    /// <summary>Added to the chance of a critical hit.</summary>
    public int DebuffBrittle { get; private set; }

    /// <summary>Adds a state from now on. Without duration it has no end.</summary>
    public void AddBuffState(int idCard, BuffType buffType, int buffValue, int durationTick)
    {
        if (buffType != BuffType.DebuffInstantDeath)
            AddBuffState(idCard, buffType, buffValue, durationTick == 0 ? int.MaxValue : shared.Tick + durationTick, 0);
    }

    /// <summary>Announces the buff of an aimed projectile, so that others look for a mob that has none coming.</summary>
    public void PreAddBuffState(ConstProjectile constProj)
    {
        if (constProj.BuffType == BuffType.None)
            return;

        var key = StateLocalData.ToBuffKey(constProj.BuffType, constProj.IdCard);
        preStates[key] = Math.Max(preStates.GetValueOrDefault(key), shared.Tick + constProj.BuffTick);
    }

    public bool HasPreBuffState(int buffKey) => preStates.TryGetValue(buffKey, out var until) && shared.Tick < until;

    public ReadOnlySpan<StateLocalData> GetStateEnumerable() => states.Values;

    public bool HasBuffState() => states.Count > 0;

    public bool HasBuffState(int buffKey) => buffSummary.ContainsKey(buffKey);

    public bool HasBuffType(BuffType buffType)
    {
        for (var i = 0; i < buffSummary.Count; i++)
        {
            if (StateLocalData.FromBuffKey(buffSummary.KeyAt(i)).BuffType == buffType)
                return true;
        }

        return false;
    }

    public int GetBuffValue(int buffKey) => buffSummary.GetValueOrDefault(buffKey);

    /// <summary>One value for each kind and card, by key.</summary>
    public FastSortedList<int, int> GetBuffSummary() => buffSummary;

    /// <summary>The state that a projectile brings. Without duration it ends at once.</summary>
    private void AddBuffState(ConstProjectile constProj, int buffValue)
    {
        // Splashes carry no poison. Whom they hit must not pass for poisoned, or who aims at the others would spare them.
        if (constProj.BuffType != BuffType.DebuffPoison || buffValue > 0)
            AddBuffState(constProj.IdCard, constProj.BuffType, buffValue, shared.Tick + constProj.BuffTick, constProj.BuffExtraData);
    }

    private void AddBuffState(int idCard, BuffType buffType, int buffValue, int expireTick, int extraData)
    {
        if (ConstMob.ImmuneBuffTypes?.Contains(buffType) ?? false)
            return;

        var state = new StateLocalData
        {
            Sn = ++lastSnState,
            BuffType = buffType,
            IdCard = idCard,
            BuffValue = ConstMob.FixedMoveSpeed && IsMovement(buffType) ? 0 : buffValue,
            ActiveTick = shared.Tick,
            ExpireTick = expireTick,
            ExtraData = extraData,
        };
        states.Add(state.GetSortKey(), state);
        // A state that renews another keeps its rhythm.
        if (!buffSummary.ContainsKey(state.BuffKey))
            nextDamageTicks[state.BuffKey] = shared.Tick + ConstCommon.tick_overtime;
        CheckBuffSummary();
        ApplyBuffState(shared.Tick);
    }

    private static bool IsMovement(BuffType buffType) =>
        buffType is BuffType.DebuffSlow or BuffType.BuffSpeedUp or BuffType.BuffSpeedUpEx or BuffType.DebuffSlowEx;

    /// <summary>Folds the states into the summary: of one kind and card the strongest counts, or all together.</summary>
    private void CheckBuffSummary()
    {
        buffSummary.Clear();
        for (var i = 0; i < states.Count; i++)
        {
            var state = states.ValueAt(i);
            buffSummary[state.BuffKey] =
                !buffSummary.TryGetValue(state.BuffKey, out var value) ? state.BuffValue
                : GameRuleHelper.IsOverlap(state.BuffType) ? (int)Math.Min(int.MaxValue, (long)value + state.BuffValue)
                : Math.Max(value, state.BuffValue);
        }
    }

    /// <summary>Ends the states that are over.</summary>
    private bool PurgeBuffState(int tick)
    {
        var purged = false;
        while (states.Count > 0 && states.KeyAt(0) < StateLocalData.TimeToSortKey(tick + 1))
        {
            var state = states.ValueAt(0);
            states.RemoveAt(0);
            if (state.BuffType == BuffType.DebuffBomb)
                Explode(state);
            purged = true;
        }

        return purged;
    }

    private void Explode(StateLocalData bomb)
    {
        if (Hp < 1 || MobState is MobState.Consumed or MobState.Reversed)
            return;

        OnBombExplosion?.Invoke(this, bomb.BuffValue, bomb.ExtraData);
        Upper.ReportBombExplored(this, bomb.BuffValue, bomb.ExtraData, bomb.IdCard);
    }

    /// <summary>Whether damage or healing over time falls now. What fell behind by more than its interval never comes.</summary>
    private bool TakeDamageTick(int buffKey, int tick)
    {
        if (!nextDamageTicks.TryGetValue(buffKey, out var next) || tick < next || next < tick - ConstCommon.tick_overtime)
            return false;

        nextDamageTicks[buffKey] = next + ConstCommon.tick_overtime;
        return true;
    }

    /// <summary>Ends states that are over, burns and heals, and computes speed, weakness and strength anew.</summary>
    private void ApplyBuffState(int tick)
    {
        Speed = specialLogic == null || specialLogic.CanMove(tick) ? ConstMob.Speed : 0;
        DebuffSlowValue = 0;
        DebuffBrittle = 0;
        Weak = 10000;
        Strong = 10000;
        WeakCnt = 0;
        BrittleCnt = 0;

        // Most changes of speed multiply into one factor, which has bounds.
        var factor = 10000L;
        if (states.Count > 0)
        {
            if (PurgeBuffState(tick))
                CheckBuffSummary();
            for (var i = 0; i < buffSummary.Count; i++)
                ApplyBuff(buffSummary.KeyAt(i), buffSummary.ValueAt(i), tick, ref factor);
        }

        var roadSlow = ConstMob.FixedMoveSpeed ? 10000 : Upper.GetSlow(this);
        factor = factor * roadSlow / 10000;
        AddSlowValue(10000 - roadSlow);
        if (ConstCommon.spd_atk_min != 0)
            factor = Math.Max(factor, ConstCommon.spd_atk_min);
        if (ConstCommon.spd_atk_max != 0)
            factor = Math.Min(factor, ConstCommon.spd_atk_max);
        Speed = (int)(Speed * factor / 10000);
    }

    private void ApplyBuff(int buffKey, int value, int tick, ref long speedFactor)
    {
        var (buffType, idCard) = StateLocalData.FromBuffKey(buffKey);
        switch (buffType)
        {
            case BuffType.DebuffSlow:
                speedFactor = speedFactor * (10000 - value) / 10000;
                AddSlowValue(value);
                break;
            case BuffType.BuffSpeedUp:
                speedFactor = speedFactor * (value + 10000) / 10000;
                break;
            case BuffType.BuffSpeedUpEx:
                Speed = (int)((value + 10000L) * Speed / 10000);
                AddSlowValue(value);
                break;
            case BuffType.DebuffSlowEx:
                Speed = (int)((10000L - value) * Speed / 10000);
                break;
            case BuffType.Stun:
            case BuffType.Freeze:
                Speed = 0;
                break;
            case BuffType.DebuffWeak:
                Weak += (int)((long)Weak * value / 10000);
                WeakCnt++;
                break;
            case BuffType.BuffStrong:
                Strong -= (int)((long)Strong * value / 10000);
                break;
            case BuffType.DebuffBrittle:
                DebuffBrittle += value;
                BrittleCnt++;
                break;
            case BuffType.DebuffPoison:
            case BuffType.DebuffFire:
                if (TakeDamageTick(buffKey, tick))
                {
                    Damaged(value, false, TeamType.None, 0, idCard);
                    OnDotDamaged?.Invoke(this, value, buffType);
                }

                break;
            case BuffType.BuffHealBp:
                if (TakeDamageTick(buffKey, tick))
                    DoHeal(value * GetMaxHp() / 10000, true);
                break;
            // Rules and other operations read these.
            case BuffType.DebuffInstantDeath:
            case BuffType.DebuffBomb:
            case BuffType.Immune:
            case BuffType.CurseHeal:
            case BuffType.CurseBerserk:
            case BuffType.BuffMobScoreBp:
            case BuffType.DebuffMobHeal:
                break;
            default:
                HostLogger.Log(LogLevel.Error, $"미구현 {buffType}");
                break;
        }
    }

    private void AddSlowValue(int value) =>
        DebuffSlowValue = DebuffSlowValue == 0 ? value : (int)((DebuffSlowValue + 10000L) * (value + 10000) / 10000 - 10000);

    private void LoadStates()
    {
        states.Clear();
        preStates.Clear();
        nextDamageTicks.Clear();
        lastSnState = data.LastSnState;
        foreach (var (sn, record) in data.States.Entries())
        {
            var state = StateLocalData.Create(sn, record);
            states.Add(state.GetSortKey(), state);
        }

        foreach (var (key, tick) in data.PreStates.Entries())
            preStates.Add(key, tick);
        foreach (var (key, tick) in data.NextDamage.Entries())
            nextDamageTicks.Add(key, tick);
        CheckBuffSummary();
    }

    private static void Save(FastSortedList<int, int> ticks, MapField<int, int> record)
    {
        record.Clear();
        for (var i = 0; i < ticks.Count; i++)
            record.Add(ticks.KeyAt(i), ticks.ValueAt(i));
    }

    private void SaveStates(MobSyncData syncData)
    {
        syncData.LastSnState = lastSnState;
        syncData.States.Clear();
        for (var i = 0; i < states.Count; i++)
            syncData.States.Add(states.ValueAt(i).Sn, states.ValueAt(i).ToSyncData());
        Save(preStates, syncData.PreStates);
        Save(nextDamageTicks, syncData.NextDamage);
    }
}
