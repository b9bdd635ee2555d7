namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using static SDL.SDL3;

/// <summary>
/// What connects a window to its desktop under Wayland. When the desktop ends, SDL would wait for it for ever, to show a picture or to hear
/// of events. So it isn't asked any more. A call that was under way may still never return: then the game is ended from outside.
/// </summary>
internal sealed unsafe class WaylandLine : IDisposable
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(2);

    /// <summary>0 on other systems.</summary>
    private readonly nint connection;
    private readonly Timer? watch;
    private bool wasLost;

    public WaylandLine(SDL_Window* window)
    {
        connection = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        if (connection != 0)
            watch = new Timer(_ => EndWhatHangs(), null, BetweenLooks, BetweenLooks);
    }

    /// <summary>Whether the desktop has ended.</summary>
    public bool IsLost
    {
        get
        {
            if (connection == 0 || GetError(connection) == 0)
                return false;

            watch?.Dispose(); // who asks doesn't hang, and may take any time to end
            return true;
        }
    }

    public void Dispose() => watch?.Dispose();

    private void EndWhatHangs()
    {
        if (wasLost)
            Environment.Exit(0);
        wasLost = GetError(connection) != 0;
    }

    [DllImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static extern int GetError(nint connection);
}
