namespace Vorn.Tiel.Platform.Look;

using System;
using static Form;

/// <content>Much of one thing: what the shop sells. A few lie there, more lie in a sack, the most in a chest.</content>
public static partial class Icons
{
    /// <summary>Place and size of every piece of a heap, those behind first.</summary>
    private static readonly float[][] Heaps =
    [
        [-16, 6, 52, 18, -12, 52, 14, 22, 52],
        [-22, -14, 44, 16, -24, 46, -30, 16, 46, 30, 8, 46, 2, 26, 50],
        [-16, -26, 36, 8, -33, 38, 26, -20, 34],
        [-20, -18, 38, 2, -30, 42, 22, -18, 38],
        [-26, -18, 38, -8, -34, 40, 14, -33, 40, 28, -16, 36, 2, -17, 40],
    ];

    /// <param name="size">1 for a few pieces to 6 for more than anybody needs.</param>
    internal static void PaintHeap(Pen p, Icon piece, Hue cloth, int size)
    {
        size = Math.Clamp(size, 1, 6);
        Strew(p, piece, Heaps[Math.Min(size, Heaps.Length) - 1]);
        if (size == 3)
            PaintSack(p, piece, cloth);
        else if (size > 3)
            PaintChest(p, piece, size > 4);
        if (size == 6)
            Strew(p, piece, [-40, 36, 26, 40, 34, 30, -30, 42, 22, 27, 43, 22]);
    }

    private static void Strew(Pen p, Icon piece, ReadOnlySpan<float> pieces)
    {
        for (var i = 0; i < pieces.Length; i += 3)
            piece.Paint(p, pieces[i], pieces[i + 1], pieces[i + 2], Theme.Ink);
    }

    private static void PaintSack(Pen p, Icon piece, Hue cloth)
    {
        p.Toon(Svg("M-30-14Q0-4 30-14Q48 12 40 34Q36 46 0 46Q-36 46-40 34Q-48 12-30-14Z"), cloth.Base);
        p.Line(Svg("M-29-12Q0-2 29-12"), 9, cloth.Deep);
        piece.Paint(p, 0, 21, 36, Theme.Ink);
    }

    private static void PaintChest(Pen p, Icon piece, bool isRich)
    {
        var wood = isRich ? Plum : Wood;
        p.Toon(Box(-42, -8, 84, 52, 9), wood);
        p.Fill(Box(-38, 18, 76, 6, 2), Theme.Ink.WithAlpha(50));
        p.Toon(Box(-46, -12, 92, 15, 6), Gilt, 4);
        for (var side = -1; side <= 1; side += 2)
            p.Fill(Box(side * 31 - 5, 3, 10, 40, 2), Gilt);
        p.Toon(Disc(0, 14, 15), Gilt, 4);
        piece.Paint(p, 0, 14, 19, Theme.Ink);
    }
}
