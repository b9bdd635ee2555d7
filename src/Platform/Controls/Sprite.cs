namespace Vorn.Tiel.Platform;

using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>A picture that an <see cref="Image"/> shows: drawn by the game, or read from a file.</summary>
public abstract class Sprite
{
    /// <summary>The size at which it likes to be shown, in logical units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Whether it keeps its shape in boxes of another one.</summary>
    public virtual bool KeepsShape => true;

    public abstract void Draw(Painter painter, SKRect box);

    public static implicit operator Sprite(Icon icon) => new IconSprite(icon);
}

/// <summary>One of the game's signs. Marks take this ink, or the colour of the letters around them.</summary>
public sealed class IconSprite(Icon icon, SKColor? ink = null) : Sprite
{
    public Icon Icon => icon;

    public override Vector2 Size => new(84);

    public override void Draw(Painter painter, SKRect box) => painter.Pen.Icon(icon, box.MidX, box.MidY, box.Width, ink ?? painter.Ink);
}

/// <summary>A picture made of pixels. With <paramref name="frame"/>, the width of its border in pixels, only what lies inside is stretched.</summary>
public sealed class PixelSprite(SKImage image, Edges frame = default) : Sprite
{
    private readonly SKRectI middle = new(
        (int)frame.Left,
        (int)frame.Top,
        image.Width - (int)frame.Right,
        image.Height - (int)frame.Bottom
    );

    public SKImage Image => image;

    public override Vector2 Size => new(image.Width, image.Height);

    public override bool KeepsShape => frame == default;

    public override void Draw(Painter painter, SKRect box)
    {
        if (KeepsShape)
            painter.Draw(image, SKRect.Create(image.Width, image.Height), box);
        else
            painter.Surface.DrawImageNinePatch(image, middle, box, SKFilterMode.Linear, Dyes.For(painter.Pen.Multiply, painter.Pen.IsGrey));
    }
}
