#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_User_Nickname_Modify")]
public sealed class WindowChangeNickPresenter : WindowPresenter<IObserver<bool>>
{
    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly ButtonPurchasePresenter? changeButton;

    [Part]
    private readonly Button? cancelButton;

    protected override void OnSetup(IObserver<bool> isSo) => throw new NotImplementedException();
}
