namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;

/// <summary>
/// Covers the cells of one side with the colours of effects: they grow dark while the player picks a unit. The road stays as light as ever,
/// for what walks there has to be watched.
/// </summary>
public sealed class GroundShade(GroundGraphic ground, FactionType side) : BattleGraphic, ITinted
{
    private GroundPlan? plan;
    private SKPath? cells;

    public List<TintShape> Tints { get; } = [];

    /// <summary>Right after the ground and its roads.</summary>
    public override Vector3 Place => new(0, 0, float.MaxValue / 4);

    public override void PaintGround(BattlePen pen)
    {
        if (Tints.Count == 0)
            return;

        if (plan != ground.Plan)
        {
            cells?.Dispose();
            (plan, cells) = (ground.Plan, ground.CellsOf(side));
        }

        if (cells != null)
            pen.Pen.Fill(cells, Tints[^1].Now);
    }

    protected override void OnDestroy() => cells?.Dispose();
}
