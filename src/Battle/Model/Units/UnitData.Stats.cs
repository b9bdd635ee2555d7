namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Utils;

/// <summary>The unit's working numbers, rebuilt every step from card, runes, buffs and enchants in a fixed order.</summary>
public sealed partial class UnitData
{
    private int cardSkillTime;
    private int infernoAttackDelay;
    private int infernoBaseAttackDmg;
    private int infernoDmgUp;
    private long tokenUpdateSpeed;

    /// <summary>Damage of the first attack, and of the second.</summary>
    public int AttackDamage { get; private set; }
    public int AttackDamage2 { get; private set; }
    public int JobInterval { get; private set; }

    /// <summary>Value of the buff that the first projectile brings.</summary>
    public int ProjBuffValue { get; private set; }

    /// <summary>Basis points that the damage has grown with the unit's age.</summary>
    public int DamageByTime { get; private set; }

    /// <summary>Basis points by which tokens come faster; 0 as long as nothing changes the unit's speed.</summary>
    internal long TokenUpdateSpeed => tokenUpdateSpeed;

    private void ApplyBuffState(int currentTick)
    {
        Floor.PurgeFloorBuffState(currentTick);
        if (IdCard == 0 || ConstCard is not { } card)
            return;

        ResetStats();
        ApplyPermanentBuffs(card);
        if (PurgeBuffState(currentTick))
        {
            CheckBuffSummary();
            if (!HasBuffType(BuffType.ShieldOnce))
                ShieldOnceBrokenCardKey = 0;
        }

        // Most changes of speed multiply into one factor, which has bounds.
        var speed = 10000L;
        foreach (var (buffType, value) in enchant)
        {
            if (buffType is BuffType.DebuffSlow or BuffType.BuffSpeedUp or BuffType.BuffSpeedUpTower)
                speed = speed * (value + 10000) / 10000;
            else
                ApplyEnchant(buffType, value);
        }

        speed = speed * (Upper.Scores.GetBuff(card, BoardLogicBuffGeneratorType.SpeedUp) + 10000) / 10000;
        if (Upper.Scores.GetBuff(card, BoardLogicBuffGeneratorType.SpeedUpEx) is > 0 and var speedUpEx)
            SetSpeedUp(speedUpEx + 10000, 0);
        ApplyBuffSummary(buffSummary, ref speed);
        ApplyBuffSummary(Floor.TakeSummary(), ref speed);
        var bounded = ConstCommon.spd_atk_min != 0 ? Math.Max(speed, ConstCommon.spd_atk_min) : speed;
        SetSpeedUp(ConstCommon.spd_atk_max != 0 ? Math.Min(bounded, ConstCommon.spd_atk_max) : bounded, speed);

        CriticalRate += Upper.Scores.GetBuff(card, BoardLogicBuffGeneratorType.CriticalRateUp);
        buffStateDirty = false;
    }

    /// <summary>What comes with the unit itself: its place, tokens, the player's masteries, time and age.</summary>
    private void ApplyPermanentBuffs(ConstCard card)
    {
        foreach (var (buffType, value) in selfEnchant)
            ApplyEnchant(buffType, value);

        Tokens.Strengthen(this, card);
        foreach (var (key, value) in Upper.Mastery)
            ApplyMastery(key, value);

        TimeBlocks.Strengthen(this, card);
        ApplyAge(card);
    }

    private void ApplyMastery(MasteryBuffKey key, int value)
    {
        switch (key)
        {
            case MasteryBuffKey.add_atk_proj:
            case MasteryBuffKey.add_atk_proj_star4_or_under when Star <= 4:
            case MasteryBuffKey.add_atk_proj_star5_or_over when Star >= 5:
                ChangeDamage(value);
                break;
            case MasteryBuffKey.add_spd_atk:
                SetSpeedUp(value + 10000, 0);
                break;
            case MasteryBuffKey.add_critical_rate:
                AddCriticalRate(value);
                break;
            case MasteryBuffKey.add_critical_dmg:
                CriticalDmgBp += value;
                break;
        }
    }

    private void ApplyAge(ConstCard card)
    {
        switch (card.DamageUpByTimeType)
        {
            case DamageUpByTimeType.CreateTime:
                var age = (shared.Tick - CreateTick) / Math.Max(1, card.DamageUpTimeInterval);
                DamageByTime = card.DamageUpTimeArg * (card.DamageUpTimeMax >= 1 ? Math.Min(age, card.DamageUpTimeMax) : age);
                break;
            case DamageUpByTimeType.GrowUpTime:
                var grown = Math.Min(10000.0, (UnitConstCard!.PrepareTime - GrowUpTime) * 10000.0 / card.DamageUpTimeMax);
                DamageByTime = (int)((long)card.DamageUpTimeArg * (int)grown / 10000);
                break;
            default:
                return;
        }

        ChangeProjectileDamage(DamageByTime);
    }

    internal void ApplyEnchant(BuffType buffType, int value)
    {
        switch (buffType)
        {
            case BuffType.DebuffSlow:
                SetSpeedUp(Math.Max(1, 10000 - value), 0);
                break;
            case BuffType.BuffSpeedUp:
            case BuffType.BuffSpeedUpTower:
                SetSpeedUp(value + 10000, 0);
                break;
            case BuffType.DebuffDmgDown:
                ChangeDamage(-Math.Min(value, 10000));
                break;
            default:
                ApplyDamageAndCritical(buffType, value);
                break;
        }
    }

    private void ApplyBuffSummary(FastSortedList<int, int> summary, ref long speed)
    {
        for (var i = 0; i < summary.Count; i++)
        {
            var buffType = StateLocalData.FromBuffKey(summary.KeyAt(i)).BuffType;
            var value = summary.ValueAt(i);
            switch (buffType)
            {
                case BuffType.DebuffSlow:
                    speed = speed * (10000 - Math.Min(value, 9999)) / 10000;
                    break;
                case BuffType.BuffSpeedUp:
                case BuffType.BuffSpeedUpTower:
                    speed = speed * (value + 10000) / 10000;
                    break;
                case BuffType.BuffSpeedUpEx:
                    SetSpeedUp(value + 10000, 0);
                    break;
                case BuffType.DebuffSlowEx:
                    SetSpeedUp(10000 - Math.Min(value, 9999), 0);
                    break;
                case BuffType.DebuffDmgDown:
                    ChangeDamage(-Math.Min(value, 9900));
                    break;
                case BuffType.Freeze:
                case BuffType.ShieldOnce:
                case BuffType.ShieldImmune:
                case BuffType.ShieldOnceEx:
                case BuffType.DebuffFireStarDown:
                case BuffType.ShieldReflectImmune:
                case BuffType.DebuffMobHeal:
                case BuffType.DebuffManaBurn:
                    break;
                default:
                    if (!ApplyDamageAndCritical(buffType, value))
                        HostLogger.Log(LogLevel.Error, $"미구현 {buffType}");
                    break;
            }
        }
    }

    /// <returns>Whether the kind changes anything here.</returns>
    private bool ApplyDamageAndCritical(BuffType buffType, int value)
    {
        switch (buffType)
        {
            case BuffType.BuffDmgUp:
            case BuffType.BuffDmgUpTower:
            case BuffType.BuffDmgUpStack:
            case BuffType.BuffDmgUpStrigoy:
                ChangeDamage(value);
                return true;
            case BuffType.BuffCriticalRateUp:
            case BuffType.BuffCriticalRateUpTower:
                AddCriticalRate(value);
                return true;
            case BuffType.DebuffCriticalRateDown:
                AddCriticalRate(-value);
                return true;
            case BuffType.BuffCriticalDmgRateUp:
                CriticalDmgBp += value;
                return true;
            default:
                return false;
        }
    }

    private void AddCriticalRate(int value)
    {
        if (!ConstCard!.CriticalDisable)
            CriticalRate += value;
    }

    private void ChangeDamage(int bp)
    {
        ChangeProjectileDamage(bp);
        infernoBaseAttackDmg = Change(infernoBaseAttackDmg, bp);
        infernoDmgUp = Change(infernoDmgUp, bp);
    }

    /// <summary>Damage in percent of the mob's life does not grow.</summary>
    private void ChangeProjectileDamage(int bp)
    {
        if (ConstProj!.DamageType != DamageType.PercentDamage)
            AttackDamage = Change(AttackDamage, bp);
        if (ConstProj2!.DamageType != DamageType.PercentDamage)
            AttackDamage2 = Change(AttackDamage2, bp);
        if (ConstProj.DamageType == DamageType.DOT)
            ProjBuffValue = Change(ProjBuffValue, bp);
    }

    internal void ChangeAttackDamage(int bp)
    {
        AttackDamage = Change(AttackDamage, bp);
        AttackDamage2 = Change(AttackDamage2, bp);
    }

    private static int Change(int value, int bp) => (int)Math.Min(value + (long)value * bp / 10000, int.MaxValue);

    /// <summary>Shortens all times of the unit.</summary>
    /// <param name="speedUp">Basis points of the speed so far.</param>
    /// <param name="unbounded">The same without bounds, for tokens; 0 if it has none.</param>
    private void SetSpeedUp(long speedUp, long unbounded)
    {
        var card = ConstCard!;
        if (!card.IgnoreSpeedUp)
        {
            attackCastingTime = Shorten(attackCastingTime);
            attackTotalTime = Shorten(attackTotalTime);
            cardSkillTime = Shorten(cardSkillTime);
            JobInterval = Shorten(JobInterval);
            infernoAttackDelay = Shorten(infernoAttackDelay);
        }

        if (card.UseSpeedUpAsUpdateTokenSpeed)
        {
            var speed = unbounded != 0 ? unbounded : speedUp;
            tokenUpdateSpeed = tokenUpdateSpeed == 0 ? speed : tokenUpdateSpeed * speed / 10000;
        }

        int Shorten(int time) => (int)((double)time / Math.Max(1, speedUp) * 10000);
    }

    private void ResetStats()
    {
        var card = ConstCard!;
        var unitCard = UnitConstCard!;
        attackTotalTime = card.AttackTotalTime;
        attackCastingTime = card.AttackCastingTime;
        AttackDamage = unitCard.AttackDamage;
        AttackDamage2 = unitCard.AttackDamage2;
        CriticalRate = card.CriticalDisable ? 0 : unitCard.CriticalRate;
        CriticalDmgBp = unitCard.CriticalDmgBp;
        JobInterval = unitCard.JobInterval;
        infernoBaseAttackDmg = unitCard.InfernoStartDmg;
        infernoDmgUp = card.InfernoDmgUpAmt;
        infernoAttackDelay = card.InfernoAttackDelay;
        ProjBuffValue = card.Projectile.BuffValue;
        cardSkillTime = card.CardSkill.SkillDuration;
        tokenUpdateSpeed = 0;
    }

    private void ClearStats()
    {
        ProjBuffValue = 0;
        attackCastingTime = 0;
        attackTotalTime = 0;
        CriticalRate = 0;
        CriticalDmgBp = 0;
        JobInterval = 0;
        AttackDamage = 0;
        AttackDamage2 = 0;
        cardSkillTime = 0;
        ChainBuffValue = 0;
        DamageByTime = 0;
    }
}
