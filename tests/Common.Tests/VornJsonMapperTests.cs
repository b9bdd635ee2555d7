namespace Vorn.CommonData.Json;

using System;
using System.Collections.Generic;

public sealed class VornJsonMapperTests
{
    public enum Colour
    {
        Red = 1,
        Blue = 2,
    }

    public class Base
    {
        public int last = 9;
    }

    public sealed class Card : Base
    {
        [JsonKey("k")]
        public int id;

        public string? name;
        public float power;
        public Colour colour;
        public int? star;
        public List<int> cells = [9];
        public Dictionary<string, int> counts = [];
        public Note note = new();
        public Range range;
        public JsonData? extra;

        public int Level { get; set; }
        public int Twice => Level * 2;
    }

    public struct Range
    {
        public byte min;
        public ulong max;
    }

    public sealed class Note : IJsonCustomReader, IJsonCustomWriter
    {
        private string text = "none";

        public void FromJsonData(JsonData? data) => text = data?.ToJson() ?? "null";

        public JsonData ToJson() => new() { ["text"] = text };
    }

    public sealed class Slot : INullImplement
    {
        public int id;

        public void SetNull() => id = -1;
    }

    public sealed class Deck
    {
        public Slot slot = new();
        public Card[] cards = [];
    }

    [Fact]
    public void An_object_is_written_with_its_fields_and_read_back()
    {
        const string json =
            """{"k":7,"name":"활","power":2.0,"colour":2,"star":null,"cells":[1,2],"counts":{"Count":3},"note":{"text":"none"},"range":{"min":1,"max":18446744073709551615},"extra":{"a":0.1},"last":4}""";

        var card = VornJsonMapper.ToObject<Card>(json)!;

        Assert.Equal(json.Replace("\"none\"", """ "{\"text\":\"none\"}" """.Trim()), VornJsonMapper.ToJson(card));
        Assert.True(card.extra!["a"]!.IsDouble);
    }

    [Fact]
    public void Filling_keeps_the_objects_that_are_there()
    {
        var card = new Card();
        var (cells, counts) = (card.cells, card.counts);

        Assert.Same(
            card,
            VornJsonMapper.FromJson(card, """{"cells":[1,2],"counts":{"a":1},"Level":3,"Twice":{"x":[]},"unknown":[{}],"id":5}""")
        );

        Assert.Same(cells, card.cells);
        Assert.Same(counts, card.counts);
        Assert.Equal([1, 2], cells);
        Assert.Equal((3, 0), (card.Level, card.id));
    }

    [Fact]
    public void An_empty_array_stands_for_an_empty_object()
    {
        var deck = new Deck();
        var slot = deck.slot;
        VornJsonMapper.FromJson(deck, """{"slot":[],"cards":[[],{"k":1}]}""");

        Assert.Equal((-1, null), (slot.id, deck.slot));
        Assert.Equal(2, deck.cards.Length);
        Assert.Equal(1, deck.cards[1].id);
    }

    [Theory]
    [InlineData("5", typeof(float), 5f)]
    [InlineData("5000000000", typeof(double), 5e9)]
    [InlineData("5", typeof(object), 5)]
    [InlineData("\"Red\"", typeof(Colour), Colour.Red)]
    [InlineData("7", typeof(Colour?), (Colour)7)]
    [InlineData("\"x\"", typeof(char), 'x')]
    [InlineData("null", typeof(int?), null)]
    [InlineData("", typeof(int), null)]
    public void A_scalar_becomes_the_type_that_is_asked_for(string json, Type type, object? value) =>
        Assert.Equal(value, VornJsonMapper.ToObject(type, json));

    [Theory]
    [InlineData("300", typeof(byte), typeof(OverflowException))]
    [InlineData("1.5", typeof(int), typeof(JsonException))]
    [InlineData("null", typeof(int), typeof(JsonException))]
    [InlineData("\"red\"", typeof(Colour), typeof(ArgumentException))]
    [InlineData("[1]", typeof(Base), typeof(JsonException))]
    [InlineData("{}", typeof(int), typeof(JsonException))]
    [InlineData("{}", typeof(int[]), typeof(JsonException))]
    [InlineData("[1", typeof(int[]), typeof(JsonException))]
    [InlineData("1 2", typeof(int), typeof(JsonException))]
    public void What_does_not_fit_fails(string json, Type type, Type failure) =>
        Assert.Throws(failure, () => VornJsonMapper.ToObject(type, json));

    [Fact]
    public void Sequences_and_odd_values_are_written_by_their_nature()
    {
        object?[] values =
        [
            new HashSet<int> { 1, 2 },
            new JsonData { ["a"] = 1 },
            'c',
            5m,
            new DateTime(2024, 3, 1, 14, 5, 6),
            new { Hidden = 1 },
        ];

        Assert.Equal("""[[1,2],{"a":1},"c",5.0,"03/01/2024 14:05:06",{}]""", VornJsonMapper.ToJson(values));
    }

    [Fact]
    public void Registered_functions_go_before_the_built_in_ones()
    {
        VornJsonMapper.RegisterExporter<Guid>((id, writer) => writer.Write(id.ToString("N")));
        VornJsonMapper.RegisterImporter<string, Guid>(Guid.Parse);
        var id = Guid.NewGuid();

        Assert.Equal(id, VornJsonMapper.ToObject<Guid>(VornJsonMapper.ToJson(id)));

        VornJsonMapper.UnregisterExporters();
        VornJsonMapper.UnregisterImporters();
        Assert.Equal("{}", VornJsonMapper.ToJson(id));
    }

    [Fact]
    public void An_object_that_holds_itself_fails()
    {
        var list = new List<object>();
        list.Add(list);

        Assert.Throws<JsonException>(() => VornJsonMapper.ToJson(list));
    }
}
