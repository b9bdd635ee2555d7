namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>Sells emoticons. What was bought flies to where the others are.</summary>
public sealed class ContentsShopEmoticonPresenter : ContentsShopPresenter
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    protected override async Task OnPurchaseProduct(IShopProductModel product)
    {
        if (product.SoldOut.CurrentValue || !product.SyncComplete.CurrentValue)
            return;

        // another emoticon may lie there afterwards
        var (emoticonId, place) = (product.ItemId.CurrentValue, FindSlot(product)?.Transform ?? Transform);
        if (
            !await Ask<WindowPurchaseEmoticonPresenter>(product)
            || await shopModel.PurchaseProduct(product.Slot, 1) is not { Obtained: not null }
        )
            return;

        var picture = tableFacade.GetItemIconRid(emoticonId);
        obtainResourceManager
            .Emit(
                EObtainResourceType.Emoticon,
                EObtainerType.NavigatorEmoticon,
                place,
                1,
                false,
                sign => sign.GetComponent<Image>().SetSprite(spriteAssetContainer, picture)
            )
            .FireAndForget();
    }
}
