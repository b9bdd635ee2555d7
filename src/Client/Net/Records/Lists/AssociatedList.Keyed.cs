namespace Vorn.ApiServerResponseMap;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using Vorn.CommonData.Json;
using Vorn.Tiel;

/// <inheritdoc/>
/// <remarks>A key is an int or a text.</remarks>
public abstract class AssociatedList<T, TK> : AssociatedList, IEnumerable<T>
    where T : class, IUpdatableFromJson, new()
    where TK : notnull
{
    private readonly ReactiveDictionary<TK, T> container = new();

    protected AssociatedList(RecordFile? file = null)
        : base(file) { }

    public IReadOnlyReactiveDictionary<TK, T> Container => container;

    /// <summary>The entry under the key, which must be there.</summary>
    public T GetValue(TK key) => GetValueOrDefault(key) ?? throw new KeyNotFoundException($"Not found data with - {GetType().Name} {key}");

    public T? GetValueOrDefault(TK key) => container.TryGetValue(key, out var entry) ? entry : null;

    public bool Remove(TK key) => container.Remove(key);

    public IEnumerator<T> GetEnumerator() => container.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected virtual TK ReadKey(string[] keys) => ReadKey<TK>(Expect(keys, 1)[0]);

    protected virtual string WriteKey(TK key) => Convert.ToString(key, CultureInfo.InvariantCulture)!;

    protected override void UpdateOrAdd(JsonData? value, string[] keys)
    {
        var key = ReadKey(keys);
        if (container.TryGetValue(key, out var held))
        {
            held.UpdateFromJson(value);
            return;
        }

        var entry = new T();
        entry.UpdateFromJson(value);
        container.Add(key, entry);
    }

    protected override bool OnReadCacheFile(string text)
    {
        OnUpdateFromJson(VornJsonMapper.ToObject(text));
        return true;
    }

    protected override string OnWriteCacheFile()
    {
        var entries = new JsonData(JsonType.Object);
        foreach (var (key, entry) in container)
        {
            if (entry is ISavableToJson savable)
                entries[KeyPrefix + WriteKey(key)] = savable.ToJsonData();
        }

        return entries.ToJson();
    }

    protected override void OnChangeUser() => container.Clear();

    protected override void OnDispose()
    {
        base.OnDispose();
        container.Dispose();
    }

    protected static TKey ReadKey<TKey>(string text) =>
        typeof(TKey) == typeof(int)
            ? (TKey)(object)int.Parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture)
            : (TKey)(object)text;

    protected string[] Expect(string[] keys, int count) =>
        keys.Length == count ? keys : throw new ArgumentException($"key count is not {count} - {GetType().Name}");
}

/// <summary>An associated list with two keys.</summary>
public abstract class AssociatedList<T, TK1, TK2> : AssociatedList<T, (TK1, TK2)>
    where T : class, IUpdatableFromJson, new()
{
    public T GetValue(TK1 key1, TK2 key2) => GetValue((key1, key2));

    protected override (TK1, TK2) ReadKey(string[] keys)
    {
        Expect(keys, 2);
        return (ReadKey<TK1>(keys[0]), ReadKey<TK2>(keys[1]));
    }

    protected override string WriteKey((TK1, TK2) key) => string.Create(CultureInfo.InvariantCulture, $"{key.Item1}|{key.Item2}");
}

/// <summary>An associated list with three keys.</summary>
public abstract class AssociatedList<T, TK1, TK2, TK3> : AssociatedList<T, (TK1, TK2, TK3)>
    where T : class, IUpdatableFromJson, new()
{
    public T GetValue(TK1 key1, TK2 key2, TK3 key3) => GetValue((key1, key2, key3));

    protected override (TK1, TK2, TK3) ReadKey(string[] keys)
    {
        Expect(keys, 3);
        return (ReadKey<TK1>(keys[0]), ReadKey<TK2>(keys[1]), ReadKey<TK3>(keys[2]));
    }

    protected override string WriteKey((TK1, TK2, TK3) key) =>
        string.Create(CultureInfo.InvariantCulture, $"{key.Item1}|{key.Item2}|{key.Item3}");
}
