#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Doroz_Pass_Preset_Purchase")]
public sealed class WindowDorozPassPresetPurchase : Presenter<IObserver<bool>>
{
    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly Button? dorozPassButton;

    protected override void OnSetup(IObserver<bool> isSo) => throw new NotImplementedException();
}
