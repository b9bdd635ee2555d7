namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;

/// <summary>A unit on the plate of its role, in the colour of its grade, with its stars at its feet.</summary>
public sealed class UnitFigure : BattleFigure
{
    public const float UsualSize = 0.86f;

    /// <summary>How much nearer to the player than the middle of its cell it stands, so that its head stays within.</summary>
    private const float Nearer = 0.2f;

    private const float SquashSeconds = 0.06f;
    private const float ShakeSeconds = 0.45f;

    private static readonly SKColor Shade = SKColors.White.WithAlpha(80);

    /// <summary>Its stars, while it can't be chosen. Its body darkens by an effect.</summary>
    private static readonly SKColor Dark = new(0xFF8C92C4);

    private static readonly PartPainter PlateAnew = static (pen, in part) =>
    {
        pen.Surface.Scale(1, 0.6f);
        using var plate = Form.Role((int)part.Amount, 0, 0, part.Width);
        pen.Fill(plate, part.Ink);
    };

    private UnitEntity unit = null!;

    public override Vector3 Place =>
        (unit.Leap is { } leap && IsAway(leap) ? leap.At(Stage.Time.Now) : Transform.Position) - new Vector3(0, 0, Nearer);

    public override float Frost => unit.CheckBuff(BuffType.Freeze, 0) ? 0.9f : 0;

    public override SKColor Tint => unit.IsCarried ? Shade : SKColors.White;

    /// <summary>Another one has dived into it, and it can hardly hold both.</summary>
    protected override Pose Pose
    {
        get
        {
            var since = (float)(Stage.Time.Now - unit.JoinedAt);
            if (unit.JoinedAt == 0 || since < 0)
                return ShakeHead(unit.IsAsleep ? base.Pose with { Blink = 1 } : base.Pose);

            var tremble = MathF.Sin(since * 65);
            return base.Pose with
            {
                Size = 1,
                Lift = 0,
                Lean = 0,
                Slide = 0.035f * tremble,
                Squash = since < SquashSeconds ? 0.62f : 0.8f + 0.05f * tremble,
                Tint = since < SquashSeconds ? 0.7f : 0,
            };
        }
    }

    /// <summary>It can't do what the player wants of it.</summary>
    private Pose ShakeHead(Pose pose)
    {
        var time = (float)(Stage.Time.Now - unit.RefusedAt) / ShakeSeconds;
        return unit.RefusedAt == 0 || time is < 0 or > 1 ? pose : pose with { Lean = 14 * MathF.Sin(time * MathF.Tau * 3) * (1 - time) };
    }

    public override void PaintGround(BattlePen pen)
    {
        if (IsGone)
            return;

        var role = Figures.RoleOf(Id);
        var colour = Theme.Grades[Figures.GradeOf(Id)].Light;
        pen.Pen.Draw(new PartKey(PlateAnew, 62, 0, Ink: colour, Amount: role, Room: 80), pen.Foot.X, pen.Foot.Y - 4);
        base.PaintGround(pen);
    }

    public override void PaintBody(BattlePen pen)
    {
        if (!IsGone)
            base.PaintBody(pen);
    }

    public override void PaintNumbers(BattlePen pen)
    {
        if (!unit.Visible.CurrentValue || unit.Star <= 0 || IsGone)
            return;

        var before = pen.Pen.Multiply;
        if (unit.CombineDarken)
            pen.Pen.Multiply = Dark;
        pen.Stars(unit.Star, pen.Foot.X - 48, pen.Foot.Y + 6);
        pen.Pen.Multiply = before;
    }

    /// <summary>Whether it has dived into another one.</summary>
    private bool IsGone => unit.Leap is { IsDiving: true } leap && leap.IsOver(Stage.Time.Now);

    private bool IsAway(UnitLeap leap) => leap.IsDiving || !leap.IsOver(Stage.Time.Now);

    protected override void OnWake()
    {
        base.OnWake();
        unit = Object.GetComponent<UnitEntity>()!;
    }
}
