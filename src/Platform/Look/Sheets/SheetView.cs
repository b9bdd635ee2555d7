namespace Vorn.Tiel.Platform.Look;

using System;

/// <summary>Shows a sheet on a canvas, as large as it fits.</summary>
public sealed class SheetView : Graphic
{
    private readonly Pen pen = new(null!);

    public Sheet? Sheet { get; set; }

    public override void Draw(Painter painter)
    {
        if (Sheet is null)
            return;

        var area = Area.Rect;
        float scale = MathF.Min(area.Width / Sheet.Width, area.Height / Sheet.Height);
        pen.Surface = painter.Surface;
        using (pen.At(area.MidX - Sheet.Width * scale / 2, area.MidY - Sheet.Height * scale / 2, scale))
            Sheet.Draw(pen);
    }
}
