namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using Google.Protobuf;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>What units tell their controllers beside events.</summary>
public enum NotifyEvent
{
    /// <summary>The unit begins to change places with another.</summary>
    SwitchBegin = 0,
}

/// <summary>A controller that sits on the object of its entity: what is particular to one card, tower or boss.</summary>
public abstract class HRController : Component, IHRController
{
    private readonly CompositeDisposable disposableOnDestroy = [];
    private readonly CompositeDisposable disposableOnEnd = [];
    private IHREntity? entity;

    public T? GetEntity<T>()
        where T : class, IHREntity => entity as T;

    public void AddToOnDestroy(IDisposable disposable) => disposableOnDestroy.Add(disposable);

    public void AddToOnEnd(IDisposable disposable) => disposableOnEnd.Add(disposable);

    /// <summary>Once, when the object wakes: look up components here, and subscribe for good.</summary>
    public virtual void OnAwake() { }

    public virtual void Begin() { }

    public virtual void End() => disposableOnEnd.Clear();

    public virtual void OnTick(int tick, IHREntity entity) { }

    public virtual void OnEvent(IHREvent hrEvent) { }

    public virtual void OnMessageEvent(IMessage message) { }

    public virtual void OnPlayEndVFX() { }

    public virtual void OnDispose() { }

    public virtual void OnNotify(NotifyEvent notifyEvent) { }

    /// <summary>The entity calls it as its object goes.</summary>
    public void Dispose()
    {
        OnDispose();
        disposableOnDestroy.Dispose();
        disposableOnEnd.Dispose();
    }

    protected sealed override void OnWake()
    {
        entity = Object.GetComponent<IHREntity>();
        OnAwake();
    }
}
