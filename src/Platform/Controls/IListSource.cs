namespace Vorn.Tiel.Platform;

/// <summary>What a <see cref="ListView"/> shows.</summary>
public interface IListSource
{
    int Count { get; }

    /// <summary>Which of the list's cells a row takes. Lists with one kind needn't say.</summary>
    string KindOf(int index) => "";

    /// <summary>0 for as high as the cell is by itself.</summary>
    float HeightOf(int index) => 0;

    /// <summary>Fills a cell with the row of its index.</summary>
    void Show(ListCell cell);

    /// <summary>The cell's row has left the view; the cell may soon show another one.</summary>
    void PutAway(ListCell cell) { }
}

/// <summary>One of the few objects that show the rows in sight, one after the other.</summary>
public sealed class ListCell
{
    internal ListCell(string kind, SceneObject made) => (Kind, Object) = (kind, made);

    public string Kind { get; }

    public SceneObject Object { get; }

    /// <summary>The row it shows, or -1.</summary>
    public int Index { get; internal set; } = -1;
}
