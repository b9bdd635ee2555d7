namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public enum EPurchaseConfirmResult
{
    Cancel = 0,
    Purchase = 1,

    /// <summary>The player went for more coins instead.</summary>
    ChargeCoin = 2,
}

/// <summary>Asks whether to buy: coin, price, what it is about, the text id of the button's title, and who wants to know.</summary>
[ResourceKey("Window_Purchase_Confirm")]
public class WindowPurchaseConfirmPresenter : Presenter<EGameCoinType, int, TextSetter.Setter, string?, IObserver<EPurchaseConfirmResult>>
{
    [Part]
    private readonly TextSetter? descriptionText;

    [Part]
    private readonly ButtonPurchasePresenter? purchaseButton;

    protected override void OnSetup(
        EGameCoinType coinType,
        int price,
        TextSetter.Setter description,
        string? buttonSid,
        IObserver<EPurchaseConfirmResult> result
    )
    {
        var answer = new OwedAnswer<EPurchaseConfirmResult>(result).DisposeOnHide(this);
        descriptionText?.Set(description);
        if (purchaseButton is null)
        {
            Log.Error("-76244|WindowPurchaseConfirmPresenter - purchaseButton is null");
            answer.OnCompleted();
            return;
        }

        purchaseButton.HideOnHide(this).Show(coinType, price, string.IsNullOrEmpty(buttonSid) ? null : TextSetter.FromSid(buttonSid));
        purchaseButton.OnChargeCoin.Subscribe(_ => Give(EPurchaseConfirmResult.ChargeCoin)).DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() =>
            {
                Give(EPurchaseConfirmResult.Purchase);
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);

        void Give(EPurchaseConfirmResult what)
        {
            answer.OnNext(what);
            answer.OnCompleted();
            Hide();
        }
    }
}
