namespace Vorn.Tiel.ApiServerResponseMap;

using System.Linq;
using Vorn.ApiServerResponseMap;
using Vorn.Tiel.Model;

/// <summary>What the player has just got.</summary>
public partial class ObtainItemList : NkList<ObtainItemList.Item>
{
    public sealed partial class Item
    {
        public ItemInfo ToItemInfoWithMeta() =>
            new(ItemId, Count, MetaJsonData, [.. NestedItems.Select(item => item.ToItemInfoWithMeta())]);
    }
}

/// <summary>The same, as answers tell it.</summary>
public sealed class ExtraDataObtainItemList : ObtainItemList;
