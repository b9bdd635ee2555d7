namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Samples;

public sealed class HomeTests : UiTest
{
    [Theory]
    [InlineData(2.04f, 2)]
    [InlineData(2.5f, 2, 3)]
    [InlineData(0f, 0)]
    [InlineData(4.3f, 4)] // pulled beyond the last one
    [InlineData(-0.2f, 0)]
    public void Only_pages_that_can_be_seen_are_drawn(float position, params int[] seen) =>
        Assert.Equal(seen, Enumerable.Range(0, 5).Where(page => ContentsOutGameGroupPresenter.IsSeen(page, position)));

    [Fact]
    public async Task A_counter_keeps_its_number_until_the_first_thing_arrives()
    {
        using var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance);
        var from = AddArea("from");
        var counter = new Counter(AddArea("counter").Area);
        var gold = new ReactiveProperty<int>(100);
        using var handler = manager.CreateHandler(counter);
        handler.Combine(gold).Where(static now => !now.IsLocked).Subscribe(now => Say($"{now.Value}"));
        handler.OnUpdate.Subscribe(_ => Say("arrived"));

        manager.Lock(EObtainerType.HUDGold);
        gold.Value = 101;
        var flight = Fly();
        Assert.Equal(["100"], Calls);
        for (var frame = 0; frame < 60; frame++)
            Step(0.05);
        await flight;
        Assert.Equal(["100", "101", "arrived", "flown"], Calls); // whoever waits for the flight may stop listening after it

        handler.Dispose();
        Assert.Contains("Error: -76186|(HUDGold) 으로 등록된 Handler가 없다.", Logged(() => manager.Lock(EObtainerType.HUDGold)));

        async Task Fly()
        {
            await manager.Emit(EObtainResourceType.Gold, EObtainerType.HUDGold, from.Transform, 1, true, null);
            Say("flown");
        }
    }

    [Fact]
    public void What_was_won_on_a_page_is_not_told_on_the_next()
    {
        using var pages = new NavigationOutGameModel(ENavigationType.Battle);
        using var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance, pages);
        using var handler = manager.CreateHandler(new Counter(AddArea("counter").Area));
        manager.Emit(EObtainResourceType.Gold, EObtainerType.HUDGold, AddArea("from").Transform, 30, false, null).FireAndForget();
        manager.ShowObtainText().FireAndForget();
        Assert.Contains("+30", Texts());
        Assert.Equal(0, Canvas.GetComponentsInChildren<Label>().Single(static label => label.Text == "+30").Area.Offset.X); // not across the edge

        pages.SetStartChangeType(ENavigationType.Deck);
        Step(0.1);
        Assert.DoesNotContain("+30", Texts());

        string[] Texts() => [.. Canvas.GetComponentsInChildren<Label>().Select(static label => label.Text)];
    }

    [Fact]
    public void Boxes_offer_an_advert_as_soon_as_the_last_lesson_is_over()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/victory_boxes");
        Step(0.1, 0.1);
        var step = new ReactiveProperty<EMainTutorialStep>(EMainTutorialStep.Main7020);
        Stage.Contexts.Get("outgame").RegisterInstance(StandIn.For<ITutorialModel>(("MainTutorialStep", step)));
        var page = Stage.Scenes.Active.GetComponent<SampleVictoryBoxesPresenter>()!;
        page.Hide();
        page.Show();
        Step(0.1);
        Assert.Equal(0, Offers());
        step.Value = EMainTutorialStep.CompleteAll;
        Assert.NotEqual(0, Offers());

        int Offers() =>
            page
                .Object.GetComponentsInChildren<VBoxState>()
                .Count(static look => look.Transform.Find("adMark") is { Object.IsActive: true });
    }

    [Fact]
    public void What_rises_is_only_what_has_just_come()
    {
        using var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance);
        using var handler = manager.CreateHandler(new Counter(AddArea("counter").Area));
        Fly(200); // a package has shown what was in it
        for (var frame = 0; frame < 60; frame++)
            Step(0.05);
        Fly(500);
        manager.ShowObtainText().FireAndForget();
        for (var frame = 0; frame < 20; frame++)
            Step(0.05);
        Assert.Equal(["+500"], Canvas.GetComponentsInChildren<Label>().Select(static label => label.Text));

        void Fly(int gold) =>
            manager.Emit(EObtainResourceType.Gold, EObtainerType.HUDGold, AddArea("from").Transform, gold, true, null).FireAndForget();
    }

    [Fact]
    public void Amounts_that_were_won_together_rise_apart()
    {
        using var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance);
        using var handler = manager.CreateHandler(new Counter(AddArea("counter").Area));
        var from = AddArea("from");
        from.Area.Offset = new Vector2(0, 1000);
        foreach (var type in new[] { EObtainResourceType.Gem, EObtainResourceType.Gold, EObtainResourceType.Crown })
            manager.Emit(type, EObtainerType.HUDGold, from.Transform, 30, false, null).FireAndForget();
        manager.ShowObtainText().FireAndForget();
        var together = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            Step(0.05);
            float[] places =
            [
                .. Canvas
                    .GetComponentsInChildren<Label>()
                    .Where(static label => label.Text == "+30" && label.Object.GetComponent<CanvasGroup>()?.Alpha > 0)
                    .Select(static label => label.Area.CanvasRect.MidY)
                    .Order(),
            ];
            Assert.All(places.Zip(places.Skip(1)), static two => Assert.True(two.Second - two.First > 70));
            together = Math.Max(together, places.Length);
        }

        Assert.True(together > 1);
    }

    [Theory]
    [InlineData(false, 1000)]
    [InlineData(true, 0)] // nobody sees the counter
    public void Coins_fly_to_the_counter_unless_a_page_covers_it(bool isCovered, float end)
    {
        using var manager = new ObtainResourceManager(new UIRoot(Canvas.Transform, false), ObtainResourceSetting.Instance);
        var counter = AddArea("counter").Area;
        counter.Offset = new Vector2(0, 1000);
        using var handler = manager.CreateHandler(new Counter(counter));
        var from = AddArea("from");
        if (isCovered)
            from.AddComponent(new WholePage());
        manager.Emit(EObtainResourceType.Gold, EObtainerType.HUDGold, from.Transform, 1, false, null).FireAndForget();
        float last = 0;
        for (var frame = 0; frame < 200; frame++)
        {
            Step(0.01);
            if (Canvas.GetComponentsInChildren<Image>() is [var sign])
                last = sign.Area.CanvasRect.MidY - from.Area.CanvasRect.MidY;
        }

        Assert.Equal(end, last, 60f);
    }

    [Fact]
    public void The_hard_road_waits_for_those_who_have_come_far_enough()
    {
        var isOpen = new ReactiveProperty<bool>();
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(tables.GetTableMap());
        var services = CreateServices();
        InterfaceServices.AddTo(services);
        services.RegisterParentInstance(tables);
        services.RegisterInstance(
            StandIn.For<IInfGameModeModel>(("IsOpenInfHard", isOpen), ("ConfirmedInfHardContent", new ReactiveProperty<bool>()))
        );
        var windows = services.Resolve<RootCanvasPresenterFactory>()!;
        var window = Now(windows.Open<WindowGameModePresenter>(static w => w.Show()))!;
        var hard = window.Object.GetComponentsInChildren<Toggle>().Single(static toggle => toggle.Object.Name == "hardToggle");
        Assert.Equal((false, false), (hard.Interactable, hard.IsOn));

        isOpen.Value = true;
        Assert.True(hard.Interactable);
        window.Hide();
        window.Show();
        Assert.False(hard.IsOn);
        Now(windows.Create<ClipInfHardUnlockPresenter>())!.Hide();
        Assert.True(hard.IsOn);
        services.Destroy();
    }

    [Theory]
    [InlineData(LinkingType.Google)] // of no use where one can't log in with it
    [InlineData(LinkingType.Facebook, "Apple")]
    public void An_account_keeps_the_last_link_that_leads_back_to_it(LinkingType other, params string[] removed)
    {
        Func<int, object> unlink = type =>
        {
            Say($"{(LinkingType)type}");
            return Task.FromResult(new DeleteLinkAccountResult(true, ""));
        };
        var platform = StandIn.For<ILinkingPlatform>(
            ("LinkingTypes", new[] { LinkingType.Apple, LinkingType.Facebook }),
            ("GetAccountLinkInfo", new AccountLink[] { new(LinkingType.Apple), new(other) }),
            ("DeleteLinkAccount", unlink)
        );
        var services = CreateServices();
        InterfaceServices.AddTo(services);
        services.RegisterInstance(new GameConfig());
        services.RegisterInstance(StandIn.For<ILanguageOptionController>());
        services.RegisterInstance(StandIn.For<IPlatformLoginProcessorAccessor>(("Get", platform)));
        var window = Now(services.Resolve<RootCanvasPresenterFactory>()!.Open<WindowOptionPresenter>(static w => w.Show()))!;
        window.Object.GetComponentsInChildren<Toggle>().Single(static tab => tab.Object.Name == "account").IsOn = true;
        window
            .Object.GetComponentsInChildren<Button>()
            .Single(static button => button.Object.GetComponentsInChildren<Label>().Any(static label => label.Text == "Apple"))
            .Click();
        Assert.Equal(removed, Calls);
        services.Destroy();
    }

    public interface ILinkingPlatform : IPlatformLoginProcessor, IPortalAccountInfo;

    private sealed class Counter(Transform target) : IObtainer
    {
        public EObtainerType ObtainerType => EObtainerType.HUDGold;

        public Transform GetTargetTransform() => target;
    }
}
