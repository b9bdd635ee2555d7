namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>Six offers of the day, drawn for the player. An advert brings six others.</summary>
public sealed class DailyShopModel : ShopModel
{
    private readonly RMShopDaily rmShopDaily;
    private readonly RMLastTimestamp rmLastTimestamp;
    private readonly ITimeModel timeModel;
    private readonly INavigationOutGameModel navigationOutGameModel;

    /// <summary>The player's levels that open the last slots.</summary>
    private readonly List<int> unlockUserLevels = [];

    /// <summary>Offers that the player has seen, by their times.</summary>
    private readonly HashSet<int> confirmedKeyTimestamps = [];
    private readonly ReactiveProperty<int> shopTimestamp = new();
    private readonly SerialDisposable countdown = new();
    private readonly int adCoolTime;
    private CacheFileReference? cacheFileReference;

    public DailyShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        IUserInfo userInfo,
        ITimeModel timeModel,
        INavigationOutGameModel navigationOutGameModel,
        ShopCounter shopCounter,
        UserFolder userFolder
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        (rmShopDaily, rmLastTimestamp) = (serverResponseMap.Get<RMShopDaily>(), serverResponseMap.Get<RMLastTimestamp>());
        (this.timeModel, this.navigationOutGameModel) = (timeModel, navigationOutGameModel);
        isOpen.Value = tcShop is { open: > 0 };
        adCoolTime = tableFacade.GetIntValueOrDefault("shop_daily_refresh_cooltime", 0);
        if (!ReadUnlockLevels())
        {
            isOpen.Value = false;
            return;
        }

        shopTimestamp.AddToModel(this);
        countdown.AddToModel(this);
        var user = serverResponseMap.Get<RMUser>();
        user.OnInitComplete.Subscribe(_ => ReadConfirmed(new CacheFileReference(userFolder.Path, user.UserId, "confirmed_daily_shop")))
            .AddToModel(this);
        rmShopDaily.KeyTimestamp.Where(static key => key > 0).Subscribe(OnNewOffers).AddToModel(this);
        rmShopDaily
            .OnInitComplete.Subscribe(_ =>
            {
                ShowOffers();
                userInfo.Level.Subscribe(LockByLevel).AddToModel(this);
                timeModel.NextUserDayStartTimestamp.Subscribe(CheckAge).AddToModel(this);
            })
            .AddToModel(this);
        timeModel.NextUserDayStartTimestamp.Subscribe(CountDownTo).AddToModel(this);
    }

    /// <summary>Seconds until the next offers.</summary>
    public Observable<float>? RefreshTimer { get; private set; }

    /// <summary>When an advert last brought others.</summary>
    public Observable<int> RefreshTimeByAd => rmLastTimestamp.ShopDailyRefreshTimeU;

    /// <summary>Which offers these are.</summary>
    public ReadOnlyReactiveProperty<int> ShopTimestamp => shopTimestamp;

    public bool CanRefreshByAd()
    {
        var last = rmLastTimestamp.ShopDailyRefreshTimeU.Value;
        return last < 1 || last + adCoolTime < timeModel.GetServerUnixTimestamp();
    }

    /// <param name="shopTimestamp">The offers that the player wants to exchange.</param>
    public Task<bool> RequestRefreshShopByAd(string adUnit, int shopTimestamp) =>
        new RequestShopDailyRefresh(adUnit, shopTimestamp).RequestDone();

    /// <param name="count">Always one.</param>
    public override async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
        FindProduct(slot, -76163) is { SoldOut.Value: false } product
            ? (
                await purchaseModel.PurchaseAsync(ShopId, slot, 1, shopTimestamp.Value, product.PriceId.Value, product.Price.Value, ""),
                null
            )
            : default;

    public override void OnConfirm()
    {
        existNewlyProduct.Value = false;
        if (confirmedKeyTimestamps.Add(rmShopDaily.KeyTimestamp.CurrentValue))
            cacheFileReference?.Write(confirmedKeyTimestamps.ToJsonArray().ToJson());
    }

    public override void ConfirmProduct(IShopProductModel productModel) { }

    private bool ReadUnlockLevels()
    {
        if (tableFacade.GetTable<TableCommon>().GetValue("shop_daily_slot_req_level", false) is not { } row)
        {
            Log.Error("-76160|Not found \"shop_daily_slot_req_level\" in tc_common");
            return false;
        }

        foreach (var level in row.v.Split(';'))
        {
            if (int.TryParse(level, NumberStyles.Integer, CultureInfo.InvariantCulture, out var known))
                unlockUserLevels.Add(known);
            else
                Log.Error($"-76161|Failed parsing string {level} to int.");
        }

        return true;
    }

    /// <summary>Offers that were seen before this player's file was known are among them.</summary>
    private void ReadConfirmed(CacheFileReference file)
    {
        cacheFileReference = file;
        confirmedKeyTimestamps.UnionWith(file.ReadEntries().Where(static entry => entry.IsInt).Select(static entry => entry.GetInt()));
        if (confirmedKeyTimestamps.Contains(rmShopDaily.KeyTimestamp.CurrentValue))
            existNewlyProduct.Value = false;
    }

    private void OnNewOffers(int keyTimestamp)
    {
        if (navigationOutGameModel.SelectedType.CurrentValue == ENavigationType.Shop)
            OnConfirm();
        existNewlyProduct.Value = !confirmedKeyTimestamps.Contains(keyTimestamp);
        shopTimestamp.Value = keyTimestamp;
    }

    private void ShowOffers()
    {
        foreach (var offer in rmShopDaily.Products)
        {
            var product = new ShopProductModel(ShopId) { Slot = offer.Slot };
            offer.ItemId.Subscribe(value => product.ItemId.Value = value).AddToModel(product);
            offer.ItemCount.Subscribe(value => product.ItemCount.Value = value).AddToModel(product);
            offer.PriceId.Subscribe(value => product.PriceId.Value = value).AddToModel(product);
            offer.Price.Subscribe(value => product.Price.Value = value).AddToModel(product);
            offer.SoldOut.Subscribe(value => product.SoldOut.Value = value).AddToModel(product);
            offer.SyncComplete.Subscribe(value => product.SyncComplete.Value = value).AddToModel(product);
            productModels.Add(product);
        }
    }

    private void LockByLevel(int level)
    {
        foreach (var product in productModels.OfType<ShopProductModel>())
        {
            var needed = ShopRules.GetDailySlotLevel(unlockUserLevels, product.Slot);
            product.Lock.Value = level < needed;
            product.UnlockLevel.Value = needed;
        }
    }

    private void CountDownTo(int nextDay)
    {
        var left = nextDay - timeModel.GetServerUnixTimestamp();
        if (nextDay > 0 && left > 0)
            RefreshTimer = SharedCountdown.Start(left, countdown);
    }

    /// <summary>A new day has come, and with it offers that nobody has asked for yet.</summary>
    private void CheckAge(int nextDay)
    {
        if (rmShopDaily.IsOlderThan(nextDay) && navigationOutGameModel.SelectedType.CurrentValue != ENavigationType.Shop)
            existNewlyProduct.Value = true;
    }
}
