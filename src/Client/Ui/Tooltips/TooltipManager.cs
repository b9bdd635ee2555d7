namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Shows one explanation at a time, beside what it explains. A touch anywhere else takes it away, and so does the wheel.</summary>
public sealed class TooltipManager
{
    private int calls;
    private PresenterBase? current;
    private Area? anchor;

    /// <summary>What the tooltip stood beside that the last touch has taken away: whoever touches that wants to see it gone.</summary>
    private Area? dismissed;

    /// <summary>Where tooltips show; scenes without one have none.</summary>
    internal TooltipRoot? Root { get; set; }

    /// <summary>Shows a tooltip at a part.</summary>
    /// <param name="show">Shows it with its arguments: <c>t =&gt; t.Show(boxId)</c>.</param>
    /// <param name="owner">It hides with it.</param>
    /// <returns>None where there are no tooltips, or when another one was wanted meanwhile.</returns>
    public Task<T?> Show<T>(TooltipTrigger.Param param, Action<T> show, PresenterBase? owner = null)
        where T : PresenterBase => Show(param.Rect, param.Edge, show, owner);

    /// <inheritdoc cref="Show{T}(TooltipTrigger.Param, Action{T}, PresenterBase?)"/>
    public async Task<T?> Show<T>(Area rect, EAnchorEdge edge, Action<T> show, PresenterBase? owner = null)
        where T : PresenterBase
    {
        HideCurrentTooltip();
        var call = calls;
        if (rect == dismissed || !Root.IsAlive() || await Root.Factory.Create<T>() is not { } tooltip)
            return null;

        if (call != calls || !Root.IsAlive() || !rect.IsAlive())
        {
            Root?.Factory.ReturnToPool(tooltip);
            return null;
        }

        (current, anchor) = (tooltip, rect);
        show(tooltip.ReturnToPoolOnHide(Root.Factory));
        Root.PositionHandler.Place(tooltip.Area, rect, edge);
        if (owner != null)
            tooltip.HideOnHide(owner);
        return tooltip;
    }

    /// <inheritdoc cref="Show{T}(TooltipTrigger.Param, Action{T}, PresenterBase?)"/>
    public Task<T?> Show<T>(TooltipTrigger.Param param, PresenterBase? owner = null)
        where T : Presenter => Show<T>(param, static t => t.Show(), owner);

    /// <inheritdoc cref="Show{T}(TooltipTrigger.Param, Action{T}, PresenterBase?)"/>
    public Task<T?> Show<T>(Area rect, EAnchorEdge edge, PresenterBase? owner = null)
        where T : Presenter => Show<T>(rect, edge, static t => t.Show(), owner);

    public void HideCurrentTooltip()
    {
        calls++;
        var last = current;
        current = null;
        if (last is { IsShow: true })
            last.Hide();
    }

    /// <summary>Some windows open by themselves. What explains something below them would lie across.</summary>
    internal void GiveWay(PresenterBase? opened)
    {
        if (opened != current)
            HideCurrentTooltip();
    }

    /// <summary>A touch on the tooltip itself is its own.</summary>
    internal void Touch(Graphic? touched)
    {
        dismissed = null;
        if (current is not { IsShow: true })
            return;

        for (var at = touched?.Transform; at != null; at = at.Parent)
            if (at == current.Transform)
                return;

        HideCurrentTooltip();
        dismissed = anchor;
    }
}
