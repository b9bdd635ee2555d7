namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

public sealed class LookTests
{
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1)]
    [InlineData(1, 5)]
    public void Kept_pictures_look_like_what_is_drawn_anew(float scale, float turn = 0)
    {
        PartCache.PixelScale = scale;
        using var anew = Draw(true);
        for (var i = 0; i < 8; i++)
            Draw(false).Dispose(); // what stays turned is finished after a few frames
        using var kept = Draw(false);
        PartCache.PixelScale = 1;

        var a = anew.PeekPixels()!.GetPixelSpan();
        var b = kept.PeekPixels()!.GetPixelSpan();
        var different = 0;
        for (var i = 0; i < a.Length; i++)
            if (Math.Abs(a[i] - b[i]) > 100)
                different++;

        // kept pictures lie on whole pixels, so edges differ a little, and slanted ones more
        Assert.True(different < a.Length * (turn == 0 ? 0.002 : 0.01), $"{different * 100.0 / a.Length:0.00} % differ");

        SKSurface Draw(bool isAnew)
        {
            var surface = SKSurface.Create(new SKImageInfo((int)(1080 * scale), (int)(800 * scale)));
            surface.Canvas.RotateDegrees(turn);
            surface.Canvas.Scale(scale);
            DrawParts(new Pen(surface.Canvas) { IsMaking = isAnew });
            return surface;
        }
    }

    private static void DrawParts(Pen pen)
    {
        pen.Field(Theme.Battle, Form.Rect(0, 0, 1080, 800));
        pen.TopBar("24", 0.62f, "128,450", "2,315");
        pen.Paper(Form.Rect(40, 200, 480, 300), Theme.Battle);
        pen.Block(Form.Rect(70, 230, 260, 100), Theme.Go);
        pen.Block(Form.Rect(70, 360, 260, 100), Theme.Good, state: State.Pressed);
        pen.Bar(Form.Rect(350, 260, 150, 40), 0.4f, Theme.Go, "4 / 10");
        pen.Toggle(360, 400, 1);
        pen.Sticker(Icons.Swords, 130, 640, 100, 8, Theme.Go.Deep);
        pen.Tooltip(Form.Rect(240, 560, 280, 120), "Every beam that hits charges the next one.", Tail.Down, 380);
        for (var i = 0; i < 6; i++)
            pen.Card(Form.Rect(560 + i % 3 * 165, 200 + i / 3 * 230, 140, 170), 12001 + i, $"Lv.{i}", i != 4);
        pen.Badge(700, 200, "3");
        pen.Figure(13001, 800, 770, 60, yaw: -0.4f);
    }

    [Fact]
    public void What_is_shown_at_once_is_made_once_however_little_room_there_is()
    {
        var kept = new Kept<int, int>(10);
        var made = 0;
        for (var page = 0; page < 3; page++)
        for (var frame = 0; frame < 5; frame++)
        {
            kept.Frame++;
            for (var part = 0; part < 5; part++)
                if (!kept.TryGet(10 * page + part, out _))
                {
                    made++;
                    kept.Add(10 * page + part, 0, 4);
                }
        }

        Assert.Equal(15, made);
        Assert.False(kept.TryGet(0, out _));
    }

    [Fact]
    public void A_page_that_stays_the_same_takes_no_memory()
    {
        using var surface = SKSurface.Create(new SKImageInfo(600, 400));
        var pen = new Pen(surface.Canvas);
        for (var i = 0; i < 20; i++)
            Draw();

        Assert.Equal(0, Steady.Garbage(Draw));

        void Draw()
        {
            pen.Field(Theme.Battle, Form.Rect(0, 0, 600, 400));
            pen.Block(Form.Rect(20, 20, 260, 100), Theme.Good);
            pen.Icon(Icons.Check, 150, 70, 60);
            pen.Bar(Form.Rect(20, 140, 260, 40), 0.4f, Theme.Go, "4 / 10");
            pen.Card(Form.Rect(300, 100, 140, 170), 12009, "Lv.3");
            pen.Figure(13001, 520, 300, 60, yaw: -0.4f);
            pen.Text("Every beam that hits charges the next one.", 20, 220, new TextStyle(Theme.Body, SKColors.White, Edge: 3), width: 260);
        }
    }

    [Fact]
    public void Every_look_that_is_written_down_can_be_built()
    {
        var problems = new List<string>();
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "looks");
        var looks = new[] { "cards.txt", "mobs.txt" }
            .SelectMany(f => Looks.Read(f, File.ReadLines(Path.Combine(folder, f)), problems.Add))
            .ToList();
        _ = new SignFile(File.ReadLines(Path.Combine(folder, "signs.txt")), problems.Add);
        Assert.Empty(problems);
        Assert.Equal(looks.Count, looks.DistinctBy(l => l.Id).Count());
        Assert.All(looks, l => Assert.NotEmpty(new FigureBody(l).Layers(Pose.Rest, 0, 0, true)));
    }

    [Fact]
    public void Wings_that_spread_are_not_cut_off_at_the_edge_of_the_picture()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "looks", "cards.txt");
        var winged = Looks
            .Read(file, File.ReadLines(file), static _ => { })
            .Where(static l => l.Parts.Any(static p => p.EndsWith("wings")));
        Assert.All(winged.ToList(), static l => Assert.True(HasEmptyEdge(l.Id)));

        static bool HasEmptyEdge(int id)
        {
            using var picture = FigureKey.Of(id, Pose.Rest with { Back = 30 }, 0, 200, 9, 0, true, 1).Make();
            using var pixels = SKBitmap.FromImage(picture.Image);
            var (right, low) = (pixels.Width - 1, pixels.Height - 1);
            return Enumerable.Range(0, pixels.Width).All(x => pixels.GetPixel(x, 0).Alpha + pixels.GetPixel(x, low).Alpha == 0)
                && Enumerable.Range(0, pixels.Height).All(y => pixels.GetPixel(0, y).Alpha + pixels.GetPixel(right, y).Alpha == 0);
        }
    }

    [Fact]
    public void Crowns_rest_on_the_heads_that_wear_them()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "looks");
        var crowned = new[] { "cards.txt", "mobs.txt" }
            .SelectMany(f => Looks.Read(f, File.ReadLines(Path.Combine(folder, f)), static _ => { }))
            .Where(static l => l.Has("crown"))
            .ToList();
        Assert.NotEmpty(crowned);
        Assert.All(crowned, static l => Assert.InRange(Gap(new FigureBody(l).Joints), -1, 0.05f)); // no more than their lines hide

        static float Gap(List<Joint> joints)
        {
            var low = joints.Find(static j => j.Name == "hat")!.Patches[0].Shape.Bounds.Low;
            return joints
                .Where(static j => j.Name != "hat")
                .SelectMany(static j => j.Patches)
                .Min(p => p.Shape.Distance(new(0), new(low))[0]);
        }
    }

    [Theory]
    [InlineData("1001 mob 7FB04A/D7EFA0 leaf", "expected: id")]
    [InlineData("1001 mob 7FB04A leaf none", "two colours")]
    [InlineData("1001 mob 7FB04A/D7EFA0 lief none", "no part called lief")]
    [InlineData("1001 mop 7FB04A/D7EFA0 leaf none", "no body called mop")]
    public void A_wrong_line_is_reported_with_its_place_and_left_out(string line, string expected)
    {
        var problems = new List<string>();
        string[] lines = ["# mobs", line, "1002 mob 4FA3C7/CBEBF7 fin none"];
        Assert.Equal([1002], Looks.Read("mobs.txt", lines, problems.Add).Select(l => l.Id));
        Assert.Contains(expected, Assert.Single(problems));
        Assert.StartsWith("mobs.txt(2): ", problems[0]);
    }

    [Fact]
    public void An_unknown_card_gets_a_look_that_tells_its_grade_and_never_changes()
    {
        foreach (var id in Enumerable.Range(0, 120).Select(i => 11_500 + i * 37))
        {
            var (first, again) = (LookMaker.Make(id), LookMaker.Make(id));
            Assert.Equal((id / 1000 % 10, first.Body, first.Main, first.Emblem), (first.Grade, again.Body, again.Main, again.Emblem));
            Assert.Equal(first.Parts, again.Parts);
            Assert.All(first.Parts, p => Assert.Contains(p, FigureNames.Parts));
        }

        Assert.Equal("tower", LookMaker.Make(23_900).Body);
        Assert.Equal("mob", LookMaker.Make(5_999).Body);
    }

    [Fact]
    public void Shots_leave_from_the_tip_of_what_a_figure_carries()
    {
        const int trident = 13003;
        var resting = Figures.Point(trident, FigurePoint.Shoot, yaw: 0);
        var swung = Figures.Point(trident, FigurePoint.Shoot, new Pose(Tool: -70), 0);
        var jumping = Figures.Point(trident, FigurePoint.Shoot, new Pose(Lift: 1), 0);
        Assert.InRange(resting.Y, 1.1f, 1.4f);
        Assert.True(swung.X > resting.X + 0.5f && swung.Y < resting.Y, "the tip follows the swing forwards");
        Assert.Equal(resting.Y + 1, jumping.Y, 3);
    }

    [Theory]
    [InlineData("Win", 1.6f)]
    [InlineData("Attack_01", 1.25f)]
    [InlineData("Lose", 1.25f)]
    public void Figures_move_twenty_times_a_second_however_long_their_clip_takes(string clip, float seconds)
    {
        const int frames = 600;
        var poses = Enumerable.Range(0, frames).Select(i => Pose.Drawn(14014, clip, (float)i / frames, seconds)).ToArray();
        Assert.InRange(poses.Select(static pose => pose with { Lift = 0, Slide = 0 }).Distinct().Count() / seconds, 10, 20);
        Assert.All(poses.Zip(poses.Skip(1)), static pair => Assert.InRange(Math.Abs(pair.First.Lift - pair.Second.Lift), 0, 0.01f));
    }

    [Fact]
    public async Task Prepared_clips_are_there_when_they_are_shown()
    {
        PartCache.PixelScale = 1; // another test may have left that of its window on this thread
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        var pen = new Pen(surface.Canvas);
        var least = long.MaxValue;
        foreach (var id in (int[])[12009, 14014, 13003]) // tests beside this one take in, or drop, what is kept for one or another
        {
            await Figures.Prepare([new FigureClip(id, 23), new FigureClip(1001, 23, "Move")]);
            PartCache.BeginFrame(1);
            pen.Figure(id, 50, 80, 23, Pose.At(id, "Idle", 0.25f));
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 36; i++)
                pen.Figure(id, 50, 80, 23, Pose.At(id, "Idle", i / 36f));
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.InRange(least, 0, 2000); // a single picture takes more
    }

    [Theory]
    [InlineData("Gold", "Gold")]
    [InlineData("Icon_gold", "Gold")]
    [InlineData("arrow_right", "ArrowRight")]
    [InlineData("icon_tooltip", "Tooltip")]
    [InlineData("ReadyBox4", "ReadyBox4")]
    [InlineData("Icon_Exp", "Experience")]
    [InlineData("Icon_Power_Max", "Icon_power_04")]
    [InlineData("card_icon_14040", "card_icon_14040")]
    [InlineData("Icon_Rune_Type2_Small", "Icon_Rune_Type2_Small")]
    [InlineData("buff_rune_sp_reflect_shield", "buff_rune_sp_reflect_shield")]
    [InlineData("Goldd", null)]
    [InlineData("", null)]
    public void Signs_are_found_by_name_however_it_is_written(string name, string? found) => Assert.Equal(found, Icons.Find(name)?.Name);
}
