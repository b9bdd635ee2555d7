namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>A character cut out of the battle, with a white border. It hangs as if it were held at its neck.</summary>
public sealed class FigureSprite(int id) : Sprite
{
    private static readonly Pose Held = new(Squash: 1.06f, Arms: 46, Back: -14);

    public int Id => id;

    public override Vector2 Size => new(200, 230);

    public override void Draw(Painter painter, SKRect box)
    {
        var unit = box.Width * 0.42f;
        painter.Pen.Figure(id, box.MidX, box.Bottom - 10, unit, Held, cut: unit * 0.06f);
    }
}
