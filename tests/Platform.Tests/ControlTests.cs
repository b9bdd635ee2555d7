namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using R3;
using SkiaSharp;

public sealed class ControlTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly SceneObject root = SceneObject.OnCanvas("canvas");
    private readonly List<string> calls = [];

    public ControlTests()
    {
        root.AddComponent<Canvas>();
        stage.Scenes.Kept.Add(root);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_locked_button_only_tells_that_it_was_tapped()
    {
        var button = Add(new Button(), 300, 100);
        button.OnClick.Subscribe(_ => calls.Add("click"));
        button.OnTap.Subscribe(_ => calls.Add("tap"));
        Tap(540, 960);
        button.Interactable = false;
        Tap(540, 960);
        button.Enabled = false;
        Tap(540, 960);
        Assert.Equal(["click", "tap", "tap"], calls);
    }

    [Fact]
    public void While_one_finger_rests_others_press_only_what_takes_any()
    {
        root.Area.Arrangement = Arrangement.Row;
        foreach (var name in new[] { "rests", "summons", "leaves" })
            Add(new Button { TakesAnyFinger = name == "summons" }, 300, 100).OnClick.Subscribe(_ => calls.Add(name));
        stage.Canvases.Layout();
        stage.Pointer.Down(new Vector2(240, 960));
        stage.Pointer.OtherDown(new Vector2(540, 960));
        stage.Pointer.OtherDown(new Vector2(840, 960));
        stage.Pointer.Up(new Vector2(240, 960));
        Assert.Equal(["summons", "rests"], calls);
    }

    [Fact]
    public void The_mouse_is_a_hand_above_what_acts_a_bar_in_texts_and_a_fist_that_carries()
    {
        root.Area.Arrangement = Arrangement.Row;
        Add(new Button(), 300, 100);
        Add(new Button { Interactable = false }, 300, 100);
        Add(new TextInput(), 300, 100);
        Add(new Slider(), 180, 100);
        stage.Canvases.Layout();
        PointerShape[] seen = [.. new[] { 150, 450, 750, 990 }.Select(At)];
        stage.Pointer.Down(new Vector2(990, 960));
        Assert.Equal([PointerShape.Hand, PointerShape.Arrow, PointerShape.Beam, PointerShape.Hand, PointerShape.Fist], [.. seen, At(1060)]);
        stage.Pointer.Up(new Vector2(540, 200));
        Assert.Equal(PointerShape.Arrow, stage.Display.Pointer);

        At(150);
        var window = Add(new Panel { TakesPointer = true }, 1080, 1920);
        (window.Area.Floats, window.Area.Align) = (true, Vector2.Zero);
        stage.Canvases.Layout();
        Frames(10);
        Assert.Equal(PointerShape.Arrow, stage.Display.Pointer); // although it hasn't moved

        PointerShape At(int x)
        {
            stage.Pointer.Move(new Vector2(x, 960));
            return stage.Display.Pointer;
        }
    }

    [Fact]
    public void One_toggle_of_a_group_is_on_and_a_tap_does_not_switch_it_off()
    {
        var group = root.AddComponent<ToggleGroup>();
        root.Area.Arrangement = Arrangement.Row;
        var (left, right) = (Add(new Toggle { IsOn = true }, 200, 100), Add(new Toggle(), 200, 100));
        left.OnChange.Subscribe(on => calls.Add($"left {on}"));
        right.OnChange.Subscribe(on => calls.Add($"right {on}"));
        Tap(300, 960);
        Tap(300, 960);
        Assert.Equal(["left False", "right True"], calls);
        left.SetWithoutNotice(true);
        Assert.Equal(2, calls.Count);
        Assert.Same(left, group.Chosen);
    }

    [Fact]
    public void A_text_that_follows_none_has_the_room_of_the_one_before()
    {
        root.Area.Arrangement = Arrangement.Row;
        var label = SceneObject.OnCanvas("", root.Transform).AddComponent(new Label { Text = "400" });
        label.Area.Width = Extent.Content;
        stage.Canvases.Layout();
        var width = label.Area.CanvasRect.Width;
        label.Text = "";
        stage.Canvases.Layout();
        label.Text = "400";
        stage.Canvases.Layout();
        Assert.InRange(width, 10, 200);
        Assert.Equal(width, label.Area.CanvasRect.Width);
    }

    [Fact]
    public void Captions_side_by_side_are_all_as_small_as_the_longest_needs()
    {
        root.Area.Arrangement = Arrangement.Row;
        var letters = root.AddComponent(new EvenLetters());
        Label[] captions = [Write("Gems"), Write("What there is for onyx")];
        stage.Canvases.Layout();
        Assert.InRange(letters.FindScale(captions[0]), 0.67f, 0.95f);
        Assert.Equal(letters.FindScale(captions[0]), letters.FindScale(captions[1]));

        captions[1].Text = "Onyx";
        Assert.Equal(1, letters.FindScale(captions[0]));

        Label Write(string text)
        {
            var label = SceneObject.OnCanvas("", root.Transform).AddComponent(new Label { Text = text });
            (label.Area.Width, label.Area.Height) = (300, 60);
            return label;
        }
    }

    [Theory]
    [InlineData("1,234,567", "1,234,568", true)]
    [InlineData("Nur noch 99 T 23 h", "Nur noch 99 T 23 m", true)]
    [InlineData("What five hundred gems are worth in gold", "What five hundred gems are worth in onyx", false)]
    public void Words_lose_their_end_where_there_is_no_room_but_numbers_and_units_never_do(string text, string other, bool isShown)
    {
        var label = SceneObject.OnCanvas("", root.Transform).AddComponent(new Label { Ink = SKColors.White });
        (label.Area.Width, label.Area.Height) = (90, 60);
        Assert.Equal(isShown, !Draw(text).SequenceEqual(Draw(other)));

        byte[] Draw(string said)
        {
            label.Text = said;
            using var picture = new SKBitmap(1080, 1920);
            using var surface = new SKCanvas(picture);
            stage.Draw(surface, 1080, 1920);
            return picture.Bytes;
        }
    }

    [Fact]
    public void A_list_of_1000_rows_makes_cells_for_those_in_sight_and_uses_them_again()
    {
        var rows = new Rows();
        var list = MakeList(rows);
        Assert.Equal((0, 10), (list.FirstVisible, list.LastVisible));

        for (var i = 0; i < 60; i++)
        {
            stage.Pointer.Wheel(new Vector2(540, 960), new Vector2(0, -1));
            Frames(3);
        }

        Assert.InRange(list.FirstVisible, 50, 100);
        Assert.InRange(list.View.Content.ChildCount, 11, 13);
        Assert.Equal(list.LastVisible - list.FirstVisible + 1, rows.Shown.Count);
        Assert.True(rows.IsOrderly);

        list.JumpTo(999, 1, 1);
        stage.Canvases.Layout();
        Assert.Equal(999, list.LastVisible);
        Assert.Equal(1920, list.CellOf(999)!.Object.Area.CanvasRect.Bottom);
        list.JumpTo(500, 0.5f, 0.5f);
        Assert.Equal(960, list.CellOf(500)!.Object.Area.CanvasRect.MidY);
    }

    [Fact]
    public void The_wheel_moves_a_list_also_above_a_strip_that_moves_sideways()
    {
        var list = Add(new ScrollView(), 1080, 1920);
        var strip = SceneObject.OnCanvas("", list.Content).AddComponent(new ScrollView { IsHorizontal = true });
        (strip.Area.Width, strip.Area.Height) = (1080, 3000);
        SceneObject.OnCanvas("", strip.Content).AddComponent(new Label { Text = "1" }).Area.Width = 3000;
        stage.Canvases.Layout();
        Turn(new Vector2(0, -1));
        Assert.True(list.Position > 0);
        list.Position = 0;
        Turn(new Vector2(0.1f, -1)); // as two fingers do
        Assert.True(list.Position > 0);
        Assert.Equal(0, strip.Position);
        Turn(new Vector2(1, 0));
        Assert.True(strip.Position > 0);

        void Turn(Vector2 by)
        {
            stage.Pointer.Wheel(new Vector2(540, 960), by);
            Frames(30);
        }
    }

    [Fact]
    public void Rows_stay_as_high_as_their_kind_whatever_used_cells_have_hidden()
    {
        var rows = new Rows();
        var list = MakeList(rows);
        for (var i = 0; i <= list.LastVisible; i++)
            list.CellOf(i)!.Object.Area.Height = 20;
        list.Show(rows);
        stage.Canvases.Layout();
        Assert.Equal(180, list.CellOf(1)!.Object.Area.CanvasRect.Top);
    }

    [Fact]
    public void A_flung_list_goes_on_stops_at_a_touch_and_springs_back_from_its_end()
    {
        var list = MakeList(new Rows());
        stage.Pointer.Down(new Vector2(540, 1500));
        for (var y = 1500; y > 900; y -= 60)
        {
            stage.Pointer.Move(new Vector2(540, y));
            Frames(1);
        }

        stage.Pointer.Up(new Vector2(540, 900));
        var atEnd = list.View.Position;
        Frames(10);
        Assert.True(list.View.Position > atEnd + 100);

        stage.Pointer.Down(new Vector2(540, 960));
        stage.Pointer.Up(new Vector2(540, 960));
        var stopped = list.View.Position;
        Frames(10);
        Assert.Equal(stopped, list.View.Position);

        list.View.Position = 0;
        stage.Pointer.Down(new Vector2(540, 400));
        stage.Pointer.Move(new Vector2(540, 900));
        Assert.InRange(list.View.Position, -300, -100);
        stage.Pointer.Up(new Vector2(540, 900));
        Frames(60);
        Assert.Equal(0, list.View.Position);
    }

    [Fact]
    public void Who_has_just_dragged_a_list_may_tap_on_what_lies_there_now()
    {
        var view = root.AddComponent<ScrollView>();
        for (var i = 0; i < 20; i++)
        {
            var row = SceneObject.OnCanvas($"{i}", view.Content);
            row.Area.Height = 180;
            row.AddComponent(new Panel { TakesPointer = true });
            row.AddComponent(new Button()).OnClick.Subscribe(_ => calls.Add(row.Name));
        }

        stage.Canvases.Layout();
        stage.Pointer.Down(new Vector2(540, 960));
        stage.Pointer.Up(new Vector2(540, 600));
        view.Position = 360; // it has come to rest
        Tap(540, 960);
        Assert.Equal(["7"], calls);
    }

    [Fact]
    public void A_push_upwards_leaves_a_slider_as_it_is()
    {
        var slider = Add(new Slider { Value = 0.5f }, 600, 72);
        Tap(300, 960);
        var chosen = slider.Value;
        stage.Pointer.Down(new Vector2(700, 960));
        stage.Pointer.Up(new Vector2(720, 600));
        Assert.Equal((true, chosen), (chosen < 0.2f, slider.Value));
    }

    [Fact]
    public void A_text_field_takes_what_fits_and_edits_like_any_other()
    {
        var input = Add(new TextInput { MostCharacters = 8 }, 600, 100);
        input.OnSubmit.Subscribe(calls.Add);
        Tap(540, 960);
        ITextTarget typed = input;
        typed.OnText("Night Owls");
        Assert.Equal("Night Ow", input.Text);

        typed.OnKey(Key.Left, KeyModifiers.Command | KeyModifiers.Shift);
        typed.OnKey(Key.X, KeyModifiers.Command);
        Assert.Equal(("Night ", "Ow"), (input.Text, stage.Display.Clipboard));
        typed.OnComposition("ㅇ", 1);
        Assert.Equal("Night ", input.Text);
        typed.OnText("오");
        typed.OnKey(Key.Home, KeyModifiers.None);
        typed.OnKey(Key.Delete, KeyModifiers.None);
        typed.OnText("👍🏽");
        Assert.Equal("👍ight 오", input.Text); // only half of the thumb's colour would have had room

        typed.OnKey(Key.Backspace, KeyModifiers.None);
        typed.OnKey(Key.Enter, KeyModifiers.None);
        Assert.Equal(["ight 오"], calls);
        Assert.False(input.HasFocus);
    }

    [Fact]
    public void Whoever_gets_a_text_back_into_an_empty_field_goes_on_at_its_end()
    {
        var input = Add(new TextInput(), 600, 100);
        input.Focus();
        input.Text = "Tonight";
        ((ITextTarget)input).OnText("?");
        Assert.Equal("Tonight?", input.Text);
    }

    [Fact]
    public void What_is_still_being_composed_belongs_to_the_text_once_the_player_presses_elsewhere()
    {
        root.Area.Arrangement = Arrangement.Row;
        var input = Add(new TextInput { MostCharacters = 5 }, 780, 100);
        var button = Add(new Button(), 300, 100);
        input.Placeholder = button.Object.AddComponent(new Label());
        button.OnClick.Subscribe(_ => calls.Add(input.Text));
        Tap(100, 960);
        ITextTarget typed = input;
        typed.OnText("한국");
        typed.OnComposition("사", 1);
        Tap(930, 960);

        Frames(60); // or taps are double ones
        Tap(700, 960);
        typed.OnComposition("にほん", 3); // the last one has no room
        Frames(60);
        Tap(1, 960);
        typed.OnKey(Key.Delete, KeyModifiers.None); // where the second tap was, before all of it
        Tap(930, 960);

        input.Text = "";
        Tap(100, 960);
        typed.OnComposition("字", 1);
        Tap(930, 960);
        Assert.Equal(["한국사", "국사にほ", "字"], calls);
        Assert.False(input.Placeholder.Enabled);
    }

    [Fact]
    public void Escape_leaves_also_the_window_that_has_offered_a_field_as_long_as_nobody_writes_there()
    {
        ITextTarget input = Add(new TextInput(), 780, 100);
        ((TextInput)input).Focus();
        Assert.False(input.OnKey(Key.Escape, KeyModifiers.None));

        ((TextInput)input).Focus();
        input.OnText("T");
        Assert.True(input.OnKey(Key.Escape, KeyModifiers.None));

        Tap(100, 960);
        Assert.True(input.OnKey(Key.Escape, KeyModifiers.None));
    }

    [Theory]
    [InlineData(Key.Escape, "한", false)]
    [InlineData(Key.Enter, "한", false)]
    [InlineData(Key.Backspace, "", true)]
    public void A_syllable_comes_before_the_key_that_ends_it_though_it_arrives_later(Key last, string text, bool hasFocus)
    {
        var input = Add(new TextInput(), 780, 100);
        input.Focus();
        ITextTarget typed = input;
        typed.OnComposition("한", 1);
        typed.OnComposition("", 0);
        typed.OnKey(last, KeyModifiers.None);
        Frames(1);
        stage.Focus.Target?.OnText("한");
        Frames(2);
        Assert.Equal((text, hasFocus), (input.Text, input.HasFocus));
    }

    [Fact]
    public void Images_show_the_part_that_is_filled_and_surfaces_that_others_draw_on()
    {
        using var red = stage.Display.CreateSurface(2, 2);
        red.Canvas.Clear(SKColors.Red);
        using var picture = red.Snapshot();
        root.Area.Arrangement = Arrangement.Row;
        Add(
            new Image
            {
                Sprite = new PixelSprite(picture),
                Fill = ImageFill.Around,
                FillAmount = 0.25f,
            },
            400,
            400
        );
        Add(
            new Image
            {
                Sprite = new PixelSprite(picture),
                IsStretched = true,
                Colour = SKColors.Blue,
            },
            200,
            400
        );
        Add(new RawImage(), 400, 400).Show(red, new SKSizeI(2, 2));

        using var canvas = stage.Display.CreateSurface(1080, 1920);
        stage.Draw(canvas.Canvas, 1080, 1920);
        using var pixels = canvas.PeekPixels();
        var ground = stage.Canvases.Ground;
        Assert.Equal([SKColors.Red, ground, ground], [At(300, 860), At(100, 860), At(300, 1060)]);
        Assert.Equal([SKColors.Black, SKColors.Red, ground], [At(500, 960), At(800, 1060), At(1060, 960)]);

        SKColor At(int x, int y) => pixels.GetPixelColor(x, y);
    }

    [Fact]
    public void Every_page_of_the_gallery_opens_without_an_error_and_leaves_no_garbage_at_rest()
    {
        var thread = Environment.CurrentManagedThreadId;
        Log.Written += Keep;
        Gallery.Define(stage.Scenes);
        using var display = new MemoryDisplay(270, 480);
        foreach (var name in stage.Scenes.Names.Where(static n => !n.StartsWith("long/", StringComparison.Ordinal)).ToArray())
        {
            var isPage = name.StartsWith("gallery", StringComparison.Ordinal);
            var opening = stage.Scenes.LoadAsync(name);
            Draw(display, isPage ? 50 : 2); // figures have shown all their poses by then
            Assert.True(opening.IsCompletedSuccessfully, $"{name}: {opening.Exception?.InnerException?.Message}");
            if (!isPage)
                continue; // there are hundreds of layouts, and they are made of the same parts

            var garbage = Steady.Garbage(() => Draw(display, 10));
            if (garbage > 0)
                calls.Add($"{name} allocates {garbage / 10} bytes a frame");
        }

        Log.Written -= Keep;
        Assert.Empty(calls);

        void Keep(LogLine line)
        {
            if (Environment.CurrentManagedThreadId == thread && line.Kind >= LogKind.Warning)
                calls.Add(line.Text);
        }
    }

    private T Add<T>(T component, float width, float height)
        where T : Component
    {
        var made = SceneObject.OnCanvas("", root.Transform);
        (made.Area.Width, made.Area.Height) = (width, height);
        made.AddComponent(new Panel { TakesPointer = true });
        return made.AddComponent(component);
    }

    private ListView MakeList(Rows rows)
    {
        var list = root.AddComponent<ListView>();
        list.Cells["row"] = new Template(
            "row",
            static () =>
            {
                var row = SceneObject.OnCanvas("row");
                row.Area.Height = 180;
                return row;
            }
        );
        list.Show(rows);
        stage.Canvases.Layout();
        return list;
    }

    private void Tap(float x, float y)
    {
        stage.Pointer.Down(new Vector2(x, y));
        stage.Pointer.Up(new Vector2(x, y));
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            stage.Step(1 / 60.0);
            stage.Canvases.Layout();
        }
    }

    private void Draw(MemoryDisplay display, int count)
    {
        for (var i = 0; i < count; i++)
        {
            stage.Step(0.05);
            stage.Draw(display.BeginFrame(), display.PixelWidth, display.PixelHeight);
        }
    }

    private sealed class Rows : IListSource
    {
        public HashSet<int> Shown { get; } = [];

        public int Count => 1000;

        /// <summary>Whether each row was shown and put away in turn.</summary>
        public bool IsOrderly { get; private set; } = true;

        public void Show(ListCell cell) => IsOrderly &= Shown.Add(cell.Index);

        public void PutAway(ListCell cell) => IsOrderly &= Shown.Remove(cell.Index);
    }
}
