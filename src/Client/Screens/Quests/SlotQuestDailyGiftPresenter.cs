namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The day's gifts, one after the other, and the wait for the next day after the last of them.</summary>
public sealed class SlotQuestDailyGiftPresenter : Presenter
{
    private readonly SerialDisposable timerDisposable = new();

    [Inject]
    private readonly IQuestDailyGiftModel questDailyGiftModel = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly SlotQuestRewardPresenter[] slotQuestRewardPresenters = null!;

    [Part]
    private readonly SceneObject timerNode = null!;

    [Part]
    private readonly TextSetterForTime remainTimeUntilRefreshText = null!;

    protected override void OnSetup()
    {
        foreach (var gift in slotQuestRewardPresenters)
        {
            gift.HideOnHide(this).Show(questDailyGiftModel.GetGiftModel(gift.Slot));
            gift.BindToOnClick(OnClickSlot).DisposeOnHide(this);
        }

        questDailyGiftModel.GiftIndex.Subscribe(UpdateTimer).DisposeOnHide(this);
    }

    protected override void OnHide() => timerDisposable.Disposable = null;

    private void UpdateTimer(int taken)
    {
        var isOver = taken >= Quest.MaxDailyGiftCount;
        timerNode.SetActive(isOver);
        timerDisposable.Disposable = isOver
            ? timeModel.SecondsUntil(timeModel.GetNextUserDayStartTimestamp()).Subscribe(remainTimeUntilRefreshText.SetText)
            : null;
    }

    private async Task OnClickSlot(int slot, EQuestRewardState state)
    {
        if (Array.Find(slotQuestRewardPresenters, gift => gift.Slot == slot) is not { } cell)
        {
            Log.Error($"-76231|Not found slot ({slot})");
            return;
        }

        var gift = questDailyGiftModel.GetGiftModel(slot);
        var (itemId, count) = (gift.ItemId.CurrentValue, gift.ItemCount.CurrentValue);
        if (state == EQuestRewardState.CanOpen)
            await obtainResourceProcessor.ProcessWithQuestPoints(
                this,
                itemId,
                count,
                () => questDailyGiftModel.RequestQuestGift(slot),
                cell.Transform,
                gift.QuestPoint.CurrentValue,
                cell.QuestIconTransform
            );
        else if (state is EQuestRewardState.CoolTime or EQuestRewardState.CannotOpen)
            await rewardTooltipHandler.Show(cell.Transform, EAnchorEdge.Top, itemId, count);
    }
}
