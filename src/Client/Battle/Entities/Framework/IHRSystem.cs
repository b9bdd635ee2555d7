namespace Vorn.Tiel.HostRender.System;

/// <summary>Steps things of the battle that belong to no player.</summary>
public interface IHRSystem
{
    void OnTick(int tick);

    /// <summary>The battle that was shown is gone; another state of it may follow.</summary>
    void OnDisconnect();
}
