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
public sealed partial class ContentsOutGameBattlePresenter : Presenter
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
        ShowSeasonQuests();
        playInfButton.BindToOnClick(OnClickMultiInf).DisposeOnHide(this);
        playPvPButton.BindToOnClick(OnClickMultiPvP).DisposeOnHide(this);
        vBoxPresenter?.HideOnHide(this).Show();
        buttonUserInfoPresenter?.HideOnHide(this).Show();
        buttonDorozPassPresenter?.HideOnHide(this).Show();
        buttonArenaInfoPresenter?.HideOnHide(this).Show();
        buttonQuestPresenter?.HideOnHide(this).Show();
        tutorialModel
            .MainTutorialStep.Where(static step => step == EMainTutorialStep.CompleteAll)
            .Subscribe(_ => buttonQuestGuidePresenter?.HideOnHide(this).Show())
            .DisposeOnHide(this);
        ShowAttendance();
        eventBurstModel
            .CurrentEventBurstTable.Subscribe(row =>
            {
                buttonEventBurstPresenter?.Hide();
                if (row != null)
                    buttonEventBurstPresenter?.HideOnHide(this).Show();
            })
            .DisposeOnHide(this);
        slotCurrentDeckPresenter?.HideOnHide(this).Show();
        ShowFavorite();
        inviteButton?.BindWithShowPresenter<WindowInvitePresenter>(rootCanvasPresenterFactory).DisposeOnHide(this);
        menuButton?.OnClick.Subscribe(this, static (_, page) => page.OnClickMenu()).DisposeOnHide(this);
        slotTutorialPresenter?.HideOnHide(this).Show();
        tutorialNotifierOutGame.OnShowArenaButton(buttonArenaInfoPresenter?.Object.GetComponent<Button>());
        buttonGameModePresenter?.HideOnHide(this).Show();
        rankingButton.BindToOnClick(OnClickRanking).DisposeOnHide(this);
        shortTermRaceModel
            .State.Select(state => state != EShortTermRaceState.None && tutorialModel.IsMainComplete())
            .DistinctUntilChanged()
            .Subscribe(ShowRace)
            .DisposeOnHide(this);
    }

    /// <summary>New players hear of presents for coming back once they have learned to play.</summary>
    private void ShowAttendance()
    {
        attendanceEventModel
            .InitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .SelectMany(_ => attendanceEventModel.Enable)
            .CombineLatest(tutorialModel.ObserveMainComplete(), static (isOn, hasLearned) => isOn && hasLearned)
            .DistinctUntilChanged()
            .Subscribe(isOn =>
            {
                buttonAttendanceEventPresenter?.Hide();
                if (isOn)
                    buttonAttendanceEventPresenter?.HideOnHide(this).Show();
            })
            .DisposeOnHide(this);
        seasonAttendanceEventModel
            .AvailableObservable()
            .Subscribe(isOn =>
            {
                buttonSeasonAttendanceEventPresenter?.Hide();
                if (isOn && seasonAttendanceEventModel.GetCurrentTcSeasonAttendance() is { } season)
                    buttonSeasonAttendanceEventPresenter?.HideOnHide(this).Show(season);
            })
            .DisposeOnHide(this);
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

    private void ShowRace(bool isHeld)
    {
        if (isHeld)
            buttonShortTermRacePresenter?.HideOnHide(this).Show(shortTermRaceModel);
        else
            buttonShortTermRacePresenter?.Hide();
    }

    private async Task OnClickRanking()
    {
        await rootCanvasPresenterFactory.Open<WindowRankPresenter>(static w => w.Show(WindowRankPresenter.Tab.CrownRanking));
        gameEventLogger.LogEvent(EGameEventKey.SHOW_RANKING, gameEventLogger.MakeDefaultParam());
    }

    private Task OnClickMultiInf() => rootCanvasPresenterFactory.Open<WindowGameModePresenter>(static window => window.Show());

    private void OnClickMenu() => tooltipManager.Show<TooltipMainMenuPresenter>(menuButton!.Area, EAnchorEdge.Bottom, this).FireAndForget();
}
