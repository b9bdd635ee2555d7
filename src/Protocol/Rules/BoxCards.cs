namespace Vorn.Tiel.Rules;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>The cards of one grade that a box may hold. Windows list them with their chances, and the server draws from the same list.</summary>
/// <param name="Lucky">Those of the day: half of what comes out is theirs.</param>
/// <param name="Others">Each of them as likely as the next.</param>
public sealed record BoxCards(int[] Lucky, int[] Others)
{
    /// <summary>Of so many lucky boxes, one has a legendary card for certain.</summary>
    public const int LuckyBoxes = 7;

    private const int Legendary = 4;

    /// <param name="luckyCards">The player's cards of the day, for boxes that know luck.</param>
    /// <param name="featuredCard">The one that some boxes are about now; 0 without any.</param>
    public static BoxCards Find(ITableMap tables, tc_box box, int grade, int season, IEnumerable<int> luckyCards, int featuredCard)
    {
        var isLegendary = grade == Legendary;
        tc_card[] all = [.. tables.GetTable<TableCard>().Where(card => card.grade == grade && card.IsInGame() && card.season <= season)];
        if (isLegendary && box.scheduled > 0)
            return new BoxCards([], [.. all.Select(static card => card.id_card).Where(id => id == featuredCard)]);
        if (isLegendary && ((EBoxType)box.box_type).IsOfLegendaryGroup())
            return new BoxCards([], [.. all.Select(static card => card.id_card).Intersect(FindSurprise(tables, box.id_box))]);

        var roles = GetRoles(box, isLegendary);
        int[] lucky = box.fortune_cnt > 0 ? [.. luckyCards] : [];
        var possible = roles is null ? all : Array.FindAll(all, card => roles.Contains(card.unit_role));
        var fitting = Array.FindAll(possible, card => IsAnyArena() || card.arena <= Math.Max(1, box.arena) || lucky.Contains(card.id_card));

        // grades that begin in a later arena have theirs all the same
        var cards = Array.ConvertAll(fitting.Length > 0 ? fitting : possible, static card => card.id_card);
        lucky = Array.FindAll(cards, lucky.Contains);
        return new BoxCards(lucky, isLegendary && lucky.Length > 0 ? [] : [.. cards.Except(lucky)]);

        bool IsAnyArena() => isLegendary && (roles is not null || box.draft > 0);
    }

    /// <summary>What of the chance of their grade is each card's, to be told: at least the smallest one, for each may come.</summary>
    public IEnumerable<(int CardId, int Chance)> Share(int chance)
    {
        var part = Lucky.Length > 0 && Others.Length > 0 ? chance / 2 : chance;
        return Lucky
            .Select(id => (id, Math.Max(1, part / Lucky.Length)))
            .Concat(Others.Select(id => (id, Math.Max(1, part / Others.Length))));
    }

    /// <summary>The cards of which the next one is.</summary>
    public int[] Draw(Random random) => Others.Length == 0 || (Lucky.Length > 0 && random.Next(2) == 0) ? Lucky : Others;

    /// <summary>Only boxes for attackers or helpers care about them; those whose roles can't be read hold nothing.</summary>
    private static HashSet<int>? GetRoles(tc_box box, bool isLegendary)
    {
        if ((EBoxType)box.box_type is not (EBoxType.GroupAttack or EBoxType.GroupAssistant))
            return null;
        if (!isLegendary && box.unit_role_legend_only != 0)
            return null;

        HashSet<int> roles = [];
        foreach (var role in (box.unit_role ?? "").Split(';'))
            if (int.TryParse(role, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
                roles.Add(id);
            else
                return [];
        return roles;
    }

    /// <summary>What the shop adds to a box.</summary>
    private static IEnumerable<int> FindSurprise(ITableMap tables, int idBox)
    {
        var sets = tables.GetTable<TableShopItemSet>();
        var set = sets.FirstOrDefault(row => row.id_item == idBox)?.id_shop_item_set ?? 0;
        var tags = sets.Where(row => row.id_shop_item_set == set)
            .Select(row => tables.GetTable<TableItemGacha>().GetValue(row.id_item, false)?.tag)
            .OfType<string>()
            .Take(1);
        return tables.GetTable<TablePoolItem>().Where(row => tags.Contains(row.tag)).Select(static row => row.id_item);
    }
}
