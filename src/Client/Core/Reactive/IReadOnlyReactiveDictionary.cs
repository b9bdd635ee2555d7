namespace Vorn.Tiel;

using System.Collections.Generic;
using R3;

public readonly record struct DictionaryAdd<TKey, TValue>(TKey Key, TValue Value);

public readonly record struct DictionaryRemove<TKey, TValue>(TKey Key, TValue Value);

public readonly record struct DictionaryReplace<TKey, TValue>(TKey Key, TValue OldValue, TValue NewValue);

/// <summary>A dictionary that tells what happens to it. Each event comes when it has changed already, the count after it.</summary>
public interface IReadOnlyReactiveDictionary<TKey, TValue> : IReadOnlyDictionary<TKey, TValue>
    where TKey : notnull
{
    Observable<DictionaryAdd<TKey, TValue>> OnAdd { get; }

    Observable<DictionaryRemove<TKey, TValue>> OnRemove { get; }

    Observable<DictionaryReplace<TKey, TValue>> OnReplace { get; }

    /// <summary>Everything was taken out at once.</summary>
    Observable<Unit> OnReset { get; }

    /// <summary>The count whenever it changes.</summary>
    /// <param name="withCurrent">Whether to begin with the count of the moment.</param>
    Observable<int> ObserveCount(bool withCurrent = false);
}
