namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI.Samples;

/// <summary>Lessons of a player who taps whatever they are shown, and nothing else.</summary>
[Collection("HTTP")] // seasons end when others set the servers' clock
public sealed class FeatureTutorialTests : UiTest
{
    private readonly Context context;
    private readonly Button button;

    public FeatureTutorialTests()
    {
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        ContentTables.Fill(tables.GetTableMap());
        context = CreateServices();
        InterfaceServices.AddTo(context);
        context.RegisterParentInstance(tables);
        context.RegisterInstance<ITutorialModel>(new Progress(Say));
        context.Register<TutorialUtility>();
        button = AddArea("button").AddComponent<Button>();
        button.OnClick.Subscribe(_ => Say("tap"));
    }

    public override void Dispose()
    {
        context.Destroy();
        base.Dispose();
    }

    [Fact]
    public void The_first_point_for_masteries_is_spent_together_once()
    {
        SamplePlayer.Enter(context, """{ "user": { "id_user": 1, "level": 1 } }""", Service.Of<UserInfo>(typeof(IUserInfo)));
        context.Register<MasteryTutorialProcessor>();
        var lesson = context.Resolve<MasteryTutorialProcessor>()!;
        var window = AddArea("window").AddComponent<EmptyPresenter>();
        window.Show();
        Assert.True(lesson.Run(window, button.Object).IsCompletedSuccessfully);
        Assert.Empty(Calls);

        context.Resolve<ServerResponseMap>()!.UpdateFromJson(VornJsonMapper.ToObject("""{ "user": { "level": 2 } }"""));
        var running = lesson.Run(window, button.Object);
        Assert.Single(Logged(() => Assert.True(lesson.Run(window, button.Object).IsCompletedSuccessfully)));
        Play(() => Calls.Count == 3);
        Play(() => false);
        Assert.False(running.IsCompleted);
        window.Hide();
        Play(() => running.IsCompleted);
        Assert.Equal(["1010", "tap", "2010", "3010"], Calls);

        Assert.True(lesson.Run(window, button.Object).IsCompletedSuccessfully);
        Assert.Equal(4, Calls.Count);
    }

    [Fact]
    public void Whoever_closes_the_game_after_their_first_point_hears_the_rest_about_masteries_the_next_time()
    {
        SamplePlayer.Enter(context, """{ "user": { "id_user": 1, "level": 2 } }""", Service.Of<UserInfo>(typeof(IUserInfo)));
        context.Register<MasteryTutorialProcessor>();
        var progress = (Progress)context.Resolve<ITutorialModel>()!;
        progress.MasteryTutorialStep.Value = EMasteryTutorialStep.SelectSlot;
        var window = AddArea("window").AddComponent<EmptyPresenter>();
        window.Show();
        var running = context.Resolve<MasteryTutorialProcessor>()!.Run(window, button.Object);
        Step(1);
        Assert.Contains(
            context.Resolve<UIRoot>()!.RootUITransform!.Object.GetComponentsInChildren<Button>(),
            static b => b.Object.Name == "closeArea"
        );
        Play(() => false);
        window.Hide();
        Play(() => running.IsCompleted);
        Assert.Equal(["3010"], Calls);
    }

    [Theory]
    [InlineData(13, "")]
    [InlineData(14, "1010 tap 2010")]
    public void Whoever_reaches_the_league_is_led_to_its_ladder(int band, string expected)
    {
        ArenaSamples.AddSeason(context, 3600, band, 1000);
        context.Register<LeagueTutorialProcessor>();
        var outGame = Stage.Contexts.Create("outgame").LinkTo("default");
        var screen = new TutorialHelperOutGame();
        outGame.RegisterInstance<ITutorialHelperOutGame>(screen);
        ITutorialNotifierOutGame notifier = screen;
        notifier.OnShowArenaButton(button);
        button.OnClick.Subscribe(_ => notifier.OnShowOutGameArenaPresenter());

        var running = context.Resolve<LeagueTutorialProcessor>()!.RunTutorial();
        Play(() => running.IsCompleted);
        Assert.True(running.IsCompletedSuccessfully);
        Assert.Equal(expected, string.Join(' ', Calls));
    }

    /// <summary>Taps the dialogs and where the arrow points, for ten seconds at most.</summary>
    private void Play(Func<bool> isDone)
    {
        SceneObject[] roots = [context.Resolve<UIRoot>()!.RootUITransform!.Object, ((Component)context.Resolve<IScreenLock>()!).Object];
        for (var i = 0; i < 100 && !isDone(); i++)
        {
            Step(0.1);
            foreach (var part in roots.SelectMany(static root => root.GetComponentsInChildren<Button>()).ToArray())
                if (part.Object.Name is "closeArea" or "passThrough")
                    part.Click();
        }
    }

    /// <summary>Remembers steps as the server does.</summary>
    private sealed class Progress(Action<string> say) : ITutorialModel
    {
        private readonly HashSet<ETutorialType> complete = [];

        public ReadOnlyReactiveProperty<bool> IsLoaded { get; } = new ReactiveProperty<bool>(true);

        public ReadOnlyReactiveProperty<EMainTutorialStep> MainTutorialStep => throw new NotSupportedException();

        public ReactiveProperty<EMasteryTutorialStep> MasteryTutorialStep { get; } = new();

        ReadOnlyReactiveProperty<EMasteryTutorialStep> ITutorialModel.MasteryTutorialStep => MasteryTutorialStep;

        public ReadOnlyReactiveProperty<EDorozPassTutorialStep> DorozPassTutorialStep => throw new NotSupportedException();

        public ReadOnlyReactiveProperty<ECardLevelUpTutorialStep> CardLevelUpTutorialStep => throw new NotSupportedException();

        public ReadOnlyReactiveProperty<ELeagueTutorialStep> LeagueTutorialStep => throw new NotSupportedException();

        public ReadOnlyReactiveProperty<int> MainCombatCount => throw new NotSupportedException();

        public bool SkipBattleButtonTemporary { get; set; }

        public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EMainTutorialStep step) =>
            Save(ETutorialType.Main, (int)step, TutorialStepUtility.IsComplete(step));

        public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EMasteryTutorialStep step) =>
            Save(ETutorialType.Mastery, (int)step, TutorialStepUtility.IsComplete(step));

        public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EDorozPassTutorialStep step) =>
            Save(ETutorialType.DorozPass, (int)step, TutorialStepUtility.IsComplete(step));

        public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(ECardLevelUpTutorialStep step) =>
            Save(ETutorialType.CardLevelUp, (int)step, TutorialStepUtility.IsComplete(step));

        public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(ELeagueTutorialStep step) =>
            Save(ETutorialType.League, (int)step, TutorialStepUtility.IsComplete(step));

        public bool GetIsComplete(ETutorialType type) => complete.Contains(type);

        private Task<(JsonData? Response, ObtainItemList? Obtained)> Save(ETutorialType type, int step, bool isLast)
        {
            say($"{step}");
            if (isLast)
                complete.Add(type);
            return Task.FromResult<(JsonData?, ObtainItemList?)>(default);
        }
    }
}
