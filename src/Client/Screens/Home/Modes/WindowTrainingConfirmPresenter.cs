namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Asks whether to train with one's own deck, or to put one together first.</summary>
[ResourceKey("Window_Training_Confirm")]
public sealed class WindowTrainingConfirmPresenter : Presenter<IObserver<EConfirmResult>>
{
    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    protected override void OnSetup(IObserver<EConfirmResult> confirmResult) => confirmBinder.Bind(this, confirmResult);
}
