namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>One of the goods on a shelf: what it is, and what it costs. Until the player may buy it, it says from when on.</summary>
public sealed class SlotShopProductPresenter : SlotBaseProductPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly SlotShopPricePresenter pricePresenter = null!;

    /// <summary>"lock" or "unlock".</summary>
    [Part]
    private readonly StateActivator slotActivator = null!;

    /// <summary>A look for each kind of goods.</summary>
    [Part]
    private readonly PresenterActivator categoryActivator = null!;

    [Part]
    private readonly GrayScaleController soldOutController = null!;

    [Part]
    private readonly TextSetter unlockLevelText = null!;

    /// <summary>How often the player may still watch an advert for it.</summary>
    [Part]
    private readonly TextSetter purchaseCountText = null!;

    /// <summary>Points out that it costs no more than an advert.</summary>
    [Part]
    private readonly SceneObject emphasis = null!;

    /// <summary>When there will be more.</summary>
    [Part]
    private readonly TextSetterForTime refreshTimeText = null!;

    protected override void OnSetup(IShopProductModel product)
    {
        base.OnSetup(product);
        Observable
            .CombineLatest(
                product.ProductId.AsUnitObservable(),
                product.ItemId.AsUnitObservable(),
                product.ItemCount.AsUnitObservable(),
                product.PriceId.AsUnitObservable(),
                product.Price.AsUnitObservable(),
                product.Lock.AsUnitObservable(),
                product.UnlockLevel.AsUnitObservable()
            )
            .Subscribe(_ => ShowGoods(product))
            .DisposeOnHide(this);
        product
            .SoldOut.CombineLatest(product.PurchaseCount, product.PurchaseLimit, static (isSoldOut, _, _) => isSoldOut)
            .Subscribe(isSoldOut => ShowStock(product, isSoldOut))
            .DisposeOnHide(this);
        refreshTimeText.CountDownTo(product.ExpireTimestamp, timeModel).DisposeOnHide(this);
    }

    private void ShowGoods(IShopProductModel product)
    {
        slotActivator.SetState(product.Lock.CurrentValue ? "lock" : "unlock");
        ShowPrice(product);
        if (product.Lock.CurrentValue)
            unlockLevelText.SetTextFormat(
                product.ShopId == (int)EShopId.ShopDaily ? "shop_daily_slot_unlock_level" : "arena",
                product.UnlockLevel.CurrentValue
            );
        else
            categoryActivator.Show(this, product.GetState(tableFacade), product);
    }

    private void ShowPrice(IShopProductModel product)
    {
        if (product.Lock.CurrentValue)
            pricePresenter.Hide();
        else
            pricePresenter
                .HideOnHide(this)
                .Show(
                    product.ProductId.CurrentValue,
                    product.PriceId.CurrentValue,
                    product.Price.CurrentValue,
                    product.SoldOut.CurrentValue
                );
    }

    private void ShowStock(IShopProductModel product, bool isSoldOut)
    {
        ShowPrice(product);
        soldOutController.SetGrayScale(isSoldOut);
        var isForAdvert = product.GetPriceCategory(tableFacade) == EItemCategory.ad_gold;
        emphasis.SetActive(isForAdvert && !isSoldOut);
        purchaseCountText.SetActiveIfNotNull(isForAdvert && !isSoldOut);
        refreshTimeText.SetActiveIfNotNull(isForAdvert && isSoldOut);
        if (isForAdvert && !isSoldOut)
            purchaseCountText.SetTextFormat(
                "shop_purchase_available",
                product.PurchaseLimit.CurrentValue - product.PurchaseCount.CurrentValue,
                product.PurchaseLimit.CurrentValue
            );
    }
}
