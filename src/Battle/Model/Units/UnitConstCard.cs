namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>A card's constants as one unit has them: after its player's runes, and with a growth that an action gave it.</summary>
public sealed class UnitConstCard
{
    private const int MinPrepareTime = 1000;

    public UnitConstCard(ConstCard constCard, UnitData unit, RuneSyncData? runes, RuleType ruleType)
    {
        ConstCard = constCard;
        AttackDamage = constCard.Projectile.Damage;
        AttackDamage2 = constCard.Projectile02.Damage;
        InfernoStartDmg = constCard.InfernoStartDmg;
        AttackUpMana = constCard.AttackUpMana;
        CriticalRate = constCard.CriticalRate;
        CriticalDmgBp = constCard.CriticalDmgBp;
        JobInterval = constCard.JobInterval;
        PrepareTime = constCard.PrepareTime;
        JobProduceMana = constCard.JobType == JobType.ProduceMana ? constCard.JobArg1 : 0;
        UseSuccessJobCount = constCard.JobMaxCount > 0;
        EnchantApplyType = constCard.EnchantApplyType;
        foreach (var info in constCard.EnchantInfos)
            EnchantInfos.Add(new EnchantInfo { BuffType = info.BuffType, Value = info.Value });
        SummonActionType = constCard.SummonActionType;
        SummonExtraActionType = constCard.SummonExtraActionType;
        GrowUpType = constCard.GrowUpType;
        GrowUpGuaranteeActionType = constCard.GrowUpGuaranteeActionType;
        GrowUpGuaranteeActionArg = constCard.GrowUpGuaranteeActionArg;
        GrowUpGuaranteeBuffType = constCard.GrowUpGuaranteeBuffType;
        GrowUpGuaranteeBuffValue = constCard.GrowUpGuaranteeBuffValue;
        if (constCard.ExpireActionType != ExpireActionType.None)
            ExpireActions.Add(CreateExpireAction(constCard));

        if (runes != null)
            ApplyRunes(runes, ruleType);
        Replace(unit, runes);
    }

    public ConstCard ConstCard { get; }
    public int AttackDamage { get; private set; }
    public int AttackDamage2 { get; private set; }
    public int InfernoStartDmg { get; private set; }
    public int AttackUpMana { get; }
    public int CriticalRate { get; private set; }
    public int CriticalDmgBp { get; private set; }
    public int JobInterval { get; private set; }

    /// <summary>Ticks until the unit grows up or decays.</summary>
    public int PrepareTime { get; private set; }
    public int JobProduceMana { get; private set; }
    public bool UseSuccessJobCount { get; private set; }
    public EnchantApplyType EnchantApplyType { get; }
    public List<EnchantInfo> EnchantInfos { get; } = [];

    /// <summary>A buff that a rune adds to some hits.</summary>
    public BuffType RuneBuffType { get; private set; }
    public int RuneBuffDamageRate { get; private set; }
    public int RuneBuffDuration { get; private set; }

    /// <summary>Its chance; 0 for every hit.</summary>
    public int RuneBuffRate { get; private set; }

    public SummonActionType SummonActionType { get; private set; }
    public SummonExtraActionType SummonExtraActionType { get; }
    public GrowUpType GrowUpType { get; private set; }

    /// <summary>Whether the unit grows up, decays, or is a copy that fades.</summary>
    public bool ChangesWithTime =>
        SummonActionType is SummonActionType.GrowUpUnit or SummonActionType.Decay or SummonActionType.SuperCopyDecay;
    public GrowUpGuaranteeActionType GrowUpGuaranteeActionType { get; private set; }
    public int GrowUpGuaranteeActionArg { get; private set; }
    public BuffType GrowUpGuaranteeBuffType { get; }
    public int GrowUpGuaranteeBuffValue { get; }
    public List<ExpireAction> ExpireActions { get; } = [];

    private static ExpireAction CreateExpireAction(ConstCard card) =>
        card.ExpireActionType switch
        {
            ExpireActionType.ManaBurn => new ExpireAction
            {
                ExpireActionType = ExpireActionType.ManaBurn,
                ExpireActionBurnMana = card.ExpireActionArg,
                ExpireActionOpPlayer = card.ExpireActionArg2 != 0,
            },
            ExpireActionType.IncreaseMana => new ExpireAction
            {
                ExpireActionType = ExpireActionType.IncreaseMana,
                ExpireActionProduceMana = card.ExpireActionArg,
            },
            _ => new ExpireAction { ExpireActionType = card.ExpireActionType },
        };

    private static int Scale(int value, long bp) => (int)(value * bp / 10000);

    /// <summary>The order counts: later runes build on what earlier ones left.</summary>
    private void ApplyRunes(RuneSyncData runes, RuleType ruleType)
    {
        if (runes.GetRuneValue(RuneBuffKey.rune_dmg_up, out var value))
        {
            AttackDamage = Scale(ConstCard.Projectile.Damage, value + 10000L);
            AttackDamage2 = Scale(ConstCard.Projectile02.Damage, value + 10000L);
            InfernoStartDmg = Scale(ConstCard.InfernoStartDmg, value + 10000L);
        }

        if (!ConstCard.CriticalDisable)
        {
            runes.GetRuneValue(RuneBuffKey.rune_critical_rate_add, out value);
            CriticalRate += value;
            runes.GetRuneValue(RuneBuffKey.rune_sp_atk_critical_rate_up, out value);
            CriticalRate += value;
        }

        runes.GetRuneValue(RuneBuffKey.rune_critical_dmg_add, out value);
        CriticalDmgBp += value;
        if (runes.GetRuneValue(RuneBuffKey.rune_interval_down, out value))
            JobInterval = Scale(JobInterval, 10000L - value);
        if (runes.GetRuneValue(RuneBuffKey.rune_transform_time_down, out value))
            PrepareTime = Math.Max(Scale(PrepareTime, 10000L - value), MinPrepareTime);
        runes.GetRuneValue(RuneBuffKey.rune_interval_mana_add, out value);
        JobProduceMana += value;
        if (runes.GetRuneValue(RuneBuffKey.rune_combine_mana_add, out value))
        {
            var increase = ExpireActions.Find(action => action.ExpireActionType == ExpireActionType.IncreaseMana);
            if (increase != null)
                increase.ExpireActionProduceMana += value;
        }

        ApplyEnchantRunes(runes);
        if (runes.GetRuneValue(RuneBuffKey.rune_combine_mana_produce, out value))
            ExpireActions.Add(new ExpireAction { ExpireActionType = ExpireActionType.IncreaseMana, ExpireActionProduceMana = value });
        if (runes.GetRuneValue(RuneBuffKey.rune_sp_stun_rate, out value))
        {
            RuneBuffType = BuffType.Stun;
            RuneBuffDuration = ConstCommon.rune_sp_stun_rate_duration + 1;
            RuneBuffRate = value;
        }

        if (runes.GetRuneValue(RuneBuffKey.rune_sp_dot_fire, out value))
        {
            RuneBuffType = BuffType.DebuffFire;
            RuneBuffDuration = ConstCommon.rune_sp_dot_fire_duration + 1;
            RuneBuffDamageRate = value;
        }

        if (runes.GetRuneValue(RuneBuffKey.rune_sp_interval_mana_add, out _))
            UseSuccessJobCount = true;
        if (runes.GetRuneValue(RuneBuffKey.rune_sp_mana_down, out value))
            ExpireActions.Add(
                ruleType.IsCoopType()
                    ? new ExpireAction
                    {
                        ExpireActionType = ExpireActionType.IncreaseMana,
                        ExpireActionProduceMana = value,
                        ExpireActionOpPlayer = true,
                    }
                    : new ExpireAction
                    {
                        ExpireActionType = ExpireActionType.ManaBurn,
                        ExpireActionBurnMana = value,
                        ExpireActionOpPlayer = true,
                    }
            );
    }

    private void ApplyEnchantRunes(RuneSyncData runes)
    {
        if (runes.GetRuneValue(RuneBuffKey.rune_near_spd_atk, out var value) && FindEnchant(BuffType.BuffSpeedUp) is { } speed)
            speed.Value += value;
        if (
            runes.GetRuneValue(RuneBuffKey.rune_near_critical_rate, out value)
            && FindEnchant(BuffType.BuffCriticalRateUp) is { } criticalRate
        )
            criticalRate.Value += value;
        if (runes.GetRuneValue(RuneBuffKey.rune_near_dmg_add, out value) && FindEnchant(BuffType.BuffDmgAdd) is { } damage)
            damage.Value += Scale(damage.Value, value);
        if (!runes.GetRuneValue(RuneBuffKey.rune_near_critical_dmg, out value))
            return;

        if (FindEnchant(BuffType.BuffCriticalDmgRateUp) is { } criticalDamage)
            criticalDamage.Value += value;
        else
            EnchantInfos.Add(new EnchantInfo { BuffType = BuffType.BuffCriticalDmgRateUp, Value = value });
    }

    private EnchantInfo? FindEnchant(BuffType buffType) => EnchantInfos.Find(info => info.BuffType == buffType);

    private void Replace(UnitData unit, RuneSyncData? runes)
    {
        switch (unit.ReplaceActionType)
        {
            case ReplaceActionType.None:
                if (unit.Star < UnitData.MaxStar && runes.GetRuneValue(RuneBuffKey.rune_sp_star_up_time, out var time) && time >= 1)
                    SetGrowth(SummonActionType.GrowUpUnit, GrowUpType.IncreaseStar, time * unit.Star);
                return;
            case ReplaceActionType.SuperCopyDecay:
                SetGrowth(SummonActionType.SuperCopyDecay, GrowUpType, unit.ReplaceActionArg);
                break;
            case ReplaceActionType.SuperGrowUpUnitInactiveUntil:
                SetGrowth(SummonActionType.GrowUpUnit, GrowUpType.Increase2Star, unit.ReplaceActionArg);
                break;
            case ReplaceActionType.GrowUp:
                SetGrowth(SummonActionType.GrowUpUnit, GrowUpType.IncreaseStar, unit.ReplaceActionArg);
                break;
            default:
                throw new LogicException("Not Implemented Yet.", -75134);
        }

        GrowUpGuaranteeActionType = GrowUpGuaranteeActionType.None;
        GrowUpGuaranteeActionArg = 0;
    }

    private void SetGrowth(SummonActionType summonActionType, GrowUpType growUpType, int prepareTime)
    {
        SummonActionType = summonActionType;
        GrowUpType = growUpType;
        PrepareTime = prepareTime;
    }

    /// <summary>What happens when the unit leaves its cell or loses stars.</summary>
    public sealed class ExpireAction
    {
        public ExpireActionType ExpireActionType { get; set; }
        public int ExpireActionProduceMana { get; set; }
        public int ExpireActionBurnMana { get; set; }

        /// <summary>The mana comes to the opponent, or is taken from there.</summary>
        public bool ExpireActionOpPlayer { get; set; }
    }
}
