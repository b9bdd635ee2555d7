namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Fills a window, a page, a slot or a button from models. The same object is shown again and again; whatever a showing has
/// subscribed to, started or shown in turn ends with it.
/// </summary>
[JoinsParts]
public abstract class PresenterBase : Component
{
    private readonly Showing showing = new();
    private readonly Ties untilHide = new();
    private readonly Ties untilDestroy = new();
    private readonly Subject<Unit> shows = new();
    private readonly Subject<Unit> hides = new();
    private bool isInitialised;
    private bool isTellingOfEnd;

    public bool IsShow { get; private set; }

    /// <summary>
    /// Cancelled as soon as this showing ends. Work that waits takes it along from the beginning and stops when it is
    /// cancelled: by then the object may show something else.
    /// </summary>
    public CancellationToken Showing => showing.Token;

    /// <summary>Counts up when the object goes back to a pool: who showed it before has no more say in it.</summary>
    internal int Owners { get; set; }

    /// <summary>Where it goes when it hides next.</summary>
    internal PoolingPresenterFactory? Home { get; set; }

    /// <summary>For windows, whose forms have nothing but this class in common.</summary>
    private protected Subject<Unit> Closes => field ??= new Subject<Unit>();

    public Observable<Unit> OnShowAsObservable() => shows;

    /// <summary>Each hide; one at once while it isn't shown.</summary>
    public Observable<Unit> OnHideAsObservable() => Observable.Defer(() => IsShow ? hides : hides.Prepend(Unit.Default));

    public void Hide()
    {
        if (IsShow)
            EndShowing();
        else
            SetActive(false);

        if (IsShow || Home is not { } home)
            return;

        Home = null;
        home.ReturnToPool(this);
    }

    /// <summary>Ends it with the showing; at once while there is none.</summary>
    public void AddDisposableOnHide(IDisposable disposable)
    {
        if (IsShow)
            untilHide.Add(disposable);
        else
            disposable.Dispose();
    }

    public void AddDisposableOnDestroy(IDisposable disposable)
    {
        if (IsDestroyed)
            disposable.Dispose();
        else
            untilDestroy.Add(disposable);
    }

    /// <summary>Switches the object. Widgets that come and go many times a second may fade it instead.</summary>
    public virtual void SetActive(bool active) => Object.SetActive(active);

    /// <summary>Hides another presenter with this one, unless it has gone back to its pool by then.</summary>
    internal void AddPresenterOnHide(PresenterBase inner)
    {
        if (IsShow)
            untilHide.Add(inner);
        else
            inner.Hide();
    }

    /// <summary>All that a show does before it fills the object. Answers whether there still is one.</summary>
    protected bool BeginShowing()
    {
        if (IsDestroyed)
            return false;

        if (isTellingOfEnd)
            SetActive(false); // shown again by somebody who hears of its end, it begins anew, with all that moves and sounds
        OnShow();
        showing.End();
        untilHide.End();
        showing.Begin();
        shows.OnNext(Unit.Default);
        Stage.Contexts.Inject(this);
        if (!isInitialised)
        {
            isInitialised = true;
            OnInitialize();
        }

        return true;
    }

    protected virtual void OnShow()
    {
        IsShow = true;
        SetActive(true);
    }

    /// <summary>The presenters shown with this one are still there.</summary>
    protected virtual void OnHide() { }

    /// <summary>Once, on the first show.</summary>
    protected virtual void OnInitialize() { }

    protected override void OnDestroy()
    {
        if (IsShow)
            EndShowing();
        untilDestroy.End();
        shows.OnCompleted();
        hides.OnCompleted();
    }

    private void EndShowing()
    {
        IsShow = false;
        showing.End();
        try
        {
            OnHide();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        isTellingOfEnd = true;
        hides.OnNext(Unit.Default);
        isTellingOfEnd = false;
        if (IsShow)
            return; // somebody who heard of it has shown it again

        if (!IsDestroyed)
            SetActive(false);
        untilHide.End();
    }
}
