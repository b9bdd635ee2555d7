namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Google.Protobuf;
using R3;

/// <summary>A controller that is no component: part of how entities themselves work.</summary>
public abstract class HRControllerBase(IHREntity entity) : IHRController
{
    private readonly CompositeDisposable disposableOnDestroy = [];
    private readonly CompositeDisposable disposableOnEnd = [];

    public T? GetEntity<T>()
        where T : class, IHREntity => entity as T;

    public void AddToOnDestroy(IDisposable disposable) => disposableOnDestroy.Add(disposable);

    public void AddToOnEnd(IDisposable disposable) => disposableOnEnd.Add(disposable);

    public abstract void Begin();

    public virtual void End() => disposableOnEnd.Clear();

    public abstract void OnTick(int tick, IHREntity entity);

    public virtual void OnEvent(IHREvent hrEvent) { }

    public virtual void OnMessageEvent(IMessage message) { }

    public virtual void OnPlayEndVFX() { }

    public void Dispose()
    {
        disposableOnDestroy.Dispose();
        disposableOnEnd.Dispose();
    }
}
