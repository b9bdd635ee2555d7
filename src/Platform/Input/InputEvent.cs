namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;

public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,

    /// <summary>The touch was taken away, by a gesture of the system for example: nothing was meant by it.</summary>
    PointerCancel,

    /// <summary>Another finger came while the first one is followed. Nobody follows it.</summary>
    OtherDown,
    Wheel,
    KeyDown,
    KeyUp,

    /// <summary>Finished characters for the text field.</summary>
    Text,

    /// <summary>Characters still being composed by an input method; each event replaces the one before, an empty one ends it.</summary>
    Composition,
    FocusGained,
    FocusLost,

    /// <summary>The window was minimised or the machine fell asleep: the game pauses.</summary>
    Minimised,
    Restored,
    Quit,
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,

    /// <summary>The key of shortcuts: Control, or Command on a Mac.</summary>
    Command = 2,
    Alt = 4,
}

/// <summary>One thing the player did. Only the values that belong to its kind are set.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>Of the pointer, also for <see cref="InputKind.Wheel"/>.</summary>
    public SKPoint Position { get; init; }

    /// <summary>Notches of the wheel; up and right are positive.</summary>
    public SKPoint Scroll { get; init; }

    public Key Key { get; init; }

    public KeyModifiers Modifiers { get; init; }

    /// <summary>The key is held down and repeats.</summary>
    public bool IsRepeat { get; init; }

    public string Text { get; init; } = "";

    /// <summary>Where the caret stands in the composed text.</summary>
    public int Caret { get; init; }

    public static InputEvent Pointer(InputKind kind, SKPoint position) => new(kind) { Position = position };
}
