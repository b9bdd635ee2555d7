namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>How a reward of the season's pass stands. Layouts name their states after these.</summary>
public enum ERewardState
{
    Undefined = 0,
    PassLock = 1,
    PassPlusLock = 2,
    Received = 3,
    CanReceive = 4,

    /// <summary>An earlier one comes first.</summary>
    CanNotReceiveAndUnLocked = 5,

    /// <summary>The tier isn't reached.</summary>
    CanNotReceive = 6,
}

/// <summary>One of the two rewards of a tier: the tier, and whether it is the one for those with the pass.</summary>
public sealed class SlotDorozPassRewardPresenter : Presenter<int, bool, ITierLockSequenceModel>
{
    private (int Tier, bool Pass) place;
    private ERewardState state;
    private int realItemId;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IDorozPassModel dorozPassModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    /// <summary>Named as in <see cref="ERewardState"/>.</summary>
    [Part]
    private readonly StateActivator rewardState = null!;

    [Part]
    private readonly Button rewardButton = null!;

    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly SlotEmoticonPresenter emoticonItem = null!;

    [Part]
    private readonly Label itemCountText = null!;

    /// <summary>How many cards of a box the player may change.</summary>
    [Part]
    private readonly Label strikeCountText = null!;

    /// <summary>Takes the reward; none unless that is possible now.</summary>
    public SceneObject? EnableButton => IsShow && state == ERewardState.CanReceive ? rewardButton.Object : null;

    protected override void OnSetup(int tier, bool pass, ITierLockSequenceModel sequence)
    {
        place = (tier, pass);
        var reward = dorozPassModel.GetRewardItemInfo(tier, pass);
        if (reward.ItemId == 0)
        {
            Hide();
            return;
        }

        realItemId = tableFacade.GetRealItemId(reward.ItemId, seasonModel.Arena.CurrentValue);
        var category = tableFacade.GetTable<TableItem>().GetItemCategory(realItemId);
        this.ShowItem(reward, category, itemImageSetter, emoticonItem);
        itemCountText.Text = RewardCount.OnRoad(category, reward.ItemCount);
        itemCountText.SetActive(itemCountText.Text.Length > 0);
        (pass ? dorozPassModel.PassReceivedTier : dorozPassModel.FreeReceivedTier)
            .CombineLatest(dorozPassModel.LimitOrUnlockedTier, seasonModel.PassState, dorozPassModel.CanReceiveSlotInfo, GetRewardState)
            .CombineLatest(seasonModel.Strike, static (state, strike) => (state, strike))
            .Subscribe(now => ShowState(now.state, now.strike))
            .DisposeOnHide(this);
        rewardButton.BindToOnClick(() => OnClickReward(category, sequence)).DisposeOnHide(this);
    }

    private ERewardState GetRewardState(int received, int reached, EPassState owned, DorozPassRewardSlotInfo next)
    {
        var (tier, pass) = place;
        return pass && tier > DorozPassUtility.MaxDorozPassTier && owned != EPassState.PassPlus ? ERewardState.PassPlusLock
            : pass && owned == EPassState.None ? ERewardState.PassLock
            : received >= tier ? ERewardState.Received
            : reached < tier ? ERewardState.CanNotReceive
            : next == new DorozPassRewardSlotInfo(tier, pass) ? ERewardState.CanReceive
            : ERewardState.CanNotReceiveAndUnLocked;
    }

    private void ShowState(ERewardState newState, int seasonStrike)
    {
        state = newState;
        rewardState.SetState($"{state}");
        var strike =
            state != ERewardState.Received && tableFacade.GetTable<TableBox>().GetValue(realItemId, false) is { } box
                ? box.strike_cnt + seasonStrike
                : 0;
        strikeCountText.SetActive(strike > 0);
        strikeCountText.Text = $"{strike}";
    }

    private Task OnClickReward(EItemCategory category, ITierLockSequenceModel sequence)
    {
        if (state == ERewardState.CanReceive)
            return sequence.RequestReceive(place.Tier, place.Pass, rewardButton.Object);

        var reason = state switch
        {
            ERewardState.PassLock => "doroz_pass_need_purchase",
            ERewardState.PassPlusLock => "doroz_pass_plus_need_purchase",
            ERewardState.CanNotReceiveAndUnLocked => "doroz_pass_obtain_prev_reward",
            ERewardState.CanNotReceive when dorozPassModel.UnLockedTier.CurrentValue >= place.Tier => "doroz_pass_other_day",
            ERewardState.CanNotReceive => "doroz_pass_lack_soul",
            _ => null,
        };
        if (reason is not null)
        {
            systemMessage.ShowMessage(reason);
            ShowDetails(category);
        }

        return Task.CompletedTask;
    }

    private void ShowDetails(EItemCategory category)
    {
        if (category == EItemCategory.box)
            rewardTooltipHandler.Show(rewardButton.Area, EAnchorEdge.Top, realItemId, 1).FireAndForget();
        else if (category == EItemCategory.battle_skin && tableFacade.GetTable<TableBattleSkin>().GetValue(realItemId, false) is { } skin)
            rootCanvasPresenterFactory.Open<WindowBattleSkinInfoPresenter>(w => w.Show(skin)).FireAndForget();
    }
}
