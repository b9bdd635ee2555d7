namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using System.Numerics;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

public sealed class CanvasTests
{
    [Fact]
    public void Rows_and_columns_share_what_fixed_areas_and_texts_leave()
    {
        using var stage = new Stage();
        var root = Canvas(stage);
        root.Arrangement = Arrangement.Column;
        root.Padding = new Edges(40);
        root.Gap = 20;
        var top = Child(root, Extent.Fill(), 100);
        var row = Child(root, Extent.Fill(), Extent.Content);
        var list = Child(root, Extent.Fill(), Extent.Fill());
        row.Arrangement = Arrangement.Row;
        row.Gap = 10;
        var icon = Child(row, 60, 60);
        var text = Child(row, Extent.Fill(), Extent.Content);
        text.Object.AddComponent(new Words(1800));
        stage.Canvases.Layout();

        Assert.Equal(SKRect.Create(40, 40, 1000, 100), top.CanvasRect);
        Assert.Equal(new Vector2(930, 100), text.Size); // two lines of 50
        Assert.Equal(SKRect.Create(40, 180, 60, 60), icon.CanvasRect);
        Assert.Equal(SKRect.Create(40, 280, 1000, 1600), list.CanvasRect);

        row.Object.SetActive(false);
        stage.Canvases.Layout();
        Assert.Equal(SKRect.Create(40, 160, 1000, 1720), list.CanvasRect);
    }

    [Fact]
    public void A_drag_across_a_button_moves_the_list_and_does_not_press()
    {
        using var stage = new Stage();
        var list = new Puller();
        var button = new Presser { TakesPointer = true };
        var root = Canvas(stage);
        root.Object.AddComponent(list);
        Child(root, 200, 200).Object.AddComponent(button);

        stage.Pointer.Down(new Vector2(540, 960));
        stage.Pointer.Up(new Vector2(545, 965));
        Assert.Equal(["press", "release True"], button.Calls);

        button.Calls.Clear();
        stage.Pointer.Down(new Vector2(540, 960));
        stage.Pointer.Move(new Vector2(542, 900));
        stage.Pointer.Up(new Vector2(542, 880));
        Assert.Equal(["press", "cancel"], button.Calls);
        Assert.Equal(-80, list.Moved);
    }

    [Fact]
    public void A_tap_beside_the_page_reaches_only_what_covers_it()
    {
        using var stage = new Stage();
        var (ground, row) = (new Presser { TakesPointer = true }, new Presser { TakesPointer = true });
        var root = Canvas(stage);
        root.Object.AddComponent(ground);
        Child(root, 1080, 200).Object.AddComponent(row);

        Tap(new Vector2(-300, 1500));
        Assert.Equal(["press", "release True"], ground.Calls);
        Tap(new Vector2(1300, 960));
        Assert.Equal((2, 0), (ground.Calls.Count, row.Calls.Count));

        void Tap(Vector2 at)
        {
            stage.Pointer.Down(at);
            stage.Pointer.Up(at);
        }
    }

    [Fact]
    public void A_double_click_does_not_press_what_its_first_click_has_opened()
    {
        using var stage = new Stage();
        var (card, window) = (new Presser { TakesPointer = true }, new Presser { TakesPointer = true });
        Canvas(stage).Object.AddComponent(card);
        Click();
        Canvas(stage).Object.AddComponent(window);
        stage.Step(0.2);
        Click();
        Assert.Empty(window.Calls);

        stage.Step(0.2);
        Click();
        Assert.Equal((2, 2), (card.Calls.Count, window.Calls.Count));

        void Click()
        {
            stage.Pointer.Down(new Vector2(540, 960));
            stage.Pointer.Up(new Vector2(540, 960));
        }
    }

    [Fact]
    public void Hasty_taps_for_the_page_before_do_not_reach_the_next_one()
    {
        using var stage = new Stage();
        var (done, tab) = (new Presser { TakesPointer = true }, new Presser { TakesPointer = true });
        Canvas(stage).Object.AddComponent(done);
        Click(540);
        stage.Step(0.5);
        Canvas(stage).Object.AddComponent(tab);
        stage.Pointer.TurnPage();
        stage.Step(0.4);
        Click(560);
        stage.Step(0.3);
        Click(540);
        Assert.Empty(tab.Calls);

        Click(700); // whoever goes elsewhere has seen the page
        Assert.Equal(2, tab.Calls.Count);
        stage.Step(0.5);
        Click(700);
        Assert.Equal(4, tab.Calls.Count);

        void Click(float x)
        {
            stage.Pointer.Down(new Vector2(x, 960));
            stage.Pointer.Up(new Vector2(x, 960));
        }
    }

    [Fact]
    public void A_decision_takes_a_double_click_as_one_tap_and_waits_until_it_was_seen()
    {
        using var stage = new Stage();
        var taps = 0;
        var question = Canvas(stage).Object;
        question.AddComponent(new Presser { TakesPointer = true });
        question.AddComponent(new Button()).AsDecision().Subscribe(_ => taps++);
        Click(0);
        Click(0.45);
        Assert.Equal(1, taps);
        Click(0.1); // whoever goes on pays as often as they can see
        Assert.Equal(2, taps);

        stage.Step(0.4);
        question.SetActive(false);
        question.SetActive(true); // it asks something else now
        Click(0.2);
        Click(0.2);
        Assert.Equal(2, taps);
        Click(0.2);
        Assert.Equal(3, taps);

        void Click(double after)
        {
            stage.Step(after);
            stage.Pointer.Down(new Vector2(540, 960));
            stage.Pointer.Up(new Vector2(540, 960));
        }
    }

    [Fact]
    public void Grounds_of_pages_go_on_around_them_in_a_wide_and_in_a_high_window()
    {
        using var stage = new Stage();
        var root = Canvas(stage);
        root.Arrangement = Arrangement.Row;
        Page(Theme.Battle); // it has just moved half out
        Page(Theme.Clan);
        root.Padding = new Edges(-540, 0, 0, 0);

        var (left, right) = Draw(320, 192, 50, 96);
        Assert.True(left.Blue > left.Green && right.Green > right.Blue, $"{left} {right}");
        (left, right) = Draw(108, 400, 30, 20);
        Assert.True(left.Blue > left.Green && right.Green > right.Blue, $"{left} {right}");

        Canvas(stage).Object.AddComponent(new InputBlocker { Shade = SKColors.Black.WithAlpha(128) });
        Assert.True(Draw(108, 400, 30, 20).Right.Green < right.Green * 0.6f);

        void Page(Hue hue) => Child(root, 1080, Extent.Fill()).Object.AddComponent(new Panel { Kind = PanelKind.Field, Hue = hue });

        (SKColor Left, SKColor Right) Draw(int width, int height, int x, int y)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height));
            stage.Draw(surface.Canvas, width, height);
            using var picture = SKBitmap.FromImage(surface.Snapshot());
            return (picture.GetPixel(x, y), picture.GetPixel(width - x, y));
        }
    }

    [Fact]
    public void No_line_of_the_upper_ground_shows_beside_the_lower_one()
    {
        using var stage = new Stage();
        var page = Canvas(stage);
        page.Object.AddComponent(new Panel { Kind = PanelKind.Flat, Hue = Theme.Battle });
        page.Object.AddComponent(new TwoGrounds());
        foreach (var (width, height) in new[] { (1400, 1300), (600, 600), (1600, 900), (300, 1300) })
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height));
            stage.Draw(surface.Canvas, width, height);
            using var picture = SKBitmap.FromImage(surface.Snapshot());
            for (var x = 0; x < width; x++)
            for (var y = height * 3 / 4; y < height; y += 7)
                Assert.True(picture.GetPixel(x, y) is var c && c.Blue > c.Red, $"{width} x {height}, {x} {y}: {c}");
        }
    }

    [Fact]
    public void Nothing_of_a_darkened_page_stays_bright_beside_it()
    {
        using var stage = new Stage();
        var page = Canvas(stage);
        page.Object.AddComponent(new Panel { Kind = PanelKind.Flat, Hue = Theme.Battle });
        page.Object.AddComponent(new TwoGrounds());
        var window = Child(page, Extent.Fill(), Extent.Fill());
        window.Object.AddComponent(new InputBlocker { Shade = Theme.Dim });
        foreach (var (width, height) in new[] { (1600, 900), (800, 600), (1366, 768), (1921, 1081) })
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height));
            stage.Draw(surface.Canvas, width, height);
            using var picture = SKBitmap.FromImage(surface.Snapshot());
            for (var x = 0; x < width; x++)
            for (var y = height / 3; y < height * 2 / 3; y++)
                Assert.True(picture.GetPixel(x, y).Green < 128, $"{width} x {height}, {x} {y}: {picture.GetPixel(x, y)}");
        }
    }

    internal static Area Canvas(Stage stage)
    {
        var root = SceneObject.OnCanvas("canvas");
        root.AddComponent<Canvas>();
        stage.Scenes.Kept.Add(root);
        return root.Area;
    }

    internal static Area Child(Area parent, Extent width, Extent height)
    {
        var child = SceneObject.OnCanvas("child", parent).Area;
        (child.Width, child.Height) = (width, height);
        return child;
    }

    private sealed class TwoGrounds : Graphic
    {
        public override void Draw(Painter painter)
        {
            var (shown, r) = (painter.Surface.TotalMatrix, Area.Rect);
            Stage.Canvases.Surroundings.Add(Theme.Foe, Theme.Battle, shown.MapPoint(r.Left, r.MidY), shown.MapPoint(r.Right, r.MidY));
        }
    }

    private sealed class Words(float length) : Component, IMeasured
    {
        public Vector2 Measure(float width) =>
            new(global::System.Math.Min(length, width), 50 * global::System.MathF.Ceiling(length / width));
    }

    private sealed class Puller : Component, IDragTarget
    {
        public float Moved { get; private set; }

        public bool WantsDrag(Vector2 movement) => global::System.Math.Abs(movement.Y) > global::System.Math.Abs(movement.X);

        public void OnDragBegin(in PointerEvent at) { }

        public void OnDrag(in PointerEvent at) => Moved += at.Delta.Y;

        public void OnDragEnd(in PointerEvent at) { }
    }

    private sealed class Presser : Graphic, IPressTarget
    {
        public List<string> Calls { get; } = [];

        public override void Draw(Painter painter) { }

        public void OnPress(in PointerEvent at) => Calls.Add("press");

        public void OnRelease(in PointerEvent at, bool isOver) => Calls.Add($"release {isOver}");

        public void OnPressCancel() => Calls.Add("cancel");
    }
}
