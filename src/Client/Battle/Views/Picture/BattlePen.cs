namespace Vorn.Tiel.HostRender.View;

using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// What graphics of the battle paint with. They paint in the flat picture of the whole ground, where a metre always has the same
/// length: the camera's moves are none of their business.
/// </summary>
public sealed class BattlePen
{
    /// <summary>Length of a metre to the right.</summary>
    public const float Metre = 150;

    private static readonly PartPainter ShadowAnew = static (pen, in part) =>
    {
        using var shadow = Form.Oval(0, 0, part.Width, part.Width * 0.32f);
        pen.Fill(shadow, Theme.Ink.WithAlpha(60));
    };

    internal BattlePen() { }

    public Pen Pen { get; } = new(null!);

    /// <summary>The place of the thing that is being painted.</summary>
    public SKPoint Foot { get; internal set; }

    /// <summary>Where a place of the world lies in the picture.</summary>
    public static SKPoint At(Vector3 world)
    {
        var flat = BattleCamera.Flatten(world) * Metre;
        return new SKPoint(flat.X, flat.Y);
    }

    /// <summary>A soft round shadow under the thing, so many metres wide.</summary>
    public void Shadow(float width)
    {
        int radius = (int)(width * Metre / 2);
        if (radius > 0)
            Pen.Draw(new PartKey(ShadowAnew, radius, 0, Room: radius + 2), Foot.X, Foot.Y, isMoving: true);
    }
}
