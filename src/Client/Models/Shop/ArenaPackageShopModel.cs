namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>Offers one package at a time, for some hours: that of the highest arena among those that the server has opened.</summary>
public sealed class ArenaPackageShopModel : ShopModel
{
    private readonly RMShopPopup rmShopPopup;
    private readonly RMLastTimestamp rmLastTimestamp;
    private readonly ISeasonModel seasonModel;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<int> expireTimestamp = new();
    private readonly SerialDisposable resetTimer = new();

    /// <summary>Offers that the player has looked at.</summary>
    private readonly HashSet<PackageInfo> confirmedPackageInfos = [];
    private CacheFileReference? cacheFileReference;

    /// <summary>All offers that the server has told of.</summary>
    private PackageInfo[] packageInfos = [];
    private PackageInfo shown;

    public ArenaPackageShopModel(
        int shopId,
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        IPurchaseModel purchaseModel,
        ISeasonModel seasonModel,
        ITimeModel timeModel,
        ShopCounter shopCounter,
        UserFolder userFolder
    )
        : base(shopId, tableFacade, serverResponseMap, purchaseModel, shopCounter)
    {
        (rmShopPopup, rmLastTimestamp) = (serverResponseMap.Get<RMShopPopup>(), serverResponseMap.Get<RMLastTimestamp>());
        (this.seasonModel, this.timeModel) = (seasonModel, timeModel);
        isOpen.Value = tcShop is { open: > 0 };
        expireTimestamp.AddToModel(this);
        resetTimer.AddToModel(this);
        if (!isOpen.Value)
            return;

        var user = serverResponseMap.Get<RMUser>();
        user.OnInitComplete.Subscribe(_ => ReadConfirmed(new CacheFileReference(userFolder.Path, user.UserId, "confirm_arena_package")))
            .AddToModel(this);
        rmShopPopup
            .OnInitComplete.SelectMany(_ => rmShopPopup.OnUpdate.Prepend(Unit.Default))
            .Subscribe(_ => ReadOffers())
            .AddToModel(this);
        serverResponseMap
            .Get<RMShopCounter>()
            .Container.OnAdd.Where(added => tableFacade.GetTable<TableShopProduct>().GetValue(added.Key.Item2, false)?.id_shop == shopId)
            .Subscribe(_ => ResetShop())
            .AddToModel(this);
    }

    /// <summary>When the offer ends; 0 before the first one.</summary>
    public ReadOnlyReactiveProperty<int> ExpireTimestamp => expireTimestamp;

    public override async Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count)
    {
        if (FindProduct(slot, -76158) is not { } product)
            return default;
        if (shopCounter.IsPurchasable(product.ProductId.Value))
            return await purchaseModel.PurchaseAsync(ShopId, slot, count, 0, product.Price.Value < 1, "");

        Log.Info($"Can't purchase product ({product.ProductId.Value})");
        return default;
    }

    public override void OnConfirm() { }

    public override void ConfirmProduct(IShopProductModel productModel)
    {
        if (productModel is not ShopProductModel product || product.Slot != shown.Slot)
            return;

        product.IsNewly.Value = existNewlyProduct.Value = false;
        if (!confirmedPackageInfos.Add(shown))
            return;

        var file = new JsonData(JsonType.Array);
        foreach (var info in confirmedPackageInfos)
            file.Add(info.ToJson());
        cacheFileReference?.Write(file.ToJson());
    }

    private void ReadConfirmed(CacheFileReference file)
    {
        cacheFileReference = file;
        confirmedPackageInfos.UnionWith(file.ReadEntries().Where(static entry => entry.IsObject).Select(PackageInfo.FromJson));
    }

    /// <summary>An old offer may have come back. The answer that brings nothing new must change nothing, or it would be asked for again.</summary>
    private void ReadOffers()
    {
        PackageInfo[] told =
        [
            .. rmShopPopup
                .Container.Where(entry => entry.Key.Item1 == ShopId)
                .Select(static entry => new PackageInfo(entry.Key.Item2, entry.Value.ExpireTime.CurrentValue)),
        ];
        if (told.SequenceEqual(packageInfos))
            return;

        packageInfos = told;
        ResetShop();
    }

    private void ResetShop()
    {
        ClearProductModels();
        resetTimer.Disposable = null;
        existNewlyProduct.Value = false;
        var now = timeModel.GetServerUnixTimestamp();
        var offers = packageInfos
            .Select(info => (Info: info, Row: FindRow(info.Slot)))
            .Where(static offer => offer.Row is not null)
            .ToArray();
        var (best, row) = offers
            .Where(offer => offer.Info.ExpireTime > now)
            .OrderByDescending(static offer => offer.Row!.open_arena)
            .FirstOrDefault();
        if (row is not null)
            Offer(best, row);
        else if (offers.Length > 0 && now >= rmLastTimestamp.ArenaPackageExpireTimeU.Value)
            RequestShopGetInfo().FireAndForget();

        isOpen.Value = row is not null;
        onResetProducts.OnNext(Unit.Default);
    }

    private void Offer(PackageInfo info, tc_shop_product row)
    {
        shown = info;
        var product = CreateProduct(row);
        FillNestedItems(product, row, seasonModel.Arena.CurrentValue);
        product.IsNewly.Value = existNewlyProduct.Value = !confirmedPackageInfos.Contains(info);
        productModels.Add(product);
        resetTimer.Disposable = timeModel.At(info.ExpireTime).Subscribe(_ => ResetShop());
        expireTimestamp.Value = info.ExpireTime;
    }

    /// <summary>What is sold in a slot, if the player may still buy it.</summary>
    private tc_shop_product? FindRow(int slot)
    {
        var rows = tableFacade
            .GetTable<TableShopProduct>()
            .Where(row => row.id_shop == ShopId && row.slot == slot && row.hide == 0)
            .ToArray();
        if (rows.Length == 0)
            Log.Info($"상품 (shopId : {ShopId}, slot : {slot}) 을 찾을 수 없습니다. hide 값을 확인해주세요.");
        else if (rows.Length > 1)
            Log.Error($"-76157|tc_shop_product must be only 1. (shopId : {ShopId}, slot : {slot}");

        return rows.Length > 0 && rows[0].open != 0 && shopCounter.IsPurchasable(rows[0].id_product) ? rows[0] : null;
    }

    /// <summary>One offer. The same package may be offered again later.</summary>
    private readonly record struct PackageInfo(int Slot, int ExpireTime)
    {
        public static PackageInfo FromJson(JsonData json)
        {
            var (slot, expireTime) = (0, 0);
            json.TryGetInt("slot", ref slot);
            json.TryGetInt("expire_time", ref expireTime);
            return new PackageInfo(slot, expireTime);
        }

        public JsonData ToJson() => new() { ["slot"] = Slot, ["expire_time"] = ExpireTime };
    }
}
