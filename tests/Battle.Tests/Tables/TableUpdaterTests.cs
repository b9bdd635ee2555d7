namespace Vorn.Table;

using System;
using System.Linq;
using Vorn.CommonData.Json;

public sealed class TableUpdaterTests
{
    private readonly TableShop shops = new();

    [Theory]
    [InlineData("5", 5)]
    [InlineData("-2147483648", int.MinValue)]
    [InlineData("2147483648", 9)]
    [InlineData("5.0", 9)]
    [InlineData("1e1", 9)]
    [InlineData("\"5\"", 9)]
    [InlineData("null", 9)]
    [InlineData("true", 9)]
    public void An_integer_column_takes_nothing_but_integers_of_its_size(string value, int expected)
    {
        Update($$"""{"@load":[{"id_shop":1,"seq":9}],"@update":[{"id_shop":1,"seq":{{value}}}]}""");

        Assert.Equal(expected, shops[1].seq);
    }

    [Theory]
    [InlineData("1.0", 1f)]
    [InlineData("15e-1", 1.5f)]
    [InlineData("1", 9f)]
    [InlineData("null", 9f)]
    public void A_real_column_takes_no_integer(string value, float expected)
    {
        Update($$"""{"@load":[{"id_shop":1,"refresh_cost_inc_rate":9.0}],"@update":[{"id_shop":1,"refresh_cost_inc_rate":{{value}}}]}""");

        Assert.Equal(expected, shops[1].refresh_cost_inc_rate);
    }

    [Theory]
    [InlineData("\"\"", "")]
    [InlineData("null", null)]
    [InlineData("5", "old")]
    public void A_text_column_takes_texts_and_null(string value, string? expected)
    {
        Update($$"""{"@load":[{"id_shop":1,"sid_name":"old"}],"@update":[{"id_shop":1,"sid_name":{{value}}}]}""");

        Assert.Equal(expected, shops[1].sid_name);
    }

    [Fact]
    public void Sections_are_applied_in_their_own_order_and_rows_change_in_place()
    {
        Update("""[{"id_shop":8},{"id_shop":9}]""");
        Assert.False(shops.IsLoaded);

        Update("""{"@delete":[{"id_shop":3},{"id_shop":77}],"@insert":[{"id_shop":3}],"@load":[{"id_shop":1,"seq":1},{"id_shop":2}]}""");
        Assert.True(shops.IsLoaded);
        Assert.Equal([1, 2], shops.Select(shop => shop.id_shop));

        var held = shops[1];
        Update("""{"@update":[{"id_shop":1,"open":1}]}""");
        Assert.Equal((1, 1), (held.seq, held.open));
    }

    [Theory]
    [InlineData("""{"name":"shop","hash":"h"}""", typeof(NotFoundJsonKeyException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":null}""", typeof(JsonNullValueException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":{"@load":7}}""", typeof(InvalidJsonTypeException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":{"@insert":null}}""", typeof(InvalidJsonTypeException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":{"@update":[{"id_shop":1}]}}""", typeof(NotFoundTableDataException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":{"@delete":[{"id_shop":"1"}]}}""", typeof(JsonException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":{"@delete":[null]}}""", typeof(JsonException))]
    [InlineData("""{"name":"shop","hash":"h","list_data":[null,5]}""", typeof(AlreadyExistTableDataException))]
    [InlineData("""{"hash":"h","list_data":[]}""", typeof(JsonException))]
    [InlineData("""{"name":"shop","hash":"h","size":1.5,"list_data":[]}""", typeof(JsonException))]
    [InlineData("null", typeof(InvalidCastException))]
    public void What_cannot_be_applied_fails_with_the_reason(string content, Type expected)
    {
        Assert.Throws(expected, () => shops.Update(new TableUpdater(), VornJsonMapper.ToObject(content)));
    }

    private void Update(string listData) =>
        shops.Update(new TableUpdater(), VornJsonMapper.ToObject($$"""{"name":"shop","hash":"h","list_data":{{listData}}}"""));
}
