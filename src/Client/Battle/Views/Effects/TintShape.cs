namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using SkiaSharp;

/// <summary>Something whose colours an effect can cover.</summary>
public interface ITinted
{
    /// <summary>What covers it now, as strongly as each colour's alpha says; the last one counts.</summary>
    List<TintShape> Tints { get; }
}

/// <summary>Colours the body on which the effect plays.</summary>
public sealed class TintShape(ShapeRow row) : EffectShape(row)
{
    private ITinted? tinted;

    /// <summary>The colour at this moment; it fades out unless the effect lasts.</summary>
    public SKColor Now =>
        !IsThere ? SKColors.Empty
        : Effect.IsEndless ? Colour
        : Colour.WithAlpha((byte)(Colour.Alpha * (1 - Share)));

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
