namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using SkiaSharp;

/// <summary>What the player did, in order. Windows, scripts and tests fill the same queue; the frame loop empties it.</summary>
public sealed class InputQueue
{
    private readonly Queue<InputEvent> events = new();
    private SKPoint position;

    /// <summary>The touch of this frame.</summary>
    public Pointer Pointer { get; } = new();

    public bool IsPointerDown { get; private set; }

    public bool HasFocus { get; private set; } = true;

    public bool IsMinimised { get; private set; }

    /// <summary>The player asked the game to end.</summary>
    public bool IsClosing { get; private set; }

    public void Add(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.PointerDown when IsPointerDown:
            case InputKind.PointerUp or InputKind.PointerCancel when !IsPointerDown:
                return; // a second finger, or a touch that ended when the window lost it

            case InputKind.PointerDown
            or InputKind.PointerMove
            or InputKind.PointerUp
            or InputKind.PointerCancel:
                position = input.Position;
                if (input.Kind != InputKind.PointerMove)
                    IsPointerDown = input.Kind == InputKind.PointerDown;
                if (input.Kind != InputKind.PointerMove || IsPointerDown)
                    Pointer.Add(input);
                break;

            case InputKind.FocusGained
            or InputKind.FocusLost:
                HasFocus = input.Kind == InputKind.FocusGained;
                break;

            case InputKind.Minimised
            or InputKind.Restored:
                IsMinimised = input.Kind == InputKind.Minimised;
                break;

            case InputKind.Quit:
                IsClosing = true;
                break;
        }

        if (input.Kind is InputKind.FocusLost or InputKind.Minimised)
            Add(InputEvent.Pointer(InputKind.PointerCancel, position)); // nobody buys anything by turning to another window
        events.Enqueue(input);
    }

    public bool TryTake(out InputEvent input) => events.TryDequeue(out input);

    /// <summary>Moves <see cref="Pointer"/> on by a frame. Displays call it.</summary>
    internal void NextFrame() => Pointer.NextFrame();
}
