#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Tooltip_Crown_Record")]
public sealed class TooltipCrownRecordInfoPresenter : TooltipPresenter
{
    [Part]
    private readonly Label? crownRecordReward6000Text;

    [Part]
    private readonly Label? crownRecordReward7000Text;

    [Part]
    private readonly Label? crownRecordReward8000Text;

    [Part]
    private readonly Label? crownRecordReward9000Text;

    [Part]
    private readonly Label? crownRecordReward10000Text;

    protected override void OnSetup() => throw new NotImplementedException();
}
