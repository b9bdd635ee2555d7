namespace Vorn.Tiel.Host.SyncData.Utils;

using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;
using Google.Protobuf;
using Google.Protobuf.Collections;
using Vorn.Tiel.Host.Exception;

/// <summary>
/// Differences between battle states. A difference holds what changed between two states, as amounts to add; merging it into the
/// earlier state gives the later one. Receivers must merge every difference once, in order. A merge that fails stops where it is:
/// the state is then useless, and its owner must ask for a whole one.
/// </summary>
public static partial class SyncDataUtils
{
    /// <summary>The entries of a map in the order of their insertion. Enumerating the map itself allocates.</summary>
    internal static LinkedList<KeyValuePair<TKey, TValue>> Entries<TKey, TValue>(this MapField<TKey, TValue> map) =>
        MapList<TKey, TValue>.Of(map);

    private static void AddMissingKeys<TKey, TValue>(
        MapField<TKey, TValue> before,
        MapField<TKey, TValue> after,
        RepeatedField<TKey> missing
    )
    {
        foreach (var (key, _) in Entries(before))
        {
            if (!after.ContainsKey(key))
                missing.Add(key);
        }
    }

    private static void InsertCopies<TKey, TValue>(MapField<TKey, TValue> data, MapField<TKey, TValue> inserted)
        where TValue : IDeepCloneable<TValue>
    {
        foreach (var (key, value) in Entries(inserted))
            data.Add(key, value.Clone());
    }

    private static void Insert<TKey, TValue>(MapField<TKey, TValue> data, MapField<TKey, TValue> inserted)
        where TValue : struct
    {
        foreach (var (key, value) in Entries(inserted))
            data.Add(key, value);
    }

    private static void AddDeltas<TKey, TValue>(MapField<TKey, TValue> data, MapField<TKey, TValue> deltas)
        where TValue : struct, IAdditionOperators<TValue, TValue, TValue>
    {
        foreach (var (key, delta) in Entries(deltas))
            data[key] += delta;
    }

    private static void Delete<TKey, TValue>(MapField<TKey, TValue> data, RepeatedField<TKey> deleted)
    {
        for (var i = 0; i < deleted.Count; i++)
            data.Remove(deleted[i]);
    }

    private static HostException InvalidData() => new("invalid data", -75002);

    private static HostException EmptyTargetData() => new("empty target data", -75001);

    private static class MapList<TKey, TValue>
    {
        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "list")]
        public static extern ref LinkedList<KeyValuePair<TKey, TValue>> Of(MapField<TKey, TValue> map);
    }
}
