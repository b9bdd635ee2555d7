namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Coins, experience or time that are for sale: the more of it, the larger the heap.</summary>
public sealed class SlotShopGameCoinPresenter : Presenter<IShopProductModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Panel? ground;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter countText = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        var itemId = product.ItemId.CurrentValue;
        var count = product.ItemCount.CurrentValue;
        var category = tableFacade.GetTable<TableItem>().GetItemCategory(itemId);
        var row = tableFacade.GetTable<TableShopProduct>().GetValue(product.ProductId.CurrentValue, false);
        iconImage.SetSprite(spriteAssetContainer, row?.rid_icon ?? FindHeap(category, count) ?? tableFacade.GetItemIconRid(itemId));
        if (ground is not null)
            ground.Hue = category switch
            {
                EItemCategory.gem => Theme.Battle,
                EItemCategory.gold => Theme.Good,
                _ => Theme.Event,
            };
        if (category == EItemCategory.box_unlock_buff)
            countText.SetRawText(countText.GetTimeFormat(count, timeUnit: ETimeUnit.Hour));
        else
            countText.SetRawText(CanvasExtensions.ToStringCount(count, EIntToStringFormat.Number));
    }

    /// <summary>The picture of the largest pack that isn't more than this.</summary>
    private string? FindHeap(EItemCategory category, int count)
    {
        if (category is not (EItemCategory.gold or EItemCategory.gem))
            return null;

        var packs = tableFacade
            .GetTable<TableShopProduct>()
            .GetShopProducts((int)(category == EItemCategory.gold ? EShopId.ShopGold : EShopId.ShopGem))
            .OrderByDescending(row => tableFacade.GetItemCountOfProduct(row.id_product))
            .ToArray();
        return (packs.FirstOrDefault(row => tableFacade.GetItemCountOfProduct(row.id_product) <= count) ?? packs.LastOrDefault())?.rid_icon;
    }
}
