namespace Vorn.Tiel.Server;

using System;
using System.Linq;

/// <summary>Records that stand side by side in another, their values told apart by the number of a slot.</summary>
internal sealed class RecordSlots<T>(Func<int, T> create)
    where T : RecordView
{
    private const int Most = 9;

    /// <param name="slot">From 1 on.</param>
    public T this[int slot] => create(slot);

    /// <inheritdoc cref="RecordView.Mend"/>
    public bool Mend() => Enumerable.Range(1, Most).Count(slot => !create(slot).Mend()) == 0;
}
