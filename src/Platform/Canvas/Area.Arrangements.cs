namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <content>Rows, columns, grids and flows: the same sums once for measuring and once for placing.</content>
public sealed partial class Area
{
    private Vector2 MeasureChildren(float inner) =>
        arrangement switch
        {
            Arrangement.Row => MeasureRow(inner),
            Arrangement.Column => MeasureColumn(inner),
            Arrangement.Grid => MeasureGrid(inner),
            Arrangement.Flow => FlowThrough(inner, default, false),
            _ => MeasureFree(inner),
        };

    private Vector2 MeasureFree(float inner)
    {
        var most = Vector2.Zero;
        for (var i = 0; i < ChildCount; i++)
            if (Laid(i) is { } child)
                most = Vector2.Max(
                    most,
                    child.Measure(Math.Max(0, inner - child.margin.Across)) + new Vector2(child.margin.Across, child.margin.Down)
                );
        return most;
    }

    private Vector2 MeasureColumn(float inner)
    {
        float widest = 0,
            sum = -gap;
        for (var i = 0; i < ChildCount; i++)
        {
            if (Laid(i) is not { } child)
                continue;

            var wanted = child.Measure(Math.Max(0, inner - child.margin.Across));
            widest = Math.Max(widest, wanted.X + child.margin.Across);
            sum += wanted.Y + child.margin.Down + gap;
        }

        return new Vector2(widest, Math.Max(0, sum));
    }

    private Vector2 MeasureRow(float inner)
    {
        var row = SumRow(inner);
        float highest = 0;
        for (var i = 0; i < ChildCount; i++)
            if (Laid(i) is { } child)
                highest = Math.Max(highest, child.Measure(child.WidthInRow(inner, row)).Y + child.margin.Down);
        return new Vector2(row.Share > 0 && !float.IsPositiveInfinity(inner) ? inner : row.Used, highest);
    }

    private RowSum SumRow(float inner)
    {
        float used = -gap,
            yielding = 0,
            weights = 0;
        for (var i = 0; i < ChildCount; i++)
        {
            if (Laid(i) is not { } child)
                continue;

            used += gap + child.margin.Across;
            if (child.width.Kind == Extent.Kinds.Share && !float.IsPositiveInfinity(inner))
            {
                weights += child.width.Value;
                continue;
            }

            var own = child.WidthInRow(inner, new RowSum(0, 0, 1));
            used += own;
            if (child.width.Kind == Extent.Kinds.Content)
                yielding += own;
        }

        var squeeze = used > inner && yielding > 0 ? Math.Max(0, 1 - (used - inner) / yielding) : 1;
        return new RowSum(Math.Max(0, used), weights > 0 ? Math.Max(0, inner - used) / weights : 0, squeeze);
    }

    private float WidthInRow(float inner, in RowSum row) =>
        width.Kind switch
        {
            Extent.Kinds.Units => width.Value,
            Extent.Kinds.Share when !float.IsPositiveInfinity(inner) => width.Value * row.Share,
            _ => Measure(Math.Max(0, inner - margin.Across)).X * row.Squeeze,
        };

    private void ArrangeRow(Vector2 corner, Vector2 inner)
    {
        var row = SumRow(inner.X);
        var x = corner.X + (row.Share > 0 ? 0 : Math.Max(0, inner.X - row.Used) * justify);
        for (var i = 0; i < ChildCount; i++)
        {
            if (Laid(i) is not { } child)
                continue;

            var w = child.WidthInRow(inner.X, row);
            var h = child.HeightIn(inner.Y, w);
            var y = corner.Y + child.margin.Top + (inner.Y - child.margin.Down - h) * child.align.Y;
            child.PlaceAt(x + child.margin.Left, y, w, h);
            x += w + child.margin.Across + gap;
        }
    }

    private void ArrangeColumn(Vector2 corner, Vector2 inner)
    {
        float used = -gap,
            weights = 0;
        for (var i = 0; i < ChildCount; i++)
        {
            if (Laid(i) is not { } child)
                continue;

            used += gap + child.margin.Down;
            if (child.height.Kind == Extent.Kinds.Share)
                weights += child.height.Value;
            else
                used += child.HeightIn(inner.Y, child.WidthIn(inner.X));
        }

        var share = weights > 0 ? Math.Max(0, inner.Y - used) / weights : 0;
        var y = corner.Y + (weights > 0 ? 0 : Math.Max(0, inner.Y - used) * justify);
        for (var i = 0; i < ChildCount; i++)
        {
            if (Laid(i) is not { } child)
                continue;

            var w = child.WidthIn(inner.X);
            var h =
                child.height.Kind == Extent.Kinds.Share
                    ? Math.Min(child.maxHeight, child.height.Value * share)
                    : child.HeightIn(inner.Y, w);
            var x = corner.X + child.margin.Left + (inner.X - child.margin.Across - w) * child.align.X;
            child.PlaceAt(x, y + child.margin.Top, w, h);
            y += h + child.margin.Down + gap;
        }
    }

    private float ColumnWidth(float inner) => Math.Max(0, (inner - (columns - 1) * gap) / columns);

    private Vector2 MeasureGrid(float inner)
    {
        float cell = ColumnWidth(inner),
            total = -gap,
            row = 0;
        var at = 0;
        for (var i = 0; i < ChildCount; i++)
        {
            if (Laid(i) is not { } child)
                continue;

            row = Math.Max(row, child.Measure(Math.Max(0, cell - child.margin.Across)).Y + child.margin.Down);
            if (++at % columns != 0)
                continue;

            total += row + gap;
            row = 0;
        }

        if (at % columns != 0)
            total += row + gap;
        return new Vector2(inner, Math.Max(0, total));
    }

    private void ArrangeGrid(Vector2 corner, Vector2 inner)
    {
        float cell = ColumnWidth(inner.X),
            y = corner.Y;
        for (var i = 0; i < ChildCount; )
        {
            float row = 0;
            int end = i,
                n = 0;
            for (; n < columns && end < ChildCount; end++)
            {
                if (Laid(end) is not { } child)
                    continue;

                n++;
                var h =
                    child.height.Kind == Extent.Kinds.Units ? child.height.Value : child.Measure(Math.Max(0, cell - child.margin.Across)).Y;
                row = Math.Max(row, h + child.margin.Down);
            }

            var x = corner.X + justify * (columns - n) * (cell + gap);
            for (; i < end; i++)
            {
                if (Laid(i) is not { } child)
                    continue;

                child.ArrangeIn(new Vector2(x, y), new Vector2(cell, row));
                x += cell + gap;
            }

            y += row + gap;
        }
    }

    private void ArrangeFlow(Vector2 corner, Vector2 inner) => FlowThrough(inner.X, corner, true);

    /// <summary>Breaks the areas into rows; with <paramref name="places"/> it also puts them there. Answers the size of all rows.</summary>
    private Vector2 FlowThrough(float inner, Vector2 corner, bool places)
    {
        float widest = 0,
            y = 0;
        for (var i = 0; i < ChildCount; )
        {
            float used = -gap,
                row = 0;
            var end = i;
            for (; end < ChildCount; end++)
            {
                if (Laid(end) is not { } child)
                    continue;

                var wanted = child.FlowSize(inner);
                var next = used + gap + wanted.X + child.margin.Across;
                if (next > inner + 0.01f && used > 0)
                    break;

                used = next;
                row = Math.Max(row, wanted.Y + child.margin.Down);
            }

            var x = places ? corner.X + Math.Max(0, inner - used) * justify : 0;
            for (; i < end; i++)
            {
                if (!places || Laid(i) is not { } child)
                    continue;

                var wanted = child.FlowSize(inner);
                child.PlaceAt(
                    x + child.margin.Left,
                    corner.Y + y + child.margin.Top + (row - child.margin.Down - wanted.Y) * child.align.Y,
                    wanted.X,
                    wanted.Y
                );
                x += wanted.X + child.margin.Across + gap;
            }

            widest = Math.Max(widest, used);
            y += row + gap;
        }

        return new Vector2(widest, Math.Max(0, y - gap));
    }

    private Vector2 FlowSize(float inner)
    {
        var wanted = Measure(Math.Max(0, inner - margin.Across));
        return width.Kind == Extent.Kinds.Units ? wanted with { X = width.Value } : wanted;
    }

    /// <summary>
    /// What a row's fixed areas and gaps use, the width of one share of what is left, and what remains of those as wide as
    /// their content where there is too little room: texts shrink.
    /// </summary>
    private readonly record struct RowSum(float Used, float Share, float Squeeze);
}
