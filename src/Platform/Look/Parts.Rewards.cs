namespace Vorn.Tiel.Platform.Look;

using SkiaSharp;
using static Form;

/// <content>What is for sale, what was won, and the fuss around it.</content>
public static partial class Parts
{
    private const int RayCount = 14;
    private static readonly Hue[] Papers = [Theme.Battle, Theme.Cards, Theme.Clan, Theme.Event, Theme.Go, Theme.Shop];

    private static readonly PartPainter RaysAnew = static (pen, in part) =>
    {
        using var box = Box(part.Box, 0);
        pen.Fill(box, part.Hue.Light, part.Hue.Base);
        using (pen.Clip(box))
            for (var i = 0; i < RayCount; i++)
                pen.Fill(
                    Pie(part.Width / 2, part.Height * 0.45f, part.Height, i / (float)RayCount, 0.5f / RayCount),
                    SKColors.White.WithAlpha(56)
                );
    };

    private static readonly PartPainter LightAnew = static (pen, in part) =>
    {
        var foot = part.Width * 0.31f;
        using var light = Poly(0, foot, part.Height, part.Width - foot, part.Height, part.Width, 0, 0, 0);
        pen.Fill(light, SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(210));
    };

    private static readonly PartPainter OfferAnew = static (pen, in part) =>
    {
        pen.Block(part.Box, part.Hue, part.Round, State.Rest, part.Lip);
        using var face = Box(new SKRect(0, 0, part.Width, part.Height - part.Lip), part.Round);
        using (pen.Clip(face))
            pen.Field(part.Hue, part.Box);
    };

    private static readonly PartPainter ArtAnew = static (pen, in part) =>
    {
        var (id, grade, role) = Who(part);
        var middle = part.Width / 2;
        using var face = RoundBox(part);
        pen.Fill(face, Theme.Grades[grade].Light, Theme.Grades[grade].Base);
        using (pen.Clip(face))
            pen.Fill(Role(role, middle, part.Height / 2, part.Height * 0.46f), SKColors.White.WithAlpha(90));
        pen.Peek(id, face, middle, part.Height * (role == TowerRole ? 1 : 1.07f), part.Height * (role == TowerRole ? 0.5f : 0.66f));
    };

    private static readonly PartPainter TrophyAnew = static (pen, in part) =>
    {
        var (_, grade, role) = Who(part);
        var edge = part.Width * 0.042f;
        using var paper = Box(part.Box, part.Width * 0.157f);
        using var face = Box(part.Box.Grow(-edge), part.Width * 0.114f);
        pen.Shadow(paper, Theme.Grades[grade].Deep, 26, 130);
        pen.Fill(paper, Theme.Paper);
        pen.Line(face, Theme.Bold * 2);
        pen.Fill(face, Theme.Go.Light, Theme.Grades[grade].Base);
        using (pen.Clip(face))
            for (var i = 0; i < 3; i++)
                pen.Fill(Role(role, part.Width / 2, part.Height * 0.4f, part.Width * (0.89f - i * 0.25f)), SKColors.White.WithAlpha(70));
    };

    private static readonly PartPainter PaperPlateAnew = static (pen, in part) =>
    {
        using var plate = Role((int)part.Amount, 0, 0, part.Width);
        pen.Line(plate, Theme.Line * 2);
        pen.Fill(plate, part.Ink);
    };

    /// <summary>The ground of a great moment: rays from a little above its middle.</summary>
    public static void Rays(this Pen pen, SKRect r, Hue hue) => pen.Draw(new PartKey(RaysAnew, r.Width, r.Height, hue, Room: 0), r);

    /// <summary>Light that falls out of something open below.</summary>
    public static void Light(this Pen pen, SKRect r) => pen.Draw(new PartKey(LightAnew, r.Width, r.Height, Room: 2), r);

    /// <summary>A thick piece with the role plates on it: the great offers of a shop.</summary>
    public static void Offer(this Pen pen, SKRect r, Hue hue, float round = 60, float lip = 16) =>
        pen.Draw(new PartKey(OfferAnew, r.Width, r.Height, hue, Round: round, Lip: lip, Room: 30), r);

    /// <summary>A character in a field of its grade, without a line: a picture of what can be had.</summary>
    public static void Art(this Pen pen, SKRect r, int id, float round = Theme.Medium) =>
        pen.Draw(new PartKey(ArtAnew, r.Width, r.Height, Round: round, Amount: id, Room: r.Height * 0.6f), r);

    /// <summary>The large card from which a new character jumps.</summary>
    public static void Trophy(this Pen pen, SKRect r, int id) =>
        pen.Draw(new PartKey(TrophyAnew, r.Width, r.Height, Amount: id, Room: 100), r);

    /// <summary>A burst that says something loud; one on a screen.</summary>
    public static void Seal(this Pen pen, SKRect r, Hue hue)
    {
        var radius = r.Width / 2;
        var part = new PartKey(BurstAnew, radius, 0, Ink: hue.Base, Room: radius * 1.1f);
        if (PartCache.HasDriver || pen.Surface.TotalMatrix.SkewX == 0 || pen.Multiply.Alpha < 255)
            pen.Draw(part, r.MidX, r.MidY);
        else
            using (pen.At(r.MidX, r.MidY))
                BurstAnew(pen, part); // one that turns behind a page would cost as much as ten pages
    }

    /// <summary>One piece of the confetti: a role plate in one of six colours.</summary>
    public static void PaperPlate(this Pen pen, int number, float x, float y, float radius, float turn) =>
        pen.PaperPlate(Papers[number % 6], number, x, y, radius, turn);

    /// <summary>The same in a colour of its own.</summary>
    public static void PaperPlate(this Pen pen, Hue hue, int number, float x, float y, float radius, float turn, float scale = 1)
    {
        using (pen.At(x, y, scale, turn))
            pen.Draw(new PartKey(PaperPlateAnew, radius, 0, Ink: hue.Base, Amount: number % 6 + 1, Room: radius * 1.3f + 8), 0, 0, true);
    }
}
