namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>A fight as it should look: the opponent above in coral, the player below in blue, colour only where something lives.</summary>
internal sealed class BattleSheet
{
    private const float Metre = 150; // in pixels
    private const float CentreX = 540;
    private const float CentreY = 932;
    private const float Tilt = 0.86f; // how flat the ground lies
    private static readonly TextStyle Loud = new(Theme.Label, Theme.Ink, Face.Loud);
    private static readonly TextStyle Note = new(Theme.Note, Theme.Quiet);

    /// <summary>What stands still all through the battle is one picture.</summary>
    private static readonly PartPainter Ground = static (pen, in _) =>
    {
        var sheet = new BattleSheet(pen);
        pen.Field(Theme.Battle);
        using (pen.Clip(Poly(0, 0, 0, 1080, 0, 1080, 876, 0, 936)))
            pen.Field(Theme.Foe, Rect(0, 0, Theme.Width, 960));
        pen.Stroke(10, Theme.Paper, -10, 937, 1090, 875);
        sheet.Board(Theme.Foe, Mirror);
        sheet.Board(Theme.Battle, y => y);
    };

    private readonly Pen p;
    private readonly List<(float Y, Action Draw)> crowd = [];

    private BattleSheet(Pen pen) => p = pen;

    public static void Draw(Pen pen)
    {
        var sheet = new BattleSheet(pen);
        pen.Draw(new PartKey(Ground, Theme.Width, Theme.Height, Room: 0), 0, 0);
        sheet.Crowd();
        sheet.Fire();
        sheet.Top();
        sheet.Tray();
    }

    /// <summary>Metres on the ground (x to the right, y towards the player) to pixels.</summary>
    private static SKPoint At(float x, float y, float up = 0) =>
        new(CentreX + (x - 3.125f) * Metre, CentreY + ((y + 1.0625f) * Tilt - up * 0.6f) * Metre);

    /// <summary>The opponent's side mirrors the player's.</summary>
    private static float Mirror(float y) => -2.125f - y;

    /// <summary>A point on the road, some metres from its start.</summary>
    private static (float X, float Y) Road(float way) =>
        way switch
        {
            < 3 => (0, 3.625f - way),
            < 3.8f => ((way - 3) * 0.78f, 0.625f - (way - 3) * 0.78f),
            < 8.8f => (0.625f + way - 3.8f, 0),
            _ => (6.25f, 0.625f + way - 9.5f),
        };

    private void Board(Hue hue, Func<float, float> side)
    {
        using var road = RoadShape(side);
        p.Shadow(road, hue.Deep, 16, 110);
        using (p.At(0, 12))
        {
            p.Line(road, Theme.Line * 2);
            p.Fill(road, hue.Deep.Mix(hue.Light, 0.45f));
        }

        p.Line(road, Theme.Line * 2);
        p.Fill(road, Theme.Paper);

        // which way they run
        float down = side(1) > side(0) ? 90 : -90;
        (float X, float Y, float Turn)[] arrows =
        [
            (0, 3, -down),
            (0, 2.2f, -down),
            (0, 1.4f, -down),
            (1.2f, 0, 0),
            (2.2f, 0, 0),
            (3.2f, 0, 0),
            (4.2f, 0, 0),
            (5.2f, 0, 0),
            (6.25f, 1.4f, down),
            (6.25f, 2.2f, down),
        ];
        foreach (var (x, y, turn) in arrows)
        {
            var c = At(x, side(y));
            p.Icon(Icons.Next, c.X, c.Y, 44, hue.Tint, turn);
        }

        for (int i = 0; i < 15; i++)
        {
            var c = At(1.125f + i % 5, side(1.125f + i / 5));
            p.Flat(Rect(c.X - 70, c.Y - 53, 140, 118), hue.Deep.WithAlpha(150), 24);
            p.Flat(Rect(c.X - 70, c.Y - 59, 140, 116), i % 2 == 0 ? Theme.Paper : hue.Tint, 24);
        }
    }

    /// <summary>A stroke in metres, laid flat.</summary>
    private static SKPath RoadShape(Func<float, float> side)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(0, side(3.5f));
        b.LineTo(0, side(0.7f));
        b.QuadTo(0, side(0), 0.7f, side(0));
        b.LineTo(5.55f, side(0));
        b.QuadTo(6.25f, side(0), 6.25f, side(0.7f));
        b.LineTo(6.25f, side(3.5f));
        using var middle = b.Detach();
        using var wide = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 0.74f,
            StrokeCap = SKStrokeCap.Round,
        };
        using var nothing = new SKPath();
        using var outline = wide.GetFillPath(middle)!;
        var road = outline.Op(nothing, SKPathOp.Union);
        var origin = At(0, 0);
        road.Transform(SKMatrix.CreateScaleTranslation(Metre, Metre * Tilt, origin.X, origin.Y));
        return road;
    }

    private void Stand(
        int id,
        float x,
        float y,
        float size,
        float yaw,
        string clip = "Idle",
        float time = 0,
        float life = 0,
        float frost = 0,
        int stars = 0
    )
    {
        crowd.Add((y, Draw));

        void Draw()
        {
            var o = At(x, y);
            float unit = Metre * 0.5f * size;
            if (stars > 0)
                using (p.At(o.X, o.Y - 4))
                {
                    // units stand on the plate of their role in the colour of their grade
                    p.Surface.Scale(1, 0.6f);
                    p.Fill(Role(Figures.RoleOf(id), 0, 0, 62), Theme.Grades[Figures.GradeOf(id)].Light);
                }

            p.Fill(Oval(o.X + 4, o.Y + 1, unit * 0.5f, unit * 0.16f), Theme.Ink.WithAlpha(60));
            p.Figure(id, o.X, o.Y, unit, Pose.At(id, clip, time), yaw, frost: frost);
            if (life > 0)
                p.Bar(Rect(o.X - 34, o.Y - unit * 1.75f, 68, 13), life, Theme.Good);
            if (stars > 0)
            {
                p.Icon(Icons.Star, o.X - 48, o.Y + 6, 54);
                p.Text($"{stars}", o.X - 48, o.Y + 8, new TextStyle(27, SKColors.White, Face.Loud, 3), HorizontalAlign.Centre);
            }
        }
    }

    /// <summary>Everybody on the field, the farthest first.</summary>
    private void Crowd()
    {
        int[] own = [14015, 14004, 0, 14040, 12009, 13018, 0, 14051, 14015, 14040, 14004, 12009, 13018, 0, 14051];
        int[] foe = [12006, 0, 14045, 12006, 14016, 14009, 14026, 0, 13021, 14045, 0, 14016, 12006, 14009, 13021];
        for (int i = 0; i < 15; i++)
        {
            float x = 1.125f + i % 5;
            float y = 1.125f + i / 5;
            float yaw = (x - 3.1f) * -0.16f;
            string clip = i switch
            {
                3 => "Attack_01",
                7 => "Skill_01",
                _ => "Idle",
            };
            if (own[i] != 0)
                Stand(own[i], x, y + 0.24f, 0.86f, yaw, clip, clip == "Idle" ? i * 0.13f % 1 : 0.45f, stars: 1 + i * 3 % 6);
            if (foe[i] != 0)
                Stand(foe[i], x, Mirror(y) + 0.24f, 0.86f, yaw, "Idle", i * 0.17f % 1, frost: i == 8 ? 0.9f : 0, stars: 1 + i * 2 % 5);
        }

        Stand(12009, 4.125f, 3.365f, 0.86f, 0.2f, "Spawn", 0.42f);
        (int, float, float)[] mobs =
        [
            (1001, 0.15f, 0),
            (1002, 0.95f, 0.9f),
            (1001, 1.75f, 0.35f),
            (2001, 2.6f, 0.6f),
            (1002, 4.2f, 0),
            (1001, 5.1f, 0),
        ];
        foreach (var (id, way, life) in mobs)
            Walk(id, way, life, way < 3 ? 0.3f : 0.9f, y => y + 0.12f);
        foreach (var (id, way) in new[] { (1002, 0.4f), (2001, 1.2f), (1001, 2.1f), (1002, 4.0f), (3001, 5.9f), (1001, 6.8f) })
            Walk(id, way, 0, 0.5f, y => Mirror(y) + 0.1f);
        Stand(4002, 4.55f, 0.2f, 1.5f, 0.5f, "Move", 0.2f);
        Stand(24009, 6.25f, 3.95f, 1, 0);
        Stand(24010, 6.25f, -5.75f, 1, 0);
        foreach (var (_, draw) in crowd.OrderBy(c => c.Y))
            draw();

        void Walk(int id, float way, float life, float yaw, Func<float, float> side)
        {
            var (x, y) = Road(way);
            Stand(id, x, side(y), 0.68f, yaw, "Move", way * 0.33f % 1, life);
        }
    }

    private void Fire()
    {
        var boss = At(4.55f, 0.2f, 0.8f);
        var far = At(5.1f, -2.1f, 0.3f);
        var flame = Theme.Grades[4].Base;
        p.Zap(At(4.125f, 1.3f, 1.35f), new SKPoint(boss.X - 6, boss.Y + 52), Theme.Go.Light);
        p.Shot(At(2.125f, 1.3f, 1.2f), new SKPoint(boss.X - 30, boss.Y + 20), 0.46f, Icons.Heart, Theme.Bad.Light);
        p.Shot(At(1.125f, 1.2f, 1.1f), At(0, 1.85f, 0.5f), 0.5f, Icons.Flame, flame);
        p.Pow(boss.X - 74, boss.Y + 42, 36, Theme.Go.Base);
        p.Pow(98, 1342, 30, flame);
        p.Pow(far.X, far.Y, 40, Theme.Cards.Light);
        p.Bar(Rect(boss.X - 120, boss.Y - 152, 240, 40), 0.64f, Theme.Bad, "48,200", 35);
        p.Hit("1,280!", boss.X - 236, boss.Y - 64, true);
        p.Hit("342", boss.X + 140, boss.Y + 4);
        p.Hit("185", 172, 1302);
        p.Hit("410", 900, 742);
    }

    /// <summary>The opponent, the wave and the boss to come.</summary>
    private void Top()
    {
        p.Paper(Rect(32, 28, 420, 196), Theme.Foe, 40);
        p.Portrait(14037, 90, 84, 41);
        p.Text("Baron Nox", 142, 66, Loud.At(34), HorizontalAlign.Left, 180);
        p.Amount(Icons.Crown, "4,790", 142, 106, Loud.At(28).In(Theme.Quiet), HorizontalAlign.Left);
        p.Icon(Icons.Heart, 352, 70, 40);
        p.Icon(Icons.Heart, 390, 70, 40);
        p.Flat(Rect(414, 58, 24, 24), Theme.Rule, 12);
        int[] deck = [24010, 12006, 14045, 14016, 14009, 13021];
        for (int i = 0; i < deck.Length; i++)
            p.Card(Rect(54 + i * 64.4f, 146, 54, 56), deck[i], lip: 4);

        p.Paper(Rect(476, 28, 212, 196), Theme.Foe, 40);
        p.Text("Wave", 582, 58, Note.At(30), HorizontalAlign.Centre, 180);
        p.Text("12", 582, 116, Loud.At(92), HorizontalAlign.Centre);
        p.Bar(Rect(504, 170, 156, 34), 0.45f, Theme.Go, "0:09", 29);

        p.Paper(Rect(712, 28, 226, 92), Theme.Foe, 34);
        p.Figure(4007, 766, 106, 44);
        p.Text("Boss", 818, 56, Note, HorizontalAlign.Left, 110);
        p.Text("0:42", 818, 90, Loud.At(38).In(Theme.Foe.Base));
        p.Sign(Rect(958, 28, 90, 92), Icons.Flag, Theme.Plain, fill: 0.5f);
    }

    /// <summary>What the player can do now: summon, power up, tower skill.</summary>
    private void Tray()
    {
        for (int i = 0; i < 3; i++)
            p.Icon(Icons.Heart, 964 + i * 40, 1330, 42);
        using var tray = Box(-30, 1626, 1140, 400, 56);
        p.Shadow(tray, Theme.Battle.Deep, -16, 120);
        p.Fill(tray, Theme.Paper);
        p.Icon(Icons.Mana, 84, 1688, 88);
        p.Text("286", 138, 1690, Loud.At(78));
        p.Deal(Rect(330, 1590, 400, 150), "Summon", Icons.Mana, "40", Theme.Go, 58);
        p.Sign(Rect(756, 1648, 84, 88), Icons.Smile, Theme.Plain);

        var skill = Rect(866, 1604, 174, 134);
        p.Card(skill, 24009);
        using (p.Clip(Box(new SKRect(skill.Left, skill.Top, skill.Right, skill.Bottom - 8), 30)))
            p.Fill(Pie(skill.MidX, skill.MidY, 160, 0, 0.38f), Theme.Ink.WithAlpha(130));
        p.Level("6 s", skill.MidX, skill.Bottom - 9, 32);

        // the battery shows the power, the plate the price of the next step
        (int Id, int Power, int Price)[] cards = [(14051, 3, 300), (14040, 5, 0), (12009, 2, 200), (14004, 4, 400), (13018, 1, 100)];
        for (int i = 0; i < cards.Length; i++)
        {
            var (id, power, price) = cards[i];
            var r = Column(i, 5, 1764, 130);
            p.Card(r, id);
            for (int n = 0; n < 5; n++)
            {
                using var cell = Box(r.Left + 12, r.Bottom - 42 - n * 17, 20, 12, 5);
                p.Line(cell, 6);
                p.Fill(cell, n < power ? Theme.Good.Light : Theme.Night.Light);
            }

            if (power == 5)
                p.Level("MAX", r.MidX, r.Bottom - 9, 32);
            else
                p.Level($"{price}", r.MidX, r.Bottom - 9, 32, Icons.Mana, price <= 286 ? SKColors.White : Theme.Bad.Light);
        }
    }
}
