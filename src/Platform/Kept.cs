namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>Remembers what was used lately within a bound, and lets go of what hasn't been used for longest.</summary>
internal sealed class Kept<TKey, TValue>(long room)
    where TKey : notnull
{
    private readonly Dictionary<TKey, LinkedListNode<Entry>> entries = [];

    /// <summary>What was used last comes first.</summary>
    private readonly LinkedList<Entry> byUse = new();
    private long filled;

    public long Room { get; set; } = room;

    /// <summary>
    /// The number of the frame that is being drawn, for what frames show; 0 for anything else. All that a frame shows stays for the next
    /// one, also when there is no room for it: otherwise each frame would make it anew.
    /// </summary>
    public long Frame { get; set; }

    public int Count => entries.Count;

    public bool TryGet(TKey key, out TValue value)
    {
        if (!entries.TryGetValue(key, out var found))
        {
            value = default!;
            return false;
        }

        Use(found);
        value = found.ValueRef.Value;
        return true;
    }

    public void Add(TKey key, TValue value, long size)
    {
        if (entries.TryGetValue(key, out var entry))
        {
            Use(entry);
            filled -= entry.ValueRef.Size;
        }
        else
        {
            entries.Add(key, entry = byUse.AddFirst(new Entry { Key = key, Frame = Frame }));
        }

        (entry.ValueRef.Value, entry.ValueRef.Size) = (value, size);
        filled += size;
        while (filled > Room && byUse.Last is { } last && last != entry && (Frame == 0 || last.ValueRef.Frame < Frame - 1))
        {
            entries.Remove(last.ValueRef.Key);
            byUse.Remove(last);
            filled -= last.ValueRef.Size;
            (last.ValueRef.Value as IDisposable)?.Dispose();
        }
    }

    private void Use(LinkedListNode<Entry> entry)
    {
        entry.ValueRef.Frame = Frame;
        if (entry == byUse.First)
            return;

        byUse.Remove(entry);
        byUse.AddFirst(entry);
    }

    private struct Entry
    {
        public TKey Key;
        public TValue Value;
        public long Size;
        public long Frame;
    }
}
