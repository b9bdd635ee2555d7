namespace Vorn.Tiel;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using R3;

/// <inheritdoc cref="IReadOnlyReactiveDictionary{TKey, TValue}"/>
public sealed class ReactiveDictionary<TKey, TValue> : IReadOnlyReactiveDictionary<TKey, TValue>, IDisposable
    where TKey : notnull
{
    private readonly Dictionary<TKey, TValue> items = [];
    private readonly Subject<DictionaryAdd<TKey, TValue>> added = new();
    private readonly Subject<DictionaryRemove<TKey, TValue>> removed = new();
    private readonly Subject<DictionaryReplace<TKey, TValue>> replaced = new();
    private readonly Subject<Unit> reset = new();
    private readonly Subject<int> counted = new();

    public int Count => items.Count;

    public IEnumerable<TKey> Keys => items.Keys;

    public IEnumerable<TValue> Values => items.Values;

    public Observable<DictionaryAdd<TKey, TValue>> OnAdd => added;

    public Observable<DictionaryRemove<TKey, TValue>> OnRemove => removed;

    public Observable<DictionaryReplace<TKey, TValue>> OnReplace => replaced;

    public Observable<Unit> OnReset => reset;

    /// <summary>Reading a missing key fails; writing adds or replaces.</summary>
    public TValue this[TKey key]
    {
        get => items[key];
        set
        {
            if (!items.TryGetValue(key, out var before))
            {
                Add(key, value);
                return;
            }

            items[key] = value;
            replaced.OnNext(new DictionaryReplace<TKey, TValue>(key, before, value));
        }
    }

    /// <summary>Fails when the key is there already.</summary>
    public void Add(TKey key, TValue value)
    {
        items.Add(key, value);
        added.OnNext(new DictionaryAdd<TKey, TValue>(key, value));
        counted.OnNext(Count);
    }

    public bool Remove(TKey key)
    {
        if (!items.Remove(key, out var value))
            return false;

        removed.OnNext(new DictionaryRemove<TKey, TValue>(key, value));
        counted.OnNext(Count);
        return true;
    }

    public void Clear()
    {
        var wasEmpty = Count == 0;
        items.Clear();
        reset.OnNext(Unit.Default);
        if (!wasEmpty)
            counted.OnNext(Count);
    }

    public bool ContainsKey(TKey key) => items.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => items.TryGetValue(key, out value);

    public Observable<int> ObserveCount(bool withCurrent = false) => withCurrent ? Observable.Defer(() => counted.Prepend(Count)) : counted;

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Ends all streams; the entries stay as they are.</summary>
    public void Dispose()
    {
        added.OnCompleted();
        removed.OnCompleted();
        replaced.OnCompleted();
        reset.OnCompleted();
        counted.OnCompleted();
    }
}
