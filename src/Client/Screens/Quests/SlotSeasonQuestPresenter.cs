namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A tier of the season's quests: its quest, how much of it is done, and two rewards, one for players with the pass. While its window shows
/// something step by step, it keeps its look.
/// </summary>
public sealed class SlotSeasonQuestPresenter : Presenter<SeasonQuestTierInfo, ISeasonQuestSequenceController>
{
    private const string Locked = "Locked";
    private const string Waiting = "Waiting";
    private const string Opened = "Opened";

    private static readonly AdvertOffer Advert = new(
        "change_season_quest",
        EGameEventKey.AD_7_START,
        EGameEventKey.AD_7_END,
        EGameEventKey.AD_7_REWARD,
        "-76422|[season quest Ad]",
        EGameEventKey.AD_SKIP_7
    );

    private SeasonQuestTierInfo tierInfo = null!;
    private ISeasonQuestSequenceController sequenceController = null!;
    private bool isInitialised;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Inject]
    private readonly QuestContentStringMaker questContentStringMaker = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly AdvertRewards advertRewards = null!;

    [Part]
    private readonly Label tierText = null!;

    /// <summary>"Locked" behind another quest, "Waiting" for its day, or "Opened".</summary>
    [Part]
    private readonly StateActivator lockState = null!;

    [Part]
    private readonly GrayScaleController viewer = null!;

    [Part]
    private readonly TextSetter descText = null!;

    [Part]
    private readonly BarImageScaler gauge = null!;

    [Part]
    private readonly Label gaugeText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly Button refreshButton = null!;

    /// <summary>Pays for the quest instead of doing it.</summary>
    [Part]
    private readonly Button completeButton = null!;

    [Part]
    private readonly SeasonQuestRewardView freeReward = null!;

    [Part]
    private readonly SeasonQuestRewardView passReward = null!;

    [Part]
    private readonly SceneObject passLockRoot = null!;

    protected override void OnSetup(SeasonQuestTierInfo info, ISeasonQuestSequenceController controller)
    {
        (tierInfo, sequenceController) = (info, controller);
        tierText.Text = $"{info.Tier}";
        var secondsLeft = info
            .UnlockTime.CombineLatest(
                seasonQuestModel.Pass,
                timeModel.CurServerTimeStampObservable,
                (unlock, hasPass, now) => hasPass || info.Tier == 0 ? 0 : Math.Max(0, unlock - now)
            )
            .ToReadOnlyReactiveProperty()
            .DisposeOnHide(this);
        secondsLeft.Where(static seconds => seconds > 0).Subscribe(timeText.SetText).DisposeOnHide(this);
        var isTimeLimited = secondsLeft.Select(static seconds => seconds > 0).DistinctUntilChanged();

        info.State.CombineLatest(
                info.TcSeasonQuest,
                info.Condition,
                isTimeLimited,
                controller.SequenceLock,
                static (_, _, _, isLimited, isLocked) => (isLimited, isLocked)
            )
            .Where(now => !now.isLocked || !isInitialised)
            .Subscribe(now => Draw(now.isLimited))
            .DisposeOnHide(this);
        FollowRewards(isTimeLimited);

        freeReward.Button.BindToOnClick(() => OnClickRewardButton(false)).DisposeOnHide(this);
        passReward.Button.BindToOnClick(() => OnClickRewardButton(true)).DisposeOnHide(this);
        completeButton.BindToOnClick(OnClickForceComplete).DisposeOnHide(this);
        refreshButton.BindToOnClick(OnClickChange).DisposeOnHide(this);
        isInitialised = true;
    }

    protected override void OnHide() => isInitialised = false;

    private void Draw(bool isTimeLimited)
    {
        var state = tierInfo.State.CurrentValue;
        var look =
            tierInfo.Tier == 0 ? Opened
            : state == ESeasonQuestState.Locked ? Locked
            : state == ESeasonQuestState.Progress && isTimeLimited ? Waiting
            : Opened;
        var hasJustOpened = isInitialised && lockState.CurrentState != look && look == Opened && state == ESeasonQuestState.Progress;
        lockState.SetState(look);
        viewer.SetGrayScale(look != Opened);
        ShowQuest(look);
        if (hasJustOpened)
            PlayFx();
    }

    private void ShowQuest(string look)
    {
        var condition = tierInfo.Condition.CurrentValue;
        var quest = tierInfo.TcSeasonQuest.CurrentValue;
        if (tierInfo.Tier == 0)
            descText.SetText("season_quest_refresh");
        else if (look == Waiting)
            descText.SetRawText("");
        else if (quest is null)
            descText.SetText("season_quest_unlock_info");
        else
            descText.Set(questContentStringMaker.GetTextSetter(quest));

        var value = Math.Min(condition.CurValue, condition.MaxValue);
        gauge.Rate = (float)value / Math.Max(1, condition.MaxValue);
        gaugeText.Text = $"{Numerals.Write(value)}/{Numerals.Write(condition.MaxValue)}";
        var canHurry = look == Opened && quest is not null && !condition.IsComplete;
        refreshButton.SetActive(canHurry);
        completeButton.SetActive(canHurry);
    }

    private void FollowRewards(Observable<bool> isTimeLimited)
    {
        tierInfo
            .TcSeasonQuestReward.Subscribe(row =>
            {
                freeReward.SetActive(row is not null);
                passReward.SetActive(row is not null);
                if (row is null)
                    return;

                freeReward.Show(GetReward(false));
                passReward.Show(GetReward(true));
            })
            .DisposeOnHide(this);
        seasonQuestModel.Pass.Subscribe(passLockRoot, static (hasPass, sign) => sign.SetActive(!hasPass)).DisposeOnHide(this);
        tierInfo
            .ReceivedFree.CombineLatest(
                tierInfo.ReceivedPass,
                seasonQuestModel.ReceivableInfoValue,
                isTimeLimited,
                (free, pass, next, isLimited) => (free, pass, next: isLimited || next.Tier != tierInfo.Tier ? ReceivableInfo.Empty : next)
            )
            .Subscribe(now =>
            {
                freeReward.ShowState(now.free, !now.next.IsEmpty && !now.next.Pass);
                passReward.ShowState(now.pass, !now.next.IsEmpty && now.next.Pass);
            })
            .DisposeOnHide(this);
    }

    private ItemInfo GetReward(bool pass) =>
        tierInfo.TcSeasonQuestReward.CurrentValue is not { } row ? ItemInfo.Empty
        : pass ? new ItemInfo(row.pass_id_item, row.pass_cnt)
        : new ItemInfo(row.free_id_item, row.free_cnt);

    private async Task OnClickRewardButton(bool pass)
    {
        var (reward, origin) = (GetReward(pass), (pass ? passReward : freeReward).Transform);
        if (reward.IsEmpty)
        {
            Log.Error("-76421|reward is not exist");
        }
        else if (seasonQuestModel.ReceivableInfoValue.CurrentValue == new ReceivableInfo(tierInfo.Tier, pass))
        {
            using var sequence = sequenceController.RequestSequenceLock();
            var request = seasonQuestModel.RequestReceiveReward(tierInfo.Tier, pass);
            await obtainResourceProcessor.Process(this, reward.ItemId, reward.ItemCount, request, origin, false);
            await sequenceController.ScrollToDefaultTier(false);
        }
        else
        {
            (await rewardTooltipHandler.Show(origin, EAnchorEdge.Top, reward))?.HideOnHide(this);
        }
    }

    private async Task OnClickForceComplete()
    {
        var quest = seasonQuestModel.QuestTime.CurrentValue;
        var answer = new Answer<WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult>();
        if (await rootCanvasPresenterFactory.Open<WindowSeasonQuestCompleteConfirmPresenter>(w => w.Show(answer)) is null)
            return;

        switch (await answer)
        {
            case WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult.PurchaseByGem:
                await Complete(quest, true);
                break;
            case WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult.PurchaseByGold:
                await Complete(quest, false);
                break;
            case WindowSeasonQuestCompleteConfirmPresenter.ECompleteConfirmResult.ChargeCoin:
                sequenceController.RequestHide();
                break;
        }
    }

    private async Task Complete(int quest, bool useGem)
    {
        var tier = tierInfo.Tier;
        if (await seasonQuestModel.RequestForceComplete(quest, useGem))
            await rootCanvasPresenterFactory.Open<ClipSeasonQuestCompletePresenter>(clip => clip.Show(tier));
    }

    /// <summary>The first change of a day is free, the next ones take an advert each.</summary>
    private async Task OnClickChange()
    {
        if (!seasonQuestModel.IsEnableChange.CurrentValue)
        {
            systemMessage.ShowMessage("quest_change_ad_msg");
            return;
        }

        var quest = seasonQuestModel.QuestTime.CurrentValue;
        if (seasonQuestModel.IsEnableChangeFree.CurrentValue)
        {
            if (await systemPopup.ShowAsSid("quest_change_free_confirm", ESystemPopupType.YesNo) == ESystemPopupResult.Yes)
                await Change(quest, "");
            return;
        }

        var answer = new Answer<EConfirmResult>();
        if (await rootCanvasPresenterFactory.Open<WindowSeasonQuestChangeAdConfirmPresenter>(w => w.Show(answer)) is null)
            return;

        var result = await answer;
        if (result == EConfirmResult.Yes)
            await advertRewards.Watch(Advert, unit => Change(quest, unit));
        else if (result == EConfirmResult.Extra1)
            await advertRewards.SkipAdvert(Advert, unit => Change(quest, unit));
    }

    private async Task<bool> Change(int quest, string adUnitId)
    {
        using var sequence = sequenceController.RequestSequenceLock();
        if (!await seasonQuestModel.RequestChange(quest, adUnitId))
            return false;

        PlayFx();
        return true;
    }

    private void PlayFx() => Area.Play(Movement.Jump);
}
