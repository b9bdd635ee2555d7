namespace Vorn.Tiel.UI.Control;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Turns a horizontal scroll view into pages that lie side by side and come to rest one at a time. A page turns when it was
/// dragged over half its width, or flung.
/// </summary>
[JoinsParts("scroll")]
public sealed class PageScrollView : Component, IFrameStep
{
    private const float SecondsToSettle = 0.3f;

    private readonly Subject<int> starts = new();
    private readonly Subject<int> changes = new();
    private int dragStart;

    /// <summary>Where the pages set out to last. They may be held back on the way.</summary>
    private int goal;
    private float measured;

    /// <summary>How much of the next page shows at the edge.</summary>
    public float Peek { get; set; }

    /// <summary>The page to begin with. Set later, it shows at once.</summary>
    public int StartPage
    {
        get;
        set
        {
            field = goal = value;
            if (measured > 0)
                View.Position = Math.Clamp(value * Step, 0, View.Travel);
            else
                CurrentPage = value;
        }
    }

    /// <summary>The page nearest to the middle.</summary>
    public int CurrentPage { get; private set; }

    /// <summary>The page to which a release or a request sets out.</summary>
    public Observable<int> OnPageChangeStarted => starts;

    /// <summary>The current page, whenever it is another one.</summary>
    public Observable<int> OnPageChanged => changes;

    public ScrollView View => field ??= Object.GetComponent<ScrollView>()!;

    public int Count => View.Content.ChildCount;

    private float PageWidth => View.Area.Size.X - Peek;

    private float Step => PageWidth + View.Content.Gap;

    /// <summary>Turns to a page; at once while nothing has been drawn yet.</summary>
    public void GoToPage(int index)
    {
        index = Math.Clamp(index, 0, Math.Max(0, Count - 1));
        _ = SetOut(CurrentPage, index);
        if (measured > 0)
            View.ScrollTo(index * Step, SecondsToSettle);
        else
            Turn(index);
    }

    void IFrameStep.OnFrame()
    {
        if (View.Area.Size.X != measured)
            Measure();
        if (!View.IsDragged)
            dragStart = CurrentPage;
    }

    protected override void OnWake()
    {
        View.IsHorizontal = true;
        View.Settle = Settle;
        View.OnScroll.Subscribe(this, static (_, pages) => pages.Follow());
    }

    /// <summary>The pages may have been given another size meanwhile.</summary>
    protected override void OnEnable()
    {
        View.Enabled = true;
        measured = 0;
    }

    protected override void OnDisable() => View.Enabled = false;

    protected override void OnDestroy()
    {
        starts.OnCompleted();
        changes.OnCompleted();
    }

    private void Measure()
    {
        var page = CurrentPage;
        measured = View.Area.Size.X;
        for (var i = 0; i < Count; i++)
            ((Area)View.Content.GetChild(i)).Width = PageWidth;
        Stage.Canvases.Layout();
        View.Position = Math.Clamp(page * Step, 0, View.Travel);
        Turn(page);
    }

    private float Settle(float end)
    {
        var page = Math.Clamp((int)MathF.Round(end / Step), Math.Max(0, dragStart - 1), Math.Min(Count - 1, dragStart + 1));
        if (SetOut(dragStart, page))
            Stage.Pointer.PlaySound?.Invoke("tab");
        return page * Step;
    }

    /// <returns>Whether that is news.</returns>
    private bool SetOut(int from, int to)
    {
        if (to == from && to == goal)
            return false;

        goal = to;
        starts.OnNext(to);
        return true;
    }

    private void Follow()
    {
        if (measured > 0)
            Turn(Math.Clamp((int)MathF.Round(View.Position / Step), 0, Math.Max(0, Count - 1)));
    }

    private void Turn(int page)
    {
        if (page == CurrentPage)
            return;

        CurrentPage = page;
        changes.OnNext(page);
    }
}
