namespace Vorn.Tiel.Rules;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Table;

/// <summary>Prices and limits that aren't a column of a product.</summary>
public static class ShopRules
{
    /// <summary>Offers of the daily shop.</summary>
    public const int DailySlots = 6;

    private const int UsualTicketCost = 40;

    /// <summary>The player's level that a slot of the daily shop takes. The last ones have one each.</summary>
    /// <param name="slot">The first is 1.</param>
    public static int GetDailySlotLevel(IReadOnlyList<int> levels, int slot) =>
        slot - 1 - DailySlots + levels.Count is >= 0 and var place ? levels[place] : 0;

    /// <summary>How many times a day an advert brings another package: each is one that hasn't been bought yet.</summary>
    public static int GetPackageRefreshes(int most, IEnumerable<tc_shop_product> packages) =>
        Math.Clamp(packages.Count(IsForSale) - 1, 0, most);

    public static bool IsForSale(this tc_shop_product product) => product is { open: > 0, hide: 0 };

    /// <summary>Gems for new tickets. The price rises with each time that somebody buys them on one day, up to the last in the list.</summary>
    public static int GetTicketCost(this tc_game_mode_group group, int boughtToday)
    {
        int[] costs = [.. ReadNumbers(group.ticket_charge_cost)];
        return costs.Length == 0 ? UsualTicketCost : costs[Math.Clamp(boughtToday, 0, costs.Length - 1)];
    }

    /// <summary>On which days of the week a shop opens that isn't always open. 0 is Sunday, in the table 7 is it, too.</summary>
    public static HashSet<int> GetOpenDays(this tc_shop shop) => [.. ReadNumbers(shop.open_weekday).Select(static day => day % 7)];

    private static IEnumerable<int> ReadNumbers(string? text) =>
        (text ?? "")
            .Split(';')
            .Select(static part => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : -1)
            .Where(static number => number >= 0);
}
