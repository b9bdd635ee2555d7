namespace Vorn.CommonData.Json;

using System.Linq;

public sealed class JsonDocumentTests
{
    [Theory]
    [InlineData("""{"v":0.1,"n":null,"l":[],"o":{},"t":[1,-2147483648,3000000000,true,"",[null]]}""")]
    [InlineData("""{"b":1,"a":2.0,"c":1E+20}""")]
    [InlineData("""["한국어 　 😀 é","\"\\\n\u0001/<>&'"]""")]
    [InlineData("-7")]
    public void A_document_is_written_as_it_was_read(string json) => Assert.Equal(json, VornJsonMapper.ToObject(json)!.ToJson());

    [Fact]
    public void The_way_a_number_is_written_decides_its_type()
    {
        var numbers = VornJsonMapper.ToObject("[5, 2147483648, 5.0, 5e0]")!;

        Assert.Equal([JsonType.Int, JsonType.Long, JsonType.Single, JsonType.Single], numbers.Items.Select(n => n!.JsonType));
    }

    [Fact]
    public void A_repeated_name_keeps_its_place_and_takes_the_later_value() =>
        Assert.Equal("""{"a":3,"b":2}""", VornJsonMapper.ToObject("""{"a":1,"b":2,"a":3}""")!.ToJson());

    [Fact]
    public void Null_is_no_document_and_blank_text_an_empty_node()
    {
        Assert.Null(VornJsonMapper.ToObject("null"));
        Assert.Equal(JsonType.None, VornJsonMapper.ToObject(" \n")!.JsonType);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("""{"a":1,}""")]
    [InlineData("[1,2")]
    [InlineData("\"ab")]
    [InlineData("[]]")]
    [InlineData("{} {}")]
    [InlineData("[1e999]")]
    [InlineData("[1e39]")]
    [InlineData("[10000000000000000000]")]
    [InlineData("[100000000000000000000000000]")]
    [InlineData("""["\ud83d"]""")]
    [InlineData("<html>")]
    public void What_is_no_document_fails_as_json(string json) => Assert.Throws<JsonException>(() => VornJsonMapper.ToObject(json));

    [Fact]
    public void Nesting_ends_in_an_exception_on_both_ways()
    {
        Assert.Throws<JsonException>(() => VornJsonMapper.ToObject(new string('[', 1_000_000)));

        var snake = new JsonData();
        snake.Add(snake);
        Assert.Throws<JsonException>(snake.ToJson);
    }

    [Fact]
    public void A_value_of_another_type_is_refused()
    {
        var json = new JsonData { ["n"] = 5, ["none"] = null };

        Assert.Equal("JsonData instance doesn't hold a string", Assert.Throws<JsonException>(json["n"]!.GetString).Message);
        Assert.Equal("JsonData instance doesn't hold an int", Assert.Throws<JsonException>(() => json.GetInt()).Message);
        Assert.Throws<JsonException>(() => json["absent"]);
        Assert.Null(json["none"]);
    }
}
