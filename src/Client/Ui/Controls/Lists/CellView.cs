namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;

/// <summary>One of the few objects that show the rows in sight. Its presenter stands on it or below it.</summary>
public sealed class CellView : Component
{
    /// <summary>The template it was made of.</summary>
    public string Identifier { get; internal set; } = "";

    /// <summary>The row that it shows.</summary>
    public int DataIndex { get; internal set; } = -1;

    /// <summary>Its presenter.</summary>
    public T? Find<T>()
        where T : class => Object.GetComponentInChildren<T>(true);
}

/// <summary>A cell has got another row to show; without a record there is none.</summary>
public readonly record struct OnSetDataEvent(CellView CellView, CellDataInfo? CellDataInfo);
