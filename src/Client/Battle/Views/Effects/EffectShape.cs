namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// One of the few shapes of which all effects consist. Like drawn animations they go in steps, so that each needs a handful of pictures,
/// which are copied whole.
/// </summary>
public abstract class EffectShape(ShapeRow row) : BattleGraphic, IColoured
{
    protected const int Steps = 10;

    private VFXEntity effect = null!;

    public SKColor Colour { get; set; } = row.Colour.Colour;

    /// <summary>Painted over all bodies, whoever stands nearer.</summary>
    public override bool IsInFront => false;

    protected ShapeRow Row => row;

    protected VFXEntity Effect => effect;

    /// <summary>Seconds since it began; below 0 before that.</summary>
    protected float Age => effect.Time - row.From;

    /// <summary>The part of its own length that is over; a loop begins anew.</summary>
    protected float Share => effect.IsEndless && row.For <= 0 ? Math.Max(0, Age) / Length % 1 : Math.Clamp(Age / Length, 0, 1);

    protected bool IsThere => Age >= 0 && (Age < Length || effect.IsEndless);

    /// <summary>The picture of a drawn animation that is due.</summary>
    protected int Step => Math.Min((int)(Share * Steps), Steps - 1);

    /// <summary>Length of a metre in the picture.</summary>
    protected static float Metre => BattlePen.Metre;

    protected Icon? Sign =>
        row.HasOwnSign && Object.GetComponent<VisualBinder>()?.ColorSet is FigureColours colours ? colours.Sign : row.Sign;

    private float Length => row.For > 0 ? row.For : effect.Length - row.From;

    /// <summary>Paints all of it about a point of a canvas.</summary>
    internal void PaintFlat(BattlePen pen)
    {
        PaintGround(pen);
        PaintAir(pen);
    }

    protected override void OnWake() => effect = Object.GetComponentInParent<VFXEntity>()!;

    protected override void OnEnable()
    {
        if (row.Colour.IsSide)
            Colour = (effect.ExtraInfo == FXExtraInfo.FactionEnemy ? Theme.Foe : Theme.Battle).Light;
        if (!(Transform is Area))
            base.OnEnable();
    }
}
