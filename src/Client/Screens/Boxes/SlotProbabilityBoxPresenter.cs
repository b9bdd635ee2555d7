#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Shop_Box_Probability")]
public sealed class SlotProbabilityBoxPresenter : Presenter<int, int>
{
    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly ItemImageSetter? itemImageSetter;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
