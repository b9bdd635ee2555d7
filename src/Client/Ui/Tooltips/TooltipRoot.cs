namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;

/// <summary>The canvas on which a scene's tooltips show.</summary>
public sealed class TooltipRoot : Component
{
    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Inject]
    private readonly TooltipPresenterFactory tooltipPresenterFactory = null!;

    [Inject]
    private readonly TooltipPositionHandler tooltipPositionHandler = null!;

    internal TooltipPresenterFactory Factory => tooltipPresenterFactory;

    internal TooltipPositionHandler PositionHandler => tooltipPositionHandler;

    protected override void OnWake()
    {
        tooltipManager.Root = this;
        Stage.Pointer.Pressing += tooltipManager.Touch;
        Stage.Pointer.Wheeled += tooltipManager.Touch;
    }

    protected override void OnDestroy()
    {
        if (tooltipManager is null)
            return;

        Stage.Pointer.Pressing -= tooltipManager.Touch;
        Stage.Pointer.Wheeled -= tooltipManager.Touch;
        if (tooltipManager.Root == this)
            tooltipManager.Root = null;
    }
}
