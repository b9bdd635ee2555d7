namespace Vorn;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>What LINQ lacks for sequences, lists and sets. All of it works at the call; the lazy half follows in the other file.</summary>
/// <remarks>The class lives in the namespace around all others, so that LINQ's own methods of the same names go first.</remarks>
public static partial class SequenceExtensions
{
    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> source, Action<T> action) => source.ForEach((item, _) => action(item));

    /// <summary>Calls <paramref name="action"/> with each element and its position, and returns the same sequence.</summary>
    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> source, Action<T, int> action)
    {
        var position = 0;
        foreach (var item in source)
            action(item, position++);

        return source;
    }

    public static void AddRange<T>(this HashSet<T> hashSet, IEnumerable<T> range) => hashSet.UnionWith(range);

    public static void AddRange<T>(this IList<T> list, IEnumerable<T> collection)
    {
        if (list is List<T> growable)
        {
            growable.AddRange(collection);
            return;
        }

        foreach (var item in collection)
            list.Add(item);
    }

    /// <summary>Writes one value to every position.</summary>
    public static void Populate<T>(this IList<T> list, T item)
    {
        for (int i = 0, count = list.Count; i < count; i++)
            list[i] = item;
    }

    public static void Sort<T>(this IList<T> list) => list.Sort(Comparer<T>.Default.Compare);

    /// <summary>Sorts in place; the order of equal elements may change.</summary>
    public static void Sort<T>(this IList<T> list, Comparison<T> comparison)
    {
        if (list is List<T> growable)
        {
            growable.Sort(comparison);
            return;
        }

        var sorted = list.ToArray();
        Array.Sort(sorted, comparison);
        for (var i = 0; i < sorted.Length; i++)
            list[i] = sorted[i];
    }

    public static HashSet<T> ToHashSet<T>(this IEnumerable<T> source, IEqualityComparer<T>? comparer = null) => new(source, comparer);

    /// <summary>A list for log lines: <c>(3,-1,20)</c>; nothing for no list.</summary>
    public static string ToStringElement<TSource>(this List<TSource>? source) => source is null ? "" : $"({string.Join(',', source)})";

    public static TR MaxOrDefault<T, TR>(this IEnumerable<T> enumerable, Func<T, TR> selector, TR defaultValue) =>
        enumerable.Select(selector).DefaultIfEmpty(defaultValue).Max()!;

    public static TR MinOrDefault<T, TR>(this IEnumerable<T> enumerable, Func<T, TR> selector, TR defaultValue) =>
        enumerable.Select(selector).DefaultIfEmpty(defaultValue).Min()!;

    /// <summary>The element at a position, or the given default where there is none; also for no sequence.</summary>
    public static TSource ElementAtOrDefault<TSource>(this IEnumerable<TSource>? source, int index, TSource defaultValue)
    {
        if (source is null || index < 0)
            return defaultValue;

        if (source is IList<TSource> list)
            return index < list.Count ? list[index] : defaultValue;

        foreach (var item in source)
        {
            if (index-- == 0)
                return item;
        }

        return defaultValue;
    }

    public static bool IsNullOrEmpty<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this IList<T>? list) =>
        list is not { Count: > 0 };

    /// <summary>Whether two lists hold the same elements, whatever their order and number.</summary>
    public static bool SetWiseEquivalentTo<T>(this List<T> list, List<T> other) => new HashSet<T>(list).SetEquals(other);
}
