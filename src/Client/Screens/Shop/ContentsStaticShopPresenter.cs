namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A shop whose goods stand in the tables: coins, boxes, packages. What buying is depends on what is sold.</summary>
public sealed class ContentsStaticShopPresenter : ContentsShopPresenter
{
    private static readonly AdvertOffer GoldForAdvert = new(
        "shop_gold",
        EGameEventKey.AD_8_START,
        EGameEventKey.AD_8_END,
        EGameEventKey.AD_8_REWARD,
        "-76147|[Shop Ad]"
    );

    private static readonly AdvertOffer OtherPackage = new(
        "refresh_daily_pkg_shop",
        EGameEventKey.AD_3_START,
        EGameEventKey.AD_3_END,
        EGameEventKey.AD_3_REWARD,
        "-76395|[DailyPackage Shop Ad]",
        EGameEventKey.AD_SKIP_3
    );

    private const float MostSecondsOfLock = 3;

    /// <summary>Whether packages have boxes in them.</summary>
    private readonly ReactiveProperty<bool> enableBoxInfoButton = new();

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly PurchasePackageProcessor purchasePackageProcessor = null!;

    [Inject]
    private readonly AdvertRewards advertRewards = null!;

    /// <summary>Lists the boxes of all packages.</summary>
    [Part]
    private readonly Button? boxInfoButton;

    /// <summary>How long all this is sold.</summary>
    [Part]
    private readonly TextSetterForTime? expireTimeText;

    /// <summary>Brings another package of the day.</summary>
    [Part]
    private readonly ButtonRefresh? buttonRefresh;

    /// <summary>Points at the first pack that is large enough and can be had now.</summary>
    public override void OnEndMove(int notEnough)
    {
        var pack = shopModel.ProductModels.FirstOrDefault(p =>
            !p.SoldOut.CurrentValue && tableFacade.GetItemCountOfProduct(p.ProductId.CurrentValue) > notEnough
        );
        if (pack is not null)
            FindSlot(pack)?.PlayRecommendEffect();
    }

    protected override void OnSetupShop()
    {
        base.OnSetupShop();
        if (boxInfoButton is not null)
        {
            enableBoxInfoButton.SubscribeToGameObjectActive(boxInfoButton).DisposeOnHide(this);
            boxInfoButton.BindToOnClick(ShowBoxes).DisposeOnHide(this);
        }

        if (expireTimeText is not null)
        {
            var end = FindEnd();
            end.Select(static time => time > 0).SubscribeToGameObjectActive(expireTimeText).DisposeOnHide(this);
            expireTimeText.CountDownTo(end, timeModel).DisposeOnHide(this);
        }

        buttonRefresh.SetActiveIfNotNull(shopModel is DailyPackageShopModel);
        if (shopModel is DailyPackageShopModel daily)
            buttonRefresh
                ?.SetCount(
                    OtherPackage,
                    daily.RefreshCount,
                    daily.MaxDailyRefreshCount,
                    daily.ShopTimestamp,
                    daily.RequestRefreshPackageByAd
                )
                .DisposeOnHide(this);
    }

    /// <summary>Another package of the day may be one without boxes.</summary>
    protected override void OnPostSetupProduct(IShopProductModel productModel) => enableBoxInfoButton.Value = FindBoxes().Count > 0;

    protected override Task OnPurchaseProduct(IShopProductModel product)
    {
        var isForAdvert = product.GetPriceCategory(tableFacade) == EItemCategory.ad_gold;
        if (product.SoldOut.CurrentValue)
        {
            if (shopModel is not ArenaPackageShopModel)
                systemMessage.ShowMessage(isForAdvert ? "shop_daily_ad_refresh_msg" : "shop_package_already_sold");
            return Task.CompletedTask;
        }

        if (!product.SyncComplete.CurrentValue)
            return Task.CompletedTask;

        shopModel.ConfirmProduct(product);
        if (isForAdvert)
            return WatchForGold(product);

        return product.GetCategory(tableFacade) switch
        {
            EItemCategory.gold => AskForCoins(product),
            EItemCategory.gem => BuyCoins(product, EObtainResourceType.Gem, EObtainerType.HUDGem),
            EItemCategory.exp => BuyExperience(product),
            EItemCategory.box => rootCanvasPresenterFactory.Open<WindowPurchaseShopBoxPresenter>(w => w.Show(shopModel, product)),
            EItemCategory.pass => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(static w => w.Show(null!)),
            _ => purchasePackageProcessor.Purchase(shopModel, product, GetPlace(product)),
        };
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        enableBoxInfoButton.Dispose();
    }

    /// <summary>When all goods go together; 0 while they don't.</summary>
    private Observable<int> FindEnd() =>
        shopModel switch
        {
            StaticShopModel shop => shop.IsEqualAllProductsExpireTime.CombineLatest(
                shop.ExpireTimestamp,
                static (isEqual, end) => isEqual ? end : 0
            ),
            ArenaPackageShopModel shop => shop.ExpireTimestamp,
            DailyPackageShopModel => timeModel.NextUserDayStartTimestamp,
            _ => Observable.Return(0),
        };

    private async Task AskForCoins(IShopProductModel product)
    {
        if (await Ask<WindowPurchaseProductPresenter>(product))
            await BuyCoins(product, EObtainResourceType.Gold, EObtainerType.HUDGold);
    }

    private async Task BuyExperience(IShopProductModel product)
    {
        await BuyCoins(product, EObtainResourceType.Star, EObtainerType.HUDStar);
        await rewardSequenceProcessor.PlayLevelUpSequenceIfNecessary();
    }

    /// <summary>What was bought flies to its counter, which waits for it. An event may have added something.</summary>
    private async Task BuyCoins(IShopProductModel product, EObtainResourceType resource, EObtainerType counter)
    {
        var (place, productId, count) = (GetPlace(product), product.ProductId.CurrentValue, product.ItemCount.CurrentValue);
        List<ItemInfo>? bonus;

        // an event adds gold to gems: it is shown and counted after them
        using var bonusCounter = counter == EObtainerType.HUDGem ? obtainResourceManager.Lock(EObtainerType.HUDGold) : null;
        using (Hold(counter))
        {
            (var obtained, bonus) = await shopModel.PurchaseProduct(product.Slot, 1);
            if (obtained is not null)
            {
                var name = tableFacade.GetTable<TableShopProduct>().GetValue(productId, false)?.sid_name;
                systemMessage.ShowMessageCustom(text => text.SetTextFormat("shop_product_purchased_msg", text.GetOrErrorString(name)));
                await Fly(resource, counter, place, count);
            }
        }

        if (bonus is null)
            return;

        await Task.Delay(TimeSpan.FromSeconds(Movement.CountSeconds), Stage.Current.TimeProvider); // the bonus covers the counter
        await purchasePackageProcessor.PresentBonus(bonus, place);
    }

    /// <summary>Gold is needed everywhere: its counter doesn't wait for long.</summary>
    private IDisposable? Hold(EObtainerType counter) =>
        counter == EObtainerType.HUDGold
            ? obtainResourceManager.LockWhile(counter, MostSecondsOfLock)?.DisposeOnHide(this)
            : obtainResourceManager.Lock(counter);

    private async Task WatchForGold(IShopProductModel product)
    {
        var (place, count) = (GetPlace(product), product.ItemCount.CurrentValue);
        if (
            shopModel is StaticShopModel model
            && await advertRewards.Watch(
                GoldForAdvert,
                async adUnit =>
                {
                    Hold(EObtainerType.HUDGold); // not before: nobody knows how long an advert takes
                    return (await model.PurchaseProduct(product.Slot, adUnit)).Obtained is not null;
                }
            )
        )
            await Fly(EObtainResourceType.Gold, EObtainerType.HUDGold, place, count);
    }

    private Task Fly(EObtainResourceType resource, EObtainerType counter, Transform from, int count)
    {
        var flight = obtainResourceManager.Emit(resource, counter, from, count, true, null);
        obtainResourceManager.ShowObtainText().FireAndForget();
        return flight;
    }

    /// <summary>Where a product lies; other products may lie there when it is paid.</summary>
    private Transform GetPlace(IShopProductModel product) => FindSlot(product)?.Transform ?? Transform;

    private Task ShowBoxes() => rootCanvasPresenterFactory.Open<WindowPackageBoxInfoPresenter>(w => w.Show(FindBoxes()));

    private HashSet<int> FindBoxes() =>
        [.. shopModel.ProductModels.SelectMany(static p => p.NestedItems).Select(static i => i.ItemId).Where(tableFacade.IsBox)];
}
