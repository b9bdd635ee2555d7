namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>A thrown sign with its trail.</summary>
public sealed class ProjectileGraphic : BattleGraphic
{
    private const int Puffs = 6;

    private static readonly PartPainter PuffAnew = static (pen, in part) =>
    {
        using var disc = Form.Disc(0, 0, part.Width);
        pen.Fill(disc, part.Ink);
    };

    private ProjectileEntity projectile = null!;

    public Icon Head { get; init; } = Icons.Star;

    public SKColor Trail { get; init; } = Theme.Go.Light;

    public float Size { get; init; } = 44;

    public override void PaintAir(BattlePen pen)
    {
        for (int i = Puffs; i > 0; i--)
        {
            var at = BattlePen.At(projectile.GetPosition(Math.Max(0, projectile.Share - i * 0.05f)));
            float radius = MathF.Round(Size * 0.4f * (1 - i / (Puffs + 2f)));
            var colour = Trail.WithAlpha((byte)(220 - i * 26));
            pen.Pen.Draw(new PartKey(PuffAnew, radius, 0, Ink: colour, Room: radius + 1), at.X, at.Y);
        }

        pen.Pen.Icon(Head, pen.Foot.X, pen.Foot.Y, Size);
    }

    protected override void OnWake() => projectile = Object.GetComponent<ProjectileEntity>()!;
}
