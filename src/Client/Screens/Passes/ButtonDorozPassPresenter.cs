#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class ButtonDorozPassPresenter : Presenter
{
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly DorozPassTierIconSetter? tierIconSetter;

    [Part]
    private readonly Label soulText = null!;

    [Part]
    private readonly BarImageScaler soulGauge = null!;

    [Part]
    private readonly Area obtainTransform = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
