namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Colours a whole road while something is done to it.</summary>
public sealed class RoadSurface : BattleGraphic, ITinted
{
    private SKPath? shape;
    private RoadViewData road = null!;

    public List<TintShape> Tints { get; } = [];

    /// <summary>Right after the ground.</summary>
    public override Vector3 Place => new(0, 0, float.MaxValue / 2);

    public override void PaintGround(BattlePen pen)
    {
        if (Tints.Count == 0 || road.WayPoints.Count < 2)
            return;

        shape ??= GroundGraphic.RoadShape(road.WayPoints);
        foreach (var tint in Tints)
            if (tint.Edge > 0)
                pen.Pen.Line(shape, tint.Edge, tint.Now);
            else
                pen.Pen.Fill(shape, tint.Now);
    }

    protected override void OnWake() => road = Object.GetComponent<RoadViewData>()!;

    protected override void OnDestroy() => shape?.Dispose();
}
