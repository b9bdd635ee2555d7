namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>One of seven days and its gift. Shown with the day, what to say when it is too early, the gift, and whether it can be or was taken.</summary>
public sealed class SlotAttendanceEventRewardPresenter : Presenter<int, string, ItemInfo, Observable<bool>, Observable<bool>>
{
    [Inject]
    private readonly IAttendanceEventModel attendanceEventModel = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotRewardEmphasisPresenter = null!;

    [Part]
    private readonly Button button = null!;

    protected override void OnSetup(int day, string tooEarly, ItemInfo reward, Observable<bool> canReceive, Observable<bool> received)
    {
        titleText.SetTextFormat("attendance_daily_reward", day);
        slotRewardEmphasisPresenter.HideOnHide(this).Show(reward, canReceive, received);
        button.BindToOnClick(() => OnClickSlot(day, tooEarly, reward)).DisposeOnHide(this);
    }

    private async Task OnClickSlot(int day, string tooEarly, ItemInfo reward)
    {
        if (attendanceEventModel.Expired.CurrentValue)
        {
            systemMessage.ShowMessage("event_end_notice");
            return;
        }

        if (attendanceEventModel.ReceivedReward(day))
            return;

        if (attendanceEventModel.CanReceiveReward(day))
        {
            await obtainResourceProcessor.Process(
                this,
                reward.ItemId,
                reward.ItemCount,
                attendanceEventModel.RequestAttend(),
                slotRewardEmphasisPresenter.Transform,
                waitForObtain: false
            );
            return;
        }

        rewardTooltipHandler.Show(Transform, EAnchorEdge.Top, reward.ItemId, reward.ItemCount).FireAndForget();
        systemMessage.ShowMessage(tooEarly);
    }
}
