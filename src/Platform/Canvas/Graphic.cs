namespace Vorn.Tiel.Platform;

using SkiaSharp;

/// <summary>Something that shows on a canvas. Several on one object are drawn in their order, then what lies below the object.</summary>
public abstract class Graphic : Component
{
    /// <summary>Multiplies what is drawn; white leaves it as it is. Its alpha fades it.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Takes the colour out: locked, sold, not owned.</summary>
    public bool IsGrey { get; set; }

    /// <summary>Whether the pointer meets it or passes through to what lies behind.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Draws into the area's <see cref="Area.Rect"/>. Called every frame: whatever can be kept is made in <see cref="OnResized"/> or when a value changes.</summary>
    public abstract void Draw(Painter painter);

    /// <summary>Whether the pointer meets it at this point of the area; shapes with holes say more than the box.</summary>
    public virtual bool IsHit(SKPoint local) => Area.Rect.Contains(local);

    protected internal virtual void OnResized() { }
}
