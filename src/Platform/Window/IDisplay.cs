namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;

/// <summary>Where frames are drawn and input comes from: a window, or memory where there is none.</summary>
public interface IDisplay : IDisposable
{
    /// <summary>Size of the drawing surface. It changes only in <see cref="EndFrame"/>.</summary>
    int PixelWidth { get; }

    int PixelHeight { get; }

    /// <summary>The pixels that no camera, round corner or bar of the system covers.</summary>
    SKRectI SafeArea => new(0, 0, PixelWidth, PixelHeight);

    GraphicsFacts Graphics { get; }

    /// <summary>Positions are pixels of the drawing surface; new events arrive in <see cref="EndFrame"/>.</summary>
    InputQueue Input { get; }

    bool IsClosing { get; }

    bool IsMinimised { get; }

    int TargetFrameRate { get; set; }

    /// <summary>How the mouse looks, where there is one.</summary>
    PointerShape Pointer { get; set; }

    string Clipboard { get; set; }

    /// <summary>Runs a frame while <see cref="EndFrame"/> doesn't return, as long as the player moves or resizes the window.</summary>
    Action? Meanwhile
    {
        set { }
    }

    /// <summary>An off-screen target of the same kind. The caller disposes it.</summary>
    SKSurface CreateSurface(int width, int height);

    /// <summary>The canvas of the next frame, one unit a pixel. Whatever is on it yet has to be covered.</summary>
    SKCanvas BeginFrame();

    /// <summary>Shows the frame, waits for the next one's time if asked to, and fetches new input.</summary>
    void EndFrame(bool pace);

    /// <summary>Lets the window's entry in the task bar call, and its title say why, until the player looks.</summary>
    void Call(string why) { }

    /// <summary>Takes the window off the screen before all that is left to do.</summary>
    void Hide() { }

    /// <summary>Writes the frame that was just drawn to a PNG file; to be called before <see cref="EndFrame"/>.</summary>
    void Save(string pngPath);

    /// <summary>Lets the player type. Suggestions of an input method appear next to the area, the text field's place in pixels.</summary>
    void StartText(SKRect area);

    /// <summary>Ends typing. What an input method still composes is forgotten: the field has taken it.</summary>
    void StopText();
}
