namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The week's race: the player's points, the ways into it, and what player and clan win.</summary>
public sealed class SlotGameModeRaceTrackPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor seasonMaintenanceProcessor = null!;

    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly IRaceTrackModel raceTrackModel = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Inject]
    private readonly IRaceTrackClanModel raceTrackClanModel = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Part]
    private readonly Label scoreText = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    [Part]
    private readonly Button itemInfoButton = null!;

    [Part]
    private readonly Button rewardButton = null!;

    [Part]
    private readonly Button randomMatchButton = null!;

    [Part]
    private readonly Button clanMatchButton = null!;

    /// <summary>"locked" or "open".</summary>
    [Part]
    private readonly StateActivator lockState = null!;

    [Part]
    private readonly TextSetter lockText = null!;

    /// <summary>Shows the parts of a <see cref="RacetrackClanRewardState"/>.</summary>
    [Part]
    private readonly StateActivator clanRankingRewardState = null!;

    [Part]
    private readonly Button clanRewardButton = null!;

    [Part]
    private readonly Button clanRankingButton = null!;

    protected override void OnSetup()
    {
        raceTrackModel.Score.SubscribeToText(scoreText).DisposeOnHide(this);
        raceTrackModel.LeftTimeObservable.Subscribe(left => leftTimeText.SetText(left)).DisposeOnHide(this);
        raceTrackModel.IsUnlocked.Subscribe(ShowLock).DisposeOnHide(this);
        raceTrackClanModel.RewardState.Subscribe(state => clanRankingRewardState.SetState($"{state}")).DisposeOnHide(this);

        itemInfoButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowRaceTrackItemInfoPresenter>(static w => w.Show()))
            .DisposeOnHide(this);
        rewardButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowRaceTrackPresenter>(static w => w.Show()))
            .DisposeOnHide(this);
        clanRankingButton
            .BindToOnClick(() =>
                rootCanvasPresenterFactory.Open<WindowRankPresenter>(static w => w.Show(WindowRankPresenter.Tab.RaceTrackRanking))
            )
            .DisposeOnHide(this);
        randomMatchButton.BindToOnClick(OnClickRandomMatch).DisposeOnHide(this);
        clanMatchButton.BindToOnClick(OnClickClanMatch).DisposeOnHide(this);
        clanRewardButton.BindToOnClick(OnClickClanReward).DisposeOnHide(this);
        Announce();
    }

    private void ShowLock(bool isUnlocked)
    {
        lockState.SetState(isUnlocked ? "open" : "locked");
        lockText.SetTextFormat("racetrack_lock_user_level", raceTrackModel.UnlockLevel.CurrentValue);
    }

    /// <summary>Draws the eye to it when it has just opened to the player.</summary>
    private void Announce()
    {
        if (
            !raceTrackModel.IsUnlocked.CurrentValue
            || !raceTrackModel.IsActiveSeason.CurrentValue
            || serverCacheModel.ContentOpen.ConfirmRaceTrackContentOpen.CurrentValue
        )
            return;

        Area.Play(Movement.Reward);
        serverCacheModel.ContentOpen.SetRaceTrackContentConfirm(true);
    }

    private async Task OnClickRandomMatch()
    {
        if (seasonMaintenanceProcessor.CanPlayBattle() && systemMessage.AllowsDeck(GameMode.racetrack_random, presetModel, tableFacade))
            await sceneProcessor.MatchAndChangeScene(hrGame, GameMode.racetrack_random);
    }

    private async Task OnClickClanMatch()
    {
        if (seasonMaintenanceProcessor.CanPlayBattle())
            await rootCanvasPresenterFactory.Open<WindowModeFriendSelectPresenter>(static w =>
                w.Show(GameMode.racetrack_clan, GameMode.racetrack_friend)
            );
    }

    private async Task OnClickClanReward()
    {
        var result = await raceTrackClanModel.RequestReward();
        if (!result.Success)
        {
            Log.Error("클랜 RaceTrack 보상 요청 실패.");
            return;
        }

        if (await rootCanvasPresenterFactory.Open<ClipRaceTrackClanRewardPresenter>(c => c.Show(result)) is { IsShow: true } clip)
            await clip.OnHideAsObservable().FirstAsync();
        await rewardSequenceProcessor.OpenBoxes(result.Rewards);
    }
}
