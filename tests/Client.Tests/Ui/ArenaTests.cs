namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI.Control;
using Vorn.Tiel.UI.Samples;

/// <summary>A player with 1234 crowns, whose last reward was the one for 1000.</summary>
public sealed class ArenaTests : UiTest
{
    private readonly Context context;
    private readonly TableFacade tables = new(new TableSetting("", "0123456789abcdef"), null!);

    public ArenaTests()
    {
        ContentTables.Fill(tables.GetTableMap());
        context = CreateServices();
        InterfaceServices.AddTo(context);
        context.RegisterInstance(tables);
        ArenaSamples.AddSeason(context, 1234, 7, 1000);
    }

    public override void Dispose()
    {
        context.Destroy(); // with the player's folder
        base.Dispose();
    }

    [Theory]
    [InlineData(1000, "ReceiveComplete")]
    [InlineData(1050, "Receivable")]
    [InlineData(1150, "CanNotReceiveByOrder")]
    [InlineData(1350, "CanNotReceiveByCrown")]
    public void Rewards_are_taken_in_the_order_of_their_crowns(int crown, string state)
    {
        var slot = Now(context.Resolve<RootCanvasPresenterFactory>()!.Create<SlotArRewardPresenter>())!;
        slot.Show(tables.GetTable<TableCrownReward>().First(row => row.crown == crown));
        Assert.Equal(state, slot.Object.GetComponentInChildren<StateActivator>()!.CurrentState);
    }

    [Fact]
    public void The_ladder_has_room_for_every_card_of_an_arena()
    {
        var season = """{ "season_schedule": { "season": 6 }, "season": { "p|6": { "crown": 700, "id_band": 5 } } }""";
        context.Resolve<ServerResponseMap>()!.UpdateFromJson(VornJsonMapper.ToObject(season));
        context.Register<ITutorialNotifierOutGame, TutorialHelperOutGame>();
        context.RegisterInstance(new ComponentPool(AddArea("pool").Transform));
        context.Register<PoolingPresenterFactory>();
        var ladder = Now(context.Resolve<RootCanvasPresenterFactory>()!.Create<WindowArenaInfoPresenter>())!;
        ladder.Show();
        for (var frame = 0; frame < 20; frame++)
            Step(0.1);

        Stage.Canvases.Layout();
        var most = 0;
        foreach (var arena in ladder.Object.GetComponentsInChildren<SlotArArenaPresenter>())
        {
            var cards = arena.Object.GetComponentsInChildren<SlotProfileCardPresenter>();
            Assert.All(cards, card => Assert.True(arena.Area.CanvasRect.Contains(card.Area.CanvasRect)));
            most = Math.Max(most, cards.Count);
        }

        Assert.Equal(tables.GetCardsOfArena(5, 6).Count(), most);
    }

    [Fact]
    public void The_arenas_crowns_wait_until_those_of_the_battle_have_landed()
    {
        context.RegisterInstance(new OutGameSceneParameter.LastBattleResultInfo { IsWin = true, Crown = 30 });
        context.RegisterInstance<IBattleResultSequenceProcessor>(new BattleResultSequenceProcessor());
        var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance);
        context.RegisterInstance<IObtainResourceManager>(manager);
        using var counter = manager.CreateHandler(new Counter(Canvas.Transform));
        counter.LockWhile(10);
        Layouts.Define("Arena", "stack ButtonArenaInfoPresenter +Button\n    label crownText");
        var button = Layouts.Find("Arena")!.Instantiate<ButtonArenaInfoPresenter>(Canvas.Transform);
        button.Show();
        var crowns = button.Object.GetComponentInChildren<Label>()!;
        var before = crowns.Text;
        Step(1, 1, 1);
        Assert.Equal(before, crowns.Text);
        Assert.DoesNotContain("234", before);
        counter.Unlock();
        for (var frame = 0; frame < 20; frame++)
            Step(0.1);
        Assert.Equal("234 / 300", crowns.Text); // counted from where the arena begins, as the gauge is
    }

    [Fact]
    public void Nobody_wanders_off_before_they_have_seen_their_new_arena()
    {
        ArenaSamples.AddSeason(context, 260, 3, 100); // too early to be asked for an opinion of the game
        var screenLock = context.Resolve<IScreenLock>()!;
        context.RegisterInstance(new OutGameSceneParameter.LastBattleResultInfo { IsWin = true, NewBandId = 3 });
        context.Register<ServerCacheModel>();
        context.Register<InAppReview>();
        context.Register<IBoosterActiveProcessor, BoosterActiveProcessor>();
        var sequence = new BattleResultSequenceProcessor();
        context.RegisterInstance<IBattleResultSequenceProcessor>(sequence);
        var waits = new TaskCompletionSource();
        sequence.Register(new Before(waits.Task));
        Add(new ChangeArenaPlayer());

        var playing = sequence.Play();
        Assert.True(screenLock.IsLocked);
        waits.SetResult();
        Step(0.1);
        Assert.False(screenLock.IsLocked);
        Assert.False(playing.IsCompleted);

        var clip = context.Resolve<UIRoot>()!.RootUITransform!.Object.GetComponentInChildren<ClipChangeArenaPresenter>()!;
        clip.Object.GetComponentsInChildren<Button>().Single(static button => button.Object.Name == "buttonOk").Click();
        for (var frame = 0; frame < 10; frame++)
            Step(0.1);
        Assert.True(playing.IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData(50, "100")]
    [InlineData(0, "150")]
    public void The_purse_repeats_no_earlier_gain_after_a_battle_that_brought_nothing(int won, string shown)
    {
        context.Register<IGameCoinModel, GameCoinModel>();
        context.Resolve<IGameCoinModel>();
        Tell(100);
        Tell(150);
        using var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance);
        context.RegisterInstance<IObtainResourceManager>(manager);
        context.RegisterInstance(new OutGameSceneParameter.LastBattleResultInfo { Gold = won });
        var bar = Now(context.Resolve<RootCanvasPresenterFactory>()!.Create<HUDBarPresenter>())!;
        bar.Show();
        Step(0.1);
        var purse = bar.Object.GetComponentInChildren<HUDGoldBarPresenter>()!;
        Assert.Equal(shown, purse.Object.GetComponentsInChildren<Label>().Single(static label => label.Object.Name == "numberText").Text);

        void Tell(int gold) =>
            context
                .Resolve<ServerResponseMap>()!
                .UpdateFromJson(VornJsonMapper.ToObject($$"""{ "user": { "gold": {{gold}} }, "coin": { "gem": { "free": 9 } } }"""));
    }

    private void Add(Component player)
    {
        var place = AddArea("player");
        place.SetActive(false);
        place.AddComponent(player);
        Stage.Contexts.Inject(player);
        place.SetActive(true);
    }

    private sealed class Before(Task task) : IBattleResultPlayer
    {
        public int Priority => -1;

        public Task Play() => task;
    }

    private sealed class Counter(Transform target) : IObtainer
    {
        public EObtainerType ObtainerType => EObtainerType.ButtonUserInfo;

        public Transform GetTargetTransform() => target;
    }
}
