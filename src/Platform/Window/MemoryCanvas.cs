namespace Vorn.Tiel.Platform;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Draws into memory that the system copies to the window: where there is no usable graphics driver.</summary>
internal sealed unsafe class MemoryCanvas(SDL_Window* window) : WindowCanvas(window)
{
    private Strips? strips;
    private bool isDrawing;

    public override GraphicsFacts Graphics => GraphicsFacts.Memory;

    public override SKCanvas Begin()
    {
        isDrawing = true;
        return strips?.Begin() ?? base.Begin();
    }

    public override void End()
    {
        if (isDrawing)
            strips?.End();
        isDrawing = false;
    }

    public override SKSurface CreateSurface(int width, int height) => MemoryDisplay.CreateTarget(width, height);

    public override void Show(bool waitForDisplay) => SDL_UpdateWindowSurface(Window);

    public override void Dispose()
    {
        strips?.Dispose();
        base.Dispose();
    }

    protected override SKSurface CreateTarget()
    {
        var pixels = SDL_GetWindowSurface(Window); // a new one after each change of size
        if (pixels == null)
            throw new DisplayException($"The window's contents cannot be drawn ({SDL_GetError()}).");

        var info = new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque);
        strips?.Dispose();
        strips = Strips.AreWorthIt(pixels->w, pixels->h) ? new Strips(info, pixels->pixels, pixels->pitch) : null;
        return SKSurface.Create(info, pixels->pixels, pixels->pitch);
    }
}
