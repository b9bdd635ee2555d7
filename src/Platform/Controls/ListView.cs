namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

/// <summary>
/// A list of any length. Only the rows in sight have cells, which are used again for others as the list moves. It lies on the
/// object of a <see cref="ScrollView"/>.
/// </summary>
public sealed class ListView : Component
{
    private readonly Dictionary<string, Stack<ListCell>> spare = [];

    /// <summary>How high the kinds of cells are by themselves.</summary>
    private readonly Dictionary<string, float> heights = [];
    private readonly List<ListCell> resting = [];
    private List<ListCell> shown = [];
    private List<ListCell> before = [];
    private float[] starts = [0];
    private int count;
    private bool isStale;
    private ScrollView? view;

    /// <summary>The kinds of cells by name.</summary>
    public Dictionary<string, Template> Cells { get; } = [];

    public float Gap { get; set; }

    /// <summary>Room before the first row and after the last.</summary>
    public float Ends { get; set; }

    public IListSource? Source { get; private set; }

    public ScrollView View => view ??= Object.GetOrAddComponent<ScrollView>();

    /// <summary>-1 when the list is empty.</summary>
    public int FirstVisible { get; private set; } = -1;

    public int LastVisible => FirstVisible < 0 ? -1 : FirstVisible + shown.Count - 1;

    /// <summary>Shows the rows of a source from its first. To be called again whenever they change.</summary>
    public void Show(IListSource? source, bool keepsPosition = false)
    {
        PutAll();
        Source = source;
        isStale = true;
        Rows.Area.Invalidate();
        if (!keepsPosition)
            View.Position = 0;
    }

    /// <summary>Shows items in cells of one kind, each filled by the same call.</summary>
    public void Show<TCell, TItem>(IReadOnlyList<TItem> items, Action<TCell, TItem> fill)
        where TCell : class => Show(new Items<TCell, TItem>(items, fill));

    /// <summary>The cell that shows a row now, or none.</summary>
    public ListCell? CellOf(int index) => index >= FirstVisible && index <= LastVisible && index >= 0 ? shown[index - FirstVisible] : null;

    /// <summary>Takes all cells away until the next <see cref="Show(IListSource?, bool)"/>.</summary>
    public void Clear() => Show(null);

    /// <summary>Brings a point of a row to a point of the view; 0 is the top of either, 1 the bottom.</summary>
    /// <param name="withGap">Whether the gap below a row counts as part of it.</param>
    public Tween JumpTo(
        int index,
        float viewPoint = 0,
        float rowPoint = 0,
        float seconds = 0,
        Ease ease = Ease.OutQuad,
        bool withGap = false
    )
    {
        if (isStale)
            Area.LayoutNow();
        if (count == 0)
            return default;

        index = Math.Clamp(index, 0, count - 1);
        var height = starts[index + 1] - starts[index] - (withGap ? 0 : Gap);
        return View.ScrollTo(starts[index] + rowPoint * height - viewPoint * Area.Size.Y, seconds, ease);
    }

    protected override void OnWake() => View.Moved += Follow;

    protected override void OnDestroy()
    {
        PutAll();
        if (view != null)
            view.Moved -= Follow;
    }

    private RowArranger Rows => View.Content.Object.GetComponent<RowArranger>() ?? View.Content.Object.AddComponent(new RowArranger(this));

    private void Follow()
    {
        if (!isStale)
            Fill();
    }

    /// <summary>Finds the places of all rows.</summary>
    private void Measure(float width)
    {
        isStale = false;
        count = Source?.Count ?? 0;
        if (starts.Length <= count)
            starts = new float[Math.Max(count + 1, starts.Length * 2)];
        starts[0] = Ends;
        for (var i = 0; i < count; i++)
        {
            var height = Source!.HeightOf(i);
            starts[i + 1] = starts[i] + (height > 0 ? height : OwnHeight(Source.KindOf(i), width)) + Gap;
        }
    }

    private float Length => count == 0 ? 0 : starts[count] - Gap + Ends;

    /// <summary>Measured on a cell that nobody has filled: those that were put away may have hidden parts.</summary>
    private float OwnHeight(string kind, float width)
    {
        if (heights.TryGetValue(kind, out var known))
            return known;

        var cell = Make(kind);
        Spare(kind).Push(cell);
        return heights[kind] = cell.Object.Area.Measure(width).Y;
    }

    /// <summary>Gives the rows in sight their cells.</summary>
    private void Fill()
    {
        var top = View.Position;
        var first = Find(top);
        var end = first;
        while (end < count && starts[end] < top + Area.Size.Y)
            end++;
        if (first == FirstVisible && end - first == shown.Count)
            return;

        (shown, before) = (before, shown);
        var old = FirstVisible;
        for (var i = 0; i < before.Count; i++)
            if (old + i < first || old + i >= end)
                Put(before[i]);
        for (var i = first; i < end; i++)
            shown.Add(i >= old && i < old + before.Count && old >= 0 ? before[i - old] : Take(i));
        before.Clear();
        FirstVisible = shown.Count > 0 ? first : -1;
        Rest();
    }

    /// <summary>The row at a height.</summary>
    private int Find(float top)
    {
        int low = 0,
            high = count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (starts[middle + 1] - Gap <= top)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }

    private ListCell Take(int index)
    {
        var kind = Source!.KindOf(index);
        var cell = Spare(kind).TryPop(out var used) ? used : Make(kind);
        cell.Index = index;
        cell.Object.SetActive(true);
        Stage.Guard((Source, cell), static row => row.Source.Show(row.cell));
        Place(cell);
        return cell;
    }

    private void Place(ListCell cell)
    {
        var room = View.Content;
        var top = starts[cell.Index];
        cell.Object.Area.PlaceAt(0, top, room.Size.X, starts[cell.Index + 1] - top - Gap);
    }

    private void Put(ListCell cell)
    {
        if (Source != null && !cell.Object.IsDestroyed)
            Stage.Guard((Source, cell), static row => row.Source.PutAway(row.cell));
        cell.Index = -1;
        Spare(cell.Kind).Push(cell);
        resting.Add(cell);
    }

    private void PutAll()
    {
        foreach (var cell in shown)
            Put(cell);
        shown.Clear();
        FirstVisible = -1;
        Rest();
    }

    /// <summary>Only cells that weren't needed again at once are switched off.</summary>
    private void Rest()
    {
        foreach (var cell in resting)
            if (cell.Index < 0)
                cell.Object.SetActive(false);
        resting.Clear();
    }

    private Stack<ListCell> Spare(string kind)
    {
        if (!spare.TryGetValue(kind, out var cells))
            spare[kind] = cells = new Stack<ListCell>();
        return cells;
    }

    private ListCell Make(string kind)
    {
        var template =
            Cells.GetValueOrDefault(kind)
            ?? (kind.Length == 0 ? Cells.Values.FirstOrDefault() : null)
            ?? throw new InvalidOperationException(
                $"List \"{Object.Name}\" has no cell \"{kind}\". It has: {string.Join(", ", Cells.Keys)}."
            );
        var made = template.Instantiate(View.Content);
        made.SetActive(false);
        return new ListCell(kind, made);
    }

    /// <summary>Measures and places the rows as part of the canvas's layout.</summary>
    private sealed class RowArranger(ListView list) : Component, IMeasured, IArranger
    {
        Vector2 IMeasured.Measure(float width)
        {
            if (list.isStale)
                list.Measure(width);
            return new Vector2(width, list.Length);
        }

        void IArranger.Arrange(Vector2 corner, Vector2 room)
        {
            list.Fill();
            foreach (var cell in list.shown)
                list.Place(cell);
        }
    }

    private sealed class Items<TCell, TItem>(IReadOnlyList<TItem> items, Action<TCell, TItem> fill) : IListSource
        where TCell : class
    {
        public int Count => items.Count;

        public void Show(ListCell cell) => fill(cell.Object.GetComponent<TCell>()!, items[cell.Index]);
    }
}
