namespace Vorn.Tiel;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// Receives the player on the main screen: makes sure that they are logged in, brings them back into a battle that still runs, and otherwise
/// shows the pages and what has happened meanwhile.
/// </summary>
public sealed class OutGameSceneMain : Component, ISceneReadyObservable, IBackButtonAction
{
    private readonly ReactiveProperty<bool> readyObservable = new();
    private readonly CancellationTokenSource cancellationTokenSource = new();
    private IDisposable? backButton;

    [Inject]
    private readonly GameLaunchProcessor gameLaunchProcessor = null!;

    [Inject]
    private readonly ReconnectInGameProcessor reconnectInGameProcessor = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly IChallengeSequenceObservable challengeSequenceObservable = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly IScreenLock screenLock = null!;

    public required ContentsOutGameGroupPresenter ContentsOutGameGroupPresenter { get; init; }

    public required NavigationOutGamePresenter NavigationOutGamePresenter { get; init; }

    public required HUDBarPresenter HudBarPresenter { get; init; }

    public ReadOnlyReactiveProperty<bool> Ready => readyObservable;

    void IBackButtonAction.Action() => systemPopup.AskToQuit().FireAndForget();

    protected override void OnStart()
    {
        Log.Info("OutGameSceneMain - Start");
        backButton = backButtonProcessor.Register(this);
        OfferTriggers(Stage.Contexts.Get("outgame"));
        Receive(cancellationTokenSource.Token).FireAndForget();
    }

    protected override void OnDestroy()
    {
        backButton?.Dispose();
        cancellationTokenSource.Cancel();
        cancellationTokenSource.Dispose();
        readyObservable.Dispose();
    }

    /// <summary>What developers can't wait for, beside what the server does for them.</summary>
    private static void OfferTriggers(Context services)
    {
        services.Offer(
            "ToggleChatConnection",
            () => (services.TryResolve<IChatSocketConnection>() as ChatSocketModel)?.TestToggleConnection()
        );
        services.Offer("SetEpicRequestDay", (DayOfWeek day) => ClanRequestUtility.FakeBonusCardRequestDayOfWeek(day));
        services.Offer("ResetInviteAd", () => (services.TryResolve<IInviteAdProcessor>() as InviteAdProcessor)?.CheatResetCoolTime());
    }

    private async Task Receive(CancellationToken token)
    {
        bool isWelcome;
        try
        {
            isWelcome = await LogIn();
            if (isWelcome && !token.IsCancellationRequested)
                await ShowPages();
        }
        finally
        {
            // Whatever has happened: the change that led here waits for it, and the next one for that.
            if (!readyObservable.IsDisposed)
                readyObservable.Value = true;
        }

        using (HoldForLesson())
            await sceneProcessor.UntilChangingComplete;
        if (token.IsCancellationRequested)
            return;

        if (isWelcome)
            await Greet(token);
        else
            sceneProcessor.ChangeScene(SceneProcessor.LoginScene, false, false).FireAndForget();
    }

    /// <summary>
    /// Whoever is in the middle of a lesson is led on as soon as the curtain is open. What they tapped on before that would lie over what the
    /// lesson points at.
    /// </summary>
    private IDisposable? HoldForLesson() =>
        tutorialModel.IsMainComplete() && tutorialModel.LeagueTutorialStep.CurrentValue != ELeagueTutorialStep.Intro
            ? null
            : screenLock.Lock();

    /// <returns>Whether there is a player to receive.</returns>
    private async Task<bool> LogIn()
    {
        var launch = await gameLaunchProcessor.Launch(PlatformLoginTypeInfo.VornLogin);
        switch (launch.ResultCode)
        {
            case GameLaunchProcessor.ELaunchResult.Success or GameLaunchProcessor.ELaunchResult.AlreadySessionLogin:
                return true;
            case GameLaunchProcessor.ELaunchResult.NeedToReconnect:
                // Another change leads into the battle.
                readyObservable.Value = true;
                await reconnectInGameProcessor.TryReconnect(launch.ReconnectBattleId);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Ends when there is something to be seen on every page.</summary>
    private Task ShowPages()
    {
        Log.Info("OutGameSceneMain - Show UIs");
        ContentsOutGameGroupPresenter.Show();
        NavigationOutGamePresenter.Show();
        HudBarPresenter.Show();
        return ContentsOutGameGroupPresenter.WaitForAllContentLoaded();
    }

    private async Task Greet(CancellationToken token)
    {
        await challengeSequenceObservable.State.Until(
            static state => state is EChallengeSequenceState.None or EChallengeSequenceState.Complete,
            token
        );
        await navigationOutGameModel.SelectedType.Until(static type => type != ENavigationType.Undefined, token);
        var services = Stage.Contexts.Get("outgame");
        bool? isBeginner = null; // until somebody asks: the last battle may have been the end of the lessons
        foreach (var greeting in Greeting.All)
        {
            if (
                (!greeting.IsForBeginners && (isBeginner ??= !services.TryResolve<ITutorialModel>().IsMainComplete()))
                || greeting.Show(services, token) is not { } showing
            )
                continue;

            await showing;
            token.ThrowIfCancellationRequested();
            Log.Info($"OutGameSceneMain - {greeting.Name} 완료");
        }
    }
}
