namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The tug of war: when it is open, and what the day's first victories bring.</summary>
public sealed class SlotGameModePushPresenter : Presenter
{
    [Inject]
    private readonly IPushGameModeModel pushGameModeModel = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    /// <summary>How long until it closes, or opens again.</summary>
    [Part]
    private readonly SceneObject timeRoot = null!;

    [Part]
    private readonly TextSetter timeTitleText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly Button matchButton = null!;

    [Part]
    private readonly GrayScaleController matchButtonGrayScaleController = null!;

    [Part]
    private readonly SlotGameModePushRewardPresenter[] rewardSlots = [];

    /// <summary>Shown to those who have given up a game and wait for the next.</summary>
    [Part]
    private readonly SceneObject surrenderLockTimeRoot = null!;

    [Part]
    private readonly TextSetterForTime surrenderLockRemainingTimeText = null!;

    /// <summary>"locked" or "open".</summary>
    [Part]
    private readonly StateActivator lockState = null!;

    [Part]
    private readonly TextSetter lockText = null!;

    protected override void OnSetup()
    {
        var model = pushGameModeModel;
        lockText.SetTextFormat("push_lock_user_level", model.GetRequireUserLevel());
        model.IsRequiredLevel.Subscribe(isReached => lockState.SetState(isReached ? "open" : "locked")).DisposeOnHide(this);
        model
            .Opened.Subscribe(isOpen => timeTitleText.SetText(isOpen ? "challenge_menu_end_time" : "challenge_menu_start_time"))
            .DisposeOnHide(this);
        model.RemainingTime.Subscribe(ShowTime).DisposeOnHide(this);
        model.Locked.SubscribeToGameObjectActive(surrenderLockTimeRoot).DisposeOnHide(this);
        model.SurrenderLockRemainingTime.Subscribe(left => surrenderLockRemainingTimeText.SetText(left)).DisposeOnHide(this);
        model
            .Opened.CombineLatest(model.Locked, static (isOpen, isLocked) => isOpen && !isLocked)
            .Subscribe(canPlay => matchButtonGrayScaleController.SetGrayScale(!canPlay))
            .DisposeOnHide(this);
        foreach (var (index, slot) in rewardSlots.Index())
            slot.HideOnHide(this).Show(model.GetRewardModel(index));
        matchButton.BindToOnClick(OnClickMatch).DisposeOnHide(this);
    }

    private void ShowTime(int left)
    {
        timeRoot.SetActive(left > 0);
        timeText.SetText(left);
    }

    private async Task OnClickMatch()
    {
        if (!pushGameModeModel.Opened.CurrentValue)
            systemMessage.ShowMessage("push_not_open_sys");
        else if (pushGameModeModel.Locked.CurrentValue)
            systemMessage.ShowMessage("push_surrender_penalty_time_sys");
        else
            await sceneProcessor.MatchAndChangeScene(hrGame, GameMode.push_random);
    }
}
