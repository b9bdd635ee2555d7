namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>The sign of who shoots, with a trail in the same colours.</summary>
public sealed class ProjectileGraphic(ShotRow row) : BattleGraphic
{
    private const int Puffs = 10;
    private const float SecondsBetweenPuffs = 0.009f;
    private const int Turns = 8;
    private const float TurnsASecond = 2.5f;

    private static readonly PartPainter PuffAnew = static (pen, in part) =>
    {
        using var disc = Form.Disc(0, 0, part.Width);
        pen.Fill(disc, part.Ink);
    };

    private static readonly PartPainter TurnedAnew = static (pen, in part) =>
        pen.Icon((Icon)part.Subject!, 0, 0, part.Width, Theme.Ink, part.Amount * 360 / Turns);

    private readonly SKPoint[] ray = new SKPoint[2];
    private ProjectileEntity projectile = null!;

    /// <summary>Its shadow tells how high it flies.</summary>
    public override void PaintGround(BattlePen pen)
    {
        if (row.Arc < 6)
            return;

        var foot = pen.Foot;
        pen.Foot = BattlePen.At(Transform.Position with { Y = 0 });
        pen.Shadow(row.Size * 0.7f);
        pen.Foot = foot;
    }

    public override void PaintAir(BattlePen pen)
    {
        if (projectile.State != ProjectileEntity.ProjState.Active)
            return;

        var colours = projectile.VisualBinder?.ColorSet;
        var colour = colours is { Count: > 0 } ? colours[0] : row.Colour;
        if (row.IsRay)
        {
            PaintRay(pen, colour);
            return;
        }

        var size = MathF.Round(row.Size * BattlePen.Metre);
        for (var i = Puffs; i > 0; i--)
        {
            var ratio = projectile.FlyingRatio - i * SecondsBetweenPuffs / projectile.Duration;
            if (ratio < 0)
                continue;

            var at = BattlePen.At(projectile.GetPosition(ratio));
            var radius = MathF.Round(size * 0.42f * (1 - i / (Puffs + 1.5f)));
            pen.Pen.Draw(new PartKey(PuffAnew, radius, 0, Ink: colour.WithAlpha((byte)(235 - i * 18)), Room: radius + 1), at.X, at.Y);
        }

        var sign = colours is FigureColours figure ? figure.Sign : row.Sign;
        if (row.IsSpinning)
            pen.Pen.Draw(
                new PartKey(TurnedAnew, size, 0, Amount: (int)(Stage.Time.Now * TurnsASecond * Turns) % Turns, Room: size, Subject: sign),
                pen.Foot.X,
                pen.Foot.Y
            );
        else
            pen.Pen.Icon(sign, pen.Foot.X, pen.Foot.Y, size);
    }

    protected override void OnWake() => projectile = Object.GetComponent<ProjectileEntity>()!;

    private void PaintRay(BattlePen pen, SKColor colour)
    {
        ray[0] = BattlePen.At(projectile.GetPosition(Math.Max(0, projectile.FlyingRatio - 0.35f)));
        ray[1] = pen.Foot;
        var width = row.Size * BattlePen.Metre / 3;
        pen.Pen.Stroke(width + 9, Theme.Ink, ray);
        pen.Pen.Stroke(width, colour, ray);
        pen.Pen.Stroke(width * 0.35f, SKColors.White, ray);
    }
}
