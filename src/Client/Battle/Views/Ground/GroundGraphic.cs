namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// The ground: two fields that meet on a slant, and on each a road and fifteen cells. The player's own lies there from the first, the other
/// one comes as the battle begins; from then on all of it stands still, and is one picture.
/// </summary>
public sealed class GroundGraphic : BattleGraphic
{
    /// <summary>How far the picture goes beyond what the camera sees at rest, for when it shakes or draws back.</summary>
    private const float Beyond = 110;

    /// <summary>Height of the slant's ends above and below its middle.</summary>
    private const float Slant = 30;
    private const float Lip = 12;
    private const float CellRound = 24;
    private static readonly PartPainter Anew = static (pen, in part) => ((GroundKey)part.Subject!).Paint(pen, part.Box);

    private readonly Hue[] hues = [Theme.Battle, Theme.Foe];
    private Animator? animator;
    private GroundKey? key;

    /// <summary>The farthest of all.</summary>
    public override Vector3 Place => new(0, 0, float.MaxValue);

    public BattleCamera Camera { get; init; } = null!;

    /// <summary>None before a battle's first state is there.</summary>
    internal GroundPlan? Plan { get; private set; }

    /// <summary>All that the camera may come to see.</summary>
    private SKRect Box
    {
        get
        {
            var size = Camera.ViewSize * (BattlePen.Metre / Camera.RestScale) + new Vector2(2 * Beyond);
            var middle = BattlePen.At(Plan!.Middle);
            return SKRect.Create(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        }
    }

    public void Lay(GroundPlan plan)
    {
        Plan = plan;
        Camera.Field = plan.Field;
        key = new GroundKey(plan, [.. hues]);
    }

    /// <summary>Colours a side as its player likes it.</summary>
    public void SetSkin(FactionType side, GroundSkin skin)
    {
        hues[(int)side] = skin.Hue;
        if (Plan != null)
            key = new GroundKey(Plan, [.. hues]);
    }

    public override void PaintGround(BattlePen pen)
    {
        if (Plan is null)
            return;

        var box = Box;
        pen.Cut = Plan.IsRoadShared ? float.MaxValue : box.MidY;
        var shown = pen.ToWindow.PreConcat(pen.Pen.Surface.TotalMatrix);
        Stage.Canvases.Surroundings.Add(
            hues[(int)FactionType.Enemy],
            hues[(int)FactionType.Ally],
            shown.MapPoint(box.Left, box.MidY + Slant),
            shown.MapPoint(box.Right, box.MidY - Slant)
        );
        var picture = new PartKey(Anew, box.Width, box.Height, Room: 0, Subject: key);
        var apart = 1 - (animator?.Read("Shown", 1) ?? 1);
        pen.FoeAway = -apart * box.Height / 2;
        if (apart <= 0)
        {
            pen.Pen.Draw(picture, box.Left, box.Top);
            return;
        }

        pen.Pen.Flat(box, hues[(int)FactionType.Enemy].Base);
        DrawHalf(FactionType.Enemy, pen.FoeAway);
        DrawHalf(FactionType.Ally, 0);

        // a slanted cut is slow to keep to, so only the strip that it runs through has to
        void DrawHalf(FactionType side, float away)
        {
            var isAlly = side == FactionType.Ally;
            var strip = new SKRect(box.Left, box.MidY - Slant, box.Right, box.MidY + Slant);
            var rest = isAlly ? box with { Top = strip.Bottom } : box with { Bottom = strip.Top };
            using (pen.Pen.At(0, away))
            {
                using (pen.Pen.At(0, 0))
                {
                    pen.Pen.Surface.ClipRect(rest);
                    pen.Pen.Draw(picture, box.Left, box.Top);
                }

                using (var half = HalfOf(side))
                using (pen.Pen.At(0, 0))
                {
                    pen.Pen.Surface.ClipRect(strip);
                    pen.Pen.Surface.ClipPath(half, antialias: true);
                    pen.Pen.Draw(picture, box.Left, box.Top);
                }
            }
        }
    }

    /// <summary>What belongs to a side, in the picture.</summary>
    internal SKPath HalfOf(FactionType side)
    {
        var box = Box;
        var end = side == FactionType.Ally ? box.Bottom : box.Top;
        return Form.Poly(0, box.Left, end, box.Right, end, box.Right, box.MidY - Slant, box.Left, box.MidY + Slant);
    }

    /// <summary>All cells of a side, in the picture; none where the battle has no such side.</summary>
    internal SKPath? CellsOf(FactionType side)
    {
        if (Plan?.Sides.Find(s => s.Faction == side) is not { } found)
            return null;

        using var all = new SKPathBuilder();
        foreach (var cell in found.Cells)
            using (var box = Form.Box(BoxOf(cell), CellRound))
                all.AddPath(box);
        return all.Detach();
    }

    protected override void OnWake() => animator = Object.GetComponent<Animator>();

    private static void PaintRoad(Pen pen, GroundPlan.Side side, Hue hue)
    {
        using var road = RoadShape(side.Road);
        pen.Shadow(road, hue.Deep, 16, 110);
        using (pen.At(0, Lip))
        {
            pen.Line(road, Theme.Line * 2);
            pen.Fill(road, hue.Deep.Mix(hue.Light, 0.45f));
        }

        pen.Line(road, Theme.Line * 2);
        pen.Fill(road, Theme.Paper);

        // which way they run
        for (var i = 1; i + 2 < side.Road.Count; i++)
        {
            var (from, to) = (BattlePen.At(side.Road[i].position), BattlePen.At(side.Road[i + 1].position));
            var way = to - from;
            var turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
            pen.Icon(Icons.Next, (from.X + to.X) / 2, (from.Y + to.Y) / 2, 44, hue.Tint, turn);
        }
    }

    /// <summary>A stroke in metres, laid flat.</summary>
    internal static SKPath RoadShape(List<WayPoint> road)
    {
        using var b = new SKPathBuilder();
        var points = road.ConvertAll(static p => new SKPoint(p.position.X, -p.position.Z));
        b.MoveTo(points[0]);
        for (var i = 1; i + 1 < points.Count; i++)
            b.QuadTo(points[i], Between(points[i], points[i + 1]));
        b.LineTo(points[^1]);
        using var middle = b.Detach();
        using var wide = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = BattleGround.RoadWidth,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var nothing = new SKPath();
        using var outline = wide.GetFillPath(middle)!;
        var shape = outline.Op(nothing, SKPathOp.Union);
        shape.Transform(SKMatrix.CreateScale(BattlePen.Metre, -BattlePen.At(Vector3.UnitZ).Y));
        return shape;
    }

    private static SKPoint Between(SKPoint a, SKPoint b) => new((a.X + b.X) / 2, (a.Y + b.Y) / 2);

    private static SKRect BoxOf(Vector3 cell)
    {
        var c = BattlePen.At(cell);
        return SKRect.Create(c.X - 70, c.Y - 59, 140, 116);
    }

    private static void PaintCells(Pen pen, GroundPlan.Side side, Hue hue)
    {
        for (var i = 0; i < side.Cells.Length; i++)
        {
            var c = BattlePen.At(side.Cells[i]);
            pen.Flat(SKRect.Create(c.X - 70, c.Y - 53, 140, 118), hue.Deep.WithAlpha(150), CellRound);
            pen.Flat(BoxOf(side.Cells[i]), i % 2 == 0 ? Theme.Paper : hue.Tint, CellRound);
        }
    }

    /// <summary>One ground that was laid. Its picture is kept beyond the battle, so it must not hold on to anything of the scene.</summary>
    private sealed class GroundKey(GroundPlan plan, Hue[] hues)
    {
        public void Paint(Pen pen, SKRect box)
        {
            pen.Surface.Clear(HueOf(FactionType.Ally).Base); // up to the last pixel: what hides all behind it is copied fastest
            pen.Field(HueOf(FactionType.Ally), box);
            var middle = box.MidY;
            using (var foe = Form.Poly(0, 0, 0, box.Right, 0, box.Right, middle - Slant, 0, middle + Slant))
            using (pen.Clip(foe))
                pen.Field(HueOf(FactionType.Enemy), new SKRect(0, 0, box.Right, middle + Slant));
            pen.Stroke(10, Theme.Paper, -10, middle + Slant + 1, box.Right + 10, middle - Slant - 1);

            var origin = BattlePen.At(plan.Middle);
            using (pen.At(box.MidX - origin.X, box.MidY - origin.Y))
                foreach (var side in plan.Sides)
                {
                    PaintRoad(pen, side, HueOf(side.Faction));
                    PaintCells(pen, side, HueOf(side.Faction));
                }
        }

        private Hue HueOf(FactionType side) => hues[(int)side];
    }
}
