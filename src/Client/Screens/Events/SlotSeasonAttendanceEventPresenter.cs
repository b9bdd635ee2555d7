namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A day in the calendar of a season. Every fifth is marked until it is taken.</summary>
[ResourceKey("Slot_Event_Season_Attendance")]
public sealed class SlotSeasonAttendanceEventPresenter : Presenter<tc_season_attendance_reward>, IPoolItem
{
    private const int MarkedDays = 5;

    private readonly SerialDisposable countdown = new();

    [Inject]
    private readonly ISeasonAttendanceEventModel seasonAttendanceEventModel = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Part]
    private readonly TextSetter indexText = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotRewardEmphasisPresenter = null!;

    [Part]
    private readonly SceneObject specialMark = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly SceneObject timerRoot = null!;

    [Part]
    private readonly TextSetterForTime timerText = null!;

    void IPoolItem.OnGet() { }

    void IPoolItem.OnReturn() { }

    protected override void OnSetup(tc_season_attendance_reward row)
    {
        var day = row.index;
        indexText.SetTextFormat("attendance_daily_reward", day);
        slotRewardEmphasisPresenter
            .HideOnHide(this)
            .Show(
                new ItemInfo(row.id_item, row.cnt),
                seasonAttendanceEventModel.CanReceiveObservable(day),
                seasonAttendanceEventModel.ReceivedObservable(day)
            );
        slotButton.BindToOnClick(() => OnClick(row)).DisposeOnHide(this);
        seasonAttendanceEventModel
            .Index.CombineLatest(seasonAttendanceEventModel.RewardTimeU, static (taken, time) => (taken, time))
            .Subscribe(last => ShowWait(day, last.taken, last.time))
            .DisposeOnHide(this);
    }

    protected override void OnHide() => countdown.Disposable = null;

    /// <summary>Only the next day counts down, and only when the player has taken one before.</summary>
    private void ShowWait(int day, int taken, int time)
    {
        specialMark.SetActive(taken < day && day % MarkedDays == 0);
        timerRoot.SetActive(false);
        countdown.Disposable =
            time > 0 && taken + 1 == day
                ? seasonAttendanceEventModel.RemainTimeUntilNextObservable().Subscribe(ShowTime, _ => timerRoot.SetActive(false))
                : null;
    }

    private void ShowTime(int seconds)
    {
        timerRoot.SetActive(seconds > 0);
        if (seconds > 0)
            timerText.SetText(seconds);
    }

    private async Task OnClick(tc_season_attendance_reward row)
    {
        if (seasonAttendanceEventModel.AlreadyReceivedReward(row.index))
            return;

        if (seasonAttendanceEventModel.CanReceiveReward(row.index))
            await obtainResourceProcessor.Process(
                this,
                row.id_item,
                row.cnt,
                seasonAttendanceEventModel.RequestAttendanceReward(),
                slotRewardEmphasisPresenter.Transform,
                waitForObtain: false
            );
        else
            tooltipManager
                .Show<TooltipSingleRewardPresenter>(Area, EAnchorEdge.Top, tooltip => tooltip.Show(row.id_item, row.cnt), this)
                .FireAndForget();
    }
}
