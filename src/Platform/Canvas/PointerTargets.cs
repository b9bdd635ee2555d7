namespace Vorn.Tiel.Platform;

using System.Numerics;

/// <summary>Where the pointer is on the canvas, where it went down, and how far it moved since the last event.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Start, Vector2 Delta);

/// <summary>A component that can be pressed. Those of the first object at or above the graphic under the pointer get the press and all that follows.</summary>
public interface IPressTarget
{
    void OnPress(in PointerEvent at);

    /// <summary>The pointer moved while pressed; <paramref name="isOver"/> says whether it is still above the target.</summary>
    void OnPressMove(in PointerEvent at, bool isOver) { }

    void OnRelease(in PointerEvent at, bool isOver);

    /// <summary>The press came to nothing: a drag took over, or the target vanished.</summary>
    void OnPressCancel();
}

/// <summary>A component that follows a drag: a list, a slider, a card. A drag that it wants ends the press below it.</summary>
public interface IDragTarget
{
    /// <summary>Whether a touch that has just begun somewhere on it is its own at once: it stops a list that moves, and presses nothing.</summary>
    bool Catches(in PointerEvent at) => false;

    /// <summary>Whether this movement, the first that is clearly one, is for this target.</summary>
    bool WantsDrag(Vector2 movement);

    void OnDragBegin(in PointerEvent at);

    void OnDrag(in PointerEvent at);

    void OnDragEnd(in PointerEvent at);
}

/// <summary>A component that turns with the wheel.</summary>
public interface IWheelTarget
{
    bool OnWheel(Vector2 turn);
}

/// <summary>A component that shows when a mouse is above it.</summary>
public interface IHoverTarget
{
    void OnHover(bool isOver);
}

/// <summary>A component that tells by the mouse what a press on it does.</summary>
public interface IShapesPointer
{
    PointerShape ShapeAt(Vector2 position);
}

/// <summary>A component that does what a tap on it does, also without one.</summary>
public interface IClickTarget
{
    void Click();
}
