namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <summary>Shows an effect that lies on a canvas, over whatever it plays on.</summary>
public sealed class EffectView : Graphic
{
    private readonly List<EffectShape> shapes = [];
    private readonly BattlePen pen = new();

    public override void Draw(Painter painter)
    {
        pen.Pen.Surface = painter.Surface;
        pen.Pen.Multiply = painter.Pen.Multiply;
        pen.Foot = new SKPoint(Area.Rect.MidX, Area.Rect.MidY);
        foreach (var shape in shapes)
            if (shape.Enabled)
                shape.PaintFlat(pen);
    }

    protected override void OnWake() => Object.GetComponents(shapes);
}
