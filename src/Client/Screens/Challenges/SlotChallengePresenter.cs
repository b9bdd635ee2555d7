namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A challenge in the list: how long there is for it, how the player stands, and what it costs to go on.</summary>
[ResourceKey("Slot_Challenge")]
public sealed class SlotChallengePresenter : Presenter<ChallengeInfo, IOnClickChallengeSlotListener>, IPoolItem
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button infoButton = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter timeTitleText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly SlotChallengeStatePresenter challengeStatePresenter = null!;

    /// <summary>"None", "Join", "Playing", "RetryFree", "RetryPass" or "RetryPaid".</summary>
    [Part]
    private readonly StateActivator priceState = null!;

    [Part]
    private readonly Image priceInfoCoinIcon = null!;

    [Part]
    private readonly Label priceInfoCoinText = null!;

    /// <summary>What there will be.</summary>
    [Part]
    private readonly TextSetter infoScheduledText = null!;

    /// <summary>All is won.</summary>
    [Part]
    private readonly SceneObject completeMark = null!;

    [Part]
    private readonly SlotNotiSetter slotNotiSetter = null!;

    public void PlayCompleteFx() => completeMark.Area.Play(Movement.Reward);

    void IPoolItem.OnGet() { }

    void IPoolItem.OnReturn() { }

    protected override void OnSetup(ChallengeInfo info, IOnClickChallengeSlotListener listener)
    {
        iconImage.SetSprite(spriteAssetContainer, info.IconRid);
        titleText.SetText(info.TcChallenge.sid_name);
        infoButton
            .BindToOnClick(async () =>
                (await rootCanvasPresenterFactory.Open<WindowChallengeInfoPresenter>(w => w.Show(info)))?.HideOnHide(this)
            )
            .DisposeOnHide(this);
        button.OnClick.Subscribe(_ => listener.OnClickSlot(info, this)).DisposeOnHide(this);
        slotNotiSetter.BindTo(ENotiWithParamType.ExistRewardChallengeId, info.Id, info.Level).DisposeOnHide(this);
        info.ScheduleState.Subscribe(state => ShowSchedule(info, state)).DisposeOnHide(this);
        info.LeftTime.Subscribe(timeText.SetText).DisposeOnHide(this);
        info.JoinState.Subscribe(state => ShowStanding(info, state)).DisposeOnHide(this);
        info.JoinState.CombineLatest(
                info.ScheduleState,
                seasonModel.Pass,
                (join, schedule, hasPass) =>
                    schedule == ChallengeInfo.EScheduleState.InProgress
                        ? GetPriceState(join, info.TcChallenge.ticket_id_item, hasPass)
                        : "None"
            )
            .Subscribe(state => ShowPrice(info, state))
            .DisposeOnHide(this);
    }

    private static string GetPriceState(ChallengeInfo.EJoinState join, int ticketItem, bool hasPass) =>
        join switch
        {
            ChallengeInfo.EJoinState.NotJoined => "Join",
            ChallengeInfo.EJoinState.Joined => "Playing",
            ChallengeInfo.EJoinState.JoinedAndFailed => ticketItem == 0 ? "RetryFree"
            : hasPass ? "RetryPass"
            : "RetryPaid",
            _ => "None",
        };

    private void ShowSchedule(ChallengeInfo info, ChallengeInfo.EScheduleState state)
    {
        var isToCome = state == ChallengeInfo.EScheduleState.Scheduled;
        timeTitleText.SetText(isToCome ? "challenge_menu_start_time" : "challenge_menu_end_time");
        infoScheduledText.SetActive(isToCome);
        if (isToCome)
            infoScheduledText.SetText(info.TcChallenge.sid_noti);
    }

    private void ShowStanding(ChallengeInfo info, ChallengeInfo.EJoinState state)
    {
        if (state is ChallengeInfo.EJoinState.Joined or ChallengeInfo.EJoinState.JoinedAndFailed)
            challengeStatePresenter.HideOnHide(this).Show(info, null);
        else
            challengeStatePresenter.Hide();
        completeMark.SetActive(state == ChallengeInfo.EJoinState.Complete);
    }

    private void ShowPrice(ChallengeInfo info, string state)
    {
        priceState.SetState(state);
        if (state != "RetryPaid")
            return;

        priceInfoCoinIcon.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(info.TcChallenge.ticket_id_item));
        priceInfoCoinText.Text = $"{info.TcChallenge.ticket_cnt}";
    }
}
