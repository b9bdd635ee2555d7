#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Clan_Create_Confirm")]
public sealed class WindowClanCreateConfirmPresenter : WindowPurchaseConfirmPresenter
{
    protected override void OnSetup(
        EGameCoinType gameCoinType,
        int value,
        TextSetter.Setter setter,
        string? text,
        IObserver<EPurchaseConfirmResult> purchaseConfirmResult
    ) => throw new NotImplementedException();
}
