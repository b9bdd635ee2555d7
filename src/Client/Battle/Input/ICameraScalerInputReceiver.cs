namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Platform;

/// <summary>Travels with a touch from its begin to its end.</summary>
public sealed class TouchEvent
{
    /// <summary>Whether somebody has done something with the touch, so that nobody else need.</summary>
    public bool Used { get; set; }
}

/// <summary>Something in the battle's world that the player can touch.</summary>
public interface ICameraScalerInputReceiver
{
    void OnTouchBegin(TouchEvent touchEvent);

    void OnTouchEnd(TouchEvent touchEvent);

    /// <param name="touchPositionReference">Moves with the finger from now on.</param>
    void OnDragBegin(Transform touchPositionReference);

    /// <summary>A finger that drags something is here.</summary>
    void OnDragCandidate();

    /// <summary>What it stands for, or none.</summary>
    IHREntity? GetEntity();
}
