namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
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
    private readonly List<IDisposable> days = [];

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
        timeModel.SecondsUntil(seasonModel.SeasonEndTime.CurrentValue).Subscribe(endTimerText.SetText).DisposeOnHide(this);
        seasonAttendanceEventModel.Index.Subscribe(ShowProgress).DisposeOnHide(this);
        seasonAttendanceEventModel
            .RewardGroupId.Where(static group => group != 0)
            .Subscribe(group => ShowDays(group).FireAndForget())
            .DisposeOnHide(this);
    }

    private void ShowProgress(int taken)
    {
        int last = seasonAttendanceEventModel.GetLastIndex();
        gaugeText.Text = $"{taken}/{last}";
        barImageScaler.Rate = last > 0 ? (float)taken / last : 0;
    }

    /// <summary>The newest group wins, should the season change while its days are being shown.</summary>
    private async Task ShowDays(int group)
    {
        days.ForEach(static day => day.Dispose());
        days.Clear();
        foreach (var row in tableFacade.GetTable<TableSeasonAttendanceReward>().Where(row => row.id_reward_group == group).ToArray())
        {
            var slot = await poolingPresenterFactory.Create<SlotSeasonAttendanceEventPresenter>(slotNode.Transform, Showing);
            if (slot is null)
                return;

            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).HideOnDispose(days);
            if (seasonAttendanceEventModel.RewardGroupId.CurrentValue == group)
                slot.Show(row);
            else
                slot.Hide();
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
