namespace Vorn.CommonData.Json;

using System.Collections;
using System.Collections.Generic;

/// <summary>One value of a JSON document. JSON null is no node at all: a null reference in its object or array.</summary>
/// <remarks>
/// A new node holds nothing yet; the first member makes it an object, the first item an array:
/// <code>new JsonData { ["id"] = 7, ["cards"] = new JsonData { 11001, 11002 } }</code>
/// </remarks>
public sealed partial class JsonData : IJsonWrapper, IEnumerable
{
    private long bits; // a number or boolean; reals as their 64-bit pattern
    private object? content; // the text, the items or the members

    public JsonData() { }

    /// <summary>An empty value of this type, such as an array without items.</summary>
    public JsonData(JsonType type) => SetJsonType(type);

    public JsonType JsonType { get; private set; }

    public bool IsObject => JsonType == JsonType.Object;
    public bool IsArray => JsonType == JsonType.Array;
    public bool IsString => JsonType == JsonType.String;
    public bool IsInt => JsonType == JsonType.Int;
    public bool IsLong => JsonType == JsonType.Long;
    public bool IsDouble => JsonType == JsonType.Double;
    public bool IsSingle => JsonType == JsonType.Single;
    public bool IsBoolean => JsonType == JsonType.Boolean;

    /// <summary>The number of members or items; 0 for any other value.</summary>
    public int Count => content is ICollection collection ? collection.Count : 0;

    /// <summary>An array's items in order.</summary>
    public IReadOnlyList<JsonData?> Items => GetItems();

    /// <summary>An object's members in document order.</summary>
    public IReadOnlyDictionary<string, JsonData?> Members => GetMembers();

    /// <summary>An item of an array.</summary>
    public JsonData? this[int index]
    {
        get => GetItems()[index];
        set => GetItems()[index] = value;
    }

    /// <summary>A member of an object. Reading one that is missing fails; writing adds it or replaces its value.</summary>
    public JsonData? this[string key]
    {
        get => GetMembers().TryGetValue(key, out var member) ? member : throw new JsonException($"JsonData instance has no member {key}");
        set
        {
            if (JsonType == JsonType.None)
                SetJsonType(JsonType.Object);

            GetMembers()[key] = value;
        }
    }

    /// <summary>False when this is no object or lacks the member; a member that is JSON null is found.</summary>
    public bool TryGetMember(string key, out JsonData? member)
    {
        member = null;
        return content is OrderedDictionary<string, JsonData?> members && members.TryGetValue(key, out member);
    }

    /// <summary>Takes a member away; false when there was none.</summary>
    public bool Remove(string key) => GetMembers().Remove(key);

    public void Add(JsonData? item)
    {
        if (JsonType == JsonType.None)
            SetJsonType(JsonType.Array);

        GetItems().Add(item);
    }

    /// <summary>Walks an array's items, as <c>foreach</c> does.</summary>
    public List<JsonData?>.Enumerator GetEnumerator() => GetItems().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private List<JsonData?> GetItems() => content as List<JsonData?> ?? throw new JsonException("JsonData instance doesn't hold an array");

    private OrderedDictionary<string, JsonData?> GetMembers() =>
        content as OrderedDictionary<string, JsonData?> ?? throw new JsonException("JsonData instance doesn't hold an object");
}
