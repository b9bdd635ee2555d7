namespace Vorn.ApiServerResponseMap;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel;

/// <inheritdoc/>
public abstract class AnnotatedList<T, TK> : AnnotatedList, IEnumerable<T>
    where T : class, IAnnotatedListSchema<TK>, new()
    where TK : notnull
{
    private readonly ReactiveDictionary<TK, T> container = new();

    protected AnnotatedList(RecordFile? file = null)
        : base(file) { }

    public IReadOnlyReactiveDictionary<TK, T> Container => container;

    /// <summary>The entry under the key, which must be there.</summary>
    public T GetValue(TK key) => container.TryGetValue(key, out var entry) ? entry : throw NotFound(key);

    /// <summary>An entry that is there already stays the same object and takes the new values.</summary>
    public override void Insert(JsonData json)
    {
        var entry = new T();
        entry.UpdateFromJson(json);
        if (container.TryGetValue(entry.GetKey(), out var held))
            held.UpdateFromJson(json);
        else
            Add(entry);
    }

    public override void Update(JsonData json) => Find(json, BlanksOfUpdate)?.UpdateFromJson(json);

    public override void Delete(JsonData json)
    {
        if (Find(json, BlanksOfDelete) is not { } entry)
            return;

        entry.Dispose();
        container.Remove(entry.GetKey());
    }

    public override void Clear()
    {
        foreach (var entry in container.Values)
            entry.Dispose();

        container.Clear();
    }

    public IEnumerator<T> GetEnumerator() => container.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected void Add(T entry) => container.Add(entry.GetKey(), entry);

    protected bool Remove(TK key) => container.Remove(key);

    protected override bool OnReadCacheFile(string text)
    {
        foreach (var entry in VornJsonMapper.ToObject(text)!)
            Insert(entry!);

        return true;
    }

    protected override string OnWriteCacheFile()
    {
        var entries = new JsonData(JsonType.Array);
        foreach (var entry in this)
            entries.Add(entry.ToJsonData());

        return entries.ToJson();
    }

    protected override void OnDispose() => container.Dispose();

    /// <summary>Logs are searched for these messages as they have always been.</summary>
    protected virtual string BlanksOfUpdate => " ";

    /// <inheritdoc cref="BlanksOfUpdate"/>
    protected virtual string BlanksOfDelete => "  ";

    protected virtual string Describe(TK key) => $"- {key}";

    /// <summary>The held entry that a change is about; none when there is none and that may be.</summary>
    private T? Find(JsonData json, string blanks)
    {
        if (this.FirstOrDefault() is not { } anyEntry)
            return IgnoreRaiseException ? null : throw new InvalidOperationException($"Container is empty. - {GetType().Name}");

        var key = anyEntry.GetKeyFromJson(json);
        if (container.TryGetValue(key, out var entry))
            return entry;

        return IgnoreRaiseException ? null : throw NotFound(key, blanks);
    }

    private KeyNotFoundException NotFound(TK key, string blanks = " ") =>
        new($"Not found data with{blanks}- {GetType().Name} {Describe(key)}");
}

/// <summary>An annotated list with two keys.</summary>
public abstract class AnnotatedList<T, TK1, TK2> : AnnotatedList<T, (TK1, TK2)>
    where T : class, IAnnotatedListSchema<TK1, TK2>, new()
{
    public T GetValue(TK1 key1, TK2 key2) => GetValue((key1, key2));

    protected override string BlanksOfUpdate => "  ";

    protected override string BlanksOfDelete => " ";

    protected override string Describe((TK1, TK2) key) => key.ToString();
}

/// <summary>An annotated list with three keys.</summary>
public abstract class AnnotatedList<T, TK1, TK2, TK3> : AnnotatedList<T, (TK1, TK2, TK3)>
    where T : class, IAnnotatedListSchema<TK1, TK2, TK3>, new()
{
    public T GetValue(TK1 key1, TK2 key2, TK3 key3) => GetValue((key1, key2, key3));

    protected override string BlanksOfDelete => " ";

    protected override string Describe((TK1, TK2, TK3) key) => key.ToString();
}
