namespace Vorn.Tiel.Model;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Settings;

public sealed class AttributeExpressionTests
{
    private static readonly TableFacade Tables = ReadTables();
    private readonly AttributeExpression expressions = new(Tables);

    [Theory]
    [InlineData(EAttributeType.critical_rate, 1250, 1350, 0, "12.5", "+1")]
    [InlineData(EAttributeType.spd_atk, 1250, 1000, 0, "1.25", "-0.25")]
    [InlineData(EAttributeType.atk_proj, 3, 3, 0, "3", "")]
    [InlineData(EAttributeType.dps, 12345, 12345, 0, "12", "+0")]
    [InlineData(EAttributeType.dps, 12900, 13200, 0, "12", "+1")]
    [InlineData(EAttributeType.atk_dmg_up, 9, 12, 5, "5~9", "5~12")]
    [InlineData(EAttributeType.atk_rnd_proj, 4, 8, 5000, "2~4", "4~8")]
    public void Each_attribute_is_written_in_its_own_unit(EAttributeType type, long value, long next, int extra, string text, string gain)
    {
        var expression = expressions.GetExpression(type, value, next, 0, extra);
        Assert.Equal((true, text, gain), (expression.IsRawText, expression.ValueText, expression.NextValueText));
    }

    [Fact]
    public void There_are_words_for_every_line_of_every_card()
    {
        var attributes = Tables.GetTable<TableCardAttr>();
        foreach (var card in Tables.GetTable<TableCard>())
        foreach (var id in $"{card.card_attr_ui};{card.card_attr_skill_ui}".Split(';').Where(static id => id is not ("" or "0")))
        {
            var row = attributes[int.Parse(id)];
            Assert.True(System.Enum.TryParse(row.type, out EAttributeType type), row.type);
            Assert.IsNotType<ErrorExpression>(expressions.GetExpression(type, row.basis, row.basis, 0, row.x1));
        }
    }

    private static TableFacade ReadTables()
    {
        var tables = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
        ContentTables.Fill(tables.GetTableMap());
        return tables;
    }
}
