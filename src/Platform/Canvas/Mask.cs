namespace Vorn.Tiel.Platform;

using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows of all that is below only what lies in the object's area, with round corners or the outline of a picture.</summary>
[JoinsParts]
public sealed class Mask : Component
{
    private SKRoundRect? shape;
    private (SKRect Box, float Round) made;

    public float Round { get; set; }

    /// <summary>How far things may stand out to the sides, and above and below, before they are cut.</summary>
    public Vector2 Spare { get; set; }

    /// <summary>Only what lies under the opaque parts of this picture shows.</summary>
    public SKImage? Picture { get; set; }

    internal void Clip(SKCanvas surface)
    {
        var box = Area.Rect;
        box.Inflate(Spare.X, Spare.Y);
        if (Round <= 0)
        {
            surface.ClipRect(box, antialias: true);
            return;
        }

        if (shape is null || made != (box, Round))
        {
            shape?.Dispose();
            (shape, made) = (new SKRoundRect(box, Round), (box, Round));
        }

        surface.ClipRoundRect(shape, antialias: true);
    }

    protected override void OnDestroy() => shape?.Dispose();
}
