namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Asks whether to buy goods that need no further explanation: coins, random cards, cards to choose.</summary>
[ResourceKey("Window_Shop_Purchase")]
public sealed class WindowPurchaseProductPresenter : WindowPresenter<IShopProductModel, IObserver<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    /// <summary>The goods, as they lay on the shelf.</summary>
    [Part]
    private readonly PresenterActivator categoryActivator = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    protected override void OnSetup(IShopProductModel product, IObserver<bool> decision)
    {
        var answer = new OwedAnswer<bool>(decision).DisposeOnHide(this);
        var productId = product.ProductId.CurrentValue;
        if (productId > 0 && tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is null)
        {
            Log.Error($"-76245|Invalid product id ({productId})");
            Hide();
            return;
        }

        titleText.SetTextFormat("shop_product_purchase_info", GetName(product));
        categoryActivator.Show(this, product.GetState(tableFacade), product);
        var coin = product.GetCoinType(tableFacade);
        purchaseButton.HideOnHide(this).Show(coin, product.Price.CurrentValue, null);
        purchaseButton.TryGuideGoToShop = coin is not (EGameCoinType.Onyx or EGameCoinType.BloodGem); // which nobody sells
        if (!purchaseButton.TryGuideGoToShop)
            purchaseButton
                .Button.OnClick.Where(_ => !purchaseButton.CanPay)
                .Subscribe(_ => systemMessage.ShowMessage(coin == EGameCoinType.Onyx ? "onyx_lack_msg" : "bloodgem_lack_msg"))
                .DisposeOnHide(this);
        purchaseButton.OnChargeCoin.Subscribe(_ => Hide()).DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() =>
            {
                answer.OnNext(true);
                Hide();
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
    }

    /// <summary>Offers of the day have no name of their own.</summary>
    private string GetName(IShopProductModel product)
    {
        if (tableFacade.GetTable<TableShopProduct>().GetValue(product.ProductId.CurrentValue, false) is { } row)
            return titleText.GetOrErrorString(row.sid_name);

        var itemId = product.ItemId.CurrentValue;
        if (tableFacade.GetTable<TableItem>().GetValue(itemId, false) is null)
            Log.Error($"-76246|Invalid item id ({itemId})");
        var name = titleText.GetOrErrorString(tableFacade.GetItemNameSid(itemId));
        return product.GetCategory(tableFacade) is EItemCategory.gold or EItemCategory.gem or EItemCategory.exp
            ? $"{name} {CanvasExtensions.ToStringCount(product.ItemCount.CurrentValue, EIntToStringFormat.XNumber)}"
            : name;
    }
}
