namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>
/// Remembers what was used lately within a bound, and lets go of the rest. It keeps two generations: when the young one is
/// full, the old one is dropped, and what was used in between has moved on.
/// </summary>
internal sealed class Kept<TKey, TValue>(long room)
    where TKey : notnull
{
    private Dictionary<TKey, Entry> young = [];
    private Dictionary<TKey, Entry> old = [];
    private long filled;
    private long agedIn;

    /// <summary>
    /// The number of the frame that is being drawn, for what frames show; 0 for anything else. All that a frame shows stays for the next
    /// one, also when there is no room for it: otherwise each frame would make it anew.
    /// </summary>
    public long Frame { get; set; }

    public int Count => young.Count + old.Count;

    public bool TryGet(TKey key, out TValue value)
    {
        if (young.TryGetValue(key, out var entry))
        {
            value = entry.Value;
            return true;
        }

        if (!old.Remove(key, out entry))
        {
            value = default!;
            return false;
        }

        value = entry.Value;
        Add(key, entry.Value, entry.Size);
        return true;
    }

    public void Add(TKey key, TValue value, long size)
    {
        if (young.TryGetValue(key, out var before))
            filled -= before.Size;
        else if (filled > 0 && filled + size > room / 2 && (Frame == 0 || Frame > agedIn + 1))
            Age();
        young[key] = new Entry(value, size);
        filled += size;
    }

    public void Clear()
    {
        Age();
        Age();
    }

    private void Age()
    {
        foreach (var entry in old.Values)
            (entry.Value as IDisposable)?.Dispose();
        old.Clear();
        (young, old) = (old, young);
        filled = 0;
        agedIn = Frame;
    }

    private readonly record struct Entry(TValue Value, long Size);
}
