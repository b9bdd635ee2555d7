namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using R3;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Points at something of which a first battle tells, until it is hidden.</summary>
[ResourceKey("Floating_Target")]
public sealed class FloatingTargetPresenter : Presenter
{
    private static readonly Movement Nod = new(0.9f, static t => new Moment(Up: 26 * MathF.Abs(MathF.Sin(t * MathF.PI))));

    [Part]
    private readonly Area pointer = null!;

    /// <summary>Points from the right. On a road that leads up, a pointer above somebody would hide who walks ahead.</summary>
    public bool IsBeside { get; set; }

    protected override void OnSetup()
    {
        Area.Turn = IsBeside ? 90 : 0;
        pointer.Play(Nod).Repeated();
    }
}

/// <summary>Shows how a unit is dragged onto the next cell.</summary>
[ResourceKey("Floating_Target_Drag")]
public sealed class FloatingTargetDragPresenter : Presenter
{
    private const float SecondsToDrag = 1.1f;

    /// <summary>Only then is it known that a unit was dropped in vain.</summary>
    private static readonly TimeSpan TimeToMerge = TimeSpan.FromSeconds(0.7);

    private static readonly Vector2 NextCell = new(148, 0);

    /// <summary>Knows when the player has understood.</summary>
    [Inject]
    private readonly CardActionSystem? actions;

    [Part]
    private readonly Area pointer = null!;

    private Tween dragging;

    protected override void OnSetup()
    {
        dragging = pointer.SlideTo(pointer.Offset + NextCell, SecondsToDrag).Eased(Ease.InOutSine).Repeated().InRealTime();
        if (actions is null)
            return;

        actions.IsDragging.Where(static isDragging => isDragging).Subscribe(_ => pointer.Object.SetActive(false)).DisposeOnHide(this);
        actions
            .IsDragging.Debounce(TimeToMerge)
            .Where(static isDragging => !isDragging)
            .Subscribe(_ => pointer.Object.SetActive(true))
            .DisposeOnHide(this);
    }

    protected override void OnHide() => dragging.Kill();
}
