namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

public sealed class CardWindowTests : UiTest
{
    private readonly RootCanvasPresenterFactory windows;

    public CardWindowTests()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/use_jokers");
        Step(0.1, 0.1);
        var services = Stage.Contexts.Get("outgame");
        windows = services.Resolve<RootCanvasPresenterFactory>()!;
        Host.ConstTable.Tables.Replace((TableMap)services.Resolve<TableFacade>()!.GetTableMap()); // decks say who fights
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(9, false)]
    public void An_epic_card_is_swapped_for_onyx_by_ten(int copies, bool isEnough)
    {
        var answer = new Answer<bool>();
        var window = Now(windows.Open<WindowExchangeOnyxPresenter>(w => w.Show(new CardInfo(13018, 15, copies, false), answer)))!;
        Tap(window, "exchangeButton");
        Assert.Equal((isEnough, !isEnough), (answer.Last.IsCompleted, window.IsShow));
        window.Hide();
        Assert.Equal(isEnough, Now(answer.Last));
    }

    [Fact]
    public void A_rune_keeps_its_old_level_until_the_new_one_is_celebrated_and_rises_once_for_two_taps()
    {
        var rune = new Rune();
        var window = Now(windows.Open<WindowRuneUpgradePresenter>(w => w.Show(rune, EWindowCardInfoMode.DeckType, null, false)))!;
        Tap(window, "selfButton");
        Tap(window, "selfButton");
        Assert.Equal((2, "<size=75%>Lv</size> 1"), (rune.Level.Value, ShownLevel()));
        Step(0.5);
        Assert.Equal("<size=75%>Lv</size> 2", ShownLevel());

        string ShownLevel() => window.Object.GetComponentsInChildren<Label>().Single(static l => l.Object.Name == "levelText").Text;
    }

    [Fact]
    public void A_rune_on_a_lent_level_says_what_that_level_does()
    {
        var window = Now(windows.Open<WindowRuneUpgradePresenter>(w => w.Show(new Rune(3), EWindowCardInfoMode.DeckType, null, false)))!;
        Assert.Equal("7", window.Object.GetComponentsInChildren<Label>().Single(static l => l.Object.Name == "statValueText").Text);
    }

    [Fact]
    public void Whoever_has_seen_a_cards_new_level_is_back_at_the_card_and_sees_their_own_new_level()
    {
        var player = new Player();
        Stage.Contexts.Get("outgame").RegisterInstance<IRewardSequenceProcessor>(player);
        var card = new CardInfo(12009, 7, 12, false);
        var window = Now(
            windows.Open<WindowCardInfoPresenter>(w => w.Show(card, null, WindowCardMode.Create(EWindowCardInfoMode.DeckType)))
        )!;
        var detail = window.Object.GetComponentInChildren<WindowCardInfoDetailPresenter>()!;
        var result = window.Object.GetComponentInChildren<WindowCardUpgradeResultPresenter>(true)!;
        detail.Hide();
        result.Show(card, null);
        Tap(result, "okButton");
        Assert.Equal((true, false, 1), (detail.IsShow, result.IsShow, player.LevelUps));
    }

    [Fact]
    public void A_card_that_was_put_into_a_deck_is_in_it_however_fast_the_next_tap_comes()
    {
        var cache = new TrainingDeckServerCacheData();
        var window = OpenPractice(cache);

        var listed = window.Object.GetComponentsInChildren<SlotCardSettingPresenter>();
        var unit = listed.First(static slot => slot.Transform.Parent!.Object.Name == "ownedUnitRoot");
        unit.Object.GetComponentInChildren<Button>()!.Click();
        Step(0.1, 0.1);
        Tap(Now(windows.Create<WindowCardInfoPresenter>())!, "useButton");
        Step(0.1, 0.1);
        window.Object.GetComponentsInChildren<Button>().Where(static b => b.Object.Name == "selectButton").ElementAt(2).Click();
        Tap(window, "confirmButton");
        Assert.False(window.IsShow);
        Assert.Equal([11001, 11003, 11004, 12009], cache.UnitIds.Where(static (_, place) => place != 1));
        Assert.DoesNotContain(11002, cache.UnitIds);
    }

    [Fact]
    public void The_deck_stays_in_sight_when_its_window_opens_where_it_was_scrolled_to()
    {
        var window = OpenPractice(new TrainingDeckServerCacheData());
        var bar = window.Object.GetComponentInChildren<CompactDeckBar>(true)!.Object;
        Assert.False(bar.ActiveSelf);
        Stage.Canvases.Layout();
        window.Object.GetComponentInChildren<ScrollView>()!.Position = 900;
        window.Hide();
        OpenPractice(new TrainingDeckServerCacheData());
        Assert.True(bar.ActiveSelf);
    }

    [Fact]
    public void A_cards_tabs_stay_where_they_are_when_another_one_opens()
    {
        var card = new CardInfo(15003, 9, 0, false);
        var runes = InfoRuneModel.GetRunes(card.Id, Stage.Contexts.Get("outgame").Resolve<TableFacade>()!);
        var mode = WindowCardMode.Create(EWindowCardInfoMode.InfoOnly);
        var window = Now(windows.Open<WindowCardInfoPresenter>(w => w.Show(card, runes, mode)))!;
        Step(0.1, 0.1);
        var tabs = window.Object.GetComponentsInChildren<Toggle>().Where(static t => t.Transform.Parent!.Object.Name == "tabsRoot");
        List<float> places = [];
        foreach (var tab in tabs)
        {
            tab.IsOn = true;
            Step(0.01);
            Stage.Canvases.Layout();
            places.Add(MathF.Round(tab.Area.CanvasRect.Top));
        }

        Assert.True(places.Count > 1);
        Assert.Single(places.Distinct());
    }

    [Fact]
    public void A_card_on_its_last_level_keeps_its_spare_copies_when_last_levels_are_shown()
    {
        var services = Stage.Contexts.Get("outgame");
        var last = services.Resolve<CardUpgradeChecker>()!.GetMaxLevel(13018);
        var card = new CardInfo(13018, last, 7, false);
        var runes = InfoRuneModel.GetRunes(card.Id, services.Resolve<TableFacade>()!);
        var mode = WindowCardMode.Create(EWindowCardInfoMode.DeckType);
        var window = Now(windows.Open<WindowCardInfoPresenter>(w => w.Show(card, runes, mode)))!;
        Step(0.1, 0.1);
        var before = Copies();
        window.Object.GetComponentsInChildren<Toggle>(true).Single(static t => t.Object.Name == "maxLevelToggle").IsOn = true;
        Step(0.1);
        Assert.Equal((true, before), (before.Contains('7'), Copies()));

        string Copies() => window.Object.GetComponentsInChildren<Label>().Single(static l => l.Object.Name == "maxLevelText").Text;
    }

    private WindowCardSettingPresenter OpenPractice(TrainingDeckServerCacheData cache)
    {
        var tables = Stage.Contexts.Get("outgame").Resolve<TableFacade>()!;
        var season = StandIn.For<ISeasonModel>(("SeasonId", new ReactiveProperty<int>(1)));
        var masteries = tables.GetTable<TableMastery>().GetRandomMasteries(16);
        cache.Set(21001, [11001, 11002, 11003, 11004, 12009], 9, 0, 0, masteries);
        var model = new TrainingDeckSettingPresenterModel(tables, cache, season);
        var window = Now(windows.Open<WindowCardSettingPresenter>(w => w.Show(model, null)))!;
        for (var frame = 0; frame < 200; frame++) // a slot for each card
            Step(0.01);
        return window;
    }

    private void Tap(PresenterBase window, string button)
    {
        window.Object.GetComponentsInChildren<Button>().Single(b => b.Object.Name == button).Click();
        Step(0.01);
    }

    private sealed class Player : IRewardSequenceProcessor
    {
        public int LevelUps { get; private set; }

        public Task PlayRewardSequence(List<ItemInfo> receiveItemInfos, int count = 1, bool showLevelUp = true) => Task.CompletedTask;

        public Task<bool> PlayLevelUpSequenceIfNecessary(bool skipLevelPassAd = false) => Task.FromResult(++LevelUps < 0);
    }

    /// <summary>Always ready for its next level.</summary>
    private sealed class Rune : RuneModelBase
    {
        public Rune(int lentLevel = 0)
            : base(11001, ERuneType.Type1)
        {
            TcRune = new tc_rune
            {
                id_rune = 1,
                denominator = 1,
                basis = 5,
                lv_type = 3,
                lv_amt = 1,
            };
            boosterLevel.Value = lentLevel;
            Level.Value = 1;
            ownedCard.Value = true;
        }

        public override void BindToResponseModel(RMRune.RuneResponseSchema schema) { }

        public override ERuneUpgradeResult IsUpgradable() => ERuneUpgradeResult.Success;

        public override Task<ERuneUpgradeResult> Upgrade()
        {
            Level.Value++;
            return Task.FromResult(ERuneUpgradeResult.Success);
        }
    }
}
