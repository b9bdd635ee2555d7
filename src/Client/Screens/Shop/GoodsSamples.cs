namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Goods of the shop, each in the window that sells it. Here nobody gets them.</summary>
internal static class GoodsSamples
{
    private const int Gems = 2000;

    [Sample("buy_lucky_box")]
    public static Task LuckyBox(Context services) => SellBox(services, 1090104, 0);

    [Sample("buy_contract_box")]
    public static Task ContractBox(Context services) => SellBox(services, 1210104, 14029);

    [Sample("buy_card")]
    public static Task Card(Context services)
    {
        Enter(services);
        return services.Open<WindowPurchaseShopCardPresenter>(static w => w.Show(new Shop(), Make(12009, 12, 0)));
    }

    [Sample("buy_coins")]
    public static Task Coins(Context services)
    {
        Enter(services);
        return services.Open<WindowPurchaseProductPresenter>(static w => w.Show(Make(1000, 12_000, 0), new Answer<bool>()));
    }

    [Sample("boxes")]
    public static Task Boxes(Context services)
    {
        Enter(services);
        return services.Open<WindowAllShopBoxPresenter>(static w => w.Show());
    }

    [Sample("box_odds")]
    public static Task BoxOdds(Context services)
    {
        Enter(services);
        return services.Open<WindowShopBoxProbabilityPresenter>(static w => w.Show(1090104));
    }

    private static Task SellBox(Context services, int boxId, int cardId)
    {
        Enter(services);
        return services.Open<WindowPurchaseShopBoxPresenter>(w => w.Show(new Shop(), Make(boxId, 1, cardId)));
    }

    private static ShopProductModel Make(int itemId, int count, int extra)
    {
        var product = new ShopProductModel((int)EShopId.ShopDaily);
        (product.ItemId.Value, product.ItemCount.Value, product.ExtraValue.Value) = (itemId, count, extra);
        (product.PriceId.Value, product.Price.Value) = (Gems, 150);
        product.ExpireTime = ApiServerTime.GetServerUnixTimestamp() + 250_000;
        return product;
    }

    private static void Enter(Context services)
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        SamplePlayer.Enter(
            services,
            $$"""
            {
                "user": { "id_user": 1, "level": 8 },
                "coin": { "gem": { "free": 900, "paid": 0 } },
                "season_schedule": { "season": 1, "start_dateline": {{now - 86400}}, "next_dateline": {{now + 2_000_000}} },
                "shop_daily": { "fbox_pool": "11003;12009;13018;14040" },
                "user_record": { "ac_fortune_box_fail": 3 }
            }
            """,
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<GameCoinModel>(typeof(IGameCoinModel)),
            Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<PresetModel>(typeof(IPresetModel), typeof(ICardDeckQuery)),
            Service.Of<LuckyBoxModel>(typeof(ILuckyBoxModel)),
            Service.Of<BoxOdds>(),
            Service.Of<RewardSequenceProcessor>()
        );
    }

    private sealed class Shop : IShopModel
    {
        public ReadOnlyReactiveProperty<bool> IsOpen { get; } = new ReactiveProperty<bool>(true);

        public IReadOnlyReactiveList<IShopProductModel> ProductModels { get; } = new ReactiveList<IShopProductModel>();

        public ReadOnlyReactiveProperty<bool> ExistNewlyProduct { get; } = new ReactiveProperty<bool>();

        public Observable<Unit> OnResetProducts => Observable.Never<Unit>();

        public Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count) =>
            Task.FromResult<(List<ItemInfo>?, List<ItemInfo>?)>(default);

        public void ConfirmProduct(IShopProductModel productModel) { }
    }
}
