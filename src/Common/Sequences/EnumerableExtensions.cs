namespace Vorn;

using System;
using System.Collections.Generic;

public static class EnumerableExtensions
{
    /// <summary>Pairs two sequences position by position until both have ended; the empty value stands in for the one that has run out.</summary>
    public static IEnumerable<TResult> Merge<TFirst, TSecond, TResult>(
        this IEnumerable<TFirst> _first,
        IEnumerable<TSecond> _second,
        Func<TFirst?, TSecond?, TResult> _operation
    )
    {
        ArgumentNullException.ThrowIfNull(_first);
        ArgumentNullException.ThrowIfNull(_second);
        using var first = _first.GetEnumerator();
        using var second = _second.GetEnumerator();
        while (first.MoveNext())
            yield return _operation(first.Current, second.MoveNext() ? second.Current : default);

        while (second.MoveNext())
            yield return _operation(default, second.Current);
    }
}
