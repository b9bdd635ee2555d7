namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>A number of one item: a reward, a price, the contents of a box.</summary>
/// <param name="itemId">Row of the item table.</param>
/// <param name="count">How many.</param>
/// <param name="metaJsonData">What the server tells about this very item, such as the pool that it was drawn from.</param>
/// <param name="nestedItemInfos">What is in it.</param>
public readonly struct ItemInfo(int itemId, int count, MetaJsonData? metaJsonData = null, List<ItemInfo>? nestedItemInfos = null)
{
    public static ItemInfo Empty => default;

    public int ItemId => itemId;

    public int ItemCount => count;

    public IReadOnlyList<ItemInfo>? NestedItemInfos => nestedItemInfos;

    /// <summary>What the server has sent is never empty.</summary>
    public bool IsEmpty => itemId == 0 && count == 0 && metaJsonData is null;

    public MetaJsonData? GetMetaJsonData() => metaJsonData;

    /// <summary>What the server tells about the item, as a new <typeparamref name="T"/>; none when it tells nothing.</summary>
    public T? GetMetaData<T>()
        where T : class, IUpdatableFromJson, new() => metaJsonData?.ToObject<T>();

    public override string ToString() => $"(ItemId:{itemId}, ItemCount:{count})";
}
