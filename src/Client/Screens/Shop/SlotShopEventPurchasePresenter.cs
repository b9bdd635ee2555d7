#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotShopEventPurchasePresenter : Presenter<tc_event_purchase>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? infoText;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    [Part]
    private readonly Button? goToShopButton;

    protected override void OnSetup(tc_event_purchase tc_event_purchase) => throw new NotImplementedException();
}
