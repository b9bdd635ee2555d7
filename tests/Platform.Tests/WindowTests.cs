namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using System.IO;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

[Collection("Window library")] // it serves one thread at a time
public sealed class WindowTests
{
    [Theory]
    [InlineData(true, 500)]
    [InlineData(false, 500)]
    [InlineData(false, 12_000)] // so large that several threads draw it
    public unsafe void A_window_shows_what_is_drawn_and_reports_what_the_player_does(bool useGraphicsDriver, int height)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");
        using var window = new GameWindow(new DisplayOptions { Size = new SKSizeI(300, height), UseGraphicsDriver = useGraphicsDriver });
        Assert.True(useGraphicsDriver || window.Graphics == GraphicsFacts.Memory);
        window.Save(file); // an earlier picture must not come back

        using (var part = window.CreateSurface(100, 100))
        {
            part.Canvas.Clear(SKColors.Red);
            var frame = window.BeginFrame();
            frame.Clear(SKColors.Black);
            frame.DrawSurface(part, 0, height - 100);
            window.Save(file);
            window.EndFrame(pace: true);
        }
        using (var picture = SKBitmap.Decode(file))
            Assert.Equal(
                (300, height, SKColors.Red, SKColors.Black),
                (picture.Width, picture.Height, picture.GetPixel(9, height - 9), picture.GetPixel(200, height - 9))
            );
        File.Delete(file);

        while (window.Input.TryTake(out _)) { }
        Push(
            new SDL_Event
            {
                button = new()
                {
                    type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
                    button = 1,
                    x = 30,
                    y = 40,
                },
            }
        );
        Push(
            new SDL_Event
            {
                key = new()
                {
                    type = SDL_EventType.SDL_EVENT_KEY_DOWN,
                    key = SDL_Keycode.SDLK_V,
                    mod = SDL_Keymod.SDL_KMOD_LSHIFT,
                    down = true,
                },
            }
        );
        Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        window.BeginFrame();
        window.EndFrame(pace: true);

        Assert.Equal((PointerPhase.Began, new SKPoint(30, 40)), (window.Input.Pointer.Phase, window.Input.Pointer.Position));
        Assert.True(window.Input.TryTake(out var click));
        Assert.True(window.Input.TryTake(out var key));
        Assert.Equal(InputEvent.Pointer(InputKind.PointerDown, new SKPoint(30, 40)), click);
        Assert.Equal((Key.V, KeyModifiers.Shift), (key.Key, key.Modifiers));
        Assert.True(window.IsClosing);
    }

    [Fact]
    public void Only_the_first_finger_is_followed()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        using var window = new GameWindow(new DisplayOptions { Size = new SKSizeI(300, 500), UseGraphicsDriver = false });
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, 1, 0.1f);
        Push(SDL_EventType.SDL_EVENT_FINGER_DOWN, 2, 0.5f);
        Push(SDL_EventType.SDL_EVENT_FINGER_MOTION, 2, 0.6f);
        Push(SDL_EventType.SDL_EVENT_FINGER_UP, 2, 0.6f);
        Push(SDL_EventType.SDL_EVENT_FINGER_UP, 1, 0.1f);
        window.BeginFrame();
        window.EndFrame(pace: false);

        var seen = new List<(InputKind, float)>();
        while (window.Input.TryTake(out var input))
            if (input.Kind <= InputKind.OtherDown)
                seen.Add((input.Kind, input.Position.X));
        Assert.Equal([(InputKind.PointerDown, 30), (InputKind.OtherDown, 150), (InputKind.PointerUp, 30)], seen);

        static void Push(SDL_EventType type, ulong finger, float x) =>
            WindowTests.Push(
                new SDL_Event
                {
                    tfinger = new()
                    {
                        type = type,
                        fingerID = (SDL_FingerID)finger,
                        x = x,
                    },
                }
            );
    }

    private static unsafe void Push(SDL_Event input) => Assert.True(SDL_PushEvent(&input));
}
