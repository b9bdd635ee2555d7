namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A reward on the ladder beside the crowns that it takes. Rewards are taken in their order.</summary>
[ResourceKey("Slot_Arena_Reward")]
public sealed class SlotArRewardPresenter : Presenter<tc_crown_reward>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IArenaModel arenaModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Button slotButton = null!;

    /// <summary>The second of two things between which the player chooses.</summary>
    [Part]
    private readonly SlotRewardPresenter backReward = null!;

    [Part]
    private readonly SlotRewardPresenter frontReward = null!;

    [Part]
    private readonly SlotEmoticonPresenter emoticonItemRoot = null!;

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly TextSetter? receiveText;

    private ERewardState rewardState;

    /// <summary>Layouts name their states after these.</summary>
    private enum ERewardState
    {
        CanNotReceiveByCrown = 0,
        CanNotReceiveByOrder = 1,
        Receivable = 2,
        ReceiveComplete = 3,
    }

    protected override void OnSetup(tc_crown_reward reward)
    {
        crownText.Text = Numerals.Write(reward.crown);
        var category = tableFacade.GetRealItemCategory(tableFacade.GetRealItemId(reward.id_item, seasonModel.Arena.CurrentValue));
        ShowItems(category, reward);
        receiveText.SetTextIfNotNull(
            category switch
            {
                EItemCategory.dcard => "arena_crown_reward_select_btn",
                EItemCategory.box => "arena_crown_reward_open_btn",
                _ => "arena_crown_reward_receive_btn",
            }
        );
        seasonModel
            .CrownHighest.CombineLatest(arenaModel.ReceivableReward, (highest, next) => GetState(reward.crown, highest, next))
            .DistinctUntilChanged()
            .Subscribe(ShowState)
            .DisposeOnHide(this);
        slotButton.BindToOnClick(() => OnClick(reward)).DisposeOnHide(this);
    }

    /// <param name="next">The first reward that waits to be taken.</param>
    private static ERewardState GetState(int crown, int highestCrown, tc_crown_reward? next) =>
        highestCrown < crown ? ERewardState.CanNotReceiveByCrown
        : next is null || next.crown > crown ? ERewardState.ReceiveComplete
        : next.crown < crown ? ERewardState.CanNotReceiveByOrder
        : ERewardState.Receivable;

    private void ShowState(ERewardState state)
    {
        rewardState = state;
        stateActivator.SetState($"{state}");
        frontReward.SetGrayScale(state == ERewardState.ReceiveComplete);
        backReward.SetGrayScale(state == ERewardState.ReceiveComplete);
    }

    private void ShowItems(EItemCategory category, tc_crown_reward reward)
    {
        ShowEmoticon(category == EItemCategory.emote ? reward.id_item : 0);
        var (first, second, count) = category switch
        {
            EItemCategory.emote => (0, 0, 0),
            EItemCategory.dcard when tableFacade.GetTable<TableDcard>().GetValue(reward.id_item, false) is { } choice => (
                choice.id_item_1,
                choice.id_item_2,
                choice.cnt
            ),
            EItemCategory.drune when tableFacade.GetTable<TableDrune>().GetValue(reward.id_item, false) is { } choice => (
                choice.id_item_1,
                choice.id_item_2,
                choice.cnt
            ),
            _ => (reward.id_item, 0, reward.cnt),
        };
        Show(frontReward, first, count);
        Show(backReward, second, count);
    }

    private void Show(SlotRewardPresenter slot, int itemId, int count)
    {
        if (itemId == 0)
            slot.Hide();
        else
            slot.HideOnHide(this).Show(itemId, count);
    }

    private async Task OnClick(tc_crown_reward reward)
    {
        switch (rewardState)
        {
            case ERewardState.Receivable:
                await obtainResourceProcessor.Process(
                    this,
                    reward.id_item,
                    reward.cnt,
                    arenaModel.RequestReceive(reward.crown),
                    slotButton.Transform,
                    false
                );
                break;
            case ERewardState.CanNotReceiveByOrder:
                PlayEmoticon();
                systemMessage.ShowMessage("arena_get_reward_msg");
                break;
            case ERewardState.CanNotReceiveByCrown:
                PlayEmoticon();
                systemMessage.ShowMessageFormat("arena_reward_crown_msg", reward.crown);
                break;
        }
    }

    private void ShowEmoticon(int emoticonId)
    {
        emoticonItemRoot.RaycastTarget = false;
        if (emoticonId == 0)
            emoticonItemRoot.Hide();
        else
            emoticonItemRoot.HideOnHide(this).Show(emoticonId, true);
    }

    /// <summary>What can't be had yet may at least be looked at.</summary>
    private void PlayEmoticon()
    {
        if (emoticonItemRoot.IsShow)
            emoticonItemRoot.PlayEmotion(true);
    }
}
