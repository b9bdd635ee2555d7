namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;

/// <content>Numbers are put together from digits, so that they may change every frame.</content>
public sealed partial class Label
{
    // as signs stand in texts
    private const float SignAdvance = 1.3f;
    private const float SignSize = 1.16f;
    private const float SignGap = 0.25f;

    private bool? isNumber;

    /// <summary>A day and its hour may stand on two lines, so they are a text.</summary>
    private bool IsNumber => isNumber ??= Digits.CanWrite(Text) && !(Wraps && Text.Contains(' '));

    private float SignWidth => Icon is null ? 0 : Size * (SignAdvance + SignGap);

    private float MeasureNumber() => SignWidth + Digits.Of(Face, Size, Edge).Measure(Text) + 0.5f;

    /// <summary>As small as its room is narrow, for a number must never lose a digit.</summary>
    private void DrawNumber(Painter painter, SKRect room)
    {
        var digits = Digits.Of(Face, Size, Edge);
        var width = SignWidth + digits.Measure(Text);
        var scale = Math.Min(room.Width / width, Math.Clamp(room.Height / Size, Smallest, 1));
        var pen = painter.Pen;
        var spare = Math.Max(0, room.Height - Size * TextStyle.Leading * scale);
        var y = room.MidY + spare * (Area.Align.Y - 0.5f);
        var x = room.Left + (room.Width - width * scale) * Area.Align.X;
        var ink = InkOn(painter);
        var count = pen.Surface.Save();
        pen.Surface.Translate(x, y);
        if (scale < 1)
            pen.Surface.Scale(scale);
        if (Icon != null)
            pen.Icon(Icon, Size * SignAdvance / 2, 0, Size * SignSize, ink);
        digits.Draw(pen.Surface, Text, SignWidth, 0, ink, pen.Multiply, pen.IsGrey);
        pen.Surface.RestoreToCount(count);
    }
}
