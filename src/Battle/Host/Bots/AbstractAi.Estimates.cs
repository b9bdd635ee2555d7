namespace Vorn.Tiel.Host.AI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What cards and units are worth: damage per second, and what their hits do beside it.</summary>
public abstract partial class AbstractAi
{
    /// <summary>All that a summon may bring: the deck's cards, each followed by those that it may turn into.</summary>
    protected List<int> IdCards { get; } = [];

    /// <summary>Level and power of every card that may stand on the board, those that rules bring in first.</summary>
    protected Dictionary<int, (int Lv, int Power)> Stats { get; } = [];

    /// <summary>Units on the board by card.</summary>
    protected Dictionary<int, int> CardTypeCount { get; } = [];

    /// <summary>Expected damage per second of a card by its constants.</summary>
    public static float GetConstDps(ConstCard card)
    {
        long damage = card.Projectile.Damage;
        if (card.AttackTotalTime <= 0 || damage <= 0)
            return 0;

        // Such a beam seldom has the time to reach its full strength.
        if (card.AttackType == AttackType.Inferno)
            damage = Math.Min(damage, card.InfernoStartDmg + 2 * card.InfernoDmgUpAmt);
        var critical = damage * (card.CriticalDmgBp + 10000) / 10000;
        if (card.Projectile.DamageType == DamageType.RandomDamage)
            damage = (damage + damage * card.Projectile.RandomMinDmgBp / 10000) / 2;
        var average = (damage * (10000 - card.CriticalRate) + critical * card.CriticalRate) / 10000;
        return (int)(average * 1000 / card.AttackTotalTime);
    }

    /// <summary>The same for a unit as it stands, with its buffs.</summary>
    public static float GetRealDps(UnitData unit)
    {
        if (unit.ConstCard == null || unit.AttackTotalTime < 1 || unit.HasBuffType(BuffType.Freeze))
            return 0;

        var projectile = unit.ConstProj!;
        float damage = unit.GetCurrentAttackDamage(0, projectile);
        if (damage < 1)
            return 0;

        float rate = unit.CriticalRate;
        var critical = damage * (unit.CriticalDmgBp + 10000) / 10000 * rate;
        if (projectile.DamageType == DamageType.RandomDamage)
            damage = (damage * projectile.RandomMinDmgBp / 10000 + damage) * 0.5f;
        return (damage * (10000 - rate) + critical) / 10000 * 1000 / unit.AttackTotalTime;
    }

    protected ConstCard GetCard(int idCard, int star)
    {
        var (level, power) = Stats.GetValueOrDefault(idCard, (ConstCard.DefaultLv, ConstCard.DefaultPower));
        return this.GetConstCard(idCard, level, star, power)!;
    }

    /// <summary>Levels and powers as they are now, and no unit counted yet.</summary>
    protected void RefreshStats()
    {
        CardTypeCount.Clear();
        foreach (var idCard in IdCards)
            Stats[idCard] = CardStats.GetStat(idCard);
    }

    /// <summary>A hit on many is worth more.</summary>
    protected static float WeighArea(float dps, ConstProjectile projectile) =>
        projectile.DamageAreaType switch
        {
            DamageAreaType.PosArea or DamageAreaType.MobArea => dps * 2,
            DamageAreaType.MobChain => dps * projectile.ChainCount * 0.7f,
            _ => dps,
        };

    /// <summary>Poison and slowness are worth something too, but less the more units bring the same.</summary>
    protected float WeighDebuff(float value, ConstCard card)
    {
        var projectile = card.Projectile;
        switch (projectile.BuffType)
        {
            case BuffType.DebuffPoison:
                value += (int)(Math.Min(projectile.BuffTick / 1000.0 + 1, 2.5) * projectile.BuffValue * 0.7f);
                break;
            case BuffType.DebuffSlow:
                value *= 1.3f;
                break;
            default:
                return value;
        }

        var count = CardTypeCount.GetValueOrDefault(card.IdCard);
        return count > 2 ? 2 * value / count : value;
    }

    /// <summary>Some cards lend a buff to the unit that a merge gives: its star, and what share of its worth the buff adds.</summary>
    protected static (int Star, int RateBp)? GetNextUnitBuff(ConstCard source, ConstCard target)
    {
        if (source.SrcCombineActionType != SrcCombineActionType.SetBuffToNextUnit || source.SrcCombineAction.SrcCombineActionArg1 != 3)
            return null;

        return (source.Drag.GetNewStar(source, target), source.SrcCombineAction.SrcCombineActionArg2);
    }

    private void ListCards()
    {
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (Player.Deck.GetSlotByIndex(i) is not { } slot || LookUp(slot.IdCard) is not { } card)
                continue;

            IdCards.Add(slot.IdCard);
            if (card.SummonActionType != SummonActionType.Transform)
                continue;

            foreach (var idCard in new[] { card.SummonActionArg2, card.SummonActionArg5 })
            {
                if (LookUp(idCard) != null)
                    IdCards.Add(idCard);
            }
        }

        foreach (var idCard in ConstCommon.rule_static_card_ids)
            Stats[idCard] = (ConstCard.DefaultLv, ConstCard.DefaultPower);

        ConstCard? LookUp(int idCard) => ConstLookup.Card(RuleType, idCard, ConstCard.DefaultLv);
    }
}
