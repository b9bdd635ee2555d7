namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.Tiel.Platform;

/// <summary>A counter to which things fly that were won.</summary>
public interface IObtainer
{
    EObtainerType ObtainerType { get; }

    /// <summary>Where they land.</summary>
    Transform GetTargetTransform();
}

/// <summary>Lets a counter keep its old number until what was won has arrived.</summary>
public interface IObtainHandler : IDisposable
{
    /// <summary>One flag for all: whoever unlocks ends every lock.</summary>
    ReadOnlyReactiveProperty<bool> IsLocked { get; }

    /// <summary>The first thing of a flight has arrived.</summary>
    Observable<Unit> OnUpdate { get; }

    /// <returns>Unlocks when it is disposed.</returns>
    IDisposable Lock();

    void Unlock();

    /// <inheritdoc cref="Lock"/>
    IDisposable LockWhile(float sec);

    Transform Target { get; }

    void Update();

    /// <summary>The latest value with the latest state of the lock.</summary>
    Observable<(T Value, bool IsLocked)> Combine<T>(Observable<T> model);
}

/// <inheritdoc cref="IObtainHandler"/>
public sealed class ObtainHandler(IObtainer obtainer) : IObtainHandler
{
    private readonly ReactiveProperty<bool> isLocked = new();
    private readonly Subject<Unit> onUpdate = new();
    private readonly Subject<Unit> onDispose = new();
    private readonly SerialDisposable timerDisposable = new();
    private bool isDisposed;

    public EObtainerType ObtainerType { get; } = obtainer.ObtainerType;

    public Transform Target { get; } = obtainer.GetTargetTransform();

    public ReadOnlyReactiveProperty<bool> IsLocked => isLocked;

    public Observable<Unit> OnUpdate => onUpdate;

    public Observable<Unit> OnDisposeAsObservable() => onDispose;

    public IDisposable Lock()
    {
        SetLocked(true);
        return Disposable.Create(this, static handler => handler.SetLocked(false));
    }

    public void Unlock()
    {
        SetLocked(false);
        if (!isDisposed)
            timerDisposable.Disposable = null;
    }

    public IDisposable LockWhile(float sec)
    {
        SetLocked(true);
        if (!isDisposed)
            timerDisposable.Disposable = Observable
                .Timer(TimeSpan.FromSeconds(sec), Stage.Current.TimeProvider)
                .Subscribe(this, static (_, handler) => handler.SetLocked(false));
        return Disposable.Create(this, static handler => handler.Unlock());
    }

    public void Update()
    {
        if (!isDisposed)
            onUpdate.OnNext(Unit.Default);
    }

    public Observable<(T Value, bool IsLocked)> Combine<T>(Observable<T> model) =>
        model.CombineLatest(isLocked, static (value, locked) => (value, locked));

    public void Dispose()
    {
        if (isDisposed)
            return;

        isLocked.Value = false;
        isDisposed = true;
        isLocked.Dispose();
        onUpdate.Dispose();
        timerDisposable.Dispose();
        onDispose.OnNext(Unit.Default);
        onDispose.Dispose();
    }

    private void SetLocked(bool locked)
    {
        if (!isDisposed)
            isLocked.Value = locked;
    }
}
