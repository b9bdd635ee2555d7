namespace Vorn.Tiel;

using System;
using System.Collections.ObjectModel;
using R3;

/// <inheritdoc cref="IReadOnlyReactiveList{T}"/>
public sealed class ReactiveList<T> : Collection<T>, IReadOnlyReactiveList<T>, IDisposable
{
    private readonly Subject<ListAdd<T>> added = new();
    private readonly Subject<ListRemove<T>> removed = new();
    private readonly Subject<ListReplace<T>> replaced = new();
    private readonly Subject<Unit> reset = new();
    private readonly Subject<int> counted = new();

    public Observable<ListAdd<T>> OnAdd => added;

    public Observable<ListRemove<T>> OnRemove => removed;

    public Observable<ListReplace<T>> OnReplace => replaced;

    public Observable<Unit> OnReset => reset;

    public Observable<int> ObserveCount(bool withCurrent = false) => withCurrent ? Observable.Defer(() => counted.Prepend(Count)) : counted;

    /// <summary>Ends all streams; the list itself stays as it is.</summary>
    public void Dispose()
    {
        added.OnCompleted();
        removed.OnCompleted();
        replaced.OnCompleted();
        reset.OnCompleted();
        counted.OnCompleted();
    }

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        added.OnNext(new ListAdd<T>(index, item));
        counted.OnNext(Count);
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        removed.OnNext(new ListRemove<T>(index, item));
        counted.OnNext(Count);
    }

    protected override void SetItem(int index, T item)
    {
        var before = this[index];
        base.SetItem(index, item);
        replaced.OnNext(new ListReplace<T>(index, before, item));
    }

    protected override void ClearItems()
    {
        var wasEmpty = Count == 0;
        base.ClearItems();
        reset.OnNext(Unit.Default);
        if (!wasEmpty)
            counted.OnNext(Count);
    }
}
