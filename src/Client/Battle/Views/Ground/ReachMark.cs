namespace Vorn.Tiel.HostRender.View;

using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>Colours the piece of road in one square, which the selected unit reaches.</summary>
public sealed class ReachMark : BattleGraphic
{
    private SKPath? shape;

    /// <summary>Right after the ground, and over its shade.</summary>
    public override Vector3 Place => new(0, 0, float.MaxValue / 8);

    /// <param name="road">The whole road, in the picture.</param>
    /// <param name="square">The part of the picture that is the mark's.</param>
    public void Lay(SKPath road, SKRect square)
    {
        shape?.Dispose();
        using var edge = Form.Box(square, 0);
        shape = road.Op(edge, SKPathOp.Intersect);
    }

    public override void PaintGround(BattlePen pen)
    {
        if (shape != null)
            pen.Pen.Fill(shape, Theme.Go.Light.WithAlpha(170));
    }

    protected override void OnDestroy() => shape?.Dispose();
}
