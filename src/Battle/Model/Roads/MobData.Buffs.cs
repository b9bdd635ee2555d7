namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Timed buffs and debuffs of a mob, and what they make of its speed and of the damage that it takes.</summary>
public sealed partial class MobData
{
    private readonly FastSortedList<long, StateLocalData> localStates = new();
    private readonly FastSortedList<int, int> buffSummary = new();
    private readonly Dictionary<int, int> preBuffState = [];
    private readonly Dictionary<int, int> nextDamageTick = [];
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
    public void AddBuffState(int idCard, BuffType buffType, int buffValue, int durationTick) => throw new NotImplementedException();

    /// <summary>Announces the buff of an aimed projectile, so that others look for a mob that has none coming.</summary>
    public void PreAddBuffState(ConstProjectile constProj)
    {
        if (constProj.BuffType == BuffType.None)
            return;

        var key = StateLocalData.ToBuffKey(constProj.BuffType, constProj.IdCard);
        preBuffState[key] = Math.Max(preBuffState.GetValueOrDefault(key), shared.Tick + constProj.BuffTick);
    }

    public bool HasPreBuffState(int buffKey) => preBuffState.TryGetValue(buffKey, out var until) && shared.Tick < until;

    public bool HasBuffState() => localStates.Count > 0;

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
    private void AddBuffState(ConstProjectile constProj, int buffValue) => throw new NotImplementedException();

    /// <summary>Ends states that are over, burns and heals, and computes speed, weakness and strength anew.</summary>
    private void ApplyBuffState(int tick)
    {
        if (localStates.Count > 0)
            throw new NotImplementedException();

        var canMove = specialLogic == null || specialLogic.CanMove(tick);
        var roadSlow = ConstMob.FixedMoveSpeed ? 10000 : Upper.GetSlow(this);
        Speed = canMove ? (int)((long)ConstMob.Speed * roadSlow / 10000) : 0;
        DebuffSlowValue = 10000 - roadSlow;
        DebuffBrittle = 0;
        Weak = 10000;
        Strong = 10000;
        WeakCnt = 0;
        BrittleCnt = 0;
    }

    private void LoadStates()
    {
        lastSnState = data.LastSnState;
        foreach (var (sn, record) in data.States)
        {
            var state = StateLocalData.Create(sn, record);
            localStates.Add(state.GetSortKey(), state);
        }

        foreach (var (key, tick) in data.PreStates)
            preBuffState.Add(key, tick);
        foreach (var (key, tick) in data.NextDamage)
            nextDamageTick.Add(key, tick);
    }

    private void SaveStates(MobSyncData syncData)
    {
        syncData.LastSnState = lastSnState;
        syncData.States.Clear();
        for (var i = 0; i < localStates.Count; i++)
            syncData.States.Add(localStates.ValueAt(i).Sn, localStates.ValueAt(i).ToSyncData());
        syncData.PreStates.Clear();
        syncData.PreStates.Add(preBuffState);
        syncData.NextDamage.Clear();
        syncData.NextDamage.Add(nextDamageTick);
    }
}
