namespace Vorn.Tiel.HostRender.Entity;

using global::System;

/// <summary>A view that follows an object of the battle's model.</summary>
public interface IHRData<in T>
{
    bool IsConnected { get; }

    void Connect(T data);

    void Disconnect();

    /// <summary>Keeps a subscription for as long as the data is connected.</summary>
    void DisposeOnDisconnect(IDisposable disposable);
}
