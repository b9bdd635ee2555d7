#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ButtonSeasonAttendanceEventPresenter : Presenter<tc_season_attendance>
{
    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly TextSetter? eventNameText;

    [Part]
    private readonly Button button = null!;

    protected override void OnSetup(tc_season_attendance tc_season_attendance) => throw new NotImplementedException();
}
