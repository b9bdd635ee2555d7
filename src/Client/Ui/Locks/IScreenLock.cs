namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;

/// <summary>The side of its target on which an arrow stands.</summary>
public enum EArrowDirection
{
    RightBottom = 0,
    LeftBottom = 1,
    RightTop = 2,
    LeftTop = 3,
}

/// <summary>Keeps the player's fingers off the screen, except where a lesson points.</summary>
public interface IScreenLock
{
    bool IsLocked { get; }

    /// <summary>Takes every touch until what it answers is disposed, and as long as others lock as well.</summary>
    IDisposable Lock();

    /// <summary>Locks when subscribed; the first tap anywhere ends it.</summary>
    Observable<Unit> WaitForClick();

    /// <summary>
    /// Locks when subscribed and points at the one part that can be tapped. The tap does there what it always does, then ends it. A part that
    /// goes or stays hidden ends it, too.
    /// </summary>
    Observable<Unit> WaitForArrowClick(SceneObject? target, EArrowDirection direction);

    /// <summary>Takes all arrows away. Whoever waits for a tap there waits in vain, until they end themselves.</summary>
    void StopPointing();
}
