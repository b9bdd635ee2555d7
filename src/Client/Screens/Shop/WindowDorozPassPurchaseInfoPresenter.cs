#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Doroz_Pass_Purchase_Info")]
public sealed class WindowDorozPassPurchaseInfoPresenter : Presenter
{
    [Part]
    private readonly SlotDorozPassRewardInfoPresenter? passRewardInfo;

    [Part]
    private readonly SlotDorozPassRewardInfoPresenter? passPlusRewardInfo;

    protected override void OnSetup() => throw new NotImplementedException();
}
