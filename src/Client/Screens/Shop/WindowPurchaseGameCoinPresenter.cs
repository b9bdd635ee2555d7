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

/// <summary>Asks whether to buy coins, experience or time for other coins.</summary>
[ResourceKey("Window_Shop_Purchase_Currency")]
public sealed class WindowPurchaseGameCoinPresenter : WindowPresenter<IShopProductModel, IObserver<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SlotShopGameCoinPresenter slotShopGameCoinPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    protected override void OnSetup(IShopProductModel product, IObserver<bool> decision)
    {
        var answer = new OwedAnswer<bool>(decision).DisposeOnHide(this);
        titleText.SetTextFormat("shop_product_purchase_info", GetName(product));
        slotShopGameCoinPresenter.HideOnHide(this).Show(product);
        purchaseButton
            .HideOnHide(this)
            .Show(tableFacade.GetTable<TableItem>().GetGameCoinType(product.PriceId.CurrentValue), product.Price.CurrentValue, null);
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

        string name = titleText.GetOrErrorString(tableFacade.GetItemNameSid(product.ItemId.CurrentValue));
        return tableFacade.GetTable<TableItem>().GetItemCategory(product.ItemId.CurrentValue) == EItemCategory.box_unlock_buff
            ? name
            : $"{name} {product.ItemCount.CurrentValue:#,0}";
    }
}
