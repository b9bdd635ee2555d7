namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using SkiaSharp;

public enum PointerPhase
{
    /// <summary>Nothing touches the screen.</summary>
    None,
    Began,
    Moved,
    Stationary,
    Ended,
    Canceled,
}

/// <summary>
/// The left mouse button or the first finger, for code that looks once per frame. A touch shows its beginning and its end for one
/// frame each, however short it was.
/// </summary>
public sealed class Pointer
{
    private readonly Queue<InputEvent> pending = new();

    public PointerPhase Phase { get; private set; }

    public SKPoint Position { get; private set; }

    internal void Add(in InputEvent input) => pending.Enqueue(input);

    internal void NextFrame()
    {
        Phase = Phase is PointerPhase.None or PointerPhase.Ended or PointerPhase.Canceled ? PointerPhase.None : PointerPhase.Stationary;
        while (pending.TryPeek(out var input) && (input.Kind == InputKind.PointerMove || Phase != PointerPhase.Moved))
        {
            pending.Dequeue();
            if (input.Kind == InputKind.PointerMove && input.Position == Position)
                continue;

            Position = input.Position;
            Phase = input.Kind switch
            {
                InputKind.PointerDown => PointerPhase.Began,
                InputKind.PointerMove => PointerPhase.Moved,
                InputKind.PointerUp => PointerPhase.Ended,
                _ => PointerPhase.Canceled,
            };
            if (Phase != PointerPhase.Moved)
                return;
        }
    }
}
