namespace Vorn.Tiel.Platform;

using System;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

public sealed unsafe partial class GameWindow
{
    private static readonly TimeSpan Asleep = TimeSpan.FromSeconds(10);

    private DateTime lastFetch = DateTime.UtcNow;
    private SDL_FingerID? finger;

    private void FetchInput()
    {
        NoticeSleep();
        if ((endSignals.WereRaised || canvas.Desktop.IsLost) && !Input.IsClosing)
            Input.Add(new InputEvent(InputKind.Quit));

        SDL_Event e;
        while (!isHeld && !canvas.Desktop.IsLost && EventPause.Poll(&e))
            Translate(e);
        Input.NextFrame();
    }

    /// <summary>Desktops don't tell. A loop that stood still for so long was put to sleep together with the machine.</summary>
    private void NoticeSleep()
    {
        var now = DateTime.UtcNow;
        if (now - lastFetch > Asleep && !Input.IsMinimised)
        {
            Input.Add(new InputEvent(InputKind.Minimised));
            Input.Add(new InputEvent(InputKind.Restored));
        }
        lastFetch = now;
    }

    private void Translate(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Input.Add(new InputEvent(InputKind.Quit));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                canvas.Resize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                inputMethod?.FollowWindow(true);
                SDL_SetWindowTitle(canvas.Window, title); // a call ends by itself; to end one would be another one under Wayland
                Input.Add(new InputEvent(InputKind.FocusGained));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                inputMethod?.FollowWindow(false);
                Input.Add(new InputEvent(InputKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Input.Add(new InputEvent(InputKind.Minimised));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED when Input.IsMinimised:
                Input.Add(new InputEvent(InputKind.Restored));
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                AddPointer(InputKind.PointerMove, e.motion.x, e.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                AddPointer(InputKind.PointerDown, e.button.x, e.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                AddPointer(InputKind.PointerUp, e.button.x, e.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Add(
                    InputEvent.Pointer(InputKind.Wheel, ToPixels(e.wheel.mouse_x, e.wheel.mouse_y)) with
                    {
                        Scroll = new SKPoint(e.wheel.x, e.wheel.y),
                    }
                );
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN when finger == null:
                finger = e.tfinger.fingerID;
                AddFinger(InputKind.PointerDown, e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                AddFinger(InputKind.OtherDown, e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when finger == e.tfinger.fingerID:
                AddFinger(InputKind.PointerMove, e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED when finger == e.tfinger.fingerID:
                finger = null;
                AddFinger(e.Type == SDL_EventType.SDL_EVENT_FINGER_UP ? InputKind.PointerUp : InputKind.PointerCancel, e.tfinger);
                break;

            case SDL_EventType.SDL_EVENT_KEY_DOWN
            or SDL_EventType.SDL_EVENT_KEY_UP when Keys.Find(e.key.key) is var key and not Key.None:
                Input.Add(
                    new InputEvent(e.key.down ? InputKind.KeyDown : InputKind.KeyUp)
                    {
                        Key = key,
                        Modifiers = Keys.Find(e.key.mod),
                        IsRepeat = e.key.repeat,
                    }
                );
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Add(new InputEvent(InputKind.Text) { Text = e.text.GetText() ?? "" });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Add(new InputEvent(InputKind.Composition) { Text = e.edit.GetText() ?? "", Caret = e.edit.start + e.edit.length });
                break;
        }
    }

    private void AddPointer(InputKind kind, float x, float y) => Input.Add(InputEvent.Pointer(kind, ToPixels(x, y)));

    /// <summary>Fingers are placed from 0 to 1.</summary>
    private void AddFinger(InputKind kind, in SDL_TouchFingerEvent finger) =>
        Input.Add(InputEvent.Pointer(kind, new SKPoint(finger.x * PixelWidth, finger.y * PixelHeight)));

    private SKPoint ToPixels(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(canvas.Window);
        return new SKPoint(x * density, y * density);
    }
}
