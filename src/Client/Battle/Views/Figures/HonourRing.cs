namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Platform.Look;

/// <summary>A golden ring around the feet of a unit that has all its stars.</summary>
public sealed class HonourRing : BattleGraphic
{
    private const float Radius = 60;

    /// <summary>Units stand nearer to the player than the middle of their cell.</summary>
    private const float Nearer = 16;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        pen.Surface.Scale(1, 0.6f);
        using var ring = Form.Disc(0, 0, part.Width);
        pen.Line(ring, 15, Theme.Ink);
        pen.Line(ring, 8, Theme.Go.Light);
    };

    public override void PaintGround(BattlePen pen) =>
        pen.Pen.Draw(new PartKey(Anew, Radius, 0, Room: Radius + 12), pen.Foot.X, pen.Foot.Y + Nearer);
}
