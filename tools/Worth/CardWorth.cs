namespace Vorn.Tiel.Worth;

using System.Globalization;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Model;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>A number of a card on each of its levels, from the first to the last.</summary>
public sealed record Growth(string Name, string[] Values);

/// <summary>What the levels of a card change: in battles, and in the window that celebrates a new level.</summary>
public sealed record CardWorth(tc_card Card, int[] Levels, Growth[] InDuels, Growth[] InPairs, Growth[] Shown)
{
    /// <summary>Names of numbers in windows that are better when they are smaller: waits, and what a card does badly.</summary>
    private static readonly HashSet<string> Burdens =
    [
        "attr_card_skill_cooltime",
        "attr_card_skill_cost",
        "attr_combine_amberheart",
        "attr_combine_greenheart",
        "attr_combine_shamash",
        "attr_dazzle",
        "attr_debuff_dmg_down",
        "attr_debuff_mana_burn",
        "attr_interval",
        "attr_miss",
        "attr_one_less",
        "attr_skill_cooltime",
        "attr_spd_atk",
        "attr_two_less",
        "attr_unique_daron",
        "attr_unique_firon",
        "attr_unique_liron",
        "attr_unique_moa",
        "attr_unique_rita",
    ];

    /// <summary>All cards that players can own. Battles have the same tables.</summary>
    public static CardWorth[] FindAll(TableFacade tables) =>
        [.. Tables.Card.Where(static card => card.IsInGame()).AsParallel().AsOrdered().Select(card => Find(card, tables))];

    /// <summary>Which levels bring nothing, and which numbers get worse.</summary>
    public IEnumerable<string> FindFaults()
    {
        foreach (var (place, numbers) in new[] { ("in duels", InDuels), ("in pairs", InPairs), ("in the window", Shown) })
        {
            int[] empty = [.. Levels.Where((_, i) => i > 0 && numbers.All(number => number.Values[i] == number.Values[i - 1]))];
            if (empty.Length > 0)
                yield return $"{Card.id_card}: nothing changes {place} on level {string.Join(", ", empty)}";
        }

        foreach (var (name, values) in Shown)
        {
            if (Read(values[^1]) < Read(values[0]) != Burdens.Contains(name))
                yield return $"{Card.id_card}: {name} gets worse, from {values[0]} to {values[^1]}";
        }

        // Of two, as in "11~45", the second one.
        static double Read(string value) => double.Parse(value.Split('~')[^1], CultureInfo.InvariantCulture);
    }

    private static CardWorth Find(tc_card card, TableFacade tables)
    {
        var first = ConstTableHelper.GetStartCardLvByGrade(card.grade);
        var last = tables.GetTableMap().GetTable<TableCardLv>().GetCardMaxLevel(card.grade);
        int[] levels = [.. Enumerable.Range(first, last - first + 1)];
        return new(card, levels, Play(RuleType.Pvp), Play(RuleType.Coop), Show(card.id_card, levels, tables));

        Growth[] Play(RuleType rule) => Compare(Array.ConvertAll(levels, level => BattleNumbers.Read(rule, card.id_card, level)));
    }

    /// <summary>What "Level up!" tells of.</summary>
    private static Growth[] Show(int cardId, int[] levels, TableFacade tables)
    {
        using var window = new AttributePresenterModelManager(tables);
        var expressions = new AttributeExpression(tables);
        return Compare(
            Array.ConvertAll(
                levels,
                level =>
                {
                    window.Reset();
                    return window
                        .GetModels(cardId, level, null)
                        .Where(static row => row.IsChangedAsCardLevelUp)
                        .ToDictionary(
                            static row => row.AttributeName,
                            row => expressions.GetExpression(row.AttributeType, row.Value.CurrentValue, 0, 0, row.Extra1).ValueText
                        );
                }
            )
        );
    }

    private static Growth[] Compare(Dictionary<string, string>[] levels) =>
        [
            .. levels
                .SelectMany(static numbers => numbers.Keys)
                .Distinct()
                .Select(name => new Growth(name, Array.ConvertAll(levels, numbers => numbers.GetValueOrDefault(name, ""))))
                .Where(static number => number.Values.Distinct().Skip(1).Any()),
        ];
}
