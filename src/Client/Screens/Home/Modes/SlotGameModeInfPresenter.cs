namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The road that two players hold together for as long as they can: its tickets, and the way in.</summary>
public sealed class SlotGameModeInfPresenter : Presenter<PresenterBase>
{
    private const EGameModeGroup Group = EGameModeGroup.inf;

    [Inject]
    private readonly IRewardedAdProcessor? rewardedAdProcessor; // none where the device can't show adverts

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly IGameTicketModel gameTicketModel = null!;

    [Inject]
    private readonly IPurchaseGameTicketProcessor purchaseGameTicketProcessor = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly IInfGameModeModel infGameModeModel = null!;

    [Inject]
    private readonly ServerCacheModel serverCacheModel = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly ISeasonMaintenanceProcessor seasonMaintenanceProcessor = null!;

    [Inject]
    private readonly ServerResponseMap serverResponseMap = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly Area? ticketFeedBack;

    [Part]
    private readonly TextSetter? ticketText;

    /// <summary>Says when the next tickets come, as long as any do.</summary>
    [Part]
    private readonly SceneObject? chargeTimeRoot;

    [Part]
    private readonly TextSetterForTime? chargeTimeText;

    /// <summary>"normal" or "charge".</summary>
    [Part]
    private readonly StateActivator? chargeState;

    [Part]
    private readonly Button? randomMatchButton;

    /// <summary>With somebody whom the player knows.</summary>
    [Part]
    private readonly Button? clanMatchButton;

    [Part]
    private readonly SlotInfDailyWaveRewardPresenter? slotInfDailyWaveRewardPresenter;

    [Part]
    private readonly TextSetter? infoText;

    /// <summary>Only there once the hard road is released.</summary>
    [Part]
    private readonly SceneObject? difficultyRoot;

    [Part]
    private readonly Toggle? hardToggle;

    /// <summary>What opens the hard road.</summary>
    [Part]
    private readonly TextSetter? lockText;

    /// <summary>Fills up all tickets. Each time of a day costs more than the one before.</summary>
    [Part]
    private readonly ButtonPurchasePresenter? buttonPurchasePresenter;

    [Part]
    private readonly Button? adButton;

    /// <summary>The player has been told that a battle without a ticket brings nothing.</summary>
    private bool playsForNothing;

    protected override void OnSetup(PresenterBase rootPresenter)
    {
        playsForNothing = false;
        FollowTickets();
        timeModel
            .CurServerTimeStampObservable.CombineLatest(timeModel.NextUserDayStartTimestamp, static (now, next) => Math.Max(0, next - now))
            .Subscribe(left => chargeTimeText?.SetText(left))
            .DisposeOnHide(this);
        randomMatchButton.BindToOnClick(() => OnClickRandomMatch(rootPresenter)).DisposeOnHide(this);
        clanMatchButton.BindToOnClick(OnClickClanMatch).DisposeOnHide(this);
        slotInfDailyWaveRewardPresenter?.HideOnHide(this).Show();
        OfferHardRoad();

        OfferRefill(rootPresenter);
        var mostAdverts = tableFacade.GetIntValueOrDefault("ticket_charge_ads_limit_cnt", int.MaxValue);
        serverResponseMap
            .Get<RMLocalDailyCounter>()
            .GameTicketAdChargeCount.Select(count => rewardedAdProcessor != null && count < mostAdverts)
            .Subscribe(isOffered => adButton.SetActiveIfNotNull(isOffered))
            .DisposeOnHide(this);
        adButton.BindToOnClick(OnClickAd).DisposeOnHide(this);
    }

    private void OfferRefill(PresenterBase rootPresenter)
    {
        if (buttonPurchasePresenter is null)
            return;

        if (tableFacade.GetTable<TableGameModeGroup>().GetValue($"{Group}", false) is not { } group)
        {
            buttonPurchasePresenter.Hide();
            return;
        }

        var charges = serverResponseMap.Get<RMLocalDailyCounter>().GameTicketCostChargeCount;
        charges
            .Subscribe(count =>
                buttonPurchasePresenter
                    .HideOnHide(this)
                    .Show(EGameCoinType.Gem, group.GetTicketChargeCost(count), TextSetter.FromSid("charge_all"))
            )
            .DisposeOnHide(this);
        buttonPurchasePresenter.BindToOnClick(() => OnClickPurchase(rootPresenter)).DisposeOnHide(this);
    }

    /// <summary>Whoever has too few gems leaves for the shop.</summary>
    private async Task OnClickPurchase(PresenterBase rootPresenter)
    {
        var answer = new Answer<WindowPurchaseTicketConfirmPresenter.EResult>();
        var window = await rootCanvasPresenterFactory.Open<WindowPurchaseTicketConfirmPresenter>(w => w.Show(Group, false, answer));
        if (window is null)
            return;

        var result = await answer.Last;
        if (result == WindowPurchaseTicketConfirmPresenter.EResult.PurchaseByCoin)
            await gameTicketModel.RequestPurchaseTicket(Group);
        window.Hide();
        if (result == WindowPurchaseTicketConfirmPresenter.EResult.ChargeCoin)
            rootPresenter.Hide();
    }

    private void FollowTickets()
    {
        if (gameTicketModel.GetCurTicketCount(Group) is not { } current || gameTicketModel.GetMaxTicketCount(Group) is not { } largest)
            return;

        var tickets = current.CombineLatest(largest, static (now, most) => (now, most));
        tickets.Subscribe(count => ShowTickets(count.now, count.most)).DisposeOnHide(this);
        tickets.Skip(1).Subscribe(_ => ticketFeedBack?.Play(Movement.Jump)).DisposeOnHide(this);
    }

    private void ShowTickets(int current, int largest)
    {
        ticketText.SetTextFormatIfNotNull("mode_contents_ticket", current, largest);
        chargeTimeRoot.SetActiveIfNotNull(current < largest);
        chargeState?.SetState(current != 0 ? "normal" : "charge");
    }

    private bool IsHard => !infGameModeModel.IsNotReleasedHardMode && hardToggle is { IsOn: true };

    private void OfferHardRoad()
    {
        difficultyRoot.SetActiveIfNotNull(!infGameModeModel.IsNotReleasedHardMode);
        if (infGameModeModel.IsNotReleasedHardMode || hardToggle is null)
            return;

        lockText.SetTextFormatIfNotNull(
            "inf_hard_unlock_cond",
            infGameModeModel.GetRequireUserLevel(tableFacade),
            infGameModeModel.GetRequireNormalWave(tableFacade)
        );
        infGameModeModel.IsOpenInfHard.Subscribe(isOpen => AllowHardRoad(hardToggle, isOpen)).DisposeOnHide(this);
        hardToggle.OnChange.Prepend(hardToggle.IsOn).Subscribe(OnChangeDifficulty).DisposeOnHide(this);
        if (infGameModeModel is { IsOpenInfHard.CurrentValue: true, ConfirmedInfHardContent.CurrentValue: false })
            AnnounceHardRoad(hardToggle).FireAndForget();
    }

    private void AllowHardRoad(Toggle toggle, bool isOpen)
    {
        lockText.SetActiveIfNotNull(!isOpen);
        toggle.Interactable = isOpen;
        toggle.IsOn = isOpen && serverCacheModel.ContentOpen.SelectInfDifficulty.CurrentValue == EInfDifficulty.Hard;
    }

    private void OnChangeDifficulty(bool isHard)
    {
        infoText.SetTextIfNotNull(isHard ? "game_mode_inf_hard_info" : "game_mode_inf_info");
        serverCacheModel.ContentOpen.SetInfDifficulty(isHard ? EInfDifficulty.Hard : EInfDifficulty.Normal);
    }

    /// <summary>Whoever has just heard of it finds the way.</summary>
    private async Task AnnounceHardRoad(Toggle toggle)
    {
        if (await rootCanvasPresenterFactory.Open<ClipInfHardUnlockPresenter>(static clip => clip.Show()) is { IsShow: true } clip)
            await clip.OnHideAsObservable().FirstAsync();
        toggle.IsOn = true;
    }

    private async Task OnClickRandomMatch(PresenterBase rootPresenter)
    {
        var mode = IsHard ? GameMode.inf_hard_random : GameMode.inf_random;
        if (!seasonMaintenanceProcessor.CanPlayBattle() || !systemMessage.AllowsDeck(mode, presetModel, tableFacade))
            return;

        if (playsForNothing || await purchaseGameTicketProcessor.CheckAndPurchaseGameTicket(Group, rootPresenter.Hide))
            await sceneProcessor.MatchAndChangeScene(hrGame, mode);
        else if (rootPresenter.IsShow && !gameTicketModel.CanPay(Group))
            WarnOnce();
    }

    /// <summary>Whoever doesn't want a ticket may play without, by another tap.</summary>
    private void WarnOnce()
    {
        playsForNothing = true;
        systemMessage.ShowMessage("inf_no_ticket");
    }

    private async Task OnClickClanMatch()
    {
        if (seasonMaintenanceProcessor.CanPlayBattle())
            await rootCanvasPresenterFactory.Open<WindowModeFriendSelectPresenter>(static w =>
                w.Show(GameMode.inf_clan, GameMode.inf_friend)
            );
    }

    private Task OnClickAd() =>
        ChargeGameTicketByAdProcessor.ChargeByAd(rewardedAdProcessor!, systemMessage, gameTicketModel, Group, gameEventLogger, false);
}
