namespace Vorn.Tiel.Host.GameRule;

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
        unit.CarryValues(from, traits);
        var record = unit.GetSyncData();
        if ((traits & UnitTraits.TimeBlocks) != 0)
            record.NextTimeBlock = TimeBlocks.GetTimeBlock(from, record.NextStar);
        if ((traits & UnitTraits.Identity) != 0)
            record.NextInstanceId = from.InstanceId;
        if ((traits & UnitTraits.CreateTick) != 0)
            record.NextCreateTick = from.CreateTick;
        if ((traits & UnitTraits.Growth) != 0)
            record.NextGrowUpSkipTime = GetGrownTime(from);
        if ((traits & UnitTraits.LastShot) != 0)
            record.NextLastFireTick = from.AttackState == UnitAttackState.Cooling ? from.LastAttackTick : 0;
    }

    private static int GetGrownTime(UnitData unit) =>
        unit.UnitConstCard is { ChangesWithTime: true } card ? card.PrepareTime - unit.GrowUpTime : 0;
}
