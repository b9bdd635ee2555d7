#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Event_Season_Attendance")]
public sealed class WindowSeasonAttendanceEventPresenter : Presenter<tc_season_attendance>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SceneObject slotNode = null!;

    [Part]
    private readonly Image? bannerImage;

    [Part]
    private readonly SlotRewardEmphasisPresenter? lastSlotRewardEmphasisPresenter;

    [Part]
    private readonly BarImageScaler? barImageScaler;

    [Part]
    private readonly Label? gaugeText;

    [Part]
    private readonly TextSetterForTime? endTimerText;

    [Part]
    private readonly Button? lastRewardButton;

    protected override void OnSetup(tc_season_attendance tc_season_attendance) => throw new NotImplementedException();
}
