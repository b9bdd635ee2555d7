namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using SkiaSharp;

public sealed class InputTests : IDisposable
{
    private readonly MemoryDisplay display = new(540, 960);

    private InputQueue Queue => display.Input;

    public void Dispose() => display.Dispose();

    [Fact]
    public void A_touch_shows_its_beginning_its_movement_and_its_end_for_one_frame_each_however_short_it_was()
    {
        Add(InputKind.PointerMove, 1);
        Add(InputKind.PointerDown, 1);
        Add(InputKind.PointerMove, 5);
        Add(InputKind.PointerMove, 9);
        Add(InputKind.PointerUp, 9);
        Add(InputKind.PointerDown, 2);
        Assert.Equal(["Began 1", "Moved 9", "Ended 9", "Began 2", "Stationary 2"], Frames(5));

        Add(InputKind.PointerCancel, 2);
        Assert.Equal(["Canceled 2", "None 2"], Frames(2));
    }

    [Fact]
    public void A_touch_comes_to_nothing_when_the_window_loses_it()
    {
        Add(InputKind.PointerDown, 1);
        Add(InputKind.PointerMove, 4);
        Queue.Add(new InputEvent(InputKind.FocusLost));
        Add(InputKind.PointerUp, 700); // let go over another window

        Assert.Equal(
            [InputKind.PointerDown, InputKind.PointerMove, InputKind.PointerCancel, InputKind.FocusLost],
            TakeAll().Select(e => e.Kind)
        );
        Assert.Equal(["Began 1", "Moved 4", "Canceled 4", "None 4"], Frames(4));
    }

    [Fact]
    public void A_script_plays_its_commands_frame_by_frame_at_places_of_the_portrait_screen()
    {
        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");
        var script = new InputScript($"wait 1; click 270 904; key escape; text 안녕 a; wheel 100 200 -1; shot {file}; quit;");

        var seen = new List<string>();
        for (var frame = 0; !display.IsClosing; frame++)
        {
            while (display.Input.TryTake(out var e))
                seen.Add($"{frame} {e.Kind} {e.Position.X} {e.Position.Y} {e.Scroll.Y} {e.Key} {e.Text}");
            display.BeginFrame().Clear(frame == 7 ? SKColors.Red : SKColors.Blue);
            script.Play(display);
            display.EndFrame(pace: false);
        }

        Assert.True(script.IsOver);
        Assert.Equal(
            [
                "2 PointerDown 135 452 0 None ",
                "3 PointerUp 135 452 0 None ",
                "4 KeyDown 0 0 0 Escape ",
                "5 KeyUp 0 0 0 Escape ",
                "6 Text 0 0 0 None 안녕 a",
                "7 Wheel 50 100 -1 None ",
            ],
            seen
        );
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((540, 960, SKColors.Red), (picture.Width, picture.Height, picture.GetPixel(0, 0)));
        File.Delete(file);
    }

    [Theory]
    [InlineData("wait 3; clik 1 2", "\"clik 1 2\"", "wait, click, drag")]
    [InlineData("click 1", "\"click 1\"", "click X Y")]
    [InlineData("drag 1 2 3 4 0", "\"drag 1 2 3 4 0\"", "[FRAMES]")]
    [InlineData("key 1", "\"key 1\"", "Escape")]
    [InlineData("shot", "\"shot\"", "FILE.png")]
    public void A_wrong_command_is_named_together_with_what_was_expected(string script, params string[] parts)
    {
        var message = Assert.Throws<FormatException>(() => new InputScript(script)).Message;
        Assert.All(parts, part => Assert.Contains(part, message));
    }

    private void Add(InputKind kind, float x) => Queue.Add(InputEvent.Pointer(kind, new SKPoint(x, 0)));

    private IEnumerable<string> Frames(int count) =>
        Enumerable
            .Range(0, count)
            .Select(_ =>
            {
                display.EndFrame(pace: false);
                return $"{Queue.Pointer.Phase} {Queue.Pointer.Position.X}";
            });

    private IEnumerable<InputEvent> TakeAll()
    {
        while (Queue.TryTake(out var input))
            yield return input;
    }
}
