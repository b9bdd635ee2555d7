namespace Vorn.Tiel.Platform.Look;

using System;
using System.Linq;
using System.Numerics;
using SkiaSharp;
using static Form;

/// <content>Cards and faces. Characters look out over the upper edge of their frames.</content>
public static partial class Parts
{
    private const int TowerRole = 6;
    private const float Overlook = 120; // how far a figure may stand out at the top

    private static readonly PartPainter CardAnew = static (pen, in part) =>
    {
        var (id, grade, role) = Who(part);
        var isOwned = part.State != State.Off;
        var width = part.Width;
        var round = width * 0.17f;
        var unit = MathF.Min(width, part.Height * 1.04f);
        var bottom = part.Height - part.Lip;
        var isTower = role == TowerRole;
        var hue = isOwned ? Theme.Grades[grade] : Missing(Theme.Grades[grade]);
        pen.Block(part.Box, hue, round, State.Rest, part.Lip, width > 120 ? Theme.Line : Theme.Thin);

        using var face = Box(0, 0, width, bottom, round);
        using var plate = Role(role, width / 2, part.Height / 2, width * 0.42f);
        using (pen.Clip(face))
            pen.Fill(plate, SKColors.White.WithAlpha(90));
        using (isOwned ? default : pen.Silhouette(hue.Deep))
            pen.Peek(id, face, width / 2, bottom + unit * (isTower ? 0.06f : 0.1f), unit * (isTower ? 0.44f : 0.62f));
    };

    private static readonly PartPainter BannerAnew = PaintBanner;

    private static readonly PartPainter PortraitAnew = static (pen, in part) =>
    {
        var (id, grade, _) = Who(part);
        var radius = part.Width;
        using var disc = Disc(0, 0, radius);
        using (pen.Clip(disc))
        {
            pen.Fill(disc, Theme.Grades[grade].Light, Theme.Grades[grade].Base);
            var unit = radius * 1.42f;
            var head = Figures.Point(id, FigurePoint.Head, yaw: 0).Y; // some are small, and are lifted to where their face is seen
            pen.Figure(id, 0, MathF.Min(radius * 1.58f, head * unit - radius * 0.49f), unit);
        }

        pen.Line(disc, radius * 0.13f, Theme.Paper);
    };

    /// <summary>A card: the colour of its grade, the plate of its role, and its character. Of one that isn't owned, only the shadow shows.</summary>
    public static void Card(this Pen pen, SKRect r, int id, string level = "", bool isOwned = true, float lip = 8)
    {
        pen.Draw(
            new PartKey(
                CardAnew,
                r.Width,
                r.Height,
                State: isOwned ? State.Rest : State.Off,
                Lip: lip,
                Amount: id,
                Room: MathF.Max(40, r.Width * 0.6f)
            ),
            r
        );
        if (level.Length > 0)
            pen.Level(level, r.MidX, r.Bottom - lip, r.Width * 0.2f);
    }

    /// <summary>
    /// A wide picture for whatever has a name: an event, a season, a raid. The name decides on colour and character, always in
    /// the same way.
    /// </summary>
    public static void Banner(this Pen pen, SKRect r, string name, float round = Theme.Medium) =>
        pen.Draw(new PartKey(BannerAnew, r.Width, r.Height, Round: round, Room: 0, Subject: name), r);

    /// <summary>A player's face in a disc.</summary>
    public static void Portrait(this Pen pen, int id, float x, float y, float radius) =>
        pen.Draw(new PartKey(PortraitAnew, radius, 0, Amount: id, Room: radius * 1.2f), x, y);

    /// <summary>A figure inside a frame that is open at the top.</summary>
    public static void Peek(this Pen pen, int id, SKPath frame, float x, float foot, float unit, float cut = 0, Pose? pose = null)
    {
        var b = frame.Bounds;
        using var above = Box(b.Left + 2, b.Top - Overlook, b.Width - 4, Overlook + b.Height * 0.44f, 0);
        using var opening = frame.Op(above, SKPathOp.Union);
        using (pen.Clip(opening))
            pen.Figure(id, x, foot, unit, pose, cut: cut);
    }

    /// <summary>The empty place of a card in the album: its grade, printed pale.</summary>
    private static Hue Missing(Hue grade) =>
        new(grade.Tint, grade.Tint, grade.Tint.Mix(grade.Light, 0.5f), grade.Light.Mix(grade.Tint, 0.15f));

    private static void PaintBanner(Pen pen, in PartKey part)
    {
        var chance = Chance.Of((string)part.Subject!);
        int[] heroes = [.. Looks.Ids.Where(i => i is > 14_000 and < 20_000).Order()];
        var id = heroes.Length > 0 ? heroes[chance % heroes.Length] : 14_000;
        var height = part.Height;
        var x = part.Width > height * 1.4f ? part.Width - height * 0.62f : part.Width / 2;
        using var frame = RoundBox(part);
        using (pen.Clip(frame))
        {
            pen.Field(Areas[chance / 256 % Areas.Length].Hue, part.Box);
            pen.Flat(Rect(x - height * 0.55f, height * 0.05f, height * 1.1f, height * 1.1f), SKColors.White.WithAlpha(60), height);
            pen.Figure(id, x, height * 1.02f, height * 0.5f, Pose.At(id, "Hello", 0.1f), cut: height * 0.024f);
        }
    }

    /// <summary>One of the signs of what cards do, flat and in one colour, within a radius.</summary>
    internal static void Emblem(this Pen pen, string sign, float x, float y, float radius, SKColor colour)
    {
        var scale = PartCache.ScaleFor(pen.Surface, true);
        var ink = new Vector3(colour.Red, colour.Green, colour.Blue) / 255;
        var layer = new Layer(new Patch(Emblems.Find(sign), ink, 0, 0), Matrix3x2.Identity, Matrix3x2.Identity);
        using var picture = FigureRaster.Draw([layer], radius * scale, 0, 0);
        picture.Draw(pen.Surface, x, y, scale, pen.Multiply, pen.IsGrey);
    }

    private static (int Id, int Grade, int Role) Who(in PartKey part)
    {
        var id = (int)part.Amount;
        return (id, Figures.GradeOf(id), Figures.RoleOf(id));
    }
}
