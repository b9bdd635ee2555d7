namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>
/// Where the values of a record stand: in what the server keeps, and in the answer that is being given. Whatever is written lands in both.
/// </summary>
internal abstract class RecordPlace
{
    /// <summary>What is kept here; none if nothing was ever written.</summary>
    internal abstract JsonData? Kept { get; }

    /// <summary>Makes the place if it isn't there yet.</summary>
    internal abstract JsonData Open();

    /// <summary>The same place in the answer; none while no answer is given.</summary>
    internal abstract JsonData? OpenAnswer();

    internal abstract void MarkChanged();

    internal static JsonData? Copy(JsonData? value) => value is null ? null : VornJsonMapper.ToObject(value.ToJson());

    internal static JsonData ToArray(IEnumerable<JsonData?> items)
    {
        var array = new JsonData(JsonType.Array);
        foreach (var item in items)
            array.Add(item);
        return array;
    }

    /// <summary>The place of a record that is a value of this one.</summary>
    internal RecordPlace At(string name) => new Inner(this, name);

    internal JsonData? Read(string name) => Kept?.GetValue(name);

    internal int GetInt(string name) => Read(name) is { IsInt: true } value ? value.GetInt() : 0;

    internal string GetText(string name) => Read(name) is { IsString: true } value ? value.GetString() : "";

    /// <summary>Numbers in a text, with semicolons between them.</summary>
    internal IReadOnlyList<int> GetNumbers(string name) =>
        [
            .. GetText(name)
                .Split(';', StringSplitOptions.RemoveEmptyEntries)
                .Select(number => int.Parse(number, CultureInfo.InvariantCulture)),
        ];

    internal (int First, int Second) GetPair(string name) => GetNumbers(name) is [var first, var second] ? (first, second) : default;

    internal IReadOnlyList<JsonData> GetItems(string name) =>
        Read(name) is { IsArray: true } array ? [.. array.Items.Select(item => item!)] : [];

    /// <summary>Writes a value, also where it is the same: the client may have lost it.</summary>
    internal void Write(string name, JsonData? value)
    {
        Open()[name] = value;
        if (OpenAnswer() is { } told)
            told[name] = Copy(value);
        MarkChanged();
    }

    /// <summary>Forgets a value. The client isn't told, and may keep its own.</summary>
    internal void Remove(string name)
    {
        if (Kept?.Remove(name) == true)
            MarkChanged();
    }

    /// <summary>Takes a value out that is of another type than it should be.</summary>
    /// <returns>Whether it was in order, or not there at all.</returns>
    internal bool Holds(string name, JsonType type) =>
        Holds(name, value => value?.JsonType == type || (value is null && type == JsonType.String));

    /// <summary>The same for a list of values of one type.</summary>
    internal bool HoldsMany(string name, JsonType type) =>
        Holds(name, value => value is { IsArray: true } && value.Items.All(item => item?.JsonType == type));

    /// <summary>The same for numbers in a text, with semicolons between them.</summary>
    internal bool HoldsNumbers(string name) =>
        Holds(
            name,
            static value =>
                value is { IsString: true }
                && value.GetString().Split(';', StringSplitOptions.RemoveEmptyEntries).All(number => int.TryParse(number, out _))
        );

    /// <summary>The same for all numbers whose names begin with this text and a digit.</summary>
    internal bool HoldsNumbered(string beginning)
    {
        var isSound = true;
        foreach (var name in Kept?.Members.Keys.ToArray() ?? [])
            if (
                name.Length > beginning.Length
                && name.StartsWith(beginning, StringComparison.Ordinal)
                && char.IsDigit(name[beginning.Length])
            )
                isSound &= Holds(name, JsonType.Int);
        return isSound;
    }

    private bool Holds(string name, Func<JsonData?, bool> isRight)
    {
        if (Kept is not { } kept || !kept.TryGetMember(name, out var value) || isRight(value))
            return true;

        Remove(name);
        return false;
    }

    /// <summary>Puts what is kept here into the answer.</summary>
    internal virtual void Tell() { }

    /// <summary>A place within another, as JSON objects lie in each other.</summary>
    private sealed class Inner(RecordPlace outer, string name) : RecordPlace
    {
        internal override JsonData? Kept => outer.Read(name);

        internal override void Tell()
        {
            if (outer.OpenAnswer() is { } told)
                told[name] = Copy(Kept);
        }

        internal override JsonData Open() => Open(outer.Open());

        internal override JsonData? OpenAnswer() => outer.OpenAnswer() is { } told ? Open(told) : null;

        internal override void MarkChanged() => outer.MarkChanged();

        private JsonData Open(JsonData json)
        {
            if (json.GetValue(name) is not { IsObject: true } inner)
                json[name] = inner = new JsonData(JsonType.Object);
            return inner;
        }
    }

    /// <summary>What nobody keeps yet: a record that is being written, or one that was read from elsewhere.</summary>
    internal sealed class Loose(JsonData json) : RecordPlace
    {
        internal override JsonData Kept => json;

        internal override JsonData Open() => json;

        internal override JsonData? OpenAnswer() => null;

        internal override void MarkChanged() { }
    }
}
