namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A rune that a box may hold, and how likely it is: 1 is certain.</summary>
public sealed class SlotRuneProbabilityPresenter : Presenter<TextSetter.Setter, double>
{
    [Part]
    private readonly TextSetter runeNameText = null!;

    [Part]
    private readonly Label probabilityText = null!;

    protected override void OnSetup(TextSetter.Setter name, double probability)
    {
        runeNameText.Set(name);
        probabilityText.SetProbability(probability);
    }
}
