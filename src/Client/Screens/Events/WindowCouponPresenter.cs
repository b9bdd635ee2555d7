#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Coupon")]
public sealed class WindowCouponPresenter : Presenter
{
    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly Button? inputButton;

    protected override void OnSetup() => throw new NotImplementedException();
}
