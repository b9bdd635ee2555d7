namespace Vorn.Tiel.UI;

using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>Darkens a card for as long as it has to wait: the dark part runs round and gets less.</summary>
[JoinsParts("stack")]
public sealed class CoolTimeShade : Graphic
{
    private static readonly SKColor Shade = Theme.Ink.WithAlpha(130);

    private SKPath? form;
    private (SKRect Box, float Rate) made;

    /// <summary>The part that is left, from 1 to 0.</summary>
    public float Rate { get; set; }

    /// <summary>Radius of the corners.</summary>
    public float Round { get; set; } = 28;

    public override void Draw(Painter painter)
    {
        if (Rate <= 0)
            return;

        var box = Area.Rect;
        var rate = (int)(Rate * 200 + 1) / 200f;
        if (form is null || made != (box, rate))
        {
            form?.Dispose();
            using var card = Form.Box(box, Round);
            using var pie = Form.Pie(box.MidX, box.MidY, box.Width + box.Height, 1 - rate, 1);
            (form, made) = (rate >= 1 ? new SKPath(card) : card.Op(pie, SKPathOp.Intersect), (box, rate));
        }

        painter.Pen.Fill(form, Shade);
    }

    protected override void OnDestroy() => form?.Dispose();
}
