namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <content>
/// Windows and macOS don't let go of whoever asks for events while the player moves or resizes the window. They only say now and then that a
/// picture is due, or battles would go on unseen.
/// </content>
public sealed unsafe partial class GameWindow
{
    private GCHandle self;
    private bool isHeld;

    public Action? Meanwhile { private get; set; }

    private void WatchFrame()
    {
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&OnEvent, (nint)self);
    }

    private void LeaveFrame()
    {
        SDL_RemoveEventWatch(&OnEvent, (nint)self);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint self, SDL_Event* e)
    {
        const int whileHeld = 1;
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == whileHeld)
            ((GameWindow)GCHandle.FromIntPtr(self).Target!).DrawMeanwhile();
        return true;
    }

    private void DrawMeanwhile()
    {
        if (isHeld)
            return;

        isHeld = true;
        canvas.Resize();
        Meanwhile?.Invoke();
        isHeld = false;
    }
}
