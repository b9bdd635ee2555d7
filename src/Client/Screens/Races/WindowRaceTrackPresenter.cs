#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Full_Race_Track")]
public sealed class WindowRaceTrackPresenter : Presenter
{
    [Part]
    private readonly TextSetter scoreText = null!;

    [Part]
    private readonly TextSetter? leftTimeText;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SlotNextObjectiveTierPresenter? nextObjective;

    protected override void OnSetup() => throw new NotImplementedException();
}
