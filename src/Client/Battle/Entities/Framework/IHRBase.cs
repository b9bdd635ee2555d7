namespace Vorn.Tiel.HostRender.Entity;

using global::System;

/// <summary>Runs from a begin to an end, over and over, and owns subscriptions that stop with it.</summary>
public interface IHRBase
{
    void Begin();

    void End();

    /// <summary>Keeps a subscription for as long as this exists.</summary>
    void AddToOnDestroy(IDisposable disposable);

    /// <summary>Keeps a subscription until the next end.</summary>
    void AddToOnEnd(IDisposable disposable);
}
