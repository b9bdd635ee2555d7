namespace Vorn.Tiel.Host.Utils;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Values in ascending key order, the collection of the whole battle model.</summary>
/// <remarks>
/// <see cref="Keys"/> and <see cref="Values"/> are snapshots: whoever walks them may change the list. The arrays are
/// copied only if they were handed out since the last change. Reading by position hands out nothing.
/// </remarks>
/// <param name="capacity">How many entries it holds before it grows.</param>
public sealed class FastSortedList<TKey, TValue>(int capacity = 0)
    where TKey : IComparable<TKey>
{
    private TKey[] keys = capacity == 0 ? [] : new TKey[capacity];
    private TValue[] values = capacity == 0 ? [] : new TValue[capacity];
    private bool handedOut;
    private bool lockSort;
    private bool dirtySort;

    public int Count { get; private set; }

    public ReadOnlySpan<TKey> Keys
    {
        get
        {
            handedOut = true;
            return keys.AsSpan(0, Count);
        }
    }

    public ReadOnlySpan<TValue> Values
    {
        get
        {
            handedOut = true;
            return values.AsSpan(0, Count);
        }
    }

    /// <summary>While set, new entries wait at the end; clearing it sorts once, if anything was added.</summary>
    public bool LockSort
    {
        set
        {
            if (lockSort && !value && dirtySort)
            {
                TakeOver(keys.Length);
                Array.Sort(keys, values, 0, Count);
                dirtySort = false;
            }

            lockSort = value;
        }
    }

    /// <summary>Spares the next change its copy. Only where nobody can still be walking the list.</summary>
    public void ForgetReaders() => handedOut = false;

    public TKey KeyAt(int index) => keys.AsSpan(0, Count)[index];

    public TValue ValueAt(int index) => values.AsSpan(0, Count)[index];

    public TValue this[TKey key]
    {
        get => Find(key) is >= 0 and var index ? values[index] : throw new KeyNotFoundException(Text(key));
        set
        {
            var index = Find(key);
            if (index < 0)
            {
                Insert(index, key, value);
                return;
            }

            TakeOver(keys.Length);
            values[index] = value;
        }
    }

    public void Add(TKey key, TValue value)
    {
        var index = Find(key);
        if (index >= 0)
            throw new ArgumentException(Text(key));

        Insert(index, key, value);
    }

    public void Remove(TKey key)
    {
        var index = Find(key);
        if (index < 0)
            throw new ArgumentOutOfRangeException(nameof(key), Text(key));

        RemoveAt(index);
    }

    public void RemoveAt(int index)
    {
        TakeOver(keys.Length);
        Count--;
        Array.Copy(keys, index + 1, keys, index, Count - index);
        Array.Copy(values, index + 1, values, index, Count - index);
        values[Count] = default!;
    }

    public int RemoveAll(Func<TKey, TValue, bool> match)
    {
        var kept = 0;
        for (var i = 0; i < Count; i++)
        {
            if (match(keys[i], values[i]))
                continue;

            if (kept != i)
            {
                TakeOver(keys.Length);
                keys[kept] = keys[i];
                values[kept] = values[i];
            }

            kept++;
        }

        var removed = Count - kept;
        if (removed > 0)
        {
            TakeOver(keys.Length);
            Array.Clear(values, kept, removed);
            Count = kept;
        }

        return removed;
    }

    public void Clear()
    {
        if (handedOut)
        {
            keys = [];
            values = [];
            handedOut = false;
        }
        else if (RuntimeHelpers.IsReferenceOrContainsReferences<TValue>())
        {
            Array.Clear(values, 0, Count);
        }

        Count = 0;
    }

    public bool ContainsKey(TKey key) => Find(key) >= 0;

    public bool TryGetValue(TKey key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out TValue value)
    {
        var index = Find(key);
        value = index >= 0 ? values[index] : default;
        return index >= 0;
    }

    /// <summary>The value of the key, or the type's default.</summary>
    public TValue? GetValueOrDefault(TKey key) => Find(key) is >= 0 and var index ? values[index] : default;

    /// <summary>The entry's position, or the complement of where it belongs.</summary>
    private int Find(TKey key)
    {
        if (dirtySort)
        {
            var index = Array.IndexOf(keys, key, 0, Count);
            return index >= 0 ? index : ~Count;
        }

        // Serials and ticks grow, so most new keys belong at the end.
        if (Count == 0 || key.CompareTo(keys[Count - 1]) > 0)
            return ~Count;

        return Array.BinarySearch(keys, 0, Count, key);
    }

    private void Insert(int complement, TKey key, TValue value)
    {
        var index = ~complement;
        if (lockSort && index < Count)
        {
            index = Count;
            dirtySort = true;
        }

        TakeOver(Count < keys.Length ? keys.Length : Math.Max(4, Count * 2));
        Array.Copy(keys, index, keys, index + 1, Count - index);
        Array.Copy(values, index, values, index + 1, Count - index);
        keys[index] = key;
        values[index] = value;
        Count++;
    }

    /// <summary>Makes the arrays changeable: nobody else reads them, and they hold <paramref name="capacity"/> entries.</summary>
    private void TakeOver(int capacity)
    {
        if (!handedOut && capacity == keys.Length)
            return;

        var newKeys = new TKey[capacity];
        var newValues = new TValue[capacity];
        Array.Copy(keys, newKeys, Count);
        Array.Copy(values, newValues, Count);
        (keys, values, handedOut) = (newKeys, newValues, false);
    }

    private static string Text(TKey key) => Convert.ToString(key, CultureInfo.InvariantCulture) ?? "";
}
