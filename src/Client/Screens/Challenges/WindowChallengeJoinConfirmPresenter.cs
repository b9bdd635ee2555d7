#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Challenge_Join_Confirm")]
public sealed class WindowChallengeJoinConfirmPresenter : WindowPurchaseConfirmPresenter
{
    protected override void OnSetup(
        EGameCoinType gameCoinType,
        int value,
        TextSetter.Setter setter,
        string? text,
        IObserver<EPurchaseConfirmResult> purchaseConfirmResult
    ) => throw new NotImplementedException();
}
