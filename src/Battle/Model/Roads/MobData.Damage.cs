namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Utils;

/// <summary>How a mob takes damage, heals, is pushed and dies.</summary>
public sealed partial class MobData
{
    private int lastApplyBuffStateTick;
    private int pushEndTick;

    public delegate void AttackedDelegate(MobData mob, ConstProjectile? constProj, long damage, bool critical, bool instantDeath);

    public delegate void HealedDelegate(MobData mob, long heal, bool dot);

    public delegate void PushDelegate(MobData mob, int prevPos, int targetPos, int endTick, int stunTick, int snPusher);

    public delegate void SkillAttackedDelegate(MobData mob, bool heal, int idCard);

    public event AttackedDelegate? OnAttacked;
    public event HealedDelegate? OnHealed;
    public event PushDelegate? OnPush;
    public event SkillAttackedDelegate? OnSkillAttacked;

    /// <summary>Books the damage of an aimed shot, so that others aim elsewhere once the mob is as good as dead.</summary>
    public void PreAttacked(int damage)
    {
        if (ConstMob.MobType != MobType.RaidBoss)
            PredictHp = Math.Min(PredictHp - damage, Hp - damage);
    }

    public void CancelPreAttacked(int damage)
    {
        if (ConstMob.MobType != MobType.RaidBoss)
            PredictHp += damage;
    }

    /// <summary>A projectile hits: damage and states by its type, then what enchants add.</summary>
    public void Attacked(
        ConstProjectile constProj,
        int damage,
        int buffValue,
        bool critical,
        ReadOnlySpan<(ConstCard Card, int Value)> projEnchants,
        TeamType attackerTeam,
        int atkUsn
    )
    {
        if (damage < 0)
        {
            HostLogger.Log(
                LogLevel.Error,
                $"데미지가 0보다 작을 수 없음. [{shared.Tick}]{(shared.HostMode ? "H" : "")} battle_id:{shared.Root?.IdBattle} "
                    + $"card_id:{constProj.IdCard} mob_id:{IdMob}, sn:{SnMob}, damage:{damage}"
            );
            return;
        }

        long taken = damage;
        switch (constProj.DamageType)
        {
            case DamageType.Single:
            case DamageType.RandomDamage:
                Damaged(damage, critical, attackerTeam, atkUsn, constProj.IdCard);
                break;
            case DamageType.Buff:
            case DamageType.Debuff:
                if (!constProj.NoDamageOnAttackTypeBuff)
                    Damaged(damage, critical, attackerTeam, atkUsn, constProj.IdCard);
                AddBuffState(constProj, buffValue);
                break;
            case DamageType.DOT:
                Damaged(damage, critical, attackerTeam, atkUsn, constProj.IdCard);
                AddBuffState(constProj, buffValue);
                break;
            case DamageType.PercentDamage:
                var hp = specialLogic is { IsImmortal: true } ? GetMaxHp() : Hp;
                taken = Math.Max(1, hp * damage / 10000);
                Damaged(taken, false, attackerTeam, atkUsn, constProj.IdCard);
                break;
            case DamageType.BuffGradeExtend:
            case DamageType.BuffGradeShorten:
            case DamageType.DaviCombineAction:
                throw new LogicException($"몹에게는 {constProj.DamageType} 공격을 할 수 없음. Not Implemented Yet.", -75152);
        }

        foreach (var (card, value) in projEnchants)
            AddBuffState(card.IdCard, card.EnchantProjType, value, card.EnchantProjDuration);
        OnAttacked?.Invoke(this, constProj, taken, critical, false);
    }

    public void InstantDeath(ConstProjectile constProj, TeamType attackerTeam, int atkUsn, int atkIdCard)
    {
        Damaged(Hp, false, attackerTeam, atkUsn, atkIdCard);
        OnAttacked?.Invoke(this, constProj, Hp, false, true);
    }

    /// <summary>Damage without a projectile: obstacles, bombs, the road's fire.</summary>
    public void DoDamage(long damage, bool critical, TeamType attackerTeam, int atkIdCard)
    {
        Damaged(damage, critical, attackerTeam, 0, atkIdCard);
        OnAttacked?.Invoke(this, null, damage, critical, false);
    }

    public void DoDamageSkill(long damage, bool critical, TeamType attackerTeam, int atkIdCard)
    {
        DoDamage(damage, critical, attackerTeam, atkIdCard);
        OnSkillAttacked?.Invoke(this, false, atkIdCard);
    }

    /// <summary>May heal above the maximum; the dead stay dead.</summary>
    public void DoHeal(long heal, bool dot)
    {
        if (specialLogic != null)
            heal = specialLogic.GetOverrideHeal(heal);
        if (Hp >= 1)
        {
            Hp += heal;
            if (ConstMob.MobType != MobType.RaidBoss)
                PredictHp += heal;
        }

        OnHealed?.Invoke(this, heal, dot);
    }

    public void DoHealSkill(long heal, int healIdCard)
    {
        DoHeal(heal, false);
        OnSkillAttacked?.Invoke(this, true, healIdCard);
    }

    /// <summary>
    /// Moves the mob at once and stuns it for the time that the view needs. A push during another one adds only what it
    /// lasts longer.
    /// </summary>
    /// <param name="distance">Negative towards the start of the road.</param>
    /// <param name="durationTick">How long the push takes.</param>
    /// <param name="stunDurationTick">How long the mob stands still after it.</param>
    /// <param name="snPusher">The mob that pushes, or 0.</param>
    public void Push(int distance, int durationTick, int stunDurationTick, int snPusher)
    {
        if (shared.Tick < pushEndTick)
        {
            var extension = shared.Tick + durationTick - pushEndTick;
            if (extension < 1)
                return;

            distance = (int)((long)distance * extension / durationTick);
        }

        var previous = Pos;
        Pos = Math.Max(1, Pos + distance);
        AddBuffState(0, BuffType.Stun, 0, durationTick + stunDurationTick);
        OnPush?.Invoke(this, previous, Pos, shared.Tick + durationTick, stunDurationTick, snPusher);
        pushEndTick = shared.Tick + durationTick;
    }

    /// <summary>
    /// What the mob's state makes of a hit. Draws for instant death, then for a critical hit, each only where the chance is
    /// neither nothing nor certain.
    /// </summary>
    public (int Damage, DamageResultType Result) GetModifiedDamage(in DamageInput input, ManagedRandom random)
    {
        if (lastApplyBuffStateTick < shared.Tick)
        {
            ApplyBuffState(shared.Tick);
            lastApplyBuffStateTick = shared.Tick;
        }

        if (GameRuleHelper.Dice(random, input.InstanceDeathRate))
            return ((int)Math.Min(ConstMob.Hp * 10, int.MaxValue), DamageResultType.ModifiedDamage | DamageResultType.InstanceDeath);

        var proj = input.ConstProj;
        var slowed = HasBuffType(BuffType.DebuffSlow) || Upper.GetSlow(this) != 10000;
        var criticalRate = input.CriticalRate + DebuffBrittle + (slowed ? proj.CriticalRateUpSlow?.DamageModBp ?? 0 : 0);
        var critical = GameRuleHelper.Dice(random, criticalRate);
        long damage = critical ? input.CriticalDmg : input.Damage;
        damage = RaiseByMobType(damage, input);
        damage = RaiseByState(damage, proj, slowed);

        if (proj.DamageUpHpLess != null && proj.DamageUpHpLess.IsHpLess(HpBp))
            damage = Raise(damage, proj.DamageUpHpLess.DamageModBp);
        if (HpBp >= 5000)
            damage = Raise(damage, input.DamageUpOver50);

        damage = (damage + input.AddDamage) * Weak / 10000;
        damage = damage * Upper.GetWeak(this) / 10000;
        damage = damage * Strong / 10000;
        damage = damage * Upper.GetStrong(this) / 10000;
        return (
            (int)Math.Min(damage, int.MaxValue),
            DamageResultType.ModifiedDamage | (critical ? DamageResultType.Critical : DamageResultType.Normal)
        );
    }

    private static long Raise(long value, int bp) => bp < 1 ? value : value + value * bp / 10000;

    private long RaiseByMobType(long damage, in DamageInput input)
    {
        var mobType = ConstMob.MobType;
        if (input.ConstProj.DamageUpMobType is { } modifier && modifier.IsMobTarget(mobType))
            damage = Raise(damage, modifier.DamageModBp);

        var boss = mobType is MobType.Boss or MobType.RaidBoss;
        if (input.Mastery is { Count: > 0 } mastery)
        {
            var key =
                boss ? MasteryBuffKey.add_damage_mob_type_3
                : mobType == MobType.Big ? MasteryBuffKey.add_damage_mob_type_2
                : MasteryBuffKey.add_damage_mob_type_1;
            damage = Raise(damage, mastery.GetValueOrDefault(key));
        }

        if (boss)
            damage = Raise(damage, input.BossDmgUp);
        return Raise(damage, input.Mastery?.GetValueOrDefault(MasteryBuffKey.add_damage_mob_type_all) ?? 0);
    }

    private long RaiseByState(long damage, ConstProjectile proj, bool slowed)
    {
        if (proj.DamageUpPoison != null && HasBuffType(BuffType.DebuffPoison))
            damage = Raise(damage, proj.DamageUpPoison.DamageModBp);
        if (proj.DamageUpFreeze != null && HasBuffType(BuffType.Freeze))
            damage = Raise(damage, proj.DamageUpFreeze.DamageModBp);
        else if (proj.DamageUpSlow != null && slowed)
            damage = Raise(damage, proj.DamageUpSlow.DamageModBp);
        if (proj.DamageUpSlowBp > 0 && slowed)
        {
            var bySlow = (int)((long)DebuffSlowValue * proj.DamageUpSlowBp / 10000);
            damage = Raise(damage, proj.DamageUpSlowMax >= 1 ? Math.Min(bySlow, proj.DamageUpSlowMax) : bySlow);
        }

        return proj.DamageUpFire != null && HasBuffType(BuffType.DebuffFire) ? Raise(damage, proj.DamageUpFire.DamageModBp) : damage;
    }

    private void Damaged(long damage, bool critical, TeamType attackerTeam, int atkUsn, int atkIdCard)
    {
        if (damage == 0)
            return;

        var previous = Hp;
        Hp -= damage;
        if (previous < 1)
            return;

        if (Hp <= 0 && specialLogic is not { IsImmortal: true })
        {
            End(MobState.Died);
            specialLogic?.OnDie(shared.Tick);
            Upper.ReportMobDie(this, critical, attackerTeam, atkUsn);
        }

        Upper.ReportMobDamaged(this, Math.Min(previous, damage), damage, attackerTeam, atkIdCard);
    }
}
