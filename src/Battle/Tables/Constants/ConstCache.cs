namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Concurrent;

/// <summary>
/// Constants built on first request, then shared by host and clients. They outlive battles; only other tables empty them.
/// </summary>
public sealed class ConstCache<TKey, TValue> : ConcurrentDictionary<TKey, TValue>
    where TKey : notnull
{
    public ConstCache() => Tables.Replacing += Clear;
}
