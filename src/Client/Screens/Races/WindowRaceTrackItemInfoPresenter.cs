#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Race_Track_Item_Info")]
public sealed class WindowRaceTrackItemInfoPresenter : Presenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject loadingRoot = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
