namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>The shops as a player finds them, with all windows that stand between a product and its buyer.</summary>
public sealed class ShopTests : ModelTest, IGameEventLogger, IRewardSequenceProcessor, IObtainResourceManager
{
    private const string Advert = "an advert";

    // The buttons of the question before money is paid, and of what the store has to say.
    private const string Buy = "purchaseButton";
    private const string Close = "close";
    private const string Confirm = "confirmButton";

    /// <summary>That of a price in coins.</summary>
    private const string Coins = "selfButton";

    private readonly IShopManager shops;
    private readonly NavigationOutGameModel pages = new(ENavigationType.Battle);
    private readonly Preferences preferences;
    private readonly List<string> sold = [];
    private readonly List<string> shown = [];

    public ShopTests()
    {
        LanguageConfig.InstanceAccess = new LanguageConfig();
        LanguageConfig.InstanceAccess.SetLanguage(ELanguageCode.en);
        InterfaceAssets.AddTo(Stage);
        var application = Stage.Contexts.Create(BootStrap.DefaultContext);
        InterfaceServices.AddTo(application);
        application.RegisterInstance(preferences = new Preferences(Path.Join(Folder, "preferences.json")));
        application.RegisterParentInstance(Get<TableFacade>());
        application.Register<IPortalService, LocalPortalService>();
        application.Register<IExternalPageModel, PortalExternalPageModel>();

        Services.LinkTo(BootStrap.DefaultContext);
        Services.RegisterParentInstance<IGameEventLogger>(this);
        Services.RegisterInstance<INavigationOutGameModel>(pages);
        Services.Register<IGameCoinModel, GameCoinModel>();
        Services.Register<IGameTicketModel, GameTicketModel>();
        Services.Register<IEmoticonManager, EmoticonManager>();
        Services.Register<ILevelPassModel, LevelPassModel>();
        Services.Register<ILeaguePassModel, LeaguePassModel>();
        Services.Register<ILoginPass1Model, LoginPass1Model>();
        Services.Register<ILoginPass2Model, LoginPass2Model>();
        Services.Register<ShopCounter>();
        Services.Register<PurchaseEventLogger>();
        Services.Register<IInAppPurchaseProcessor, InAppPurchaseProcessor>();
        Services.Register<IPurchaseModel, PurchaseModel>();
        application.RegisterParentInstance(Get<IGameCoinModel>());
        application.RegisterParentInstance(Get<IGameTicketModel>());
        application.RegisterParentInstance(Records);
        application.Register<IPrivilegeModel, PrivilegeModel>();
        shops = Make<IShopManager, ShopManager>();
        Make<ShopInitializer>();
        RunUntil(() => shops.ShopModels.Count > 0);
    }

    public override void Dispose()
    {
        Ask(new RequestShopGetInfo([])); // the last, after all that models ask for by themselves
        preferences.Dispose();
        base.Dispose();
        LanguageConfig.InstanceAccess = null;
    }

    [Theory]
    [InlineData(1010101)]
    [InlineData(1060105)]
    [InlineData(1090101)] // lucky, with a legendary card only now and then
    [InlineData(1090104)]
    [InlineData(1100100)] // legendary
    [InlineData(1210104)] // about one card
    public void Whatever_comes_out_of_a_box_stands_among_its_odds(int boxId)
    {
        Make<ILuckyBoxModel, LuckyBoxModel>();
        var odds = Make<BoxOdds>();
        var box = Get<TableFacade>().GetBox(boxId)!;
        var told = Enumerable.Range(1, 4).SelectMany(grade => odds.GetCards(box, (ECardGrade)grade)).ToDictionary();

        HashSet<int> drawn = [];
        Change(player =>
        {
            var belongings = new Belongings(player, Server.Content.Map, Now);
            for (var i = 0; i < 100; i++)
                drawn.UnionWith(belongings.OpenBox(boxId).Select(item => item.ItemId));
        });
        drawn.RemoveWhere(id => Server.Content.Map.card.GetValue(id, false) is null);
        Assert.NotEmpty(drawn);
        Assert.Empty(drawn.Except(told.Keys));
    }

    [Fact]
    public void No_card_that_a_box_may_hold_is_told_to_have_no_chance()
    {
        Make<ILuckyBoxModel, LuckyBoxModel>();
        var odds = Make<BoxOdds>();
        var told = Server.Content.Map.box.SelectMany(box =>
            Enumerable.Range(1, 4).SelectMany(grade => odds.GetCards(box, (ECardGrade)grade))
        );
        Assert.All(told, card => Assert.InRange(card.Probability, 1, 10_000));
    }

    [Fact]
    public void The_odds_of_all_boxes_on_sale_can_be_looked_up()
    {
        var tables = Server.Content.Map;
        var sold = tables.shop_product.Select(row => tables.box.GetValue(row.id_item, false)).OfType<tc_box>().ToArray();
        Assert.NotEmpty(sold);
        Assert.Empty(sold.Select(static box => box.box_type).Except(Get<TableFacade>().GetIntValues("box_prob_list")));
    }

    /// <summary>Of common cards a lucky one is as likely as all others together; legendary ones keep others out. Drafts know no arenas.</summary>
    [Theory]
    [InlineData(1090104, 1, 0.5)]
    [InlineData(1090104, 4, 1.0)]
    [InlineData(1110104, 4, 0)]
    public void Lucky_cards_come_out_of_a_box_as_often_as_its_odds_say(int boxId, int grade, double share)
    {
        var tables = Server.Content.Map;
        var box = tables.box[boxId];
        var lucky = tables.card.First(card => card.grade == grade && card.IsInGame() && card.season <= 1).id_card;
        var cards = BoxCards.Find(tables, box, grade, 1, [lucky], 0);
        var told = cards.Share(10_000).ToDictionary();
        Assert.Equal(share, told.GetValueOrDefault(cards.Lucky.FirstOrDefault()) / 10_000.0);
        Assert.InRange(told.Values.Sum(), 10_000 - told.Count, 10_000);
        if (box.draft > 0)
            Assert.Equal(tables.card.Count(card => card.grade == grade && card.IsInGame() && card.season <= 1), told.Count);

        var luck = new Random(7);
        var drawn = Enumerable.Range(0, 1000).Count(_ => cards.Draw(luck).Contains(lucky) && cards.Lucky.Length > 0);
        Assert.InRange(drawn / 1000.0, share - 0.05, share + 0.05);
    }

    [Fact]
    public void A_package_holds_what_it_shows()
    {
        var packages = Server.Content.Map.shop_product.Where(row => row.GetMetaInspectItems() is not null).ToArray();
        Assert.NotEmpty(packages);
        Change(player =>
        {
            var belongings = new Belongings(player, Server.Content.Map, Now);
            foreach (var package in packages)
            {
                var held = belongings.Give(package.id_item, 1).Select(static item => item.ItemId).ToArray();
                Assert.All(package.GetMetaInspectItems()!, shown => Assert.Contains(Open(shown.ItemId), held));
            }

            int Open(int item) =>
                belongings.GetCategory(item) == EItemCategory.reward ? belongings.GetReward(Server.Content.Map.item[item].cvalue) : item;
        });
    }

    /// <summary>By what the shops take for gems, gold, boxes and cards of each grade.</summary>
    [Fact]
    public void No_seal_promises_more_than_the_package_is_worth()
    {
        var tables = Server.Content.Map;
        var goldInGems = 0.06;
        double[] cards = [0, 10 * goldInGems, 50 * goldInGems, 1000 * goldInGems, tables.shop_product[51001].price_cnt];
        var packages = tables.shop_product.Where(row => row.worth > 0 && tables.shop[row.id_shop].shop_category == 2).ToArray();
        Assert.NotEmpty(packages);
        Assert.All(packages, row => Assert.InRange(row.worth, 1, GetContent(row) / GetPrice(row)));

        double GetContent(tc_shop_product package) =>
            tables
                .item_set.Where(part => part.id_item_set == package.id_item)
                .Sum(part => part.cnt * GetValue(tables.item[part.id_item], Math.Max(1, package.open_arena)));

        double GetValue(tc_item item, int arena) =>
            item.GetItemCategory() switch
            {
                EItemCategory.gem => 1,
                EItemCategory.gold => goldInGems,
                EItemCategory.card => cards[tables.card[item.id_item].grade],
                EItemCategory.reward => GetValue(tables.item[tables.reward.GetItem(item.cvalue, arena)], arena),
                _ => tables.shop_product.FirstOrDefault(row => row.id_item == item.id_item)?.price_cnt ?? 0,
            };

        double GetPrice(tc_shop_product package) =>
            package.price_id_item == Item.Gem
                ? package.price_cnt
                : tables
                    .shop_product.Where(row => row.id_shop == (int)EShopId.ShopGem && row.price_cnt <= package.price_cnt)
                    .Max(row => (double)row.cnt / row.price_cnt * package.price_cnt);
    }

    [Fact]
    public void Every_shop_of_the_tables_opens_with_what_it_sells()
    {
        WaitFor(DayOfWeek.Saturday);
        Assert.Equal(
            ["1: 3", "2: 3", "10: 6", "20: 4", "30: 6", "40: 1", "50: 5", "51: 1", "60: 1", "70: 1", "80: 3", "90: 1", "91: 0", "92: 0"],
            shops
                .ShopModels.OrderBy(static shop => shop.Key)
                .Select(static shop => $"{shop.Key}: {(shop.Value.IsOpen.CurrentValue ? shop.Value.ProductModels.Count : "closed")}")
        );
        WaitFor(DayOfWeek.Monday);
        Assert.False(shops.GetShopModel((int)EShopId.ShopLegendBox)!.IsOpen.CurrentValue);
    }

    [Fact]
    public void Adverts_bring_gold_three_times_a_day()
    {
        var shop = shops.GetShopModel<StaticShopModel>((int)EShopId.ShopGold)!;
        for (var i = 0; i < 3; i++)
            Assert.Equal("1000 x500", Write(shop.PurchaseProduct(1, Advert)));
        Assert.Equal("nothing", Write(shop.PurchaseProduct(1, Advert)));
        Assert.True(shop.ProductModels[0].SoldOut.CurrentValue);
        Assert.Equal(Get<ITimeModel>().GetNextUserDayStartTimestamp(), shop.ProductModels[0].ExpireTime);

        Wait(Day);
        Assert.False(shop.ProductModels[0].SoldOut.CurrentValue);
        Assert.Equal("nothing", Write(shop.PurchaseProduct(1, "pass_plus")));
        Assert.Equal("1000 x500", Write(shop.PurchaseProduct(1, Advert)));
    }

    [Fact]
    public void Coins_buy_what_is_offered_once_and_only_to_whom_it_is_offered()
    {
        Change(player => (player.User.Gold, player.User.Onyx, player.Coin.Gem.Free) = (3000, 3000, 1000));
        Assert.Equal("1000 x1000", Write(Shop(EShopId.ShopGold).PurchaseProduct(2, 1)));
        Assert.NotEqual("nothing", Write(Shop(EShopId.ShopBox).PurchaseProduct(13, 1)));
        var luck = Make<ILuckyBoxModel, LuckyBoxModel>().TimesLeftUntilLegendCard;
        Assert.Equal(6, luck.CurrentValue);
        Change(static player => (player.Best.FortuneBoxFailCount, player.Coin.Gem.Free) = (6, 2000));
        Assert.Equal(1, luck.CurrentValue);
        Assert.NotEqual("nothing", Write(Shop(EShopId.ShopBox).PurchaseProduct(13, 1)));
        Assert.Equal(7, luck.CurrentValue);
        Assert.Equal("3000 x100", Write(Shop(EShopId.ShopOnyx).PurchaseProduct(1, 1)));
        Assert.Equal("nothing", Write(Shop(EShopId.ShopOnyx).PurchaseProduct(3, 1)));

        // Each of these is there for one purchase.
        foreach (var id in (EShopId[])[EShopId.ShopDaily, EShopId.ShopDailyPackage, EShopId.ShopEmoticon])
        {
            var (shop, gems) = (Shop(id), Gems);
            var slot = shop.ProductModels[0].Slot;
            Assert.NotEqual("nothing", Write(shop.PurchaseProduct(slot, 1)));
            Assert.True(shop.ProductModels[0].SoldOut.CurrentValue);
            var left = (Gems, Get<IGameCoinModel>().Gold.CurrentValue);
            Assert.Equal("nothing", Write(shop.PurchaseProduct(slot, 1)));
            Assert.Equal(left, (Gems, Get<IGameCoinModel>().Gold.CurrentValue));
        }

        var daily = shops.GetShopModel<DailyShopModel>((int)EShopId.ShopDaily)!;
        Assert.True(Run(daily.RequestRefreshShopByAd(Advert, daily.ShopTimestamp.CurrentValue)));
        Assert.Equal((false, false), (daily.ProductModels[0].SoldOut.CurrentValue, daily.CanRefreshByAd()));
        Assert.False(Run(daily.RequestRefreshShopByAd(Advert, daily.ShopTimestamp.CurrentValue)));
    }

    [Fact]
    public void An_advert_brings_a_package_that_can_be_bought_until_all_have_been_there()
    {
        var shop = shops.GetShopModel<DailyPackageShopModel>((int)EShopId.ShopDailyPackage)!;
        HashSet<int> bought = [];
        for (var day = 0; day < 5; day++, bought.Clear(), Wait(Day))
        {
            Change(static player => player.Coin.Gem.Free = 1000);
            while (true)
            {
                Assert.True(bought.Add(shop.ProductModels[0].ProductId.CurrentValue));
                Assert.NotEqual("nothing", Write(shop.PurchaseProduct(shop.ProductModels[0].Slot, 1)));
                if (!shop.CanRefreshByAd())
                    break;

                Assert.True(Run(shop.RequestRefreshPackageByAd(Advert, shop.ShopTimestamp.CurrentValue)));
            }

            Assert.False(Run(shop.RequestRefreshPackageByAd(Advert, shop.ShopTimestamp.CurrentValue)));
            Assert.Equal(Server.Content.Map.shop_product.Count(static row => row.id_shop == (int)EShopId.ShopDailyPackage), bought.Count);
        }
    }

    [Fact]
    public void What_the_server_offers_today_is_for_sale_even_if_the_players_clock_is_late()
    {
        Clock.Advance(Day * 1000);
        Records.UpdateFromJson(VornJsonMapper.ToObject($$"""{"shop_daily":{"key_timestamp":{{Now}},"emote_pool":"80001"} }"""));
        Stage.Step(0.1);
        foreach (var id in (EShopId[])[EShopId.ShopDaily, EShopId.ShopDailyPackage, EShopId.ShopEmoticon])
            Assert.All(Shop(id).ProductModels, static product => Assert.True(product.SyncComplete.CurrentValue));
        Wait(Day);
        Assert.False(Shop(EShopId.ShopEmoticon).ProductModels[0].SyncComplete.CurrentValue);
    }

    [Fact]
    public void Ten_boxes_cost_ten_times_what_one_does_to_the_last_gem()
    {
        var shop = Shop(EShopId.ShopBox);
        Change(static player => (player.Coin.Gem.Free, player.Coin.Gem.Paid) = (3000, 999));
        Assert.Equal("nothing", Write(shop.PurchaseProduct(14, 10)));
        Change(static player => player.Coin.Gem.Paid = 1000);
        Assert.NotEqual("nothing", Write(shop.PurchaseProduct(14, 10)));
        Change(static player => Assert.Equal((0, 0), (player.Coin.Gem.Free, player.Coin.Gem.Paid)));
        Change(static player => player.Coin.Gem.Free = 400);
        Assert.NotEqual("nothing", Write(shop.PurchaseProduct(14, 1)));
    }

    [Fact]
    public void The_daily_shop_sells_what_the_players_level_has_opened()
    {
        Change(player => (player.User.Level, player.User.Gold) = (5, 10_000));
        var products = Shop(EShopId.ShopDaily).ProductModels;
        var key = Records.Get<RMShopDaily>().KeyTimestamp.CurrentValue;
        Assert.Equal([false, false, false, false, false, true], products.Select(static product => product.Lock.CurrentValue));
        Assert.All(
            products,
            product =>
            {
                var request = new RequestShopPurchase((int)EShopId.ShopDaily, product.Slot, 1, key, false, "");
                Ask(request);
                Assert.Equal(product.Lock.CurrentValue, request.IsError);
            }
        );
    }

    [Fact]
    public void Money_buys_what_the_store_was_paid_for()
    {
        var (shop, gems) = (Shop(EShopId.ShopGem), Gems);
        Assert.Equal("nothing", Write(Pay(shop.PurchaseProduct(1, 1), Close)));
        Assert.Equal(gems, Gems);

        // The first purchase brings what the event adds.
        Assert.Equal("2000 x80 + 1000 x2000", Write(Pay(shop.PurchaseProduct(1, 1), Buy)));
        Assert.Equal("2000 x80", Write(Pay(shop.PurchaseProduct(1, 1), Buy)));
        Assert.Equal(gems + 160, Gems);
        Assert.Equal(["IN_APP_PURCHASE", "buy_gems_1", "IN_APP_PURCHASE", "buy_gems_1"], sold);
    }

    [Fact]
    public void Some_products_follow_another_one_or_come_with_a_season()
    {
        Change(player => player.Coin.Gem.Free = 1000);
        var shop = Shop(EShopId.ShopSchedule);
        Assert.Equal([1], shop.ProductModels.Select(static product => product.Slot));
        Assert.Equal("nothing", Write(shop.PurchaseProduct(2, 1)));
        Assert.NotEqual("nothing", Write(Pay(shop.PurchaseProduct(1, 1), Buy)));
        Assert.Equal([2], shop.ProductModels.Select(static product => product.Slot));
        Assert.NotEqual("nothing", Write(shop.PurchaseProduct(2, 1)));

        Wait(Get<SeasonScheduleModel>().SeasonEndTime.CurrentValue + Day - Now);
        Ask(new RequestUserGetInfo([]));
        RunUntil(() => shop.ProductModels.Count == 2);
        Assert.Equal([1, 3], shop.ProductModels.Select(static product => product.Slot));

        // What is new has its badge until the player looks at it, also when the shop was filled anew before.
        using var badges = new NotiModel(Services);
        var badge = badges.GetNotiInfo(ENotiWithParamType.IsNewlyScheduledProduct, 2, 90003, 1)!;
        Assert.NotEqual("nothing", Write(Pay(shop.PurchaseProduct(1, 1), Buy)));
        Assert.Equal(1, badge.Value.CurrentValue);
        shop.ConfirmProduct(shop.ProductModels[^1]);
        Assert.Equal(0, badge.Value.CurrentValue);

        // Nobody is offered a package with something in it that they have, as the server doesn't sell it to them.
        Assert.Contains(shop.ProductModels, static product => product.Slot == 3);
        Change(static player => player.Emoticons.Put(new EmoticonRecord { EmoticonId = 9 }));
        Assert.DoesNotContain(shop.ProductModels, static product => product.Slot == 3);
    }

    [Fact]
    public void What_was_paid_for_comes_once_however_often_the_line_breaks()
    {
        var (store, gems) = (Get<IInAppPurchaseProcessor>(), Gems);
        var order = Reserve();
        Ask(new RequestShopBillingPay(order));

        // The game ended here. Whoever wants to buy more gets this first.
        Assert.Equal("nothing", Write(Pay(Shop(EShopId.ShopGem).PurchaseProduct(2, 1), Buy, Confirm)));
        Assert.Equal(gems + 80, Gems);
        var again = new RequestShopBillingComplete(order);
        Ask(again);
        Assert.Equal((80, gems + 80), (again.GetObtained()!.Single().ItemCount, Gems));

        Ask(new RequestShopBillingPay(Reserve()));
        var fullDisk = Directory.CreateDirectory(Path.Join(Folder, "players", $"{PlayerId}.json.tmp"));
        Pay(Finish(store.ProcessVerifiedOrders()), Confirm);
        Assert.Equal(gems + 80, Gems);
        fullDisk.Delete();
        Wait(90); // a minute, and what the last answer needed: the clocks differ by it
        Pay(Finish(store.ProcessVerifiedOrders()), Confirm);
        Pay(Finish(store.ProcessVerifiedOrders()), Confirm);
        Assert.Equal(gems + 160, Gems);

        // An order that nobody has paid for stays one.
        var unpaid = new RequestShopBillingComplete(Reserve());
        Ask(unpaid);
        Assert.Equal((ApiCode.NotPaidYet, gems + 160), (unpaid.Code, Gems));
    }

    [Fact]
    public void What_was_paid_for_when_the_game_ended_comes_at_the_next_entry()
    {
        var (store, gems) = (Get<IInAppPurchaseProcessor>(), Gems);
        Run(store.ProcessVerifiedOrders()); // there was nothing at the last one
        var purchase = Shop(EShopId.ShopGem).PurchaseProduct(1, 1);
        RunUntil(() => IsPaid(), each: () => Press(Buy));
        ((PurchaseModel)Get<IPurchaseModel>()).Dispose();
        Assert.Equal("nothing", Write(purchase));
        Assert.Equal(gems, Gems);
        Pay(Finish(store.ProcessVerifiedOrders()), Confirm);
        Assert.Equal(gems + 80, Gems);

        bool IsPaid() =>
            Server.Do(() => Server.GetPlayer(PlayerId).Notes.Orders.Keys.Any(id => Server.GetPlayer(PlayerId).Notes.Orders[id].Paid));
    }

    [Fact]
    public void The_package_of_an_arena_is_offered_for_a_day_and_again_after_another()
    {
        var shop = Shop(EShopId.ShopArenaPackage);
        Assert.True(shop.ProductModels.Single().IsNewly.CurrentValue && shop.ExistNewlyProduct.CurrentValue);
        shop.ConfirmProduct(shop.ProductModels.Single());
        Assert.False(shop.ExistNewlyProduct.CurrentValue);
        Wait(Day);
        Assert.False(shop.IsOpen.CurrentValue);
        Wait(Day);
        Ask(new RequestShopGetInfo([]));
        Assert.True(shop.IsOpen.CurrentValue && shop.ExistNewlyProduct.CurrentValue);

        Change(player => player.ThisSeason.Crown = 100);
        Assert.Equal(2, shop.ProductModels.Single().Slot);
        Assert.NotEqual("nothing", Write(Pay(shop.PurchaseProduct(2, 1), Buy)));
        Assert.Equal(1, shop.ProductModels.Single().Slot);
    }

    [Fact]
    public void A_package_shows_what_is_in_it_before_its_coins_fly()
    {
        Services.RegisterParentInstance<IRewardSequenceProcessor>(this);
        Services.RegisterParentInstance<IObtainResourceManager>(this);
        Change(player => player.ShopDaily.PackageProductId = 70001);
        var shop = Shop(EShopId.ShopDailyPackage);
        var seller = Make<PurchasePackageProcessor>();
        var place = new SceneObject("slot").Transform;
        Pay(Finish(seller.Purchase(shop, shop.ProductModels[0], place)), "close");
        Assert.Empty(shown);

        Pay(Finish(seller.Purchase(shop, shop.ProductModels[0], place)), Coins);
        Assert.Equal(
            ["HUDGold waits", "1000 shown", "500 Gold to HUDGold", "HUDGold goes on", "level"],
            shown.Where(static line => !line.StartsWith("101"))
        );
        Assert.Equal(260, Gems);
    }

    [Fact]
    public void Whoever_has_no_ticket_may_refill_them_all_and_asks_again()
    {
        Services.RegisterInstance<IRewardedAdProcessor>(new DummyRewardedAdProcessor());
        var tickets = Make<IPurchaseGameTicketProcessor, PurchaseGameTicketProcessor>();
        Assert.True(Run(tickets.CheckAndPurchaseGameTicket(EGameModeGroup.pvp)));
        Assert.True(Run(tickets.CheckAndPurchaseGameTicket(EGameModeGroup.inf)));

        Change(player => player.FindTicket("inf")!.Ticket = 0);
        Assert.False(Pay(tickets.CheckAndPurchaseGameTicket(EGameModeGroup.inf), "close"));
        Assert.False(Pay(tickets.CheckAndPurchaseGameTicket(EGameModeGroup.inf), Coins));
        Change(player => Assert.Equal(Server.Content.Map.game_mode_group["inf"].ticket_cnt_basis, player.FindTicket("inf")!.Ticket));
        Assert.True(Run(tickets.CheckAndPurchaseGameTicket(EGameModeGroup.inf)));
    }

    private int Gems => Get<IGameCoinModel>().Gem.CurrentValue;

    private IShopModel Shop(EShopId id) => shops.GetShopModel((int)id)!;

    private string Reserve()
    {
        var request = new RequestShopBillingReserve((int)EShopId.ShopGem, 1, 0);
        Ask(request);
        return request.ExtraData!["order_id"]!.GetString();
    }

    private static async Task<bool> Finish(Task task)
    {
        await task;
        return true;
    }

    private string Write(Task<(List<ItemInfo>?, List<ItemInfo>?)> purchase) => Write(Run(purchase));

    private static string Write((List<ItemInfo>? Obtained, List<ItemInfo>? Bonus) bought) =>
        bought.Obtained is null
            ? "nothing"
            : string.Join(" + ", bought.Obtained.Concat(bought.Bonus ?? []).Select(static item => $"{item.ItemId} x{item.ItemCount}"));

    /// <summary>For two days at least: then all that comes back has come back.</summary>
    private void WaitFor(DayOfWeek day)
    {
        var days = day - DateTimeOffset.FromUnixTimeSeconds(Now).DayOfWeek;
        Wait(((days + 12) % 7 + 2) * Day);
        Ask(new RequestUserGetInfo([]));
        RunUntil(() => Get<ITimeModel>().UserDayStartTimestamp.CurrentValue > Now - Day);
    }

    void IGameEventLogger.LogEvent(EGameEventKey key) => sold.Add($"{key}");

    void IGameEventLogger.LogEvent(EGameEventKey key, List<KeyValuePair<string, string>> parameters) => sold.Add($"{key}");

    List<KeyValuePair<string, string>> IGameEventLogger.MakeDefaultParam() => [];

    void IGameEventLogger.LogPurchaseEvent(string keyName, double revenue, string? transactionId) => sold.Add(keyName);

    Task IRewardSequenceProcessor.PlayRewardSequence(List<ItemInfo> receiveItemInfos, int count, bool showLevelUp)
    {
        shown.AddRange(receiveItemInfos.Select(static item => $"{item.ItemId} shown"));
        return Task.CompletedTask;
    }

    Task<bool> IRewardSequenceProcessor.PlayLevelUpSequenceIfNecessary(bool skipLevelPassAd)
    {
        shown.Add("level");
        return Task.FromResult(false);
    }

    IDisposable IObtainResourceManager.Lock(EObtainerType obtainerType)
    {
        shown.Add($"{obtainerType} waits");
        return Disposable.Create(() => shown.Add($"{obtainerType} goes on"));
    }

    Task IObtainResourceManager.Emit(
        EObtainResourceType obtainResourceType,
        EObtainerType obtainerType,
        Transform emitter,
        int count,
        bool wait,
        Action<SceneObject>? onInstantiate
    )
    {
        shown.Add($"{count} {obtainResourceType} to {obtainerType}");
        return Task.CompletedTask;
    }

    IObtainHandler IObtainResourceManager.CreateHandler(IObtainer obtainer) => throw new NotSupportedException();

    void IObtainResourceManager.RemoveHandler(IObtainHandler handler) => throw new NotSupportedException();

    IObtainHandler? IObtainResourceManager.GetHandler(EObtainerType type) => null;

    IDisposable? IObtainResourceManager.LockWhile(EObtainerType obtainerType, float sec) => null;

    void IObtainResourceManager.Unlock(EObtainerType obtainerType) { }

    Task IObtainResourceManager.ShowObtainText() => Task.CompletedTask;

    /// <summary>Lets a purchase go on, and presses these buttons wherever they come up.</summary>
    private T Pay<T>(Task<T> purchase, params string[] buttons)
    {
        RunUntil(() => purchase.IsCompleted, each: () => Press(buttons));
        return purchase.GetAwaiter().GetResult();
    }

    private void Press(params string[] buttons)
    {
        foreach (var button in Stage.Scenes.Kept.Roots.SelectMany(static root => root.GetComponentsInChildren<Button>()))
            if (buttons.Contains(button.Object.Name))
                button.Click();
    }
}
