#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Event_Season_Attendance")]
public sealed class SlotSeasonAttendanceEventPresenter : Presenter<tc_season_attendance_reward>
{
    [Part]
    private readonly TextSetter? indexText;

    [Part]
    private readonly SlotRewardEmphasisPresenter? slotRewardEmphasisPresenter;

    [Part]
    private readonly SceneObject? specialMark;

    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly SceneObject? timerRoot;

    [Part]
    private readonly TextSetterForTime? timerText;

    protected override void OnSetup(tc_season_attendance_reward tc_season_attendance_reward) => throw new NotImplementedException();
}
