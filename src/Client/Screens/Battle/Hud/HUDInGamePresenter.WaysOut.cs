namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <content>How the player leaves the battle: not without being asked.</content>
public sealed partial class HUDInGamePresenter : IBackButtonAction
{
    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly SceneParameterHolderModel sceneParameterHolderModel = null!;

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    /// <summary>Lessons hide it: nobody gives up there.</summary>
    [Part]
    private readonly SceneObject? surrenderRoot;

    [Part]
    private readonly Button? surrenderButton;

    [Part]
    private readonly Button? exitButton;

    /// <summary>Only who fights against somebody can give up.</summary>
    private bool CanSurrender => inGameModel is { CanControl: true, IsPracticeMode: false };

    /// <summary>Whoever is to choose a unit goes back to the battle first.</summary>
    public void Action()
    {
        if (inGameModel.PlayerBoardState.CurrentValue == BoardEntity.State.SelectUnit)
            worldObserver.CardActionSystem.WaitUnitSelect(null, true, null);
        else
            (CanSurrender ? Surrender() : Exit()).FireAndForget();
    }

    private void SetupWaysOut()
    {
        surrenderRoot.SetActiveIfNotNull(CanSurrender);
        exitButton.SetActiveIfNotNull(!CanSurrender);
        if (CanSurrender)
            surrenderButton?.OnClick.Subscribe(this, static (_, hud) => hud.Surrender().FireAndForget()).DisposeOnHide(this);
        else
            exitButton?.OnClick.Subscribe(this, static (_, hud) => hud.Exit().FireAndForget()).DisposeOnHide(this);
        backButtonProcessor.Register(this).DisposeOnHide(this);
    }

    private async Task Surrender()
    {
        if (inGameModel.GameState.CurrentValue == GameState.Playing && surrenderRoot?.IsActive != false)
            (await rootCanvasPresenterFactory.Create<WindowSurrenderPresenter>())?.Show().HideOnHide(this);
    }

    private async Task Exit()
    {
        using var ended = new CancellationTokenSource();
        using var following = inGameModel
            .GameState.Skip(1)
            .Where(static state => state == GameState.End)
            .Subscribe(ended, static (_, e) => e.Cancel());
        var question = TextSetter.FromSid("practice_exit_confirm");
        if (await systemPopup.Show(question, ended.Token, ESystemPopupType.YesNo) != ESystemPopupResult.Yes)
            return;

        inGameModel.Exit();
        if (inGameModel.IsPracticeMode)
            sceneParameterHolderModel.GetOrCreateOutGameSceneParameter().NavigationType = ENavigationType.Deck;
        await (
            inGameModel.BattleType == BattleType.Replay
                ? sceneProcessor.ChangeScene(SceneProcessor.ReplayScene, false, false)
                : sceneProcessor.LeaveBattle()
        );
    }
}
