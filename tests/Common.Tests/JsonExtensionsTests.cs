namespace Vorn.CommonData.Json;

using System;
using System.Collections.Generic;

public sealed class JsonExtensionsTests
{
    private static readonly JsonData Json = VornJsonMapper.ToObject(
        """{"int":5,"long":4294967301,"real":1.5,"text":"x","null":null,"list":[1,2],"flag":true,"negative":-1}"""
    )!;

    private int number = 77;
    private long wide = 77;
    private float real = 77;
    private string? text = "kept";
    private bool flag = true;

    [Fact]
    public void Only_a_missing_member_lets_the_strict_getters_answer_false()
    {
        Assert.False(Json.TryGetInt("absent", ref number));
        Assert.False(Json["list"]!.TryGetInt("int", ref number));
        Assert.Equal(77, number);

        Assert.True(Json.TryGetInt("int", ref number));
        Assert.True(Json.TryGetLong("long", ref wide));
        Assert.True(Json.TryGetNumericBool("negative", ref flag));
        Assert.Equal((5, 4294967301, false), (number, wide, flag));

        Assert.True(Json.TryGetString("null", ref text));
        Assert.Null(text);
    }

    [Fact]
    public void A_member_of_another_type_fails_by_name()
    {
        Fails("JsonObject Type is not Int with long.", () => Json.TryGetInt("long", ref number));
        Fails("JsonObject Type is not Int with null.", () => Json.GetInt("null"));
        Fails("JsonObject Type is not long with int.", () => Json.GetLong("int"));
        Fails("JsonObject Type is not string with int.", () => Json.GetString("int"));
        Fails("JsonObject Type is not Bool with int.", () => Json.GetBool("int"));
        Fails("Not found JsonObject with text.", () => Json.GetFloat("text"));
        Fails("Not found JsonObject with absent.", () => Json.GetInt("absent"));

        static void Fails(string message, Func<object?> read) => Assert.Equal(message, Assert.Throws<JsonException>(read).Message);
    }

    [Fact]
    public void The_lenient_getter_converts_numbers_and_never_fails()
    {
        Assert.True(Json.GetValue("long", ref number));
        Assert.True(Json.GetValue("int", ref wide));
        Assert.True(Json.GetValue("real", ref real));
        Assert.Equal((5, 5L, 1.5f), (number, wide, real));

        Assert.False(Json.GetValue("null", ref text));
        Assert.False(Json.GetValue("int", ref text));
        Assert.Equal("kept", text);
    }

    [Fact]
    public void Lists_and_enumerations_take_any_integer()
    {
        List<int> list = [9];
        var day = DayOfWeek.Friday;

        Assert.True(Json.TryGetIntList("list", list));
        Assert.True(Json.TryGetEnum("negative", ref day));

        Assert.Equal([1, 2], list);
        Assert.Equal(-1, (int)day);
    }
}
