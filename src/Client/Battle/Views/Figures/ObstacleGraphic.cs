namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Something that lies on a road.</summary>
public sealed class ObstacleGraphic : BattleGraphic
{
    public enum EKind
    {
        /// <summary>A thing with a fuse.</summary>
        Mine,

        /// <summary>Stones from one edge of the road to the other.</summary>
        Wall,

        /// <summary>Coloured ground, as far as it reaches.</summary>
        Ground,
    }

    public static readonly SKColor Frost = new(0xFF9FE6FF);
    public static readonly SKColor Glow = new(0xFFFF8A3C);

    private const int Stones = 4;
    private const float RoadWidth = BattleGround.RoadWidth;
    private const float StoneSize = 46;
    private const float BarWidth = 110;

    private static readonly SKColor Stone = new(0xFFC9B8A4);

    private static readonly PartPainter StoneAnew = static (pen, in part) =>
    {
        var size = part.Width;
        using var stone = Form.Box(-size / 2, -size * 0.95f, size, size, 12);
        pen.Toon(stone, part.Ink);
    };

    private static readonly PartPainter PatchAnew = static (pen, in part) =>
    {
        using var patch = Form.Oval(0, 0, part.Width / 2, part.Height / 2);
        using var inner = Form.Oval(0, 0, part.Width * 0.36f, part.Height * 0.36f);
        pen.Fill(patch, part.Ink.WithAlpha(120));
        pen.Fill(inner, part.Ink.WithAlpha(120));
    };

    private ObstacleEntity obstacle = null!;
    private Animator animator = null!;
    private IHPPresenterModel? hp;

    public EKind Kind { get; init; }

    /// <summary>In metres.</summary>
    public float Size { get; init; }

    /// <summary>What colour the ground takes.</summary>
    public SKColor Ground { get; init; } = Frost;

    public override void PaintGround(BattlePen pen)
    {
        if (obstacle.IsHidden)
            return;

        if (Kind == EKind.Mine)
            pen.Shadow(Size);
        if (Kind != EKind.Ground)
            return;

        // it lies along the road
        var size = animator.Read("Size", 1) * animator.Read("Squash", 1);
        var length = Math.Max(0.7f, 2 * HrUtility.DistanceToMeter(obstacle.SearchDistance)) * size;
        var isAcross = Math.Abs(Transform.Forward.X) > Math.Abs(Transform.Forward.Z);
        var width = MathF.Round((isAcross ? length : RoadWidth * size) * BattlePen.Metre / 4) * 4;
        var height = MathF.Round((isAcross ? RoadWidth * size : length) * BattlePen.Metre * 0.86f / 4) * 4;
        pen.Pen.Draw(new PartKey(PatchAnew, width, height, Ink: Ground, Room: Math.Max(width, height) / 2 + 2), pen.Foot.X, pen.Foot.Y);
    }

    public override void PaintBody(BattlePen pen)
    {
        if (obstacle.IsHidden)
            return;

        var lift = animator.Read("Lift") * StoneSize;
        var size = animator.Read("Size", 1) * animator.Read("Squash", 1);
        if (Kind == EKind.Mine)
        {
            var bomb = FigureColours.FindSign("bomb")!;
            var width = MathF.Round(Size * size * BattlePen.Metre / 3) * 3;
            pen.Pen.Icon(bomb, pen.Foot.X, pen.Foot.Y - width * 0.35f - lift, width);
        }
        else if (Kind == EKind.Wall)
        {
            PaintWall(pen, MathF.Round(StoneSize * size / 3) * 3, lift);
        }
    }

    public override void PaintBars(BattlePen pen)
    {
        if (hp is not { Visible.CurrentValue: EHPVisibleType.Visible })
            return;

        var middle = BattlePen.At(Transform.Position + Across * (RoadWidth / 2));
        pen.Bar(middle.X, middle.Y - StoneSize * 1.7f, BarWidth, 18, hp.HPRate.CurrentValue, Theme.Go);
    }

    protected override void OnWake()
    {
        obstacle = Object.GetComponent<ObstacleEntity>()!;
        animator = Object.GetComponent<Animator>()!;
        hp = Object.GetComponent<IHPPresenterModel>();
    }

    /// <summary>It stands at the road's left edge, as the mobs see it, and looks at them.</summary>
    private Vector3 Across => Vector3.Cross(Vector3.UnitY, -Transform.Forward);

    private void PaintWall(BattlePen pen, float size, float lift)
    {
        var across = Across * RoadWidth;
        var isAway = across.Z > 0;
        for (var i = 0; i < Stones; i++)
        {
            // the farthest first
            var share = ((isAway ? Stones - 1 - i : i) + 0.5f) / Stones;
            var at = BattlePen.At(Transform.Position + across * share);
            pen.Pen.Draw(new PartKey(StoneAnew, size, 0, Ink: Stone, Room: size + 12), at.X, at.Y - lift);
        }
    }
}
