namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The calendar of a season: a reward for each day on which the player is there, and a great one after the last.</summary>
[ResourceKey("Window_Event_Season_Attendance")]
public sealed class WindowSeasonAttendanceEventPresenter : Presenter<tc_season_attendance>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ISeasonAttendanceEventModel seasonAttendanceEventModel = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly ObtainResourceProcessor obtainResourceProcessor = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    /// <summary>The season's own picture.</summary>
    [Part]
    private readonly Image bannerImage = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter lastSlotRewardEmphasisPresenter = null!;

    [Part]
    private readonly Button lastRewardButton = null!;

    [Part]
    private readonly BarImageScaler barImageScaler = null!;

    [Part]
    private readonly Label gaugeText = null!;

    [Part]
    private readonly TextSetterForTime endTimerText = null!;

    protected override void OnSetup(tc_season_attendance season)
    {
        titleText.SetText(season.sid_name);
        bannerImage.SetSprite(spriteAssetContainer, season.rid_img);
        lastRewardButton.BindToOnClick(() => TakeLast(season)).DisposeOnHide(this);
        lastSlotRewardEmphasisPresenter
            .HideOnHide(this)
            .Show(
                new ItemInfo(season.id_item, season.cnt),
                seasonAttendanceEventModel.CanReceiveLastObservable(),
                seasonAttendanceEventModel.ReceivedLastObservable()
            );
        endTimerText.CountDownTo(seasonModel.SeasonEndTime, timeModel).DisposeOnHide(this);
        seasonAttendanceEventModel.Index.Subscribe(ShowProgress).DisposeOnHide(this);
        seasonModel.OnChangeSeason.Subscribe(_ => Hide()).DisposeOnHide(this); // the next season has another calendar
        ShowDays(season.id_reward_group).FireAndForget();
    }

    private void ShowProgress(int taken)
    {
        var last = seasonAttendanceEventModel.GetLastIndex();
        gaugeText.Text = $"{taken}/{last}";
        barImageScaler.Rate = last > 0 ? (float)taken / last : 0;
    }

    private async Task ShowDays(int group)
    {
        foreach (var row in tableFacade.GetTable<TableSeasonAttendanceReward>().Where(row => row.id_reward_group == group).ToArray())
        {
            var slot = await poolingPresenterFactory.Create<SlotSeasonAttendanceEventPresenter>(slotNode.Transform, Showing);
            if (slot is null)
                return;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(row);
        }
    }

    private async Task TakeLast(tc_season_attendance season)
    {
        if (seasonAttendanceEventModel.CanReceiveLastReward())
            await obtainResourceProcessor.Process(
                this,
                season.id_item,
                season.cnt,
                seasonAttendanceEventModel.RequestAttendanceLastReward(),
                lastSlotRewardEmphasisPresenter.Transform,
                waitForObtain: false
            );
        else
            tooltipManager
                .Show<TooltipSingleRewardPresenter>(
                    lastRewardButton.Area,
                    EAnchorEdge.Top,
                    tooltip => tooltip.Show(season.id_item, season.cnt),
                    this
                )
                .FireAndForget();
    }
}
