#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotDorozPassPlusHeaderPresenter : Presenter<ITierLockSequenceModel>
{
    [Part]
    private readonly SceneObject root = null!;

    [Part]
    private readonly Button purchaseButton = null!;

    protected override void OnSetup(ITierLockSequenceModel tierLockSequenceModel) => throw new NotImplementedException();
}
