namespace Vorn.Tiel.Platform;

using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>How much of something there is.</summary>
public sealed class Bar : Graphic
{
    /// <summary>0 for empty to 1 for full; more draws as full, what is no number as empty.</summary>
    public float Rate { get; set; }

    public Hue Hue { get; set; } = Theme.Battle;

    /// <summary>Whether it lies on another bar, whose ground it shares.</summary>
    public bool IsBare { get; set; }

    public override void Draw(Painter painter)
    {
        painter.Pen.Bar(Area.Rect, float.IsNaN(Rate) ? 0 : Rate, Hue, isBare: IsBare);
        painter.Ink = painter.QuietInk = SKColors.White;
    }
}
