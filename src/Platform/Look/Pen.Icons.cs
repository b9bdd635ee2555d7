namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;

/// <content>Signs, plain or cut out of white paper.</content>
public sealed partial class Pen
{
    private static readonly PartPainter StickerAnew = static (pen, in part) => pen.PaintSticker(part);

    /// <summary>A sign, centred, as wide as size. Marks take the dark ink.</summary>
    public void Icon(Icon icon, float x, float y, float size) => Icon(icon, x, y, size, Theme.Ink);

    public void Icon(Icon icon, float x, float y, float size, SKColor ink, float turn = 0)
    {
        if (IsMaking)
            icon.Paint(this, x, y, size, ink, turn);
        else if (turn == 0)
            icon.Draw(Surface, x, y, size, ink, Multiply, IsGrey);
        else
            using (At(x, y, 1, turn))
                icon.Draw(Surface, 0, 0, size, ink, Multiply, IsGrey);
    }

    /// <summary>A sign cut out of white paper: a border that follows its outline, and a soft shadow.</summary>
    public void Sticker(Icon icon, float x, float y, float size, float border, SKColor shadow, float turn = 0)
    {
        var part = new PartKey(StickerAnew, 0, 0, Line: border, Ink: shadow, Amount: size, Room: size * 0.7f + border * 5, Subject: icon);
        using (At(x, y, 1, turn))
            Draw(part, 0, 0);
    }

    /// <summary>
    /// A part, its upper left corner here: its kept picture, or drawn anew into another picture. Whatever stands still and isn't
    /// among <see cref="Parts"/> can be kept this way too: give it a painter and all that decides how it looks.
    /// </summary>
    /// <param name="isMoving">Whether it may lie between pixels, as what moves slowly must.</param>
    public void Draw(in PartKey part, float x, float y, bool isMoving = false)
    {
        if (!IsMaking)
        {
            PartCache.Draw(Surface, part, x, y, Multiply, IsGrey, isMoving);
            return;
        }

        using (At(x, y))
            part.Painter(this, part);
    }

    private void PaintSticker(in PartKey part)
    {
        var border = part.Line;
        var room = part.Amount * 0.62f + border * 4;
        var hardness = 4.1f * border;
        using var blur = SKImageFilter.CreateBlur(border, border);
        using var harden = SKColorFilter.CreateColorMatrix([
            0,
            0,
            0,
            0,
            1,
            0,
            0,
            0,
            0,
            1,
            0,
            0,
            0,
            0,
            1,
            0,
            0,
            0,
            hardness,
            0.5f - 0.16f * hardness,
        ]);
        using var paper = SKImageFilter.CreateColorFilter(harden, blur);
        var colour = part.Ink.WithAlpha(110);
        using var drop = SKImageFilter.CreateDropShadow(border * 0.3f, border * 1.1f, border * 0.9f, border * 0.9f, colour, paper);
        using var both = SKImageFilter.CreateMerge([drop, null!]);
        using var paint = new SKPaint { ImageFilter = both };
        Surface.SaveLayer(new SKRect(-room, -room, room, room), paint);
        ((Icon)part.Subject!).Paint(this, 0, 0, part.Amount, Theme.Ink);
        Surface.Restore();
    }
}
