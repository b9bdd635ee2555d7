#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Slot_Card_Probability")]
public sealed class SlotCardProbabilityPresenter : Presenter<int, int>
{
    [Part]
    private readonly TextSetter cardNameText = null!;

    [Part]
    private readonly Label probabilityText = null!;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
