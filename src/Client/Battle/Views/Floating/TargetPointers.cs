namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Points at a mob or a unit of which a first battle tells, until it is hidden.</summary>
[ResourceKey("Floating_Target")]
public class FloatingTargetPresenter : Presenter
{
    private static readonly Movement Nod = new(0.9f, static t => new Moment(Up: 26 * MathF.Abs(MathF.Sin(t * MathF.PI))));

    [Part]
    private Area pointer = null!;

    protected override void OnSetup() => pointer.Play(Nod).Repeated();
}

/// <summary>Points at a unit that is to be dragged.</summary>
[ResourceKey("Floating_Target_Drag")]
public sealed class FloatingTargetDragPresenter : FloatingTargetPresenter;
