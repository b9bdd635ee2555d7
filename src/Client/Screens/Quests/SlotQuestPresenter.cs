namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A place for one of the day's quests: the quest, the wait for the next one, or the level that opens the place. Its window hears of players who
/// leave for more gems.
/// </summary>
public sealed class SlotQuestPresenter : Presenter<IObserver<EQuestPurchaseResult>>
{
    private static readonly AdvertOffer NewQuest = new(
        "reset_quest",
        EGameEventKey.AD_4_START,
        EGameEventKey.AD_4_END,
        EGameEventKey.AD_4_REWARD,
        "-76358|[Quest Ad]",
        EGameEventKey.AD_SKIP_4
    );

    private readonly QuestRewardPresenterModel rewardPresenterModel = new();
    private readonly SerialDisposable timerDisposable = new();
    private IObtainHandler? pointBox;

    [Inject]
    private readonly IQuestModel questModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly QuestContentStringMaker questContentStringMaker = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly IQuestUpdateRequester questUpdateRequester = null!;

    [Inject]
    private readonly AdvertRewards advertRewards = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    /// <summary>1 to 3.</summary>
    [Part]
    private readonly int slot;

    /// <summary>"Progress", "Wait" or "Lock".</summary>
    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly TextSetter questTitleText = null!;

    [Part]
    private readonly TextSetter questContentText = null!;

    [Part]
    private readonly BarImageScaler progressBar = null!;

    /// <summary>Lights up behind a quest that is done.</summary>
    [Part]
    private readonly SceneObject progressFullRoot = null!;

    [Part]
    private readonly Label progressCountText = null!;

    [Part]
    private readonly SlotQuestRewardPresenter slotQuestRewardPresenter = null!;

    [Part]
    private readonly Button changeQuestButton = null!;

    [Part]
    private readonly TextSetter lockText = null!;

    [Part]
    private readonly TextSetterForTime remainTimeText = null!;

    [Part]
    private readonly ButtonPurchasePresenter requestNewQuestButton = null!;

    [Part]
    private readonly TextSetterForTime addNewQuestCoolTimeText = null!;

    [Part]
    private readonly Button watchAdButton = null!;

    [Part]
    private readonly GrayScaleController watchAdButtonViewer = null!;

    [Part]
    private readonly Button skipAdButton = null!;

    [Part]
    private readonly GrayScaleController skipAdButtonViewer = null!;

    [Part]
    private readonly TextSetterForTime adCoolTimeText = null!;

    public int Slot => slot;

    private int NextForGems => questModel.LatestResetQuestTime.CurrentValue + tableFacade.GetIntValueOrDefault("quest_reset_cooltime", 0);

    private int NextForAdvert =>
        questModel.LatestResetQuestByAdTime.CurrentValue + tableFacade.GetIntValueOrDefault("quest_reset_ad_cooltime", 0);

    protected override void OnSetup(IObserver<EQuestPurchaseResult> observer)
    {
        var quest = questModel.GetQuestSlotInfo(slot);
        pointBox = obtainResourceManager.GetHandler(EObtainerType.WindowQuestPointBox);
        changeQuestButton.BindToOnClick(() => OnChangeQuest(quest.QuestId.CurrentValue, observer)).DisposeOnHide(this);
        slotQuestRewardPresenter.HideOnHide(this).Show(rewardPresenterModel);
        slotQuestRewardPresenter.BindToOnClick((_, state) => OnClickReward(quest, state)).DisposeOnHide(this);
        OfferNewQuest(observer);

        // while points fly, everything keeps its look
        Observable
            .CombineLatest([
                quest.QuestId.AsUnitObservable(),
                quest.CondVal.AsUnitObservable(),
                .. questModel.GetQuestSlotInfos().Select(static info => info.RewardTimeU.AsUnitObservable()),
                pointBox?.IsLocked.AsUnitObservable() ?? Observable.ReturnUnit(),
            ])
            .Where(_ => pointBox?.IsLocked.CurrentValue != true)
            .Subscribe(_ => UpdateSlot(quest))
            .DisposeOnHide(this);
    }

    protected override void OnHide() => timerDisposable.Disposable = null;

    /// <summary>Of the places without a quest only the one that waits longest is there.</summary>
    private void UpdateSlot(IQuestSlotInfo quest)
    {
        timerDisposable.Disposable = null;
        var rewardTime = quest.RewardTimeU.CurrentValue;
        if (rewardTime > 0)
        {
            var isFirst = questModel
                .GetQuestSlotInfos()
                .All(other => other == quest || other.RewardTimeU.CurrentValue is var time && (time < 1 || rewardTime < time));
            SetActive(isFirst);
            slotActivator.SetState("Wait");
            if (isFirst)
                timerDisposable.Disposable = timeModel
                    .SecondsUntil(questUpdateRequester.UpdateQuestTimeU.CurrentValue)
                    .Subscribe(remainTimeText.SetText);
        }
        else if (quest.QuestId.CurrentValue < 1 || rewardTime < 0)
        {
            slotActivator.SetState("Lock");
            lockText.SetTextFormat("quest_slot_unlock_level", quest.UnlockLevel);
        }
        else
        {
            SetActive(true);
            slotActivator.SetState("Progress");
            ShowQuest(quest.QuestId.CurrentValue, quest.CondVal.CurrentValue);
        }
    }

    private void ShowQuest(int questId, int value)
    {
        if (tableFacade.GetTable<TableQuest>().GetValue(questId, false) is not { } row)
        {
            Log.Error($"-76232|Not found in tc_quest ({questId}).");
            return;
        }

        var isDone = value >= row.cond_goal;
        questTitleText.SetText(row.sid_name);
        questContentText.Set(questContentStringMaker.GetTextSetter(questId));
        progressBar.Rate = (float)value / row.cond_goal;
        progressFullRoot.SetActive(isDone);
        progressCountText.Text = $"{Numerals.Write(Math.Min(value, row.cond_goal))} / {Numerals.Write(row.cond_goal)}";
        rewardPresenterModel.Update(row.id_item, row.cnt, row.pt);
        rewardPresenterModel.UpdateState(isDone ? EQuestRewardState.CanOpen : EQuestRewardState.CannotOpen);
        changeQuestButton.SetActive(!isDone);
    }

    private async Task OnClickReward(IQuestSlotInfo quest, EQuestRewardState state)
    {
        if (pointBox?.IsLocked.CurrentValue == true)
            return;

        var questId = quest.QuestId.CurrentValue;
        if (quest.RewardTimeU.CurrentValue > 0)
            Log.Error($"-76233|Already get reward. (slot : {slot}, id : {questId})");
        else if (tableFacade.GetTable<TableQuest>().GetValue(questId, false) is not { } row)
            Log.Error($"-76234|Not found quest id ({questId})");
        else if (state == EQuestRewardState.CanOpen)
            await Claim(row);
        else if (state == EQuestRewardState.CannotOpen)
            await rewardTooltipHandler.Show(slotQuestRewardPresenter.Transform, EAnchorEdge.Top, row.id_item, row.cnt);
    }

    private async Task Claim(tc_quest quest)
    {
        rewardPresenterModel.UpdateState(EQuestRewardState.CannotOpen);
        var isClaimed = await obtainResourceProcessor.ProcessWithQuestPoints(
            this,
            quest.id_item,
            quest.cnt,
            () => questModel.RequestQuestReward(quest.id_quest),
            slotQuestRewardPresenter.Transform,
            quest.pt,
            slotQuestRewardPresenter.QuestIconTransform
        );
        if (!isClaimed)
            rewardPresenterModel.UpdateState(EQuestRewardState.CanOpen);
    }

    private Task OnChangeQuest(int questId, IObserver<EQuestPurchaseResult> observer) =>
        rootCanvasPresenterFactory.Open<WindowChangeQuestPresenter>(window => window.Show(questId, observer));

    /// <summary>Players who don't want to wait pay in gems or watch an advert, each once in some hours.</summary>
    private void OfferNewQuest(IObserver<EQuestPurchaseResult> observer)
    {
        var price = tableFacade.GetIntValueOrDefault("quest_add_cost", 0);
        requestNewQuestButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("renew"));
        requestNewQuestButton.BindToOnClick(OnClickNewQuest).DisposeOnHide(this);
        requestNewQuestButton
            .OnChargeCoin.Subscribe(observer, static (method, window) => window.OnNext(method.ToQuestResult()))
            .DisposeOnHide(this);
        FollowCoolTime(
            questModel.LatestResetQuestTime,
            () => NextForGems,
            addNewQuestCoolTimeText,
            isTooEarly => requestNewQuestButton.SetEnableButton(!isTooEarly)
        );

        var skipsAdverts = privilegeModel.AdSkip.CurrentValue;
        watchAdButton.SetActive(!skipsAdverts);
        skipAdButton.SetActive(skipsAdverts);
        watchAdButton.BindToOnClick(() => OnAdvert(() => advertRewards.Watch(NewQuest, questModel.RequestNewQuest))).DisposeOnHide(this);
        skipAdButton
            .BindToOnClick(() => OnAdvert(() => advertRewards.SkipAdvert(NewQuest, questModel.RequestNewQuest)))
            .DisposeOnHide(this);
        FollowCoolTime(
            questModel.LatestResetQuestByAdTime,
            () => NextForAdvert,
            adCoolTimeText,
            isTooEarly =>
            {
                watchAdButtonViewer.SetGrayScale(isTooEarly);
                skipAdButtonViewer.SetGrayScale(isTooEarly);
            }
        );
    }

    /// <summary>A greyed button still says why it does nothing.</summary>
    private void FollowCoolTime(Observable<int> last, Func<int> next, TextSetterForTime text, Action<bool> grey) =>
        timeModel
            .CurServerTimeStampObservable.CombineLatest(last, (now, _) => Math.Max(0, next() - now))
            .DistinctUntilChanged()
            .Subscribe(seconds =>
            {
                text.SetActive(seconds > 0);
                text.SetText(seconds);
                grey(seconds > 0);
            })
            .DisposeOnHide(this);

    private async Task OnClickNewQuest()
    {
        if (!IsTooEarly(NextForGems))
            await rootCanvasPresenterFactory.Open<WindowReceiveNewQuestPresenter>(static window => window.Show());
    }

    private async Task OnAdvert(Func<Task> claim)
    {
        if (!IsTooEarly(NextForAdvert))
            await claim();
    }

    private bool IsTooEarly(int time)
    {
        if (timeModel.GetServerUnixTimestamp() >= time)
            return false;

        systemMessage.ShowMessage("shop_daily_ad_refresh_msg");
        return true;
    }
}
