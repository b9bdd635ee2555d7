namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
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

/// <summary>
/// One challenge: victories and defeats, what they bring, and the way into the next battle. After a battle it counts on, and gives the reward.
/// </summary>
public sealed class ContentsChallengeDetailPresenter
    : Presenter<ChallengeInfo, IOnExitFromDetailPresenter, ContentsChallengeDetailPresenter.ESequenceType>,
        IBackButtonAction
{
    private static readonly TimeSpan CountTime = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan CompleteTime = TimeSpan.FromSeconds(0.5);

    private readonly ReactiveProperty<bool> playingSequence = new();
    private ChallengeInfo info = null!;
    private IOnExitFromDetailPresenter listener = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IBackButtonProcessor backButtonProcessor = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor seasonMaintenanceProcessor = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly IChallengeModel challengeModel = null!;

    [Inject]
    private readonly IScreenLock screenLock = null!;

    [Inject]
    private readonly IChallengeSequenceObservable challengeSequence = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly ChallengeDeckSettingPresenterModelFactory deckSettingModelFactory = null!;

    [Part]
    private readonly Button onExitButton = null!;

    [Part]
    private readonly Button infoButton = null!;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly SlotChallengeStatePresenter challengeStatePresenter = null!;

    /// <summary>One for each number of victories.</summary>
    [Part]
    private readonly SlotRewardIconChallenge[] rewardSlots = null!;

    [Part]
    private readonly SceneObject joinedRoot = null!;

    [Part]
    private readonly Button battleButton = null!;

    [Part]
    private readonly Button deckSettingButton = null!;

    [Part]
    private readonly SlotChallengeJoinButtonsPresenter joinButtonsPresenter = null!;

    /// <summary>What a visit begins with.</summary>
    public enum ESequenceType
    {
        None = 0,

        /// <summary>The player comes from a battle and has won it.</summary>
        Win = 1,
        Lose = 2,

        /// <summary>A reward wasn't taken.</summary>
        Reward = 3,
    }

    void IBackButtonAction.Action() => listener.OnExit(info);

    protected override void OnSetup(ChallengeInfo challenge, IOnExitFromDetailPresenter exitListener, ESequenceType sequenceType)
    {
        (info, listener) = (challenge, exitListener);
        playingSequence.Value = sequenceType != ESequenceType.None;
        backButtonProcessor.Register(this).DisposeOnHide(this);
        onExitButton.OnClick.Subscribe(_ => exitListener.OnExit(challenge)).DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Where(static page => page is not (ENavigationType.Challenge or ENavigationType.Undefined))
            .Subscribe(_ => exitListener.OnExit(challenge))
            .DisposeOnHide(this);
        challenge
            .ScheduleState.CombineLatest(playingSequence, static (state, isPlaying) => (state, isPlaying))
            .Where(static now => now is (ChallengeInfo.EScheduleState.Ended, false))
            .AsUnitObservable()
            .Merge(challengeModel.OnChangedInfos) // the next season has others
            .Subscribe(_ => exitListener.OnExit(challenge))
            .DisposeOnHide(this);

        iconImage.SetSprite(spriteAssetContainer, challenge.IconRid);
        titleText.SetText(challenge.TcChallenge.sid_name);
        challenge.LeftTime.Subscribe(timeText.SetText).DisposeOnHide(this);
        infoButton.BindToOnClick(ShowInfoWindow).DisposeOnHide(this);
        battleButton.BindToOnClick(OnClickBattle).DisposeOnHide(this);
        deckSettingButton.BindToOnClick(OnClickDeckSetting).DisposeOnHide(this);
        ShowRewards();
        challenge
            .JoinState.CombineLatest(playingSequence, static (join, isPlaying) => (join, isPlaying))
            .Subscribe(now => ShowButtons(now.join, now.isPlaying))
            .DisposeOnHide(this);
        ProcessSequence(sequenceType, Showing).FireAndForget();
    }

    private void ShowButtons(ChallengeInfo.EJoinState join, bool isPlaying)
    {
        if (join == ChallengeInfo.EJoinState.NotJoined)
            challengeStatePresenter.Hide();
        else if (!challengeStatePresenter.IsShow)
            challengeStatePresenter.HideOnHide(this).Show(info, playingSequence);

        joinedRoot.SetActive(!isPlaying && join == ChallengeInfo.EJoinState.Joined);
        if (!isPlaying && join == ChallengeInfo.EJoinState.JoinedAndFailed)
            joinButtonsPresenter.HideOnHide(this).Show(info, null);
        else
            joinButtonsPresenter.Hide();
    }

    private void ShowRewards()
    {
        var received = info.RmChallengeInfo.CurrentValue?.WinsReward.CurrentValue ?? 0;
        foreach (var (i, slot) in rewardSlots.Index())
        {
            var wins = i + 1;
            if (FindReward(wins) is not { } reward)
            {
                slot.Hide();
                continue;
            }

            slot.HideOnHide(this).Show(i, reward.id_item, received >= wins, null, null);
            slot.TooltipTrigger.OnShowAsObservable()
                .Subscribe(at =>
                    tooltipManager
                        .Show<TooltipRewardInfoChallengePresenter>(
                            at,
                            tooltip => tooltip.Show(reward.id_item, reward.cnt, TextSetter.FromFormat("challenge_main_win_reward", wins)),
                            this
                        )
                        .FireAndForget()
                )
                .DisposeOnHide(this);
        }
    }

    private tc_challenge_reward? FindReward(int wins) => info.Rewards.FirstOrDefault(row => row.win == wins);

    private async Task ShowInfoWindow() =>
        (await rootCanvasPresenterFactory.Open<WindowChallengeInfoPresenter>(window => window.Show(info)))?.HideOnHide(this);

    private async Task OnClickBattle()
    {
        if (!seasonMaintenanceProcessor.CanPlayBattle())
            return;

        var (rules, deck) = (info.TcChallenge, ChallengeUtility.GetDeckSettingProperty(info, tableFacade));
        await sceneProcessor.MatchAndChangeScene(
            hrGame,
            GameModeExtension.ToEnum(rules.game_mode),
            new ChallengeMatchParameter(
                info.Id,
                info.Level,
                card => ChallengeUtility.RefineCardLevel(tableFacade, rules, deck, card),
                card => ChallengeUtility.RefineIsActiveSpecialRune(tableFacade, rules, deck, card)
            )
        );
    }

    private Task OnClickDeckSetting() => OpenDeckSetting(deckSettingModelFactory.Create(info));

    private async Task OpenDeckSetting(ICardSettingPresenterModel deck)
    {
        var window = await rootCanvasPresenterFactory.Open<WindowCardSettingPresenter>(w =>
            w.Show(deck, () => ShowInfoWindow().FireAndForget())
        );
        window?.HideOnHide(this);
        (deck as IDisposable)?.DisposeOnHide(this); // the window still tells it what was chosen
    }

    /// <summary>Some challenges are played with a deck of their own. Nobody gets into a battle without one.</summary>
    private async Task ProcessDeckSetting()
    {
        var hasDeck = ChallengeUtility.GetDeckSettingProperty(info, tableFacade) is not null;
        deckSettingButton.SetActive(hasDeck);
        if (!hasDeck)
            return;

        var deck = deckSettingModelFactory.Create(info);
        if (deck.SelectTowerId == 0 || deck.SelectUnitIds.Contains(0))
            await OpenDeckSetting(deck);
        else
            (deck as IDisposable)?.Dispose();
    }

    private async Task ProcessSequence(ESequenceType type, CancellationToken showing)
    {
        try
        {
            await ProcessDeckSetting();
            if (type is ESequenceType.Win or ESequenceType.Lose)
                challengeSequence.State.Value = EChallengeSequenceState.Processing;
            if (info.RmChallengeInfo.CurrentValue is { } standing)
                await ProcessResult(type, standing, showing);
            if (showing.IsCancellationRequested)
                return;

            playingSequence.Value = false;
            if (info.JoinState.CurrentValue == ChallengeInfo.EJoinState.Complete)
                await Leave(showing);
        }
        finally
        {
            challengeSequence.State.Value = EChallengeSequenceState.Complete;
        }
    }

    private async Task ProcessResult(ESequenceType type, RMChallengeInfo standing, CancellationToken showing)
    {
        var (wins, losses) = (standing.Wins.CurrentValue, standing.Losses.CurrentValue);
        if (type == ESequenceType.Win)
        {
            await Count(Math.Max(0, wins - 1), losses, wins, losses, showing);
        }
        else if (type == ESequenceType.Lose && !info.IsNoFailType)
        {
            await Count(wins, Math.Max(0, losses - 1), wins, losses, showing);
            if (info.JoinState.CurrentValue == ChallengeInfo.EJoinState.JoinedAndFailed)
                systemMessage.ShowMessage("challenge_main_end_sys");
        }

        // one after the other, also those that an error once left behind
        if (type is ESequenceType.Win or ESequenceType.Reward)
            for (var next = standing.WinsReward.CurrentValue + 1; next <= wins && standing.WinsReward.CurrentValue + 1 == next; next++)
                await TakeReward(standing, next, showing);
    }

    private async Task Count(int oldWins, int oldLosses, int wins, int losses, CancellationToken showing)
    {
        using var untouchable = screenLock.Lock();
        challengeStatePresenter.SetForceValue(oldWins, oldLosses, false, false);
        await sceneProcessor.UntilChangingComplete; // the way from the battle ends behind a loading screen
        await Task.Delay(CountTime, Stage.TimeProvider, showing);
        challengeStatePresenter.SetForceValue(wins, losses, wins > oldWins, losses > oldLosses);
        if (wins > oldWins)
            await Task.Delay(CountTime, Stage.TimeProvider, showing);
    }

    private async Task TakeReward(RMChallengeInfo standing, int wins, CancellationToken showing)
    {
        challengeStatePresenter.SetForceValue(standing.Wins.CurrentValue, standing.Losses.CurrentValue, false, false);
        if (FindReward(wins) is not { } reward || rewardSlots.ElementAtOrDefault(wins - 1) is not { } slot)
            return;

        var item = new ItemInfo(reward.id_item, reward.cnt);
        if (await rootCanvasPresenterFactory.Open<ClipChallengeRewardPresenter>(clip => clip.Show(slot.Area, item)) is { } clip)
            await clip.HideOnHide(this).OnHideAsObservable().FirstAsync(showing);
        await obtainResourceProcessor.Process(
            this,
            reward.id_item,
            reward.cnt,
            challengeModel.RequestReward(info, wins),
            slot.Transform,
            false
        );
        await Task.Delay(CountTime, Stage.TimeProvider, showing);
        if (standing.WinsReward.CurrentValue >= wins)
            slot.SetReceived();
    }

    /// <summary>There is nothing more to win.</summary>
    private async Task Leave(CancellationToken showing)
    {
        using var untouchable = screenLock.Lock();
        await Task.Delay(CompleteTime, Stage.TimeProvider, showing);
        systemMessage.ShowMessage("challenge_menu_finished_sys");
        listener.OnExit(info);
    }
}
