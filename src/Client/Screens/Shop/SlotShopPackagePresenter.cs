namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A package on a shelf: what is in it, what it is worth, and how many the player may still buy.</summary>
public sealed class SlotShopPackagePresenter : SlotBaseProductPresenter
{
    private SlotPackageLayoutPresenter? layout;
    private string layoutKey = "";

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly ProductWorth productWorth = null!;

    [Part]
    private readonly TextSetter packageNameText = null!;

    /// <summary>How many are left.</summary>
    [Part]
    private readonly TextSetter availableText = null!;

    /// <summary>Until the package is gone.</summary>
    [Part]
    private readonly TextSetterForTime expireTimeText = null!;

    /// <summary>Holds the arrangement of what is in it.</summary>
    [Part]
    private readonly SceneObject layoutNode = null!;

    [Part]
    private readonly SlotShopPricePresenter pricePresenter = null!;

    [Part]
    private readonly GrayScaleController soldOutController = null!;

    [Part]
    private readonly SlotNotiSetter notiSetter = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        base.OnSetup(product);
        product
            .ProductId.CombineLatest(product.PriceId, product.Price, static (id, priceId, price) => (id, priceId, price))
            .Subscribe(now => ShowPackage(product, now.id, now.priceId, now.price))
            .DisposeOnHide(this);
        product
            .PurchaseCount.CombineLatest(product.ProductId, static (count, id) => (count, id))
            .Subscribe(now => ShowStock(now.id, now.count))
            .DisposeOnHide(this);
        product.SoldOut.Subscribe(this, static (isSoldOut, slot) => slot.soldOutController.SetGrayScale(isSoldOut)).DisposeOnHide(this);
        product.ExpireTimestamp.Select(static end => end > 0).SubscribeToGameObjectActive(expireTimeText).DisposeOnHide(this);
        expireTimeText.CountDownTo(product.ExpireTimestamp, timeModel).DisposeOnHide(this);
        BindBadge(product);
    }

    private void ShowPackage(IShopProductModel product, int productId, int priceId, int price)
    {
        if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is not { } row)
        {
            Log.Error($"-76239|Invalid product id ({productId})");
            return;
        }

        slotButton.SetGround(row.rid_bg);
        productWorth.Set(row.worth);
        packageNameText.SetText(row.sid_name);
        pricePresenter.HideOnHide(this).Show(productId, priceId, price, false);
        ShowLayout(product, row.rid_layout ?? "").FireAndForget();
    }

    /// <summary>Only the layout that was asked for last comes to stay.</summary>
    private async Task ShowLayout(IShopProductModel product, string key)
    {
        layoutKey = key;
        var template = await Stage.Assets.LoadAsync<Template>(key).While(Showing);
        if (template is null || layoutKey != key)
            return;

        layout?.Object.Destroy();
        layout = template.Instantiate<SlotPackageLayoutPresenter>(layoutNode.Transform);
        layout.HideOnHide(this).Show([.. product.NestedItems]);
    }

    private void ShowStock(int productId, int bought)
    {
        if (tableFacade.GetTable<TableShopProduct>().GetValue(productId, false) is not { } row)
        {
            Log.Error($"-76238|Invalid product id ({productId})");
            return;
        }

        availableText.SetActive(row.counter_type is not (null or "" or "none"));
        availableText.SetTextFormat("shop_purchase_available", Math.Max(0, row.purchase_limit - bought), row.purchase_limit);
    }

    /// <summary>What is new depends on when the shop is open.</summary>
    private void BindBadge(IShopProductModel product)
    {
        if (tableFacade.GetTable<TableShop>().GetValue(product.ShopId, false) is not { } shop)
            return;

        var productId = product.ProductId.CurrentValue;
        if (shop.open_type == $"{EShopOpenType.scheduled}")
            notiSetter
                .BindTo(
                    ENotiWithParamType.IsNewlyScheduledProduct,
                    seasonModel.SeasonId.CurrentValue,
                    productId,
                    product.Index.CurrentValue
                )
                .DisposeOnHide(this);
        else if (!string.IsNullOrEmpty(shop.open_weekday))
            notiSetter.BindTo(ENotiWithParamType.IsNewlyWeeklyProduct, product.ShopId, productId).DisposeOnHide(this);
        if (shop.id_shop == (int)EShopId.ShopArenaPackage)
            notiSetter.BindTo(ENotiWithParamType.IsNewlyArenaPackageProduct, productId).DisposeOnHide(this);
    }
}
