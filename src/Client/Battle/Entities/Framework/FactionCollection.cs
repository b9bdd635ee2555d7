namespace Vorn.Tiel.HostRender.System;

using global::System.Collections;
using global::System.Collections.Generic;

/// <summary>A list or map for each side, there from the start.</summary>
public sealed class FactionCollection<T> : IEnumerable<T>
    where T : new()
{
    private readonly T[] collections = [new(), new()];

    /// <summary>Only for the two sides.</summary>
    public T Get(FactionType faction) => collections[(int)faction];

    public global::System.Span<T>.Enumerator GetEnumerator() => global::System.MemoryExtensions.AsSpan(collections).GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => ((IEnumerable<T>)collections).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => collections.GetEnumerator();
}

/// <summary>A value for each side, none or 0 until it is set.</summary>
public sealed class FactionInstance<T>
{
    private readonly T?[] instances = new T?[(int)FactionType.Count];

    /// <summary>Only for the two sides.</summary>
    public T? Get(FactionType faction) => instances[(int)faction];

    public void Set(FactionType faction, T? value) => instances[(int)faction] = value;
}
