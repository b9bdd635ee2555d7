namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>How an image grows with its <see cref="Image.FillAmount"/>.</summary>
public enum ImageFill
{
    Whole,
    Rightwards,
    Leftwards,
    Upwards,
    Downwards,

    /// <summary>Clockwise, from the top.</summary>
    Around,
}

/// <summary>Shows a sprite: whole or in part, coloured or grey.</summary>
public sealed class Image : Graphic, IMeasured
{
    private SKPath? slice;
    private float sliced = -1;

    public Sprite? Sprite
    {
        get;
        set
        {
            Awaited = null;
            if (field == value)
                return;

            var isNewSize = field?.Size != value?.Size;
            field = value;
            if (isNewSize && Object != null)
                Area.Invalidate();
        }
    }

    /// <summary>The name of a picture that is on its way. Any other that is shown meanwhile has the last word.</summary>
    public string? Awaited { get; set; }

    public ImageFill Fill { get; set; }

    /// <summary>How much of it shows, 0 to 1, in the direction of <see cref="Fill"/>.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>Width of a white edge, as if a sign were cut out of paper.</summary>
    public float Border { get; set; }

    /// <summary>Fills its area even if the sprite loses its shape by that.</summary>
    public bool IsStretched { get; set; }

    public Vector2 Measure(float width) => Sprite is { Size: var size } ? size * Math.Min(1, width / size.X) : default;

    public override void Draw(Painter painter)
    {
        if (Sprite is null || (Fill != ImageFill.Whole && FillAmount <= 0))
            return;

        var box = Box(Sprite);
        if (Border > 0 && Sprite is IconSprite sign)
        {
            painter.Pen.Sticker(sign.Icon, box.MidX, box.MidY, box.Width, Border, painter.Ground.Deep);
            return;
        }

        if (Fill == ImageFill.Whole || FillAmount >= 1)
        {
            Sprite.Draw(painter, box);
            return;
        }

        var count = painter.Surface.Save();
        if (Fill == ImageFill.Around)
            painter.Surface.ClipPath(Slice(box), antialias: true);
        else
            painter.Surface.ClipRect(Part(box), antialias: true);
        Sprite.Draw(painter, box);
        painter.Surface.RestoreToCount(count);
    }

    protected internal override void OnResized() => sliced = -1;

    protected override void OnDestroy() => slice?.Dispose();

    private SKRect Box(Sprite sprite)
    {
        var room = Area.Room;
        if (IsStretched || !sprite.KeepsShape)
            return room;

        var scale = Math.Min(room.Width / sprite.Size.X, room.Height / sprite.Size.Y);
        var size = sprite.Size * scale;
        return SKRect.Create(room.MidX - size.X / 2, room.MidY - size.Y / 2, size.X, size.Y);
    }

    private SKRect Part(SKRect box)
    {
        var across = box.Width * (1 - FillAmount);
        var down = box.Height * (1 - FillAmount);
        return Fill switch
        {
            ImageFill.Rightwards => box with { Right = box.Right - across },
            ImageFill.Leftwards => box with { Left = box.Left + across },
            ImageFill.Upwards => box with { Top = box.Top + down },
            _ => box with { Bottom = box.Bottom - down },
        };
    }

    private SKPath Slice(SKRect box)
    {
        if (slice != null && sliced == FillAmount)
            return slice;

        slice?.Dispose();
        sliced = FillAmount;
        return slice = Form.Pie(box.MidX, box.MidY, box.Width + box.Height, 0, FillAmount);
    }
}
