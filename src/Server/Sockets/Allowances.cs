namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;

/// <summary>An <see cref="Allowance"/> for each of many, such as players. Whoever hasn't used any for a while is forgotten.</summary>
internal sealed class Allowances<T>(int count, TimeProvider time, TimeSpan period)
    where T : notnull
{
    private const int MostKept = 1000;

    private readonly Lock gate = new();
    private readonly Dictionary<T, Allowance> kept = [];

    /// <returns>Whether it may happen once more now.</returns>
    public bool Take(T one)
    {
        lock (gate)
        {
            if (!kept.TryGetValue(one, out var allowance))
            {
                if (kept.Count >= MostKept)
                    foreach (var (rested, _) in kept.Where(static pair => pair.Value.IsWhole).ToArray())
                        kept.Remove(rested);
                kept[one] = allowance = new Allowance(count, time, period);
            }

            return allowance.Take();
        }
    }
}
