namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How likely a box holds runes of a type: in ten-thousandths.</summary>
public sealed class SlotRuneProbabilityHeaderPresenter : Presenter<ERuneType, int>
{
    [Part]
    private readonly TextSetter typeNameText = null!;

    [Part]
    private readonly Label probabilityText = null!;

    protected override void OnSetup(ERuneType runeType, int probability)
    {
        typeNameText.SetText(runeType.ToSid(), text => runeType.InColour(text));
        probabilityText.SetProbability(probability / 10000.0);
    }
}
