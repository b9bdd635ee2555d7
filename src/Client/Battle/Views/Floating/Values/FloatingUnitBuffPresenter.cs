namespace Vorn.Tiel.UI;

using System.Globalization;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a card's own rule gives to its unit, as a count ("x3") or a share ("15.5%").</summary>
[ResourceKey("Floating_Unit_Buff_01")]
public sealed class FloatingUnitBuffPresenter : Presenter<int, bool, SKColor>
{
    [Part]
    private Label buffValueText = null!;

    protected override void OnSetup(int buffValue, bool isPercent, SKColor colour)
    {
        buffValueText.Text = isPercent
            ? Numerals.WriteShare(buffValue / 10000.0, 1)
            : string.Create(CultureInfo.InvariantCulture, $"x{buffValue}");
        buffValueText.Ink = colour;
    }
}
