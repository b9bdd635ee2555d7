#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Event_Attendance")]
public sealed class WindowAttendanceEventPresenter : WindowPresenter<AttendanceEventInfo>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? eventDescText;

    [Part]
    private readonly TextSetterForTime? remainTimeText;

    [Part]
    private readonly Image? eventImage;

    [Part]
    private readonly SlotAttendanceEventRewardPresenter[] rewardPresenters = [];

    [Part]
    private readonly SceneObject? timeSection;

    [Part]
    private readonly SceneObject? expiredText;

    protected override void OnSetup(AttendanceEventInfo attendanceEventInfo) => throw new NotImplementedException();
}
