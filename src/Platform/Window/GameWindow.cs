namespace Vorn.Tiel.Platform;

using System;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>A desktop window, drawn by the graphics driver where there is one, otherwise in memory.</summary>
public sealed unsafe partial class GameWindow : IDisplay
{
    private static readonly SKSizeI SmallestSize = new(270, 480);

    private readonly EndSignals endSignals;
    private readonly FramePacer pacer = new();
    private readonly WindowCanvas canvas;
    private readonly XInputMethod? inputMethod;
    private readonly string title;
    private string? iconFile;

    public GameWindow(DisplayOptions options)
    {
        SetHints();
        if (!XInputMethod.StartLibrary())
            throw new DisplayException(
                SystemLibraries.WindowProblem
                    ?? $"There is no display to open a window on ({SDL_GetError()}). Start the game in a desktop session, "
                        + "or set SDL_VIDEO_DRIVER=offscreen to run it unseen."
            );

        var size = options.Size ?? FirstSize();
        var drawn =
            options.UseGraphicsDriver == false
                ? null
                : OpenGlCanvas.TryCreate(flags => Create(options.Title, size, flags), takesEmulators: options.UseGraphicsDriver == true);
        canvas = drawn ?? (WindowCanvas)CreateMemoryCanvas(options.Title, size);
        canvas.Resize();
        XTaps.Watch();
        inputMethod = XInputMethod.Find(canvas.Window, Input);
        (title, iconFile) = (options.Title, options.IconFile);
        endSignals = new EndSignals();
        WatchFrame();
    }

    public int PixelWidth => canvas.Width;

    public int PixelHeight => canvas.Height;

    public SKRectI SafeArea
    {
        get
        {
            SDL_Rect safe;
            if (!SDL_GetWindowSafeArea(canvas.Window, &safe))
                return new SKRectI(0, 0, PixelWidth, PixelHeight);

            var density = SDL_GetWindowPixelDensity(canvas.Window);
            return SKRectI.Create((int)(safe.x * density), (int)(safe.y * density), (int)(safe.w * density), (int)(safe.h * density));
        }
    }

    public GraphicsFacts Graphics => canvas.Graphics;

    public InputQueue Input { get; } = new();

    public bool IsClosing => Input.IsClosing;

    public bool IsMinimised => Input.IsMinimised;

    public int TargetFrameRate { get; set; } = 60;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public SKSurface CreateSurface(int width, int height) => canvas.CreateSurface(width, height);

    public SKCanvas BeginFrame() => canvas.Begin();

    public void EndFrame(bool pace)
    {
        canvas.End();
        canvas.Show(waitForDisplay: pace);
        ShowIcon();

        // Drivers without a real display, and most drivers while the window is hidden, don't wait for a refresh.
        if (pace && pacer.NextDelay(TargetFrameRate) is { Ticks: > 0 } delay)
            SDL_DelayPrecise((ulong)delay.TotalNanoseconds);
        FetchInput();
    }

    public void Call(string why)
    {
        XInputMethod.UseLettersOfPlayer(() => SDL_SetWindowTitle(canvas.Window, why));
        SDL_FlashWindow(canvas.Window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    public void Hide()
    {
        SDL_HideWindow(canvas.Window);
        canvas.Desktop.Dispose(); // what is left to do may take longer than the desktop is there
    }

    public void Save(string pngPath)
    {
        canvas.End();
        canvas.Surface.SavePng(pngPath);
    }

    public void StartText(SKRect area)
    {
        var density = SDL_GetWindowPixelDensity(canvas.Window);
        var place = new SDL_Rect
        {
            x = (int)(area.Left / density),
            y = (int)(area.Top / density),
            w = (int)(area.Width / density),
            h = (int)(area.Height / density),
        };
        SDL_SetTextInputArea(canvas.Window, &place, 0);
        SDL_StartTextInput(canvas.Window);
        inputMethod?.Start(place.x, place.y + place.h);
    }

    public void StopText()
    {
        inputMethod?.Stop();
        SDL_StopTextInput(canvas.Window);
    }

    public void Dispose()
    {
        LeaveFrame();
        EndPointers();
        inputMethod?.Dispose();
        canvas.Dispose();
        SDL_DestroyWindow(canvas.Window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        endSignals.Dispose();
    }

    private static void SetHints()
    {
        SDL_SetAppMetadata("Tiel"u8, null, "vorn.tiel"u8);
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8); // or a window drawn in memory is shown through OpenGL after all
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8); // or the whole desktop flickers when the game starts
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8); // see Device.NeverSleeps
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8); // fingers are followed as such, with their cancellation
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // text fields draw what is being composed
    }

    /// <summary>As high as the screen allows, below its bars and with room for a title bar.</summary>
    private static SKSizeI FirstSize()
    {
        SDL_Rect screen;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &screen))
            return new SKSizeI(Viewport.Width / 2, Viewport.Height / 2);

        var scale = Math.Min((float)screen.w / Viewport.Width, screen.h * .9f / Viewport.Height);
        return new SKSizeI((int)(Viewport.Width * scale), (int)(Viewport.Height * scale));
    }

    private static nint Create(string title, SKSizeI size, SDL_WindowFlags flags)
    {
        flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var window = SDL_CreateWindow(title, size.Width, size.Height, flags);
        if (window != null)
            SDL_SetWindowMinimumSize(window, SmallestSize.Width, SmallestSize.Height);
        return (nint)window;
    }

    private static MemoryCanvas CreateMemoryCanvas(string title, SKSizeI size)
    {
        var window = (SDL_Window*)Create(title, size, 0);
        return window != null ? new MemoryCanvas(window) : throw new DisplayException($"The window cannot be opened ({SDL_GetError()}).");
    }

    /// <summary>Comes after the first frame, which should not wait for it.</summary>
    private void ShowIcon()
    {
        if (iconFile == null)
            return;

        using var file = SKCodec.Create(iconFile);
        iconFile = null;
        if (file == null)
            return;

        using var icon = SKBitmap.Decode(
            file,
            new SKImageInfo(file.Info.Width, file.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul)
        );
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(canvas.Window, surface);
        SDL_DestroySurface(surface);
    }
}
