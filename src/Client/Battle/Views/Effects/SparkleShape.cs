namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Small things that come off: they rise, or fly apart and fall.</summary>
public sealed class SparkleShape(ShapeRow row, Particles particles) : EffectShape(row), ILateStep
{
    private const int Sizes = 5;
    private const int Roles = 5;

    /// <summary>Feet hide what comes off the ground.</summary>
    private const float UsualHeight = 0.3f;

    private static readonly PartPainter Anew = static (pen, in part) =>
    {
        using var piece = Form.Role((int)part.Amount, 0, 0, part.Width / 2, part.Lip);
        pen.Line(piece, 6);
        pen.Fill(piece, part.Ink);
    };

    private bool hasBegun;

    /// <summary>What lets them fly. On a canvas, lengths are those of the canvas, and up is where y gets less.</summary>
    public static Particles MakeParticles(ShapeRow row, float seconds, bool isLoop, bool isOnCanvas)
    {
        var metre = isOnCanvas ? Metre : 1;
        float up = isOnCanvas ? -1 : 1;
        var life = row.For > 0 ? row.For : Math.Max(0.2f, seconds - row.From);
        var count = Math.Max(1, row.Count);
        return new Particles
        {
            Capacity = count * 2,
            Rate = isLoop ? count / life : 0,
            Life = new Between(life * 0.6f, life),
            Size = new Between(row.Depth == row.Width ? 0.12f : row.Depth * 0.7f, row.Depth == row.Width ? 0.18f : row.Depth),
            Radius = (row.IsApart ? 0.05f : row.Width / 2) * metre,
            Direction = new Vector3(0, up, 0),
            Spread = row.IsApart ? 100 : 12,
            Speed = row.IsApart ? new Between(0.7f * row.Width / life * metre, 1.6f * row.Width / life * metre) : 0.8f * metre,
            Pull = new Vector3(0, row.IsApart ? -up * 3 * row.Width / (life * life) * metre : 0, 0),
            IsLocal = isOnCanvas,
        };
    }

    public void OnLateFrame()
    {
        if (hasBegun || Age < 0)
            return;

        hasBegun = true;
        if (!Effect.IsEndless)
            particles.Emit(Math.Max(1, Row.Count));
    }

    public override void PaintAir(BattlePen pen)
    {
        var i = 0;
        var sign = Sign;
        foreach (ref readonly var particle in particles.Alive)
        {
            // in steps from large to gone
            var part = MathF.Ceiling(Sizes * (1 - particle.Share * particle.Share)) / Sizes;
            var size = MathF.Round(particle.Size * part * Metre / 2) * 2;
            var at = particles.IsLocal
                ? pen.Foot + new SkiaSharp.SKPoint(particle.Position.X, particle.Position.Y)
                : BattlePen.At(particle.Position);
            at.Y -= (Row.Up > 0 ? Row.Up : UsualHeight) * Metre;
            i++;
            if (size < 4)
                continue;

            if (sign != null)
                pen.Pen.Icon(sign, at.X, at.Y, size, Colour);
            else
                pen.Pen.Draw(new PartKey(Anew, size, 0, Ink: Colour, Amount: 1 + i % Roles, Lip: i % 3, Room: size), at.X, at.Y);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        hasBegun = false;
    }
}
