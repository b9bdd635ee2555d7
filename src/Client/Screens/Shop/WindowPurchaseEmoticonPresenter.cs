namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks whether to buy an emoticon, and lets it show what it can do.</summary>
[ResourceKey("Window_Shop_Purchase_Emote")]
public sealed class WindowPurchaseEmoticonPresenter : WindowPresenter<IShopProductModel, IObserver<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly ClipOutgameEmoticonPresenter clipOutgameEmoticonPresenter = null!;

    protected override void OnSetup(IShopProductModel product, IObserver<bool> decision)
    {
        var answer = new OwedAnswer<bool>(decision).DisposeOnHide(this);
        if (tableFacade.GetTable<TableEmote>().GetValue(product.ItemId.CurrentValue, false) is { } emoticon)
            titleText.SetTextFormat("shop_product_purchase_info", titleText.GetOrErrorString(emoticon.sid_name));
        (clipOutgameEmoticonPresenter.AutoPlay, clipOutgameEmoticonPresenter.LoopPlay) = (true, true);
        clipOutgameEmoticonPresenter.HideOnHide(this).Show(product.ItemId.CurrentValue, true);

        var priceId = product.PriceId.CurrentValue;
        var coin = priceId < 1 ? EGameCoinType.None : tableFacade.GetTable<TableItem>().GetGameCoinType(priceId);
        purchaseButton.HideOnHide(this).Show(coin, product.Price.CurrentValue, null);
        purchaseButton.OnChargeCoin.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() =>
            {
                answer.OnNext(true);
                Hide();
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
    }
}
