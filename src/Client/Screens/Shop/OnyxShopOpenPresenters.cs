namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Announces a shop. The answer says whether the player wants to go on there; hidden in another way, the window says no.</summary>
public abstract class ShopOpenPresenter : WindowPresenter<IObserver<bool>>
{
    [Part]
    private readonly Button? okButton;

    protected override void OnSetup(IObserver<bool> observer)
    {
        var answer = new OwedAnswer<bool>(observer).DisposeOnHide(this);
        okButton
            ?.AsDecision()
            .Subscribe(_ =>
            {
                answer.OnNext(true);
                Close();
            })
            .DisposeOnHide(this);
    }
}

/// <summary>Announces the shop that sells for onyx.</summary>
[ResourceKey("Window_Onyx_Shop_Open")]
public sealed class WindowOnyxShopOpenPresenter : ShopOpenPresenter;

/// <summary>Announces the shops that sell for onyx and for blood gems.</summary>
[ResourceKey("Window_Onyx_BloodGem_Shop_Open")]
public sealed class WindowOnyxBloodGemShopOpenPresenter : ShopOpenPresenter;
