namespace Vorn.Tiel.Platform;

using System;
using System.IO;
using SkiaSharp;

public enum DisplayKind
{
    /// <summary>A window for a player; an error where there is no display.</summary>
    Window,

    /// <summary>A window, or memory where there is no display: for runs that a script plays.</summary>
    Any,

    /// <summary>No window, and nothing of the system is touched.</summary>
    Memory,
}

public sealed record DisplayOptions
{
    public DisplayKind Kind { get; init; }

    public string Title { get; init; } = "Tiel";

    /// <summary>A PNG file.</summary>
    public string IconFile { get; init; } = Path.Combine(AppContext.BaseDirectory, "content", "icon.png");

    /// <summary>Without it a window takes a size that suits the screen.</summary>
    public SKSizeI? Size { get; init; }

    /// <summary>Off for graphics drivers that draw wrongly, on for any at all; else one is used if there is a graphics card behind it.</summary>
    public bool? UseGraphicsDriver { get; init; }
}
