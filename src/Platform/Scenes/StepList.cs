namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>Components that want the same call each frame. They may come and go while the list runs; who comes late waits for the next run.</summary>
internal sealed class StepList<T>
    where T : class
{
    private readonly List<T?> items = [];
    private readonly Dictionary<T, int> places = new(ReferenceEqualityComparer.Instance as IEqualityComparer<T>);
    private int gaps;
    private bool isRunning;

    public void Add(T item)
    {
        if (places.TryAdd(item, items.Count))
            items.Add(item);
    }

    public void Remove(T item)
    {
        if (!places.Remove(item, out var place))
            return;

        items[place] = null;
        gaps++;
    }

    public void Run(Stage stage, Action<T> step)
    {
        if (isRunning)
            return;

        isRunning = true;
        var count = items.Count;
        for (var i = 0; i < count; i++)
            if (items[i] is { } item)
                stage.Guard(item, step);
        isRunning = false;

        if (gaps > 16 && gaps * 2 > items.Count)
            Close();
    }

    private void Close()
    {
        var kept = 0;
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i] is not { } item)
                continue;

            places[item] = kept;
            items[kept++] = item;
        }

        items.RemoveRange(kept, items.Count - kept);
        gaps = 0;
    }
}
