namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>
/// X11 tells each press and each release twice: for the device, and for the pointer that it moves. A window manager may hold the second ones
/// back until a quick tap is over, and SDL would take them for another tap.
/// </summary>
internal static unsafe class XTaps
{
    /// <summary>In milliseconds, and long enough for any window manager.</summary>
    private const int LongestDelay = 10_000;

    /// <summary>When a device pressed last, by the clock of X11, which begins anew after 49 days.</summary>
    private static uint lastPress;
    private static uint lastRelease;

    /// <summary>Where an input method watches all messages, it asks for itself.</summary>
    public static void Watch()
    {
        SDL_SetX11EventHook(&OnEvent, 0);
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // or it drops the first press after the focus has come
    }

    /// <returns>Whether SDL has heard of it before.</returns>
    public static bool IsRepeated(nint happened)
    {
        const int ofExtension = 35;
        const int press = 4;
        const int release = 5;
        var message = (Message*)happened;
        if (message->Head.Type != ofExtension || message->Head.Kind is not (press or release))
            return false;

        var button = message->Button;
        ref var last = ref message->Head.Kind == press ? ref lastPress : ref lastRelease;
        if (button->Pointer != button->Device)
            return last - (uint)button->Time < LongestDelay;

        if (SDL_GetMouseFocus() != null) // otherwise SDL waits for the second one
            last = (uint)button->Time;
        return false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint nothing, nint happened) => !IsRepeated(happened);

    private readonly struct Head
    {
        public readonly int Type;
        public readonly nuint Number;
        public readonly int IsSent;
        public readonly nint Display;
        public readonly int Extension;
        public readonly int Kind;
    }

    private readonly struct Message
    {
        public readonly Head Head;
        public readonly uint Key;
        public readonly Change* Button;
    }

    private readonly struct Change
    {
        public readonly Head Head;
        public readonly nuint Time;
        public readonly int Pointer;
        public readonly int Device;
    }
}
