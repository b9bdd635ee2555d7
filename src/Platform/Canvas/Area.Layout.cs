namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

public sealed partial class Area
{
    private Extent width = Extent.Fill();
    private Extent height = Extent.Fill();
    private float maxHeight = float.PositiveInfinity;
    private Vector2 align = new(0.5f);
    private Edges margin;
    private Edges padding;
    private Arrangement arrangement;
    private float gap;
    private int columns = 1;
    private float justify;
    private bool floats;
    private bool isArranged;
    private float measuredFor = float.NaN;
    private Vector2 measured;

    public Extent Width
    {
        get => width;
        set => Set(ref width, value);
    }

    public Extent Height
    {
        get => height;
        set => Set(ref height, value);
    }

    /// <summary>As high as its content, but no higher than this.</summary>
    public float MaxHeight
    {
        get => maxHeight;
        set => Set(ref maxHeight, value);
    }

    /// <summary>Where it stands in room that it doesn't fill: 0 left or top, 1 right or bottom.</summary>
    public Vector2 Align
    {
        get => align;
        set => Set(ref align, value);
    }

    /// <summary>Room around it.</summary>
    public Edges Margin
    {
        get => margin;
        set => Set(ref margin, value);
    }

    /// <summary>Room between its edge and what is in it.</summary>
    public Edges Padding
    {
        get => padding;
        set => Set(ref padding, value);
    }

    public Arrangement Arrangement
    {
        get => arrangement;
        set => Set(ref arrangement, value);
    }

    /// <summary>Room between the areas in it.</summary>
    public float Gap
    {
        get => gap;
        set => Set(ref gap, value);
    }

    /// <summary>Columns of a grid.</summary>
    public int Columns
    {
        get => columns;
        set => Set(ref columns, Math.Max(1, value));
    }

    /// <summary>Where a row, column, flow or the last row of a grid stands in room that it doesn't use up: 0 at its start, 1 at its end.</summary>
    public float Justify
    {
        get => justify;
        set => Set(ref justify, value);
    }

    /// <summary>Takes no place in its parent's row or column: it is placed for itself.</summary>
    public bool Floats
    {
        get => floats;
        set => Set(ref floats, value);
    }

    /// <summary>Whether its size follows what is in it.</summary>
    internal bool FollowsContent => width.Kind == Extent.Kinds.Content || height.Kind == Extent.Kinds.Content;

    /// <summary>Whether content of either size gives the area the same one.</summary>
    internal bool IsSameSize(Vector2 a, Vector2 b) =>
        (a.X == b.X || width.Kind != Extent.Kinds.Content) && (a.Y == b.Y || height.Kind != Extent.Kinds.Content);

    /// <summary>Says that sizes have to be found anew, here and above, before the next picture.</summary>
    public void Invalidate()
    {
        for (var area = this; area != null && (area == this || area.isArranged || area.IsMeasured); area = area.Parent as Area)
        {
            area.isArranged = false;
            area.measuredFor = float.NaN;
        }
    }

    /// <summary>Finds all sizes now, for code that needs them before the next picture.</summary>
    public void LayoutNow()
    {
        var top = this;
        while (top.Parent is Area above)
            top = above;
        if (!top.isArranged)
            top.Arrange(top.size);
    }

    /// <summary>The size it wants when this width is there.</summary>
    public Vector2 Measure(float available)
    {
        if (IsMeasured && IsSameFor(available))
            return measured;

        var isOpen = width.Kind == Extent.Kinds.Content || (width.Kind == Extent.Kinds.Share && float.IsPositiveInfinity(available));
        var outer = width.Kind == Extent.Kinds.Units ? width.Value : available;
        var content = isOpen || height.Kind != Extent.Kinds.Units ? MeasureContent(Math.Max(0, outer - padding.Across)) : default;
        measured = new Vector2(
            isOpen ? content.X + padding.Across : outer,
            Math.Min(maxHeight, height.Kind == Extent.Kinds.Units ? height.Value : content.Y + padding.Down)
        );
        measuredFor = available;
        return measured;
    }

    internal override void ChildrenChanged() => Invalidate();

    /// <summary>Gives the area its size and places what is in it.</summary>
    internal void Arrange(Vector2 given)
    {
        if (isArranged && given == size)
            return;

        if (given != size)
        {
            size = given;
            Moved();
            foreach (var graphic in Graphics)
                graphic.OnResized();
        }

        isArranged = true;
        if (ChildCount == 0 && Arranger is null)
            return;

        var inner = new Vector2(Math.Max(0, size.X - padding.Across), Math.Max(0, size.Y - padding.Down));
        var corner = new Vector2(padding.Left, padding.Top) - pivot * size;
        if (Arranger != null)
        {
            Arranger.Arrange(corner, inner);
            return;
        }

        switch (arrangement)
        {
            case Arrangement.Row:
                ArrangeRow(corner, inner);
                break;
            case Arrangement.Column:
                ArrangeColumn(corner, inner);
                break;
            case Arrangement.Grid:
                ArrangeGrid(corner, inner);
                break;
            case Arrangement.Flow:
                ArrangeFlow(corner, inner);
                break;
        }

        for (var i = 0; i < ChildCount; i++)
            if (GetChild(i) is Area child && child.Object.ActiveSelf && (child.floats || arrangement == Arrangement.Free))
                child.ArrangeIn(corner, inner);
    }

    private bool IsMeasured => !float.IsNaN(measuredFor);

    /// <summary>Any width between the one it was offered and the one it took gives the same again.</summary>
    private bool IsSameFor(float available) =>
        available == measuredFor
        || width.Kind == Extent.Kinds.Units
        || (width.Kind == Extent.Kinds.Content && available < measuredFor && available >= measured.X);

    private Vector2 MeasureContent(float inner)
    {
        var content = Arranger is null ? MeasureChildren(inner) : default;
        foreach (var own in Measured)
            content = Vector2.Max(content, own.Measure(inner));
        return content;
    }

    private void Set<T>(ref T field, T value)
    {
        if (global::System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Invalidate();
    }

    private Area? Laid(int index) => GetChild(index) is Area { floats: false } child && child.Object.ActiveSelf ? child : null;

    /// <summary>Places the area by its own wishes in a room of its parent.</summary>
    private void ArrangeIn(Vector2 corner, Vector2 room)
    {
        var w = WidthIn(room.X);
        var h = HeightIn(room.Y, w);
        var x = corner.X + margin.Left + (room.X - margin.Across - w) * align.X;
        var y = corner.Y + margin.Top + (room.Y - margin.Down - h) * align.Y;
        PlaceAt(x, y, w, h);
    }

    private float WidthIn(float room) =>
        width.Kind switch
        {
            Extent.Kinds.Units => width.Value,
            Extent.Kinds.Share => Math.Max(0, room - margin.Across),
            _ => Measure(Math.Max(0, room - margin.Across)).X,
        };

    private float HeightIn(float room, float givenWidth) =>
        Math.Min(
            maxHeight,
            height.Kind switch
            {
                Extent.Kinds.Units => height.Value,
                Extent.Kinds.Share => Math.Max(0, room - margin.Down),
                _ => Measure(givenWidth).Y,
            }
        );

    /// <summary>Gives it this place and size, measured from the pivot of its parent.</summary>
    internal void PlaceAt(float x, float y, float w, float h)
    {
        var wanted = new Vector2(x, y) + pivot * new Vector2(w, h);
        if (wanted != place)
        {
            place = wanted;
            Moved();
        }

        Arrange(new Vector2(w, h));
    }
}
