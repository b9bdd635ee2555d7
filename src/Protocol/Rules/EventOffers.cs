namespace Vorn.Tiel.Rules;

using System;
using System.Linq;
using Vorn.Table;

/// <summary>Offers of events come one after the other.</summary>
public static class EventOffers
{
    /// <summary>The first one that the player hasn't bought; none after the last.</summary>
    public static tc_event_purchase? FindNext(this TableEventPurchase table, Func<int, bool> isBought) =>
        table.Where(row => row.bool_open == 1 && !isBought(row.id_event_purchase)).MinBy(static row => row.id_event_purchase);
}
