namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;

/// <summary>Values of one kind, each found by its key: cards by their ids.</summary>
/// <param name="place">Where they stand.</param>
/// <param name="write">The JSON name of a key.</param>
/// <param name="read">The key of a JSON name; none where nobody asks for all keys.</param>
internal abstract class KeyedValues<TKey, T>(RecordPlace place, Func<TKey, string> write, Func<string, TKey>? read) : RecordView(place)
{
    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<TKey> Keys => [.. Names.Select(read!)];

    public IEnumerable<T> Values => Names.Select(Get);

    public int Count => Names.Length;

    private string[] Names => [.. Place.Kept?.Members.Keys ?? []];

    public T this[TKey key]
    {
        get => Get(write(key));
        set => Set(write(key), value);
    }

    public bool Contains(TKey key) => Place.Read(write(key)) is not null;

    /// <summary>Forgets a value. The client isn't told, and may keep its own.</summary>
    public void Remove(TKey key) => Place.Remove(write(key));

    /// <inheritdoc cref="Remove"/>
    public void Clear() => Array.ForEach(Names, Place.Remove);

    protected override bool MendValues() => Names.Count(name => !MendValue(name)) == 0;

    protected abstract bool MendValue(string name);

    protected abstract T Get(string name);

    protected abstract void Set(string name, T value);
}

/// <summary>Numbers, each found by its key.</summary>
internal sealed class KeyedNumbers<TKey>(RecordPlace place, Func<TKey, string> write, Func<string, TKey>? read)
    : KeyedValues<TKey, int>(place, write, read)
{
    protected override bool MendValue(string name) => Place.Holds(name, JsonType.Int);

    protected override int Get(string name) => Place.GetInt(name);

    protected override void Set(string name, int value) => Place.Write(name, value);
}

/// <summary>
/// Records, each found by its key. One that isn't there yet comes into being when something is written into it. Setting one takes over a copy.
/// </summary>
internal sealed class KeyedRecords<TKey, T>(
    RecordPlace place,
    Func<TKey, string> write,
    Func<string, TKey>? read,
    Func<RecordPlace, T> create
) : KeyedValues<TKey, T>(place, write, read)
    where T : RecordView
{
    protected override bool MendValue(string name) => Place.Holds(name, JsonType.Object) && Get(name).Mend();

    protected override T Get(string name) => create(Place.At(name));

    protected override void Set(string name, T value) => Place.Write(name, value.ToJson());
}
