namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Slots and buttons that many windows have.</summary>
public sealed class SharedSlotTests : UiTest
{
    private static readonly Lazy<TableFacade> Tables = new(static () =>
    {
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(tables.GetTableMap());
        return tables;
    });

    private readonly Context context;

    public SharedSlotTests()
    {
        context = CreateServices();
        InterfaceServices.AddTo(context);
        context.RegisterParentInstance(Tables.Value);
    }

    [Theory]
    [InlineData(1000, 1200, "1,200")] // gold
    [InlineData(1000, 0, "")]
    [InlineData(1009, 5400, "1h 30m")] // a booster for boxes lasts so long
    [InlineData(11001, 30, "x30")]
    [InlineData(11001, 1, "")] // one card says so by itself
    [InlineData(4001, 7, "x7")] // surprises tell what is in them
    [InlineData(1010100, 1, "")]
    public void A_reward_says_how_many_in_the_way_of_its_kind(int itemId, int count, string text)
    {
        var slot = Make<SlotRewardPresenter>();
        slot.Show(itemId, count, false, false, null);
        Assert.Equal(text, TextOf(slot, "countText"));
    }

    [Theory]
    [InlineData(3, 1, false, "1 / 2")]
    [InlineData(3, 2, true, "2 / 2")]
    [InlineData(15, 7, false, "MAX  <color=#63FF1E>+7</color>")]
    public void A_card_shows_how_far_its_next_level_is(int level, int count, bool isReady, string text)
    {
        var slot = Make<SlotCardPresenter>();
        slot.Show(new CardInfo(12009, level, 999, false));
        using var card = new CardInfo(12009, level, 0, false);
        slot.Show(card);
        card.Count.Value = count;
        Assert.Equal(isReady, slot.UpgradeAvailable.CurrentValue);
        Assert.Equal(text, TextOf(slot, level < 15 ? "countText" : "maxLevelText"));
    }

    [Fact]
    public void Whoever_can_pay_buys_and_the_others_are_led_to_the_shop()
    {
        var coins = new Coins();
        context.RegisterInstance<IGameCoinModel>(coins);
        Assert.Equal(EPurchaseConfirmResult.ChargeCoin, Ask("yesButton"));
        Assert.Equal(EPurchaseConfirmResult.Cancel, Ask("noButton"));
        coins.Count.Value = 800;
        Assert.Equal(EPurchaseConfirmResult.Purchase, Ask(null));

        EPurchaseConfirmResult Ask(string? offer)
        {
            var answer = new Answer<EPurchaseConfirmResult>();
            var windows = context.Resolve<RootCanvasPresenterFactory>()!;
            var question = Now(
                windows.Open<WindowPurchaseConfirmPresenter>(w =>
                    w.Show(new PurchaseQuestion(EGameCoinType.Gold, 800, TextSetter.FromRawText("?")), answer)
                )
            )!;
            Press(question, "selfButton");
            if (offer != null)
                Press(Now(windows.Create<WindowShopLackPresenter>())!, offer);
            Step(0.1, 0.1);
            question.Hide();
            return Now(answer.Last);
        }
    }

    private static void Press(PresenterBase window, string button) =>
        window.Object.GetComponentsInChildren<Button>().Single(b => b.Object.Name == button).Click();

    private static string TextOf(PresenterBase slot, string part) =>
        slot.Object.GetComponentsInChildren<Label>().Last(label => label.Object.Name == part).Text;

    private T Make<T>()
        where T : PresenterBase =>
        Now(new PoolingPresenterFactory(Templates, new ComponentPool(AddArea("pool").Transform)).Create<T>(Canvas.Area))!;

    private sealed class Coins : IGameCoinModel
    {
        public ReactiveProperty<int> Count { get; } = new(799);
        public ReadOnlyReactiveProperty<int> Gold => Count;
        public ReadOnlyReactiveProperty<int> Onyx => Count;
        public ReadOnlyReactiveProperty<int> BloodGem => Count;
        public ReadOnlyReactiveProperty<int> Gem => Count;
        public ReadOnlyReactiveProperty<int> FreeGem => Count;
        public ReadOnlyReactiveProperty<int> PaidGem => Count;
        public int OldGold => 0;
        public int OldGem => 0;
        public int OldOnyx => 0;
        public int OldBloodGem => 0;
        public ReadOnlyReactiveProperty<bool> InitComplete { get; } = new ReactiveProperty<bool>(true);
    }
}
