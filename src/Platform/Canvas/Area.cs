namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using SkiaSharp;

/// <summary>
/// The part of a canvas that an object covers, in logical units, y downwards. Its parent places it by its wishes;
/// <see cref="Transform.LocalPosition"/>, rotation and scale come on top and belong to animations. Zero is the pivot.
/// </summary>
public sealed partial class Area : Transform
{
    private Vector2 size;
    private Vector2 pivot = new(0.5f);
    private Vector2 place;
    private Vector2 stretch = Vector2.One;

    internal Area(SceneObject owner)
        : base(owner) { }

    /// <summary>The size that the layout gave.</summary>
    public Vector2 Size => size;

    /// <summary>What the area covers, around its pivot. Graphics draw into it.</summary>
    public SKRect Rect => SKRect.Create(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>What its padding leaves of <see cref="Rect"/>.</summary>
    public SKRect Room
    {
        get
        {
            var rect = Rect;
            return new SKRect(
                rect.Left + padding.Left,
                rect.Top + padding.Top,
                Math.Max(rect.Left + padding.Left, rect.Right - padding.Right),
                Math.Max(rect.Top + padding.Top, rect.Bottom - padding.Bottom)
            );
        }
    }

    /// <summary>The point that it turns and grows around, in parts of its size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value)
                return;

            place += (value - pivot) * size;
            pivot = value;
            Moved();
            Invalidate();
        }
    }

    /// <summary>Distance from where the layout put it: what windows slide and shake.</summary>
    public Vector2 Offset
    {
        get => new(LocalPosition.X, LocalPosition.Y);
        set => LocalPosition = new Vector3(value, 0);
    }

    /// <summary>Turn in degrees, clockwise.</summary>
    public float Turn
    {
        get => 2 * MathF.Atan2(LocalRotation.Z, LocalRotation.W) * 180 / MathF.PI;
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    public float Scale
    {
        get => LocalScale.X;
        set => LocalScale = new Vector3(value, value, 1);
    }

    /// <summary>What its scale is multiplied with for a moment: what gives way to a finger.</summary>
    public Vector2 Stretch
    {
        get => stretch;
        set
        {
            if (stretch == value)
                return;

            stretch = value;
            Moved();
        }
    }

    /// <summary>What the area covers on the canvas; turned areas give the box around them.</summary>
    public SKRect CanvasRect => ToCanvas.MapRect(Rect);

    /// <summary>Leads from here to the canvas.</summary>
    public SKMatrix ToCanvas
    {
        get
        {
            var m = World;
            return new SKMatrix(m.M11, m.M21, m.M41, m.M12, m.M22, m.M42, 0, 0, 1);
        }
    }

    protected override Vector3 Origin => new(place, 0);

    protected override Vector3 Shape => new(stretch, 1);

    /// <summary>Whether a point of the canvas lies in the area.</summary>
    public bool Contains(Vector2 canvasPoint) => ToLocal(canvasPoint) is var p && Rect.Contains(p.X, p.Y);

    /// <summary>How far a point of the canvas lies from the corner at which what is in the area is laid out.</summary>
    public Vector2 FromCorner(Vector2 canvasPoint) => ToLocal(canvasPoint) - new Vector2(Room.Left, Room.Top);

    public Vector2 ToLocal(Vector2 canvasPoint) =>
        Matrix4x4.Invert(World, out var back) ? Vector2.Transform(canvasPoint, back) : new Vector2(float.NaN);
}
