#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Attribute")]
public sealed class SlotAttributePresenter : Presenter<IAttributePresenterModel, EWindowCardInfoMode>
{
    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter valueText = null!;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    protected override void OnSetup(IAttributePresenterModel attributePresenterModel, EWindowCardInfoMode windowCardInfoMode) =>
        throw new NotImplementedException();
}
