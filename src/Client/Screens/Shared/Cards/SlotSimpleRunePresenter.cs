namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>So many runes of a type.</summary>
[JoinsParts("RuneCount")]
public sealed class SlotSimpleRunePresenter : Presenter<ERuneType, int>
{
    /// <summary>"Type1" to "Type4" and "TypeRandom".</summary>
    [Part]
    private readonly StateActivator typeStateActivator = null!;

    [Part]
    private readonly Label? countText;

    /// <summary>Stays empty for runes of any type.</summary>
    [Part]
    private readonly TextSetter? typeText;

    protected override void OnSetup(ERuneType runeType, int count)
    {
        typeStateActivator.SetState($"{runeType}");
        countText?.SetCount(count, EIntToStringFormat.XNumber);
        if (runeType is >= ERuneType.Type1 and <= ERuneType.Type4)
            typeText?.SetText(runeType.ToSid(), text => runeType.InColour(text));
        else
            typeText?.SetRawText("");
    }
}
