#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotRaceTrackItemInfoPresenter : Presenter<tc_usable>
{
    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? infoText;

    protected override void OnSetup(tc_usable tc_usable) => throw new NotImplementedException();
}
