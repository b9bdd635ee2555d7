namespace Vorn.Tiel.Platform;

using SkiaSharp;

/// <summary>Something that shows on a canvas. Several on one object are drawn in their order, then what lies below the object.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplies what is drawn; white leaves it as it is.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Whether the pointer meets it or passes through to what lies behind.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Draws into the area's <see cref="Area.Rect"/>. Called every frame: whatever can be kept is made in <see cref="OnResized"/> or when a value changes.</summary>
    public abstract void Draw(Painter painter);

    /// <summary>Whether the pointer meets it at this point of the area; shapes with holes say more than the box.</summary>
    public virtual bool IsHit(SKPoint local) => Area.Rect.Contains(local);

    protected internal virtual void OnResized() { }
}

/// <summary>Fades, greys out or locks an object and all below it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool IsGrey { get; set; }

    /// <summary>Fades as one picture, so that nothing shines through what covers it. Costs a layer.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Whether what is below reacts to the pointer; the pointer doesn't pass through.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer meets anything below.</summary>
    public bool TakesPointer { get; set; } = true;
}

/// <summary>Shows of all that is below only what lies in the object's area, with round corners or the outline of a picture.</summary>
public sealed class Mask : Component
{
    public float Round { get; set; }

    /// <summary>Only what lies under the opaque parts of this picture shows.</summary>
    public SKImage? Picture { get; set; }
}
