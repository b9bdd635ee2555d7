namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Google.Protobuf;
using R3;
using Vorn.Tiel.HostRender.System;

/// <summary>The view of something that has no object of its own: a cell, a slot of the deck, an item.</summary>
public abstract class HREntity : IHREntity, IDisposable
{
    private readonly ControllerList controllers;
    private readonly CompositeDisposable disposableOnDestroy = [];
    private readonly CompositeDisposable disposableOnEnd = [];

    /// <param name="useTimeLine">Whether it plans events.</param>
    /// <param name="useSyncValue">Whether it has predicted values.</param>
    protected HREntity(bool useTimeLine, bool useSyncValue)
    {
        controllers = new ControllerList(this);
        if (useTimeLine)
            controllers.AddTimeLine(e => OnTimeLineEvent(e));
        if (useSyncValue)
            controllers.AddSyncValues();
    }

    public int Id { get; private set; }

    public FactionType Faction { get; private set; }

    public bool IsRunning { get; private set; }

    public void Setup(FactionType factionType, int id) => (Faction, Id) = (factionType, id);

    public void Begin()
    {
        if (IsRunning)
            return;

        IsRunning = true;
        OnBegin();
        controllers.Begin();
    }

    public void Tick(int tick)
    {
        OnTick(tick);
        controllers.Tick(tick);
    }

    /// <summary>Runs its steps whether or not the entity was running.</summary>
    public void End()
    {
        OnEnd();
        disposableOnEnd.Clear();
        controllers.End();
        IsRunning = false;
    }

    public void AddController(IHRController controller) => controllers.Add(controller);

    public T? GetController<T>()
        where T : class => controllers.Get<T>();

    public void RegisterEvent<T>() => HREventSystem.Instance!.RegisterEvent(typeof(T), this);

    public void UnregisterEvent<T>() => HREventSystem.Instance?.UnregisterEvent(typeof(T), this);

    public void AddToOnDestroy(IDisposable disposable) => disposableOnDestroy.Add(disposable);

    public void AddToOnEnd(IDisposable disposable) => disposableOnEnd.Add(disposable);

    public virtual void OnEvent(IHREvent hrEvent) { }

    public virtual void OnMessageEvent(IMessage message) { }

    public virtual void Dispose()
    {
        disposableOnDestroy.Dispose();
        disposableOnEnd.Dispose();
        controllers.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual void OnBegin() { }

    protected virtual void OnTick(int tick) { }

    protected virtual void OnEnd() { }

    protected virtual void OnTimeLineEvent(IHREntityEvent entityEvent) => controllers.OnTimeLineEvent(entityEvent);
}
