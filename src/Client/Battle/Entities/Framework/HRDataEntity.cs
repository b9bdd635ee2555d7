namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;

/// <summary>An entity without an object that follows data. It keeps the data it was given first until it is disconnected.</summary>
public abstract class HRDataEntity<T>(bool useTimeLine, bool useSyncValue) : HREntity(useTimeLine, useSyncValue), IHRData<T>
    where T : class
{
    private readonly CompositeDisposable disposableOnDisconnect = [];

    public bool IsConnected { get; private set; }

    /// <summary>None while disconnected.</summary>
    public T? Data { get; private set; }

    public void Connect(T data)
    {
        if (IsConnected)
            return;

        IsConnected = true;
        Data = data;
        OnConnected(data);
    }

    public void Disconnect()
    {
        IsConnected = false;
        disposableOnDisconnect.Clear();
        OnDisconnected(Data);
        Data = null;
    }

    public void DisposeOnDisconnect(IDisposable disposable) => disposableOnDisconnect.Add(disposable);

    public override void Dispose()
    {
        base.Dispose();
        disposableOnDisconnect.Dispose();
    }

    protected override void OnEnd()
    {
        if (IsConnected)
            Disconnect();
    }

    protected virtual void OnConnected(T data) { }

    /// <param name="data">What was connected; none when nothing was.</param>
    protected virtual void OnDisconnected(T? data) { }
}
