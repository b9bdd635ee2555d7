namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <inheritdoc cref="IShopManager"/>
public sealed class ShopManager : ModelBase, IShopManager
{
    private readonly ReactiveDictionary<int, ShopModel> shopModels = new();
    private readonly TableFacade tableFacade;
    private readonly ISeasonModel seasonModel;

    public ShopManager(
        TableFacade tableFacade,
        ServerResponseMap serverResponseMap,
        ServerCacheModel serverCacheModel,
        IUserInfo userInfo,
        ITimeModel timeModel,
        ShopCounter shopCounter,
        IPurchaseModel purchaseModel,
        IEmoticonManager emoticonManager,
        INavigationOutGameModel navigationOutGameModel,
        ISeasonModel seasonModel,
        ILevelPassModel levelPassModel,
        ILeaguePassModel leaguePassModel,
        ILoginPass1Model loginPass1Model,
        ILoginPass2Model loginPass2Model,
        UserFolder userFolder
    )
    {
        (this.tableFacade, this.seasonModel) = (tableFacade, seasonModel);
        tableFacade
            .OnLoadComplete()
            .Subscribe(_ =>
            {
                foreach (var row in tableFacade.GetTable<TableShop>())
                    if (Create(row) is { } shop)
                        shopModels.Add(row.id_shop, shop);
            })
            .AddToModel(this);

        ShopModel? Create(tc_shop row) =>
            (row.display_type, (EShopId)row.id_shop) switch
            {
                ("popup", _) => new ArenaPackageShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    seasonModel,
                    timeModel,
                    shopCounter,
                    userFolder
                ),
                ("daily_pkg", _) => new DailyPackageShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    seasonModel,
                    timeModel,
                    shopCounter
                ),
                ("daily_emote", _) => new EmoticonShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    emoticonManager,
                    timeModel,
                    shopCounter
                ),
                ("daily", _) => new DailyShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    userInfo,
                    timeModel,
                    navigationOutGameModel,
                    shopCounter,
                    userFolder
                ),
                ("onyx" or "bloodgem", _) => new OnyxShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    seasonModel,
                    shopCounter
                ),
                ("static", EShopId.ShopPass) => new PassShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    seasonModel,
                    shopCounter
                ),
                ("static", EShopId.ShopGrowthPackage) => new GrowthPackageShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    shopCounter,
                    levelPassModel,
                    leaguePassModel
                ),
                ("static", EShopId.ShopLoginPass) => new LoginPassShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    purchaseModel,
                    shopCounter,
                    loginPass1Model,
                    loginPass2Model
                ),
                ("static", var shop) => new StaticShopModel(
                    row.id_shop,
                    tableFacade,
                    serverResponseMap,
                    serverCacheModel,
                    purchaseModel,
                    seasonModel,
                    timeModel,
                    shopCounter,
                    displayWhatCantPurchase: shop == EShopId.ShopGold
                ),
                _ => null,
            };
    }

    public IReadOnlyReactiveDictionary<int, ShopModel> ShopModels => shopModels;

    public IShopModel? GetShopModel(int shopId) => GetShopModel<ShopModel>(shopId);

    public T? GetShopModel<T>(int shopId)
        where T : ShopModel => shopModels.TryGetValue(shopId, out var shop) ? shop as T : null;

    public void Confirm()
    {
        foreach (var shop in shopModels.Values)
            shop.OnConfirm();
    }

    public IEnumerable<IShopModel> GetScheduledShopModels() => GetScheduledShopModels(static _ => true);

    public IEnumerable<IShopModel> GetScheduledShopModels(int category) => GetScheduledShopModels(row => row.shop_category == category);

    protected override void OnDispose()
    {
        foreach (var shop in shopModels.Values)
            shop.Dispose();
        shopModels.Clear();
        shopModels.Dispose();
    }

    private List<IShopModel> GetScheduledShopModels(Func<tc_shop, bool> isWanted) =>
        [
            .. tableFacade
                .GetTable<TableShop>()
                .Where(row => row.open > 0 && row.open_arena < seasonModel.Arena.CurrentValue && isWanted(row))
                .Where(static row => Enum.TryParse<EShopOpenType>(row.open_type, out var type) && type == EShopOpenType.scheduled)
                .Select(row => GetShopModel(row.id_shop))
                .OfType<IShopModel>(),
        ];
}
