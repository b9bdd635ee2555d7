namespace Vorn;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;

/// <summary>Sequences made of others. Each walk calls the given functions anew, and only when it gets there.</summary>
public static partial class SequenceExtensions
{
    /// <summary>Shows each element to <paramref name="action"/> just before it is handed out.</summary>
    public static IEnumerable<T> Examine<T>(this IEnumerable<T> source, Action<T> action) =>
        source.Select(item =>
        {
            action(item);
            return item;
        });

    public static IEnumerable<T> Convert<T>(this IEnumerable source, Func<object?, T> converter) =>
        source.Cast<object?>().Select(converter);

    /// <summary>The elements that are a <typeparamref name="T"/>.</summary>
    public static IEnumerable<T> FilterCast<T>(this IEnumerable source) => source.OfType<T>();

    public static IEnumerable<T> Prepend<T>(this IEnumerable<T> source, T prepend) => source.PrependIf(true, prepend);

    public static IEnumerable<T> Prepend<T>(this IEnumerable<T> source, Func<T> prepend) => source.PrependIf(true, prepend);

    public static IEnumerable<T> Prepend<T>(this IEnumerable<T> source, IEnumerable<T> prepend) => source.PrependIf(true, prepend);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, bool condition, T prepend) =>
        Joined(() => condition, () => [prepend], source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, bool condition, Func<T> prepend) =>
        Joined(() => condition, () => [prepend()], source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, bool condition, IEnumerable<T> prepend) =>
        Joined(() => condition, () => prepend, source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, Func<bool> condition, T prepend) =>
        Joined(condition, () => [prepend], source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, Func<bool> condition, Func<T> prepend) =>
        Joined(condition, () => [prepend()], source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, Func<bool> condition, IEnumerable<T> prepend) =>
        Joined(condition, () => prepend, source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, Func<IEnumerable<T>, bool> condition, T prepend) =>
        Joined(() => condition(source), () => [prepend], source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, Func<IEnumerable<T>, bool> condition, Func<T> prepend) =>
        Joined(() => condition(source), () => [prepend()], source);

    public static IEnumerable<T> PrependIf<T>(this IEnumerable<T> source, Func<IEnumerable<T>, bool> condition, IEnumerable<T> prepend) =>
        Joined(() => condition(source), () => prepend, source);

    public static IEnumerable<T> AppendWith<T>(this IEnumerable<T> source, T append) => source.AppendIf(true, append);

    public static IEnumerable<T> AppendWith<T>(this IEnumerable<T> source, Func<T> append) => source.AppendIf(true, append);

    public static IEnumerable<T> AppendWith<T>(this IEnumerable<T> source, IEnumerable<T> append) => source.AppendIf(true, append);

    public static IEnumerable<T> AppendIf<T>(this IEnumerable<T> source, bool condition, T append) =>
        Joined(source, () => condition, () => [append]);

    public static IEnumerable<T> AppendIf<T>(this IEnumerable<T> source, bool condition, Func<T> append) =>
        Joined(source, () => condition, () => [append()]);

    public static IEnumerable<T> AppendIf<T>(this IEnumerable<T> source, bool condition, IEnumerable<T> append) =>
        Joined(source, () => condition, () => append);

    public static IEnumerable<T> AppendIf<T>(this IEnumerable<T> source, Func<bool> condition, T append) =>
        Joined(source, condition, () => [append]);

    public static IEnumerable<T> AppendIf<T>(this IEnumerable<T> source, Func<bool> condition, Func<T> append) =>
        Joined(source, condition, () => [append()]);

    public static IEnumerable<T> AppendIf<T>(this IEnumerable<T> source, Func<bool> condition, IEnumerable<T> append) =>
        Joined(source, condition, () => append);

    private static IEnumerable<T> Joined<T>(Func<bool> condition, Func<IEnumerable<T>> leading, IEnumerable<T> source)
    {
        if (condition())
        {
            foreach (var item in leading())
                yield return item;
        }

        foreach (var item in source)
            yield return item;
    }

    private static IEnumerable<T> Joined<T>(IEnumerable<T> source, Func<bool> condition, Func<IEnumerable<T>> trailing)
    {
        foreach (var item in source)
            yield return item;

        if (!condition())
            yield break;

        foreach (var item in trailing())
            yield return item;
    }
}
