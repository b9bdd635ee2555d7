namespace Vorn.CommonData;

using System;
using System.Collections.Generic;

/// <summary>Keeps objects that are expensive to make. Whoever rents one finds it as the last user left it.</summary>
public class MemoryPool<TInterface, TConcrete>(int capacity = 0) : IDisposable
    where TConcrete : TInterface, new()
{
    private readonly Queue<TInterface> idle = new(capacity);

    /// <summary>The number of objects that wait for a user.</summary>
    public int Count => idle.Count;

    /// <summary>The object that has waited longest, or a new one.</summary>
    public TInterface Rent() => idle.TryDequeue(out var item) ? item : new TConcrete();

    public void Return(TInterface item) => idle.Enqueue(item);

    /// <summary>Disposes what waits; the pool can be used again.</summary>
    public void Dispose()
    {
        while (idle.TryDequeue(out var item))
            (item as IDisposable)?.Dispose();
    }
}

/// <inheritdoc/>
public sealed class MemoryPool<T>(int capacity = 0) : MemoryPool<T, T>(capacity)
    where T : new();
