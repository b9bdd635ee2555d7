namespace Vorn.Tiel.UI.Control;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// A list of any length. Its owner fills <see cref="CellDataInfos"/>, refreshes, and fills each cell that gets a row. The lines
/// below the list in the layout are its kinds of cells.
/// </summary>
[JoinsParts("list")]
public sealed class SimpleScrollerDataProvider : Component, IListSource
{
    private readonly Subject<OnSetDataEvent> fills = new();
    private readonly Subject<CellView> recycles = new();
    private CellDataInfo[] shown = [];

    /// <summary>The rows in their order. Changes show after the next refresh.</summary>
    public List<CellDataInfo> CellDataInfos { get; } = [];

    public RecyclingListView View => field ??= new RecyclingListView(List);

    int IListSource.Count => shown.Length;

    private ListView List => field ??= Object.GetComponent<ListView>()!;

    /// <summary>
    /// Shows rows of one kind in the presenters of their cells, as long as their owner shows:
    /// <c>rows.Bind&lt;SlotMailPresenter, MailRow&gt;(this, (slot, row) =&gt; slot.Show(row.Mail))</c>. Call it in the setup, before the refresh.
    /// </summary>
    public void Bind<TPresenter, TRow>(PresenterBase owner, Action<TPresenter, TRow> show)
        where TPresenter : PresenterBase
        where TRow : CellDataInfo
    {
        fills
            .Subscribe(filled =>
            {
                if (filled.CellDataInfo is TRow row && filled.CellView.Find<TPresenter>() is { } presenter)
                    show(presenter.HideOnHide(owner), row);
            })
            .DisposeOnHide(owner);
        recycles.Subscribe(static cell => cell.Find<TPresenter>()?.Hide()).DisposeOnHide(owner);
    }

    /// <summary>Shows the rows as they are now, from the first.</summary>
    public Task Refresh()
    {
        shown = [.. CellDataInfos];
        List.Show(this);
        Stage.Canvases.Layout();
        return Task.CompletedTask;
    }

    /// <summary>Puts all cells away; the rows stay.</summary>
    public void ClearAll() => List.Clear();

    public Template? GetPrefabByIdentifier(string identifier) => List.Cells.GetValueOrDefault(identifier);

    /// <summary>Each cell that gets a row to show.</summary>
    public Observable<OnSetDataEvent> OnSetDataAsObservable() => fills;

    /// <summary>Each cell that is put away: its presenter hides, and the cell may soon show another row.</summary>
    public Observable<CellView> OnRecycleAsObservable() => recycles;

    string IListSource.KindOf(int index) => shown[index].Identifier;

    float IListSource.HeightOf(int index) => Math.Max(0, shown[index].PreferredHeight);

    void IListSource.Show(ListCell cell)
    {
        var view = cell.Object.GetOrAddComponent<CellView>();
        (view.Identifier, view.DataIndex) = (cell.Kind, cell.Index);
        fills.OnNext(new OnSetDataEvent(view, shown[cell.Index]));
    }

    void IListSource.PutAway(ListCell cell) => recycles.OnNext(cell.Object.GetOrAddComponent<CellView>());

    protected override void OnDestroy()
    {
        foreach (var row in CellDataInfos)
            row.Dispose();
        fills.OnCompleted();
        recycles.OnCompleted();
    }
}
