#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotChallengeJoinButtonsPresenter : Presenter<ChallengeInfo, IObserver<EPurchaseConfirmResult>>
{
    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly Button? dorozPassOnButton;

    [Part]
    private readonly Button? dorozPassOffButton;

    protected override void OnSetup(ChallengeInfo challengeInfo, IObserver<EPurchaseConfirmResult> purchaseConfirmResult) =>
        throw new NotImplementedException();
}
