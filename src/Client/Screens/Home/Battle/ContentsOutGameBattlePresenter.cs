namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The page from which battles begin: the player's favourite character, the deck, and one great button.</summary>
[ResourceKey("Contents_OutGame_Battle")]
public sealed class ContentsOutGameBattlePresenter : Presenter
{
    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor seasonMaintenanceProcessor = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly IBattleResultSequenceProcessor? battleResultSequenceProcessor;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly IShortTermRaceModel shortTermRaceModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Inject]
    private readonly IEventBurstModel eventBurstModel = null!;

    [Inject]
    private readonly IAttendanceEventModel attendanceEventModel = null!;

    [Inject]
    private readonly ISeasonAttendanceEventModel seasonAttendanceEventModel = null!;

    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Part]
    private readonly CharacterViewImagePresenter? characterViewImagePresenter;

    [Part]
    private readonly ButtonUserInfoPresenter? buttonUserInfoPresenter;

    [Part]
    private readonly ButtonDorozPassPresenter? buttonDorozPassPresenter;

    [Part]
    private readonly ButtonArenaInfoPresenter? buttonArenaInfoPresenter;

    [Part]
    private readonly ButtonQuestPresenter? buttonQuestPresenter;

    [Part]
    private readonly ButtonQuestGuidePresenter? buttonQuestGuidePresenter;

    [Part]
    private readonly ButtonSeasonQuestPresenter? buttonSeasonQuestPresenter;

    [Part]
    private readonly ButtonAttendanceEventPresenter? buttonAttendanceEventPresenter;

    [Part]
    private readonly ButtonSeasonAttendanceEventPresenter? buttonSeasonAttendanceEventPresenter;

    [Part]
    private readonly ButtonEventBurstPresenter? buttonEventBurstPresenter;

    [Part]
    private readonly SlotTutorialPresenter? slotTutorialPresenter;

    [Part]
    private readonly SlotCurrentDeckPresenter? slotCurrentDeckPresenter;

    [Part]
    private readonly ContentsOutGameVBoxPresenter? vBoxPresenter;

    [Part]
    private readonly Button? playPvPButton;

    /// <summary>Leads to all other ways to play.</summary>
    [Part]
    private readonly Button? playInfButton;

    [Part]
    private readonly ButtonGameModePresenter? buttonGameModePresenter;

    [Part]
    private readonly Button? rankingButton;

    /// <summary>Only there while a short race is held.</summary>
    [Part]
    private readonly ButtonShortTermRacePresenter? buttonShortTermRacePresenter;

    [Part]
    private readonly Button? inviteButton;

    [Part]
    private readonly Button? menuButton;

    protected override void OnSetup()
    {
        playInfButton.BindToOnClick(OnClickMultiInf).DisposeOnHide(this);
        playPvPButton.BindToOnClick(OnClickMultiPvP).DisposeOnHide(this);
        vBoxPresenter?.HideOnHide(this).Show();
        buttonUserInfoPresenter?.HideOnHide(this).Show();
        buttonDorozPassPresenter?.HideOnHide(this).Show();
        buttonArenaInfoPresenter?.HideOnHide(this).Show();
        buttonQuestPresenter?.HideOnHide(this).Show();
        ShowForATime();
        slotCurrentDeckPresenter?.HideOnHide(this).Show();
        ShowFavorite();
        inviteButton?.BindWithShowPresenter<WindowInvitePresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        menuButton?.OnClick.Subscribe(this, static (_, page) => page.OnClickMenu()).DisposeOnHide(this);
        slotTutorialPresenter?.HideOnHide(this).Show();
        tutorialNotifierOutGame.OnShowArenaButton(buttonArenaInfoPresenter?.Object.GetComponent<Button>());
        navigationOutGameModel
            .OnRequestSelectAgain.Where(page => page == ENavigationType.Battle && tutorialModel.IsMainComplete())
            .Where(_ => battleResultSequenceProcessor is not { IsPlaying.CurrentValue: true }) // it would cover what the battle has brought
            .Subscribe(_ => rootCanvasPresenterFactory.Open<WindowArenaInfoPresenter>(static window => window.Show()).FireAndForget())
            .DisposeOnHide(this);
        buttonGameModePresenter?.HideOnHide(this).Show();
        rankingButton.BindToOnClick(OnClickRanking).DisposeOnHide(this);
    }

    /// <summary>What is there for a season, for an event, or as soon as new players have learned to play.</summary>
    private void ShowForATime()
    {
        var hasLearned = tutorialModel.ObserveMainComplete().DistinctUntilChanged();
        buttonQuestGuidePresenter?.ShowWhile(hasLearned, this, static button => button.Show());
        buttonSeasonQuestPresenter?.ShowWhile(
            seasonQuestModel.Opened.CombineLatest(seasonQuestModel.Active, static (isOpened, isActive) => isOpened && isActive),
            this,
            static button => button.Show()
        );
        buttonEventBurstPresenter?.ShowWhile(
            eventBurstModel.CurrentEventBurstTable.Select(static row => row != null),
            this,
            static button => button.Show()
        );
        buttonAttendanceEventPresenter?.ShowWhile(
            attendanceEventModel
                .InitComplete.Where(static isComplete => isComplete)
                .Take(1)
                .SelectMany(_ => attendanceEventModel.Enable)
                .CombineLatest(hasLearned, static (isOn, hasLearned) => isOn && hasLearned),
            this,
            static button => button.Show()
        );
        buttonSeasonAttendanceEventPresenter?.ShowWhile(
            seasonAttendanceEventModel.AvailableObservable(),
            this,
            button => button.Show(seasonAttendanceEventModel.GetCurrentTcSeasonAttendance()!)
        );
        buttonShortTermRacePresenter?.ShowWhile(
            shortTermRaceModel
                .State.CombineLatest(hasLearned, static (state, hasLearned) => hasLearned && state != EShortTermRaceState.None)
                .DistinctUntilChanged(),
            this,
            button => button.Show(shortTermRaceModel)
        );
    }

    private void ShowFavorite()
    {
        if (characterViewImagePresenter is null)
        {
            Log.Error("-76211|ContentsOutGameBattlePresenter - userInfoModel is null");
            return;
        }

        var resourceKey = userInfo.FavoriteCardId.Select(GetCharacterKey).ToReadOnlyReactiveProperty("").DisposeOnHide(this);
        characterViewImagePresenter.HideOnHide(this).Show(resourceKey, true);
    }

    /// <summary>Common cards have no pose of their own; they stand as they do in battles.</summary>
    private string GetCharacterKey(int cardId) =>
        tableFacade.GetTable<TableCard>().GetValue(cardId, false) is not { } card ? ""
        : string.IsNullOrEmpty(card.rid_live2d) ? card.rid_prefab ?? ""
        : card.rid_live2d;

    private async Task OnClickMultiPvP()
    {
        if (seasonMaintenanceProcessor.CanPlayBattle())
            await sceneProcessor.MatchAndChangeScene(hrGame, GameMode.pvp_random);
    }

    private async Task OnClickRanking()
    {
        await rootCanvasPresenterFactory.Open<WindowRankPresenter>(static w => w.Show(WindowRankPresenter.Tab.CrownRanking));
        gameEventLogger.LogEvent(EGameEventKey.SHOW_RANKING, gameEventLogger.MakeDefaultParam());
    }

    private Task OnClickMultiInf() => rootCanvasPresenterFactory.Open<WindowGameModePresenter>(static window => window.Show());

    private void OnClickMenu() => tooltipManager.Show<TooltipMainMenuPresenter>(menuButton!.Area, EAnchorEdge.Bottom, this).FireAndForget();
}
