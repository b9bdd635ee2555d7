namespace Vorn.Tiel;

using System.Collections.Generic;
using R3;

public readonly record struct ListAdd<T>(int Index, T Value);

public readonly record struct ListRemove<T>(int Index, T Value);

public readonly record struct ListReplace<T>(int Index, T OldValue, T NewValue);

/// <summary>A list that tells what happens to it. Each event comes when the list has changed already, the count after it.</summary>
public interface IReadOnlyReactiveList<T> : IReadOnlyList<T>
{
    Observable<ListAdd<T>> OnAdd { get; }

    Observable<ListRemove<T>> OnRemove { get; }

    Observable<ListReplace<T>> OnReplace { get; }

    /// <summary>Everything was taken out at once.</summary>
    Observable<Unit> OnReset { get; }

    /// <summary>The count whenever it changes.</summary>
    /// <param name="withCurrent">Whether to begin with the count of the moment.</param>
    Observable<int> ObserveCount(bool withCurrent = false);
}
