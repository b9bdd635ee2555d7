namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>The unit's side of its attack cycle: aim, cast, fire, cool down. The rules drive it and choose the targets.</summary>
public sealed partial class UnitData
{
    private const int CardSkillEndDelay = 1000;

    public int CriticalRate { get; private set; }

    /// <summary>What a critical hit adds to the damage.</summary>
    public int CriticalDmgBp { get; private set; }

    /// <summary>Only one unit of its connected group attacks, and it is another.</summary>
    public bool DisableAttack { get; internal set; }

    /// <summary>Goes with every shot, for what the hit needs of the board.</summary>
    public int ProjectileParam { get; internal set; }

    /// <summary>Set by the unit's buffs: the next attack is the second one whatever else says so.</summary>
    public ProjAttackNum ForcedNextAttackNum { get; internal set; }

    /// <summary>The tower's buff for the commonest card applies to this unit.</summary>
    public bool TargetTower { get; internal set; }

    /// <summary>Projectile of the prepared shot.</summary>
    public ConstProjectile? CurConstProj => NextAttackNum == ProjAttackNum.Attack2 ? ConstProj2 : ConstProj;

    /// <summary>When the next step of the attack cycle falls, never at or before <paramref name="prevTick"/>.</summary>
    public AttackTimeInfo GetNextAttackTick(int prevTick)
    {
        if (
            ConstCard is not { AttackType: AttackType.Normal or AttackType.Inferno or AttackType.InstallObstacle } card
            || DisableAttack
            || HasBuffType(BuffType.Freeze)
        )
            return AttackTimeInfo.NoAttack;

        var total = AttackTotalTime;
        var casting = AttackCastingTime;
        var next = AttackState switch
        {
            UnitAttackState.Cooling => LastAttackTick + total - casting,
            UnitAttackState.Casting when card.AttackType == AttackType.Inferno && InfernoAttackDamage == 0 => LastAttackTick
                + casting
                + infernoAttackDelay,
            UnitAttackState.Casting => LastAttackTick + casting,
            _ => LastAttackTick + CardSkillEndDelay,
        };
        return new AttackTimeInfo(total, casting, Math.Max(next, prevTick + 1));
    }

    /// <summary>Prepares the next shot: chooses the attack, then its damage, then what the mob makes of it, in this order of draws.</summary>
    public void Aim(int target, int tick, int nextSnProj, ManagedRandom random, MobData? mob)
    {
        var card = ConstCard!;
        if (target != Target)
            InfernoAttackDamage = 0;

        var (projectile, attackNum) = ChooseNextAttack(card, tick, random);
        Target = target;
        NextAttackNum = attackNum;
        NextSnProj = nextSnProj;
        var damage = GetCurrentAttackDamage(tick, projectile);
        NextDamage = NextDamageRaw = damage;
        NextDamageResultType = DamageResultType.Normal;
        if (target == 0)
        {
            AttackState = UnitAttackState.Cooling;
        }
        else
        {
            if (projectile.DamageType == DamageType.RandomDamage)
            {
                var least = Math.Max((int)((long)damage * ConstProj!.RandomMinDmgBp / 10000), Math.Min(damage, 1));
                NextDamage = NextDamageRaw = random.Next(least, damage + 1);
            }

            if (mob != null)
                ReserveDamage(card, projectile, tick, damage, random, mob);
            LastAttackTick = tick;
            AttackState = UnitAttackState.Casting;
            attackTotalTimeRate = ForcedNextAttackNum == ProjAttackNum.Attack2 ? card.AttackTimeChangeRate : 0;
            if (card.ResetTokenOnAim)
                SetToken(0);
        }

        OnAim?.Invoke(this, card.TargetType, projectile.TargetType, target);
    }

    /// <summary>Prepares a second attack at the unit's own cell.</summary>
    public void AimCell(int tick)
    {
        ClearShot();
        NextAttackNum = ProjAttackNum.Attack2;
        LastAttackTick = tick;
        AttackState = UnitAttackState.Casting;
        if (ConstCard!.ResetTokenOnAim)
            SetToken(0);
        OnAim?.Invoke(this, TargetType.Cell, TargetType.Cell, 0);
    }

    public void Fire(int target, int tick)
    {
        var card = ConstCard!;
        LastAttackTick = tick;
        OnFire?.Invoke(this, card.TargetType, CurConstProj!.TargetType, target);
        NextAttackNum = ProjAttackNum.None;
        AttackState = UnitAttackState.Cooling;
        NextSnProj = 0;
        NextDamage = 0;
        NextDamageRaw = 0;
        NextDamageResultType = DamageResultType.Normal;
        if (card.AttackType == AttackType.Inferno)
            InfernoAttackDamage = infernoDmgUp + (InfernoAttackDamage != 0 ? InfernoAttackDamage : infernoBaseAttackDmg);
        if (card.ResetTokenOnShoot)
            SetToken(0);
        SnAttack++;
    }

    /// <summary>Announces a projectile beside the prepared one.</summary>
    public void ExtraFire(int target, int tick, int hitTick, int snProj, int refSn) =>
        OnExtraFire?.Invoke(this, ConstCard!.TargetType, CurConstProj!.TargetType, target, hitTick, snProj, refSn);

    public static bool IsAttackCountAttack2(ConstCard card, int snAttack) =>
        card.AttackCountAttack1 >= 1 && snAttack % (card.AttackCountAttack1 + card.AttackCountAttack2) >= card.AttackCountAttack1;

    public int GetRuneValue(RuneBuffKey key)
    {
        Upper.CardRunes.GetRuneValue(CardStats, IdCard, key, out var value);
        return value;
    }

    /// <summary>Whether the aimed damage may be taken off the mob's predicted hit points.</summary>
    public bool EnablePreAttack() => GameRuleHelper.EnablePreAttack(ConstCard!, CurConstProj!);

    private (ConstProjectile Projectile, ProjAttackNum AttackNum) ChooseNextAttack(ConstCard card, int tick, ManagedRandom random)
    {
        var second = card.ProbProj2Atk >= 1 && random.Next(0, 10000) < card.ProbProj2Atk;
        second =
            second
            || IsAwaken(tick) && card.AwakenAction.ProjAttackNum != ProjAttackNum.None
            || IsAttackCountAttack2(card, SnAttack)
            || ForcedNextAttackNum != ProjAttackNum.None
            || TimeBlocks.IsFullFor(TimeBlockUseType.SecondAttackAtMax, this, card)
            || card.RequireCheckRuneOnGetNextAttack
                && Upper.CardRunes.GetRuneValue(CardStats, IdCard, RuneBuffKey.rune_sp_atk_critical_rate_up, out _);
        return second ? (ConstProj2!, ProjAttackNum.Attack2) : (ConstProj!, ProjAttackNum.Attack1);
    }

    /// <summary>What the mob's state makes of the damage is fixed at the aim, for the aimed mob only.</summary>
    private void ReserveDamage(ConstCard card, ConstProjectile projectile, int tick, int baseDamage, ManagedRandom random, MobData mob)
    {
        if (projectile.DamageAreaType == DamageAreaType.InstallObstacle)
        {
            NextDamage += AddDamage;
            return;
        }

        if (
            projectile.DamageAreaType is not (DamageAreaType.MobSingle or DamageAreaType.MobArea or DamageAreaType.MobChain)
            || IsAwaken(tick) && card.AwakenAction.AttackType == AwakenAttackType.AwakenMultipleAttack
        )
            return;

        var input = new DamageInput
        {
            ConstProj = projectile,
            Damage = NextDamage,
            AddDamage = AddDamage,
            CriticalRate = CriticalRate,
            CriticalDmg = GetCriticalDamage(NextDamageRaw, projectile, baseDamage),
            InstanceDeathRate = GameRuleHelper.GetInstanceDeathRateBp(
                projectile.InstantDeath,
                ProjEnchants,
                mob,
                Upper.CardRunes,
                CardStats
            ),
            Mastery = Upper.Mastery,
            DamageUpOver50 = card.RequireCheckRuneDmgUpMobHpOver50 ? GetRuneValue(RuneBuffKey.rune_sp_dmg_up_mob_hp_over_50) : 0,
            BossDmgUp = card.RequireCheckRuneBossDmgUp ? GetRuneValue(RuneBuffKey.rune_sp_boss_dmg_up) : 0,
        };
        (NextDamage, NextDamageResultType) = mob.GetModifiedDamage(input, random);
    }

    private void ClearShot()
    {
        Target = 0;
        NextSnProj = 0;
        NextDamage = 0;
        NextDamageRaw = 0;
        NextAttackNum = ProjAttackNum.None;
        NextDamageResultType = DamageResultType.Normal;
    }

    /// <summary>Reports a cast that will not be fired; the caller changes the state.</summary>
    private void CancelAttack()
    {
        if (AttackState == UnitAttackState.Casting)
            Upper.ReportUnitCastingCancel(this);
    }
}
