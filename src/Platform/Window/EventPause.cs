namespace Vorn.Tiel.Platform;

using System;
using System.Threading;
using SDL;
using static SDL.SDL3;

/// <summary>
/// Whoever asks SDL for events hears of sound devices, too, and breaks the program's memory if sound begins or ends on another thread at
/// that moment. So events wait until that is done.
/// </summary>
internal static unsafe class EventPause
{
    /// <summary>In milliseconds. A sound server that hangs must not take the player's input along.</summary>
    private const int Longest = 250;

    /// <summary>Held by who asks for events.</summary>
    private static readonly Lock Door = new();

    private static long end;

    private static bool IsOn => Environment.TickCount64 < Volatile.Read(ref end);

    public static void Begin()
    {
        lock (Door)
            Volatile.Write(ref end, Environment.TickCount64 + Longest);
    }

    public static void End() => Volatile.Write(ref end, 0);

    /// <returns>Whether there is an event, and it needn't wait.</returns>
    public static bool Poll(SDL_Event* e)
    {
        lock (Door)
            return !IsOn && SDL_PollEvent(e);
    }

    /// <summary>Hears of all that has happened, even if that means to wait.</summary>
    public static void Pump()
    {
        lock (Door)
        {
            while (IsOn)
                Thread.Sleep(1);
            SDL_PumpEvents();
        }
    }
}
