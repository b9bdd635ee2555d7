namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Numerics;

/// <summary>Covers one side of the ground with the colours of effects: it grows dark while the player picks a unit.</summary>
public sealed class GroundShade(GroundGraphic ground, FactionType side) : BattleGraphic, ITinted
{
    public List<TintShape> Tints { get; } = [];

    /// <summary>Right after the ground and its roads.</summary>
    public override Vector3 Place => new(0, 0, float.MaxValue / 4);

    public override void PaintGround(BattlePen pen)
    {
        if (Tints.Count == 0)
            return;

        using var half = ground.HalfOf(side);
        foreach (var tint in Tints)
            pen.Pen.Fill(half, tint.Now);
    }
}
