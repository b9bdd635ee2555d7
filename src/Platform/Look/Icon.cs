namespace Vorn.Tiel.Platform.Look;

using System;
using SkiaSharp;

/// <summary>
/// A sign, drawn in a field of 100 x 100 around the origin. Things have colours of their own; marks take the ink of whoever
/// draws them.
/// </summary>
public sealed class Icon
{
    private static readonly PartPainter Anew = static (pen, in part) => ((Icon)part.Subject!).Paint(pen, 0, 0, part.Amount, part.Ink);

    private readonly Action<Pen, SKColor> paint;

    internal Icon(string name, Action<Pen, SKColor> paint, bool isMark) => (Name, this.paint, IsMark) = (name, paint, isMark);

    public string Name { get; }

    public bool IsMark { get; }

    /// <summary>Draws it about a point, as wide as size.</summary>
    public void Draw(SKCanvas surface, float x, float y, float size, SKColor ink, SKColor multiply, bool isGrey = false)
    {
        var part = new PartKey(Anew, 0, 0, Ink: IsMark ? ink : default, Amount: size, Room: size * 0.7f, Subject: this);
        PartCache.Draw(surface, part, x, y, multiply, isGrey);
    }

    internal void Paint(Pen pen, float x, float y, float size, SKColor ink, float turn = 0)
    {
        using (pen.At(x, y, size / 100, turn))
            paint(pen, ink);
    }
}
