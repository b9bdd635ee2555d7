namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <content>Field, letters, selection and caret.</content>
public sealed partial class TextInput
{
    private const double Blink = 1.06;

    private TextBlock? laid;
    private Vector2 shift;
    private double movedAt;

    /// <summary>Where the letters lie.</summary>
    private SKRect Field
    {
        get
        {
            var r = Area.Rect;
            var end = Math.Max(Inset, TakenAtEnd);
            return new SKRect(r.Left + Inset, r.Top + (HasLines ? 20 : 0), r.Right - end, r.Bottom - (HasLines ? 20 : 0));
        }
    }

    public override void Draw(Painter painter)
    {
        var pen = painter.Pen;
        var hasFocus = HasFocus;
        pen.Input(Area.Rect, painter.Ground, hasFocus);
        (painter.Ink, painter.QuietInk) = (Theme.Ink, Theme.Quiet);
        var block = Lay();
        if (block.Text.Length == 0 && !hasFocus)
            return;

        var field = Field;
        var caretAt = block.Caret(caret + composedCaret * Math.Sign(composed.Length));
        Follow(caretAt, block);
        var count = painter.Surface.Save();
        painter.Surface.ClipRect(new SKRect(field.Left - 4, field.Top, field.Right + 4, field.Bottom));
        painter.Surface.Translate(field.Left - shift.X, field.Top - shift.Y);
        if (hasFocus && caret != anchor)
            DrawLines(pen, block, Selection.From, Selection.To, painter.Ground.Light.WithAlpha(110), false);
        if (composed.Length > 0)
            DrawLines(pen, block, caret, caret + composed.Length, painter.Ground.Base, true);
        block.Draw(painter.Surface, 0, 0, Interactable ? Theme.Ink : Theme.Quiet, pen.Multiply, pen.IsGrey);
        if (hasFocus && (Stage.Time.RealNow - movedAt) % Blink < Blink / 2)
            pen.Flat(Form.Rect(caretAt.Left - 2, caretAt.Top, 4, caretAt.Height), painter.Ground.Base, 2);
        painter.Surface.RestoreToCount(count);
    }

    protected internal override void OnResized() => laid = null;

    private void Changed()
    {
        laid = null;
        movedAt = Stage.Time.RealNow;
    }

    private TextBlock Lay()
    {
        if (laid != null)
            return laid;

        var shown = IsMasked ? new string('•', text.Length) : text;
        if (composed.Length > 0)
            shown = shown.Insert(caret, composed);
        var field = Field;
        var limits = HasLines
            ? new TextLimits(field.Width, Wraps: true, SmallestScale: 1)
            : new TextLimits(0, field.Height, SmallestScale: 1, Stand: VerticalAlign.Middle);
        return laid = new TextBlock(shown, new TextStyle(Size, Theme.Ink), limits);
    }

    /// <summary>Keeps the caret in view.</summary>
    private void Follow(SKRect caretAt, TextBlock block)
    {
        var field = Field;
        var most = new Vector2(Math.Max(0, block.Width - field.Width), HasLines ? Math.Max(0, block.Height - field.Height) : 0);
        if (HasFocus)
            shift = Vector2.Clamp(
                shift,
                new Vector2(caretAt.Right - field.Width, caretAt.Bottom - field.Height),
                new Vector2(caretAt.Left, Math.Max(caretAt.Top, caretAt.Bottom - field.Height))
            );
        shift = Vector2.Clamp(shift, Vector2.Zero, most);
    }

    private int IndexAt(Vector2 canvasPoint)
    {
        var point = Area.ToLocal(canvasPoint);
        var field = Field;
        return Math.Min(text.Length, Lay().IndexAt(point.X - field.Left + shift.X, point.Y - field.Top + shift.Y));
    }

    private int LineBeside(int direction)
    {
        var at = Lay().Caret(caret);
        return Math.Min(text.Length, Lay().IndexAt(at.Left, at.MidY + direction * at.Height * TextStyle.Leading));
    }

    /// <summary>Marks characters, line by line: behind them, or with a line below them.</summary>
    private static void DrawLines(Pen pen, TextBlock block, int from, int to, SKColor colour, bool isBelow)
    {
        for (var start = from; start < to; )
        {
            var first = block.Caret(start);
            var end = start;
            while (end < to && block.Caret(end + 1).Top == first.Top)
                end++;
            var last = block.Caret(end);
            var right = Math.Max(last.Left, first.Left + 6);
            pen.Flat(
                isBelow
                    ? new SKRect(first.Left, first.Bottom + 2, right, first.Bottom + 6)
                    : new SKRect(first.Left, first.Top - 2, right, first.Bottom + 2),
                colour,
                isBelow ? 2 : 6
            );
            start = Math.Max(end, start + 1);
        }
    }
}
