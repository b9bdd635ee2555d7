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

/// <summary>What shall be bought for how much.</summary>
/// <param name="ButtonSid">The button's title, if it says more than the price.</param>
public sealed record PurchaseQuestion(EGameCoinType Coin, int Price, TextSetter.Setter Description, string? ButtonSid = null);

/// <summary>Asks whether to buy something.</summary>
[ResourceKey("Window_Purchase_Confirm")]
public class WindowPurchaseConfirmPresenter : Presenter<PurchaseQuestion, IObserver<EPurchaseConfirmResult>>
{
    [Part]
    private readonly TextSetter? descriptionText;

    [Part]
    private readonly ButtonPurchasePresenter? purchaseButton;

    protected override void OnSetup(PurchaseQuestion question, IObserver<EPurchaseConfirmResult> result)
    {
        var answer = new OwedAnswer<EPurchaseConfirmResult>(result).DisposeOnHide(this);
        descriptionText?.Set(question.Description);
        if (purchaseButton is null)
        {
            Log.Error("-76244|WindowPurchaseConfirmPresenter - purchaseButton is null");
            answer.OnCompleted();
            return;
        }

        purchaseButton
            .HideOnHide(this)
            .Show(question.Coin, question.Price, question.ButtonSid is { } title ? TextSetter.FromSid(title) : null);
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
