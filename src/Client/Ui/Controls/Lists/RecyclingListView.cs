namespace Vorn.Tiel.UI.Control;

using System;
using Vorn.Tiel.Platform;

/// <summary>What a long list shows at the moment, and the way to its other rows.</summary>
public sealed class RecyclingListView(ListView list)
{
    /// <summary>-1 when the list is empty.</summary>
    public int FirstVisibleDataIndex => list.FirstVisible;

    public int LastVisibleDataIndex => list.LastVisible;

    public float ScrollPosition => list.View.Position;

    /// <summary>The cell that shows a row, or none.</summary>
    public CellView? GetCellView(int dataIndex) => list.CellOf(dataIndex)?.Object.GetComponent<CellView>();

    /// <summary>Brings a point of a row to a point of the view, at once or in a while; 0 is the top of either, 1 the bottom.</summary>
    public void JumpToDataIndex(
        int index,
        float scrollerOffset = 0,
        float cellOffset = 0,
        bool useSpacing = false,
        Ease easing = Ease.OutQuad,
        float duration = 0,
        Action? onComplete = null
    )
    {
        var way = list.JumpTo(index, scrollerOffset, cellOffset, duration, easing, useSpacing);
        if (way.IsPlaying)
            way.OnComplete(onComplete);
        else
            onComplete?.Invoke();
    }

    public void ClearAll() => list.Clear();
}
