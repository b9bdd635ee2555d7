#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Window_Season_Quest")]
public sealed class WindowSeasonQuestPresenter : Presenter
{
    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SlotNextObjectiveTierPresenter nextObjective = null!;

    [Part]
    private readonly TextSetter? leftTimeText;

    [Part]
    private readonly ButtonPurchasePresenter purchaseButton = null!;

    [Part]
    private readonly Button alreadyPurchaseButton = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
