#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotPackageRDRunePresenter : Presenter<int>
{
    [Part]
    private readonly StateActivator activator = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
