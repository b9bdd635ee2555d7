namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>
/// A shop whose goods stand in the tables. It fills its shelves anew when the season, the arena or the day changes, and whenever
/// something begins or ends.
/// </summary>
public sealed partial class StaticShopModel : ShopModel
{
    private readonly ISeasonModel seasonModel;
    private readonly ITimeModel timeModel;
    private readonly RMSeasonSchedule rmSeasonSchedule;
    private readonly ServerCacheModel serverCacheModel;
    private readonly bool displayWhatCantPurchase;
    private readonly RMEmoticonList emoticons;

    /// <summary>Products that others wait for.</summary>
    private readonly HashSet<int> openProductIds;

    private readonly SerialDisposable resetTimer = new();
    private readonly SerialDisposable countdown = new();
    private readonly ReactiveProperty<bool> isEqualAllProductsExpireTime = new();
    private readonly ReactiveProperty<int> expireTimestamp = new();
    private readonly ReactiveList<(int Season, int ProductId, int Index)> scheduledProducts = [];

    /// <summary>When the shelves have to be filled anew.</summary>
    private int nextReset;

    /// <param name="displayWhatCantPurchase">Whether products stay on the shelves when they are sold out.</param>
    public StaticShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        ServerCacheModel serverCacheModel,
        IPurchaseModel purchaseModel,
        ISeasonModel seasonModel,
        ITimeModel timeModel,
        ShopCounter shopCounter,
        bool displayWhatCantPurchase
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        (this.seasonModel, this.timeModel, this.serverCacheModel) = (seasonModel, timeModel, serverCacheModel);
        (this.displayWhatCantPurchase, rmSeasonSchedule) = (displayWhatCantPurchase, serverResponseMap.Get<RMSeasonSchedule>());
        emoticons = serverResponseMap.Get<RMEmoticonList>();
        openProductIds = [.. tableFacade.GetTable<TableShopProduct>().GetShopProducts(shopId).Select(static row => row.open_id_product)];
        openProductIds.Remove(0);
        resetTimer.AddToModel(this);
        countdown.AddToModel(this);
        serverCacheModel
            .OnLoadedFromServer.Where(static isLoaded => isLoaded)
            .Take(1)
            .SelectMany(_ =>
                seasonModel.SeasonId.CombineLatest(
                    seasonModel.Arena,
                    timeModel.UserDayStartTimestamp,
                    static (season, arena, day) => season > 0 && arena > 0 && day > 0
                )
            )
            .Where(static isKnown => isKnown)
            .Subscribe(_ => ResetShop())
            .AddToModel(this);
        emoticons
            .Container.OnAdd.Where(added => productModels.Any(product => product.NestedItems.Any(item => item.ItemId == added.Key)))
            .Subscribe(_ => ResetShop())
            .AddToModel(this);
    }

    /// <summary>Whether one countdown, that of the shop, is true for all its products.</summary>
    public ReadOnlyReactiveProperty<bool> IsEqualAllProductsExpireTime => isEqualAllProductsExpireTime;

    /// <summary>When the shop closes, or changes all it offers.</summary>
    public ReadOnlyReactiveProperty<int> ExpireTimestamp => expireTimestamp;

    /// <summary>Seconds until then.</summary>
    public Observable<float>? ExpireTimer { get; private set; }

    /// <summary>Offers of the season's plan that the player hasn't looked at.</summary>
    public IReadOnlyReactiveList<(int Season, int ProductId, int Index)> ScheduledProducts => scheduledProducts;

    public override Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
        Purchase(slot, count, "");

    /// <param name="adUnit">The advert that the player has watched for it.</param>
    public Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, string adUnit) => Purchase(slot, 1, adUnit);

    public override void OnConfirm()
    {
        if (!IsWeekly())
            return;

        existNewlyProduct.Value = false;
        if (GetWeeklyOpenCloseTimestamp() is { Open: >= 0 and var open })
            serverCacheModel.WeeklyTimestamps.AddId(open);
    }

    public override void ConfirmProduct(IShopProductModel productModel)
    {
        var offer = (seasonModel.SeasonId.CurrentValue, productModel.ProductId.CurrentValue, productModel.Index.CurrentValue);
        if (!scheduledProducts.Remove(offer))
            return;

        if (productModel is ShopProductModel product)
            product.IsNewly.Value = false;
        existNewlyProduct.Value = productModels.Any(static product => product.IsNewly.CurrentValue);
        serverCacheModel.ShownScheduledShopProducts.Add(offer.Item1, offer.Item2, offer.Item3);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        isEqualAllProductsExpireTime.Dispose();
        expireTimestamp.Dispose();
        scheduledProducts.Dispose();
    }

    private async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> Purchase(int slot, int count, string adUnit)
    {
        if (FindProduct(slot, -76372) is not { } product)
            return default;

        var productId = product.ProductId.Value;
        var day = serverResponseMap.Get<RMShopDaily>().KeyTimestamp.CurrentValue; // whose lucky cards the player has seen
        var result = await purchaseModel.PurchaseAsync(ShopId, slot, count, day, product.Price.Value < 1, adUnit);
        if (isDisposed)
            return result;

        Recount(productId);
        if (shopCounter.IsPurchasable(productId))
            return result;

        if (openProductIds.Contains(productId))
            ResetShop();
        else if (
            FindShown(productId) is { } soldOut
            && tableFacade.GetTable<TableItem>().GetItemCategory(soldOut.PriceId.Value) == EItemCategory.ad_gold
        )
        {
            soldOut.ExpireTime = timeModel.GetNextUserDayStartTimestamp();
            ResetAt(soldOut.ExpireTime);
        }

        return result;
    }

    private ShopProductModel? FindShown(int productId) =>
        productModels.OfType<ShopProductModel>().FirstOrDefault(product => product.ProductId.Value == productId);

    /// <summary>Puts on the shelves what is sold at this moment.</summary>
    private void ResetShop()
    {
        (ExpireTimer, nextReset) = (null, int.MaxValue);
        countdown.Disposable = null;
        resetTimer.Disposable = null;
        scheduledProducts.Clear();
        ClearProductModels();
        var arena = seasonModel.Arena.CurrentValue;
        isOpen.Value = IsShopOpened(arena);
        if (isOpen.Value)
        {
            Enum.TryParse<EShopOpenType>(tcShop?.open_type, out var openType);
            var rows = ListProducts(arena);
            if (openType == EShopOpenType.always)
                OfferAlways(rows, arena);
            else if (openType == EShopOpenType.scheduled)
                OfferScheduled(rows, arena);

            isOpen.Value = productModels.Count > 0;
        }
        else if (IsWeekly())
        {
            var next = GetNextWeeklyOpenTimestamp();
            Log.Info($"주말 상점 오픈 시간 : {TimeUtility.TimestampToLocalDateTime(next)}");
            ResetAt(next);
        }

        onResetProducts.OnNext(Unit.Default);
    }

    /// <summary>
    /// Whoever calls it for several times gets the first of them: then all others are looked at again. That happens with every new day anyway.
    /// </summary>
    private void ResetAt(int time)
    {
        if (time <= timeModel.GetServerUnixTimestamp() || time >= Math.Min(nextReset, timeModel.GetNextUserDayStartTimestamp()))
            return;

        nextReset = time;
        resetTimer.Disposable = timeModel.At(time).Subscribe(_ => ResetShop());
    }

    private List<tc_shop_product> ListProducts(int arena)
    {
        var season = seasonModel.SeasonId.CurrentValue;
        return
        [
            .. tableFacade
                .GetTable<TableShopProduct>()
                .GetShopProducts(ShopId)
                .Where(row =>
                    row is { open: > 0, hide: 0 } && (row.open_arena == 0 || row.open_arena == arena) && row.open_season <= season
                )
                .Where(row => row.open_id_product == 0 || !shopCounter.IsPurchasable(row.open_id_product))
                .Where(row =>
                    shopCounter.IsPurchasable(row.id_product) || (displayWhatCantPurchase && !openProductIds.Contains(row.id_product))
                )
                .Where(row => !HoldsOwned(row)),
        ];
    }

    /// <summary>Nobody pays for an emoticon that they have: the server sells them no package with it.</summary>
    private bool HoldsOwned(tc_shop_product row) =>
        row.GetMetaInspectItems()?.Any(item => emoticons.Container.ContainsKey(item.ItemId)) == true;
}
