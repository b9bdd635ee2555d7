namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <summary>Something whose colours an effect can cover.</summary>
public interface ITinted
{
    /// <summary>What covers it now, as strongly as each colour's alpha says; the last one counts.</summary>
    List<TintShape> Tints { get; }
}

/// <summary>
/// Colours the body on which the effect plays, or the edge of a road. It grows with an effect whose time others set, and beats as its motion says.
/// </summary>
public sealed class TintShape(ShapeRow row) : EffectShape(row)
{
    /// <summary>How much of a colour that grows is there from the first.</summary>
    private const float Least = 0.35f;
    private const int MostAlpha = 230;

    private const float SecondsToFull = 0.08f;

    private ITinted? tinted;
    private Animator? animator;

    /// <summary>How wide a line along the edge it is; 0 when it covers everything.</summary>
    public float Edge => Row.Width < 1 ? Row.Width * Metre : 0;

    /// <summary>The colour at this moment. One that lasts is there after a blink, others fade out.</summary>
    public SKColor Now =>
        !IsThere ? SKColors.Empty
        : Effect.IsTimeSet ? Colour.WithAlpha((byte)Math.Min(MostAlpha, Colour.Alpha * float.Lerp(Least, 1, Effect.Share) * Strength))
        : Effect.IsEndless ? Colour.WithAlpha((byte)(Colour.Alpha * Math.Min(1, Age / SecondsToFull)))
        : Colour.WithAlpha((byte)(Colour.Alpha * (1 - Share)));

    private float Strength => animator?.Read("Strength", 1) ?? 1;

    protected override void OnWake()
    {
        base.OnWake();
        animator = Effect.Object.GetComponent<Animator>();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        tinted = Effect.Target?.GetComponentInChildren<ITinted>();
        tinted?.Tints.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        tinted?.Tints.Remove(this);
        tinted = null;
    }
}
