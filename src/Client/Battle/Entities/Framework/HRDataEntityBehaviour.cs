namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;

/// <summary>An entity with an object that follows data. New data takes the place of the old.</summary>
public abstract class HRDataEntityBehaviour<T> : HREntityBehaviour, IHRData<T>
    where T : class
{
    private readonly CompositeDisposable disposableOnDisconnect = [];

    public bool IsConnected { get; private set; }

    /// <summary>None while disconnected.</summary>
    public T? Data { get; private set; }

    public void Connect(T? data)
    {
        if (data is null)
            return;

        IsConnected = true;
        Data = data;
        OnConnected(data);
    }

    /// <summary>Also drops what was planned for the data: whoever comes back would see all of it at once.</summary>
    public void Disconnect()
    {
        if (!IsConnected)
            return;

        IsConnected = false;
        disposableOnDisconnect.Clear();
        GetController<HRTimeLineController>()?.End();
        OnDisconnected(Data!);
        Data = null;
    }

    public void DisposeOnDisconnect(IDisposable disposable) => disposableOnDisconnect.Add(disposable);

    protected virtual void OnConnected(T data) { }

    protected virtual void OnDisconnected(T data) { }

    protected override void OnEnd() => Disconnect();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        disposableOnDisconnect.Dispose();
    }
}
