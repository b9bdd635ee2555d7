namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Mana that comes by itself.</summary>
public sealed class ClipMasteryAddManaPresenter : Presenter<int>
{
    [Part]
    private readonly TextSetter manaText = null!;

    protected override void OnSetup(int mana) => manaText.SetRawText($"+{mana}");
}
