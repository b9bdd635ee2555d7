#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Doroz_Pass_Soul_Unlock")]
public sealed class WindowDorozPassSoulUnlockPresenter : Presenter<int, IObserver<WindowDorozPassSoulUnlockPresenter.EResult>>
{
    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly Button closeArea = null!;

    protected override void OnSetup(int value, IObserver<WindowDorozPassSoulUnlockPresenter.EResult> result) =>
        throw new NotImplementedException();

    public enum EResult { }
}
