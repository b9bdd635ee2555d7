namespace Vorn.Tiel.HostRender.View;

using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>A ring on the ground around somebody's feet.</summary>
public abstract class FootRing : BattleGraphic
{
    private const float Radius = 60;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        pen.Surface.Scale(1, 0.6f);
        using var ring = Form.Disc(0, 0, part.Width);
        pen.Line(ring, 15, Theme.Ink);
        pen.Line(ring, 8, part.Ink);
    };

    protected abstract SKColor Colour { get; }

    /// <summary>How much nearer to the player than its object it lies.</summary>
    protected virtual float Nearer => 0;

    public override void PaintGround(BattlePen pen) =>
        pen.Pen.Draw(new PartKey(Anew, Radius, 0, Ink: Colour, Room: Radius + 12), pen.Foot.X, pen.Foot.Y + Nearer);
}

/// <summary>A golden one for a unit that has all its stars.</summary>
public sealed class HonourRing : FootRing
{
    protected override SKColor Colour => Theme.Go.Light;

    /// <summary>Units stand nearer to the player than the middle of their cell.</summary>
    protected override float Nearer => 16;
}

/// <summary>Says whose a mob is, where both sides have the same.</summary>
public sealed class SideRing : FootRing
{
    private MobEntity mob = null!;
    private BattleFigure figure = null!;

    protected override SKColor Colour => (mob.Faction == FactionType.Enemy ? Theme.Foe : Theme.Battle).Base;

    public override void PaintGround(BattlePen pen)
    {
        if (!figure.HasBurst)
            base.PaintGround(pen);
    }

    protected override void OnWake()
    {
        base.OnWake();
        mob = Object.GetComponent<MobEntity>()!;
        figure = Object.GetComponent<BattleFigure>()!;
    }
}
