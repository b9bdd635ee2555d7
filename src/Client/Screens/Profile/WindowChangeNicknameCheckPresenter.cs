namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Shows the new name and its price in gems once more.</summary>
[ResourceKey("Window_Nickname_Update_Check")]
public sealed class WindowChangeNicknameCheckPresenter : WindowPresenter<TextSetter.Setter, int, IObserver<ESystemPopupResult>>
{
    [Part]
    private readonly TextSetter descriptionText = null!;

    [Part]
    private readonly ButtonPurchasePresenter changeButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    protected override void OnSetup(TextSetter.Setter description, int price, IObserver<ESystemPopupResult> onAnswer)
    {
        var answer = new OwedAnswer<ESystemPopupResult>(onAnswer, ESystemPopupResult.Cancel).DisposeOnHide(this);
        descriptionText.Set(description);
        changeButton.HideOnHide(this).Show(EGameCoinType.Gem, price, TextSetter.FromSid("change"));
        changeButton.Button.AsDecision().Subscribe(_ => Say(ESystemPopupResult.Yes)).DisposeOnHide(this);
        cancelButton.AsDecision().Subscribe(_ => Say(ESystemPopupResult.No)).DisposeOnHide(this);

        void Say(ESystemPopupResult result)
        {
            answer.OnNext(result);
            Hide();
        }
    }
}
