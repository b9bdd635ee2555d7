namespace Vorn.Tiel.Platform;

using System;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>The picture in a window, and how it gets there.</summary>
internal abstract unsafe class WindowCanvas(SDL_Window* window) : IDisposable
{
    public SDL_Window* Window => window;

    public WaylandLine Desktop { get; } = new(window);

    public abstract GraphicsFacts Graphics { get; }

    public SKSurface Surface { get; private set; } = null!;

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>To be called first, and whenever the window has another size.</summary>
    public void Resize()
    {
        int width,
            height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Surface?.Dispose();
        (Width, Height) = (width, height);
        Surface = CreateTarget();
    }

    /// <summary>What the next picture is drawn on.</summary>
    public virtual SKCanvas Begin() => Surface.StartFrame();

    /// <summary>From here on the surface has the whole picture.</summary>
    public virtual void End() { }

    public abstract SKSurface CreateSurface(int width, int height);

    /// <param name="waitForDisplay">Shows the picture at the display's next refresh, not at once.</param>
    public abstract void Show(bool waitForDisplay);

    public virtual void Dispose()
    {
        Desktop.Dispose();
        Surface?.Dispose();
    }

    protected abstract SKSurface CreateTarget();
}
