#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonCrystalCrownPresenter : Presenter
{
    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly SceneObject? emphasisRoot;

    [Part]
    private readonly BarImageScaler gauge = null!;

    [Part]
    private readonly SceneObject? fullGaugeRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
