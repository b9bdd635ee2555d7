namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Six offers that change every day, or for an advert.</summary>
public sealed class ContentsShopDailyPresenter : ContentsShopPresenter
{
    private static readonly AdvertOffer OtherOffers = new(
        "refresh_daily_shop",
        EGameEventKey.AD_1_START,
        EGameEventKey.AD_1_END,
        EGameEventKey.AD_1_REWARD,
        "-76335|[DailyShop Ad]",
        EGameEventKey.AD_SKIP_1
    );

    private const int SlotAtEnd = 2;

    /// <summary>Follows which offers the player may buy.</summary>
    private readonly SerialDisposable locks = new();

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    /// <summary>Until the next offers.</summary>
    [Part]
    private readonly TextSetterForTime refreshTimeText = null!;

    [Part]
    private readonly ButtonRefresh buttonRefresh = null!;

    protected override void OnSetupShop()
    {
        base.OnSetupShop();
        refreshTimeText.CountDownTo(timeModel.NextUserDayStartTimestamp, timeModel).DisposeOnHide(this);
        if (shopModel is not DailyShopModel model)
            return;

        var coolTime = tableFacade.GetIntValueOrDefault("shop_daily_refresh_cooltime", 0);
        buttonRefresh
            .SetTimer(OtherOffers, model.RefreshTimeByAd, coolTime, model.ShopTimestamp, model.RequestRefreshShopByAd)
            .DisposeOnHide(this);
    }

    /// <summary>Other offers take the place of those before.</summary>
    protected override void OnPostSetupProduct(IShopProductModel productModel)
    {
        locks.Disposable = shopModel
            .ProductModels.Select(static product => product.Lock.AsUnitObservable())
            .Merge()
            .Subscribe(this, static (_, shop) => shop.ReorderSlot());
    }

    protected override void OnHide()
    {
        base.OnHide();
        locks.Disposable = null;
    }

    protected override Task OnPurchaseProduct(IShopProductModel product)
    {
        if (product.Lock.CurrentValue)
            Log.Info("-76214|[Daily Shop] Level 제한이 걸려있다.");
        else if (product.SoldOut.CurrentValue)
            Log.Info("-76215|[Daily Shop] 이미 판매가 완료된 상품이다.");
        if (product.Lock.CurrentValue || product.SoldOut.CurrentValue || !product.SyncComplete.CurrentValue)
            return Task.CompletedTask;

        var category = tableFacade.GetRealItemCategory(product.ItemId.CurrentValue);
        switch (category)
        {
            case EItemCategory.gold or EItemCategory.gem or EItemCategory.exp or EItemCategory.box_unlock_buff or EItemCategory.rcard:
                return AskAndBuy(product);
            case EItemCategory.card:
                return rootCanvasPresenterFactory.Open<WindowPurchaseShopCardPresenter>(w => w.Show(shopModel, product));
            case EItemCategory.box:
                return rootCanvasPresenterFactory.Open<WindowPurchaseShopBoxPresenter>(w => w.Show(shopModel, product));
            default:
                Log.Error($"-76217|Not support item category ({category})");
                return Task.CompletedTask;
        }
    }

    /// <summary>One offer always stands last of those that the player may buy.</summary>
    private void ReorderSlot()
    {
        var slots = ProductSlots.ToArray();
        var locked = shopModel.ProductModels.Count(static product => product.Lock.CurrentValue);
        if (Array.Find(slots, static slot => slot.Slot == SlotAtEnd) is { } last)
            last.Transform.SiblingIndex = slots.Length - 1 - locked;
    }

    private async Task AskAndBuy(IShopProductModel product)
    {
        if (!await Ask<WindowPurchaseProductPresenter>(product))
            return;

        var (itemId, count) = (product.ItemId.CurrentValue, product.ItemCount.CurrentValue);
        var place = FindSlot(product)?.Transform ?? Transform;
        var isGranted = await obtainResourceProcessor.Process(this, itemId, count, Purchase(), place, true);
        if (isGranted && tableFacade.GetRealItemCategory(itemId) != EItemCategory.rcard) // which card it was has been seen
            systemMessage.ShowMessageCustom(text =>
                text.SetTextFormat(
                    "shop_product_purchased_msg",
                    $"{text.GetOrErrorString(tableFacade.GetItemNameSid(itemId))} {CanvasExtensions.ToStringCount(count, EIntToStringFormat.XNumber)}"
                )
            );

        async Task<List<ItemInfo>?> Purchase() => (await shopModel.PurchaseProduct(product.Slot, 1)).Obtained;
    }
}
