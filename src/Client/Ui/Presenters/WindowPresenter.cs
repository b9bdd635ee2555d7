namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A presenter with a button in its corner that closes it. The other forms take one to four arguments.</summary>
public abstract class WindowPresenter : Presenter
{
    [Part]
    protected readonly Button? closeButton;

    /// <summary>Each time the window was closed, not merely hidden.</summary>
    public Observable<Unit> OnCloseAsObservable() => Closes;

    /// <summary>What the button in the corner does.</summary>
    public void Close()
    {
        OnClose();
        Closes.OnNext(Unit.Default);
    }

    /// <summary>Hides the window, unless it has something else to do first.</summary>
    protected virtual void OnClose() => Hide();

    /// <summary>Once, when the window first becomes active.</summary>
    protected virtual void OnAwake() { }

    protected override void OnWake()
    {
        closeButton?.OnClick.Subscribe(this, static (_, window) => window.Close());
        OnAwake();
    }
}

/// <inheritdoc cref="WindowPresenter"/>
public abstract class WindowPresenter<T> : Presenter<T>
{
    [Part]
    protected readonly Button? closeButton;

    public Observable<Unit> OnCloseAsObservable() => Closes;

    public void Close()
    {
        OnClose();
        Closes.OnNext(Unit.Default);
    }

    protected virtual void OnClose() => Hide();

    protected virtual void OnAwake() { }

    protected override void OnWake()
    {
        closeButton?.OnClick.Subscribe(this, static (_, window) => window.Close());
        OnAwake();
    }
}

/// <inheritdoc cref="WindowPresenter"/>
public abstract class WindowPresenter<T1, T2> : Presenter<T1, T2>
{
    [Part]
    protected readonly Button? closeButton;

    public Observable<Unit> OnCloseAsObservable() => Closes;

    public void Close()
    {
        OnClose();
        Closes.OnNext(Unit.Default);
    }

    protected virtual void OnClose() => Hide();

    protected virtual void OnAwake() { }

    protected override void OnWake()
    {
        closeButton?.OnClick.Subscribe(this, static (_, window) => window.Close());
        OnAwake();
    }
}

/// <inheritdoc cref="WindowPresenter"/>
public abstract class WindowPresenter<T1, T2, T3> : Presenter<T1, T2, T3>
{
    [Part]
    protected readonly Button? closeButton;

    public Observable<Unit> OnCloseAsObservable() => Closes;

    public void Close()
    {
        OnClose();
        Closes.OnNext(Unit.Default);
    }

    protected virtual void OnClose() => Hide();

    protected virtual void OnAwake() { }

    protected override void OnWake()
    {
        closeButton?.OnClick.Subscribe(this, static (_, window) => window.Close());
        OnAwake();
    }
}

/// <inheritdoc cref="WindowPresenter"/>
public abstract class WindowPresenter<T1, T2, T3, T4> : Presenter<T1, T2, T3, T4>
{
    [Part]
    protected readonly Button? closeButton;

    public Observable<Unit> OnCloseAsObservable() => Closes;

    public void Close()
    {
        OnClose();
        Closes.OnNext(Unit.Default);
    }

    protected virtual void OnClose() => Hide();

    protected virtual void OnAwake() { }

    protected override void OnWake()
    {
        closeButton?.OnClick.Subscribe(this, static (_, window) => window.Close());
        OnAwake();
    }
}
