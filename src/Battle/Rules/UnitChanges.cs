namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Plans changes of units. No card is replaced at once: the record says when the unit leaves its cell, and what comes then.
/// Begin with <see cref="UnitData.BeginChange"/>, and end with <see cref="UnitData.OnChangeSyncData"/>.
/// </summary>
public static class UnitChanges
{
    /// <summary>The unit leaves at a tick. Until then it grows no more, and no action may touch it.</summary>
    public static void Leave(this UnitData unit, int tick)
    {
        var record = unit.GetSyncData();
        record.ExpireTick = tick;
        record.GrowUpTime = 0;
        unit.ActionBlockTick = tick;
    }

    /// <summary>The unit leaves at a tick, and its cell stays empty.</summary>
    public static void Retire(this UnitData unit, int tick)
    {
        unit.Leave(tick);
        unit.ClearNext();
    }

    /// <summary>Another card takes the cell, and starts anew.</summary>
    public static void SetNewCard(this UnitData unit, int idCard, int star, int activeTick, int uniqueProperty)
    {
        unit.ClearNext();
        unit.SetNext(idCard, star, activeTick);
        unit.GetSyncData().NextUniqueProperty = uniqueProperty;
    }

    /// <summary>Says which card comes, and when. What it brings along is up to the caller.</summary>
    public static void SetNext(this UnitData unit, int idCard, int star, int activeTick)
    {
        var record = unit.GetSyncData();
        record.NextIdCard = idCard;
        record.NextStar = star;
        record.NextActiveTick = activeTick;
    }

    /// <summary>
    /// A combination of a card with an action takes longer: the unit stays on its cell until the action is over, without
    /// taking part in the battle.
    /// </summary>
    public static void WaitForCombineAction(this UnitData unit)
    {
        var record = unit.GetSyncData();
        var delay = unit.ConstCard!.CombineAction.ActionDelay;
        record.InactiveTick = GameRuleHelper.GetInactiveTick(unit, record.ExpireTick);
        record.ExpireTick += delay;
        unit.ActionBlockTick += delay;
        if (record.NextIdCard != 0)
            record.NextActiveTick += delay;
    }

    /// <summary>Tells the clients what the change is.</summary>
    /// <param name="unit">The unit.</param>
    /// <param name="reason">The change.</param>
    /// <param name="arg">As a rule the cell or the card that caused it.</param>
    /// <param name="arg2">What else shaped it.</param>
    public static void SetReason(
        this UnitData unit,
        UnitStateReason reason,
        int arg = 0,
        UnitStateReasonArg2 arg2 = UnitStateReasonArg2.None
    )
    {
        var record = unit.GetSyncData();
        record.StateReason = (int)reason;
        record.StateReasonArg = arg;
        record.StateReasonArg2 = (int)arg2;
    }

    /// <summary>The next unit of the cell takes over what a unit has now: the cell's own, or one that moves there.</summary>
    public static void Carry(this UnitData unit, UnitData from, UnitTraits traits)
    {
        var record = unit.GetSyncData();
        if (traits.HasFlag(UnitTraits.Awakening))
        {
            record.NextAwakeStartTick = from.AwakeStartTick;
            record.NextAwakeActiveTick = from.AwakeActiveTick;
            record.NextAwakeEndTick = from.AwakeEndTick;
        }

        if (traits.HasFlag(UnitTraits.TimeBlocks))
        {
            record.NextTimeBlock = GetTimeBlock(from, record.NextStar);
            record.NextLastTimeBlockTick = from.LastTimeBlockTick;
        }

        if (traits.HasFlag(UnitTraits.JobCount))
            record.NextSuccessJobCount = from.SuccessJobCount;
        if (traits.HasFlag(UnitTraits.DeathOverTime))
            record.NextDeathOverTimeTick = from.DeathOverTimeTick;
        if (traits.HasFlag(UnitTraits.Token))
            record.NextToken = from.Token;
        if (traits.HasFlag(UnitTraits.AttackCount))
            record.NextSnAttack = from.SnAttack;
        if (traits.HasFlag(UnitTraits.Replacement))
        {
            record.NextReplaceActionType = (int)from.ReplaceActionType;
            record.NextReplaceActionArg = from.ReplaceActionArg;
        }

        if (traits.HasFlag(UnitTraits.UniqueProperty))
            record.NextUniqueProperty = from.UniqueProperty;
        if (traits.HasFlag(UnitTraits.TargetUnit))
            record.NextTargetUnitInstanceId = from.TargetUnitInstanceId;
        if (traits.HasFlag(UnitTraits.Identity))
            record.NextInstanceId = from.InstanceId;
        if (traits.HasFlag(UnitTraits.StrigoyStars))
            record.NextStrigoyStarCnt = from.StrigoyStarCnt;
        if (traits.HasFlag(UnitTraits.CreateTick))
            record.NextCreateTick = from.CreateTick;
        if (traits.HasFlag(UnitTraits.Growth))
            record.NextGrowUpSkipTime = GetGrownTime(from);
        if (traits.HasFlag(UnitTraits.LastShot))
            record.NextLastFireTick = from.AttackState == UnitAttackState.Cooling ? from.LastAttackTick : 0;
    }

    /// <summary>With fewer stars, a card may hold fewer blocks.</summary>
    private static int GetTimeBlock(UnitData unit, int star) =>
        unit.TimeBlock == 0 || ConstLookup.Card(unit.RuleType, unit.IdCard, unit.Lv, star, unit.Power) is not { } card
            ? 0
            : Math.Min(card.TimeBlockMax, unit.TimeBlock);

    private static int GetGrownTime(UnitData unit) =>
        unit.UnitConstCard
            is { SummonActionType: SummonActionType.GrowUpUnit or SummonActionType.Decay or SummonActionType.SuperCopyDecay } card
            ? card.PrepareTime - unit.GrowUpTime
            : 0;
}
