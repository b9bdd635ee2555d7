namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Platform;

/// <summary>Reckons an attribute of a card as battles do.</summary>
internal abstract class AttributeValueUpdater(tc_card_attr row)
{
    protected tc_card_attr Row => row;

    /// <summary>Shows what a unit has when it is summoned, on this level of its card and on the next.</summary>
    public void UpdateValue(
        ReactiveProperty<long> value,
        ReactiveProperty<long> nextLevelValue,
        int cardGrade,
        int cardLevel,
        IReadOnlyList<(int IdRune, int Lv)>? runes
    )
    {
        value.Value = GetValue(cardGrade, cardLevel, 1, 1, runes);
        nextLevelValue.Value = GetValue(cardGrade, cardLevel + 1, 1, 1, runes);
    }

    public abstract long GetValue(int cardGrade, int cardLevel, int powerLevel, int starLevel, IReadOnlyList<(int IdRune, int Lv)>? runes);

    public static AttributeValueUpdater Create(EAttributeType type, tc_card_attr row, TableCardAttr table) =>
        type switch
        {
            EAttributeType.dps => new AttributeDpsValueUpdater(row, table),
            EAttributeType.unique_kalaratri => new AttributeUniqueKalaratriValueUpdater(row),
            EAttributeType.combine_teddy_weight => new AttributeCombineTeddyWeightValueUpdater(row, table),
            _ => new AttributeModifyBasisValueUpdater(row),
        };

    protected static int Refine(tc_card_attr row, int grade, int level, int power, int star, IReadOnlyList<(int IdRune, int Lv)>? runes) =>
        ConstTableHelper.RefineBasisValue(level, star, power, row, ConstTableHelper.GetStartCardLvByGrade(grade), runes);
}

/// <summary>Most attributes: they grow with the card, its power and its stars.</summary>
internal sealed class AttributeModifyBasisValueUpdater(tc_card_attr row) : AttributeValueUpdater(row)
{
    public override long GetValue(
        int cardGrade,
        int cardLevel,
        int powerLevel,
        int starLevel,
        IReadOnlyList<(int IdRune, int Lv)>? runes
    ) => Refine(Row, cardGrade, cardLevel, powerLevel, starLevel, runes);
}

/// <summary>Damage per second, in thousandths, from the damage of a shot and the milliseconds between two.</summary>
internal sealed class AttributeDpsValueUpdater(tc_card_attr row, TableCardAttr table) : AttributeValueUpdater(row)
{
    private readonly tc_card_attr? damage = Find(table, row.x1);
    private readonly tc_card_attr? speed = Find(table, row.x2);

    public override long GetValue(int cardGrade, int cardLevel, int powerLevel, int starLevel, IReadOnlyList<(int IdRune, int Lv)>? runes)
    {
        if (damage is null || speed is null)
            return 0;

        var interval = Refine(speed, cardGrade, cardLevel, powerLevel, starLevel, runes);
        return interval == 0 ? 0 : Refine(damage, cardGrade, cardLevel, powerLevel, starLevel, runes) * 1_000_000L / interval;
    }

    private static tc_card_attr? Find(TableCardAttr table, int id)
    {
        var row = table.GetValue(id, false);
        if (row is null)
            Log.Error($"Not found tc_card_attr ({id}).");
        return row;
    }
}

/// <summary>A value for each number of stars.</summary>
internal sealed class AttributeUniqueKalaratriValueUpdater(tc_card_attr row) : AttributeValueUpdater(row)
{
    public override long GetValue(
        int cardGrade,
        int cardLevel,
        int powerLevel,
        int starLevel,
        IReadOnlyList<(int IdRune, int Lv)>? runes
    ) =>
        starLevel switch
        {
            2 => Row.x1,
            3 => Row.x2,
            4 => Row.x3,
            5 => Row.x4,
            6 => Row.x5,
            7 => Row.x6,
            _ => Row.basis,
        };
}

/// <summary>How likely one of four outcomes is, in hundredths of a percent.</summary>
internal sealed class AttributeCombineTeddyWeightValueUpdater(tc_card_attr row, TableCardAttr table) : AttributeValueUpdater(row)
{
    public override long GetValue(int cardGrade, int cardLevel, int powerLevel, int starLevel, IReadOnlyList<(int IdRune, int Lv)>? runes)
    {
        if (table.GetValue(Row.x1, false) is not { } combine)
        {
            Log.Error($"Not found combine_teddy ({Row.x1}).");
            return 0;
        }

        double sum = 0;
        foreach (var id in (int[])[combine.x1, combine.x2, combine.x3, combine.x4])
        {
            if (table.GetValue(id, false) is not { } weight)
            {
                Log.Error($"Not found combine_teddy_weight ({id}).");
                return 0;
            }

            sum += Refine(weight, cardGrade, cardLevel, powerLevel, starLevel, runes);
        }

        return sum == 0 ? 0 : (long)(Refine(Row, cardGrade, cardLevel, powerLevel, starLevel, runes) / sum * 10000);
    }
}
