namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>An emoticon for sale. It plays only while the player is in the shop.</summary>
public sealed class SlotShopEmoticonPresenter : SlotBaseProductPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly SlotShopPricePresenter slotShopPricePresenter = null!;

    [Part]
    private readonly ClipOutgameEmoticonPresenter emoticonPresenter = null!;

    [Part]
    private readonly TextSetter emoticonNameText = null!;

    [Part]
    private readonly GrayScaleController soldOutController = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        base.OnSetup(product);
        product
            .ItemId.CombineLatest(navigationOutGameModel.SelectedType, static (emoticon, page) => (emoticon, page))
            .Subscribe(now => ShowEmoticon(now.emoticon, now.page == ENavigationType.Shop))
            .DisposeOnHide(this);
        product
            .ProductId.CombineLatest(
                product.PriceId,
                product.Price,
                product.SoldOut,
                static (id, priceId, price, isSoldOut) => (id, priceId, price, isSoldOut)
            )
            .Subscribe(now =>
            {
                slotShopPricePresenter.HideOnHide(this).Show(now.id, now.priceId, now.price, now.isSoldOut);
                soldOutController.SetGrayScale(now.isSoldOut);
            })
            .DisposeOnHide(this);
    }

    private void ShowEmoticon(int emoticonId, bool isInShop)
    {
        if (!isInShop)
        {
            emoticonPresenter.Hide();
            return;
        }

        (emoticonPresenter.AutoPlay, emoticonPresenter.LoopPlay, emoticonPresenter.TouchPlay) = (true, true, false);
        emoticonPresenter.HideOnHide(this).Show(emoticonId, true);
        if (tableFacade.GetTable<TableEmote>().GetValue(emoticonId, false) is { } row)
            emoticonNameText.SetText(row.sid_name);
    }
}
