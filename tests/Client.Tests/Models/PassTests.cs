namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

/// <summary>Passes and where they are sold.</summary>
public sealed class PassTests : ModelTest
{
    private const int Gem = 2000;

    private readonly SeasonScheduleModel season;
    private readonly LevelPassModel levelPass;
    private readonly LeaguePassModel leaguePass;
    private readonly Shop shop;

    public PassTests()
    {
        season = new SeasonScheduleModel(Records, Tables, Time);
        levelPass = new LevelPassModel(Tables, Records, Cache);
        leaguePass = new LeaguePassModel(Tables, Records, Cache, new UserRecordModel(Records));
        shop = new Shop(this);
        Tell($$"""{"season":{"p|3":{} },"season_schedule":{"season":3,"start_dateline":{{Now}},"next_dateline":{{Now + 99}} } }""");
    }

    [Fact]
    public void Steps_wait_for_their_turn_and_tell_what_buying_would_bring()
    {
        Tell("""{"user":{"league_pass":19,"league_pass_reward":16},"user_record":{"crown_highest":6100}}""");
        Assert.Equal(
            ["17 Receivable", "18 ReceivableLater", "19 ReceivableLater", "20 CanNotReceivable, for sale", "21 CanNotReceivable"],
            leaguePass
                .GetRewardInfos()
                .Where(static info => info.TcLeaguePass.id_band is > 16 and < 22)
                .Select(static info =>
                    $"{info.TcLeaguePass.id_band} {info.ReceiveState.CurrentValue}{(info.ReceivableIfPurchase.CurrentValue ? ", for sale" : "")}"
                )
        );
        Assert.Equal((3, 1), (leaguePass.ReceivableRewardCount.CurrentValue, leaguePass.ReceivableRewardCountIfPurchase.CurrentValue));
        Assert.Equal(ELeaguePassStage.Stage2, leaguePass.GetProgressLeaguePassStage());

        Tell("""{"user":{"league_pass":17}}""");
        Assert.Equal((ELeaguePassStage.None, 0), (leaguePass.LeaguePassStage.CurrentValue, leaguePass.ReceivableRewardCount.CurrentValue));
    }

    [Fact]
    public void A_pass_is_bought_when_the_server_says_so_and_its_bonus_is_shown_without_it()
    {
        var passes = new PassPurchaseModel(
            Tables,
            shop,
            season,
            new SeasonQuestModel(Tables, Records, new UserInfo(Records, Tables), Time, season),
            levelPass,
            leaguePass
        );
        shop.Answer = """{"user":{"level_pass":6}}""";
        var (isBought, items) = Run(passes.RequestPurchaseLevelPass(ELevelPassStage.Stage1));
        Assert.Equal((true, Gem, 100), (isBought, items!.Single().ItemId, items!.Single().ItemCount));
        Assert.Equal((false, null), Run(passes.RequestPurchaseLevelPass(ELevelPassStage.Stage2)));
        Assert.Equal((false, null), Run(passes.RequestPurchaseLevelPass(ELevelPassStage.None)));

        shop.Answer = """{"season":{"p|3":{"pass":1}}}""";
        Assert.True(Run(passes.RequestPurchaseDorozPass(EDorozPassProductType.Pass)));
        Assert.False(Run(passes.RequestPurchaseDorozPass(EDorozPassProductType.PassPlusUpgrade)));
        Assert.Equal(["91.1", "91.2", "40.1", "40.4"], shop.Bought);
    }

    [Fact]
    public void Shops_of_passes_offer_the_next_one_and_close_after_the_last()
    {
        var counter = new ShopCounter(Tables, Records, Time);
        var passShop = new PassShopModel(40, Tables, Records, shop, season, counter);
        var growth = new GrowthPackageShopModel(91, Tables, Records, shop, counter, levelPass, leaguePass);
        Assert.Equal((true, 40001), (passShop.IsOpen.CurrentValue, passShop.ProductModels.Single().ProductId.CurrentValue));
        Tell("""{"season":{"p|3":{"pass":1}}}""");
        Assert.Equal(40004, passShop.ProductModels.Single().ProductId.CurrentValue);
        Tell("""{"season":{"p|3":{"pass":1,"pass_plus":1}},"user":{"level_pass":12,"level_pass_reward":12,"league_pass":22}}""");
        Assert.Equal((false, true), (passShop.IsOpen.CurrentValue, growth.IsOpen.CurrentValue));
        Tell("""{"user":{"league_pass_reward":22}}""");
        Assert.False(growth.IsOpen.CurrentValue);
        Assert.Equal(default, Run(growth.PurchaseProduct(1, 1)));
    }

    /// <summary>Sells everything, and lets the server answer as a test says.</summary>
    private sealed class Shop(PassTests test) : IPurchaseModel
    {
        public string Answer { get; set; } = "{}";

        public List<string> Bought { get; } = [];

        public Task<List<ItemInfo>?> PurchaseAsync(int shopId, int slot, int count, int keyTimestamp, int priceId, int price, string sku) =>
            Task.FromResult<List<ItemInfo>?>(null);

        public Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseAsync(
            int shopId,
            int slot,
            int count,
            int keyTimestamp,
            bool free,
            string adUnit
        )
        {
            Bought.Add($"{shopId}.{slot}");
            test.Tell(Answer);
            return Task.FromResult<(List<ItemInfo>?, List<ItemInfo>?)>(([new ItemInfo(1105, 1), new ItemInfo(Gem, 100)], null));
        }
    }
}
