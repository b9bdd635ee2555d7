namespace Vorn.Tiel.Platform;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Draws into memory that the system copies to the window: where there is no usable graphics driver.</summary>
internal sealed unsafe class MemoryCanvas(SDL_Window* window) : WindowCanvas(window)
{
    public override GraphicsFacts Graphics => GraphicsFacts.Memory;

    public override SKSurface CreateSurface(int width, int height) => MemoryDisplay.CreateTarget(width, height);

    public override void Show(bool waitForDisplay) => SDL_UpdateWindowSurface(Window);

    protected override SKSurface CreateTarget()
    {
        var pixels = SDL_GetWindowSurface(Window); // a new one after each change of size
        if (pixels == null)
            throw new DisplayException($"The window's contents cannot be drawn ({SDL_GetError()}).");
        return SKSurface.Create(
            new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque),
            pixels->pixels,
            pixels->pitch
        );
    }
}
