namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using Google.Protobuf;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>
/// The view of something with an object in the scene. The controllers on its object are its own from the moment it wakes;
/// its scene may begin it before that.
/// </summary>
public abstract class HREntityBehaviour : Component, IHREntityBehaviour, IFXExtraInfoDefine
{
    private readonly ControllerList hrControllers;
    private readonly CompositeDisposable disposableOnDestroy = [];
    private readonly CompositeDisposable disposableOnEnd = [];
    private readonly Subject<HREntityEndEvent> onEndEvent = new();

    protected HREntityBehaviour() => hrControllers = new ControllerList(this);

    public Observable<HREntityEndEvent> OnEndEvent => onEndEvent;

    public int Id { get; set; }

    public FactionType Faction { get; private set; }

    public bool IsRunning { get; private set; }

    /// <summary>Tells effects and sounds whose they are.</summary>
    public FXExtraInfo ExtraInfo => Faction == FactionType.Ally ? FXExtraInfo.FactionAlly : FXExtraInfo.FactionEnemy;

    public IReadOnlyList<IHRController> Controllers => hrControllers;

    /// <summary>Whether it plans events. The answer belongs to the class.</summary>
    protected virtual bool UseTimeLine => false;

    /// <summary>Whether it has predicted values. The answer belongs to the class.</summary>
    protected virtual bool UseSyncValue => false;

    public void Setup(FactionType factionType, int id) => (Faction, Id) = (factionType, id);

    public void Begin()
    {
        if (IsRunning)
            return;

        IsRunning = true;
        OnBegin();
        hrControllers.Begin();
    }

    public void Tick(int tick)
    {
        OnTick(tick);
        hrControllers.Tick(tick);
    }

    /// <summary>Runs its steps whether or not the entity was running.</summary>
    public void End()
    {
        OnEnd();
        hrControllers.End();
        disposableOnEnd.Clear();
        onEndEvent.OnNext(new HREntityEndEvent(Id, this));
        IsRunning = false;
    }

    public void AddController(IHRController controller) => hrControllers.Add(controller);

    public T? GetController<T>()
        where T : class => hrControllers.Get<T>();

    public void RegisterEvent<T>() => HREventSystem.Instance!.RegisterEvent(typeof(T), this);

    public void UnregisterEvent<T>() => HREventSystem.Instance?.UnregisterEvent(typeof(T), this);

    public void AddToOnDestroy(IDisposable disposable) => disposableOnDestroy.Add(disposable);

    public void AddToOnEnd(IDisposable disposable) => disposableOnEnd.Add(disposable);

    public virtual void OnEvent(IHREvent hrEvent) => hrControllers.OnEvent(hrEvent);

    public virtual void OnMessageEvent(IMessage message) => hrControllers.OnMessageEvent(message);

    /// <summary>Once, when the object wakes; its controllers wake after it.</summary>
    protected virtual void OnAwake() { }

    protected virtual void OnBegin() { }

    protected virtual void OnTick(int tick) { }

    protected virtual void OnEnd() { }

    protected virtual void OnTimeLineEvent(IHREntityEvent entityEvent) => hrControllers.OnTimeLineEvent(entityEvent);

    protected sealed override void OnWake()
    {
        foreach (var component in Object.Components)
            if (component is IHRController controller)
                hrControllers.Add(controller);
        if (UseTimeLine)
            hrControllers.AddTimeLine(OnTimeLineEvent);
        if (UseSyncValue)
            hrControllers.AddSyncValues();
        OnAwake();
    }

    /// <summary>Its object goes. An entity that still ran has no end then.</summary>
    protected override void OnDestroy()
    {
        disposableOnEnd.Dispose();
        disposableOnDestroy.Dispose();
        hrControllers.Dispose();
        onEndEvent.OnCompleted();
    }
}
