namespace Vorn.Tiel.HostRender;

using global::System;
using global::System.Numerics;
using R3;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Touches of the whole battle, wherever they are.</summary>
public interface IGlobalTouchEvent
{
    /// <summary>What each touch begins on, or none.</summary>
    Observable<ICameraScalerInputReceiver?> OnTouched { get; }

    /// <summary>The finger that dragged something has left, and from which place of the ground.</summary>
    Observable<Vector3> OnDragEnd { get; }

    /// <summary>The finger drags something over a place where nothing takes it.</summary>
    Observable<R3.Unit> OnDragCancelCandidate { get; }

    /// <summary>Keeps touches from the battle until what it answers is disposed. Several may do so at once.</summary>
    IDisposable LockInput();
}
