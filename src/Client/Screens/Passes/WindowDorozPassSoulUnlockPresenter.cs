namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks whether to open the next tier of the season's pass for gems.</summary>
[ResourceKey("Window_Doroz_Pass_Soul_Unlock")]
public sealed class WindowDorozPassSoulUnlockPresenter : Presenter<int, IObserver<WindowDorozPassSoulUnlockPresenter.EResult>>
{
    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    public enum EResult
    {
        Purchase = 0,
        Cancel = 1,

        /// <summary>The player went for more gems.</summary>
        ChargeCoin = 2,
    }

    protected override void OnSetup(int price, IObserver<EResult> result)
    {
        var answer = new OwedAnswer<EResult>(result, EResult.Cancel).DisposeOnHide(this);
        purchaseButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("doroz_pass_tier_complete_btn"));
        purchaseButton.OnChargeCoin.Subscribe(_ => Give(EResult.ChargeCoin)).DisposeOnHide(this);
        purchaseButton
            .BindToOnClick(() =>
            {
                Give(EResult.Purchase);
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);

        void Give(EResult what)
        {
            answer.OnNext(what);
            Hide();
        }
    }
}
