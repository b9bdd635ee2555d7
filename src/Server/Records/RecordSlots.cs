namespace Vorn.Tiel.Server;

using System;

/// <summary>Records that stand side by side in another, their values told apart by the number of a slot.</summary>
internal sealed class RecordSlots<T>(Func<int, T> create)
{
    /// <param name="slot">From 1 on.</param>
    public T this[int slot] => create(slot);
}
