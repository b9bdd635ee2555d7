namespace Vorn.Tiel.Platform;

using System.IO;
using System.Threading;
using SkiaSharp;

/// <summary>Draws without a window, a graphics driver or any library of the system: for tests and pictures.</summary>
public sealed class MemoryDisplay(int width = Viewport.Width, int height = Viewport.Height) : IDisplay
{
    private readonly FramePacer pacer = new();
    private readonly SKSurface surface = CreateTarget(width, height);

    public int PixelWidth => width;

    public int PixelHeight => height;

    public GraphicsFacts Graphics => GraphicsFacts.Memory;

    public InputQueue Input { get; } = new();

    public bool IsClosing => Input.IsClosing;

    public bool IsMinimised => Input.IsMinimised;

    public int TargetFrameRate { get; set; } = 60;

    public PointerShape Pointer { get; set; }

    public string Clipboard { get; set; } = "";

    public SKSurface CreateSurface(int width, int height) => CreateTarget(width, height);

    public SKCanvas BeginFrame() => surface.StartFrame();

    public void EndFrame(bool pace)
    {
        if (pace)
            Thread.Sleep(pacer.NextDelay(TargetFrameRate));
        Input.NextFrame();
    }

    public void Save(string pngPath) => surface.SavePng(pngPath);

    public void StartText(SKRect area) { }

    public void StopText() { }

    public void Dispose() => surface.Dispose();

    internal static SKSurface CreateTarget(int width, int height)
    {
        var info = new SKImageInfo(width, height); // in the system's own order of colours; any other is drawn 15 times as slowly
        return SKSurface.Create(info) ?? throw new IOException($"There is no memory for a picture of {width} x {height} pixels.");
    }
}
