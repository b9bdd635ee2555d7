#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Tutorial_Input_NIck")]
public sealed class WindowTutorialInputNickPresenter : Presenter
{
    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly Button summitButton = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
