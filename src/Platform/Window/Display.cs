namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;

/// <summary>There is nothing to show the game on. The message says what to do.</summary>
public sealed class DisplayException(string message) : Exception(message);

/// <summary>Opens the display that a run of the game asks for.</summary>
public static class Display
{
    public static IDisplay Open(DisplayOptions options)
    {
        SKGraphics.Init(); // else it draws with what every processor has, a quarter slower; must not happen while anybody draws
        if (options.Kind == DisplayKind.Memory)
            return OpenMemory(options);

        try
        {
            return new GameWindow(options);
        }
        catch (DisplayException) when (options.Kind == DisplayKind.Any)
        {
            return OpenMemory(options);
        }
    }

    private static MemoryDisplay OpenMemory(DisplayOptions options) =>
        options.Size is { } size ? new MemoryDisplay(size.Width, size.Height) : new MemoryDisplay();
}
