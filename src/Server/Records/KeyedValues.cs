namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>Values of one kind, each found by its key: cards by their ids.</summary>
/// <param name="place">Where they stand.</param>
/// <param name="write">The JSON name of a key.</param>
/// <param name="read">The key of a name, which comes in the pieces that "|" divides; none where other values stand beside these.</param>
internal abstract class KeyedValues<TKey, T>(RecordPlace place, Func<TKey, string> write, Func<string[], TKey>? read) : RecordView(place)
{
    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<TKey> Keys => [.. Place.Kept?.Members.Keys.Select(name => read!(name.Split('|'))) ?? []];

    public IEnumerable<T> Values => Keys.Select(key => this[key]);

    public int Count => Place.Kept?.Count ?? 0;

    public abstract T this[TKey key] { get; set; }

    public bool Contains(TKey key) => Place.Read(GetName(key)) is not null;

    /// <summary>Forgets a value. The client isn't told, and may keep its own.</summary>
    public void Remove(TKey key) => Place.Remove(GetName(key));

    /// <inheritdoc cref="Remove"/>
    public void Clear()
    {
        foreach (var key in Keys)
            Remove(key);
    }

    protected string GetName(TKey key) => write(key);
}

/// <summary>Numbers, each found by its key.</summary>
internal sealed class KeyedNumbers<TKey>(RecordPlace place, Func<TKey, string> write, Func<string[], TKey>? read = null)
    : KeyedValues<TKey, int>(place, write, read)
{
    public override int this[TKey key]
    {
        get => Place.GetInt(GetName(key));
        set => Place.Write(GetName(key), value);
    }
}

/// <summary>Records, each found by its key. One that isn't there yet comes into being when something is written into it.</summary>
internal sealed class KeyedRecords<TKey, T>(
    RecordPlace place,
    Func<TKey, string> write,
    Func<string[], TKey> read,
    Func<RecordPlace, T> create
) : KeyedValues<TKey, T>(place, write, read)
    where T : RecordView
{
    /// <summary>Setting one takes over a copy of it.</summary>
    public override T this[TKey key]
    {
        get => create(Place.At(GetName(key)));
        set => Place.Write(GetName(key), value.ToJson());
    }
}

/// <summary>Records that stand side by side in another, their values told apart by the number of a slot.</summary>
internal sealed class RecordSlots<T>(Func<int, T> create)
{
    /// <param name="slot">From 1 on.</param>
    public T this[int slot] => create(slot);
}
