#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotPackageRDCardPresenter : Presenter<int>
{
    [Part]
    private readonly StateActivator activator = null!;

    [Part]
    private readonly Image? rdCardIconImage;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
