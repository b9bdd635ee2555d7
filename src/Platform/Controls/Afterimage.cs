namespace Vorn.Tiel.Platform;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture of something that has just gone, on its way out.</summary>
internal sealed class Afterimage(SKImage picture, SKRect from, SKMatrix toCanvas) : Graphic
{
    private readonly SKPaint paint = new() { IsAntialias = true };

    /// <summary>Shows how a part goes that is switched off already. Answers whether anything is left to go from.</summary>
    /// <param name="shade">What it darkened lightens up meanwhile.</param>
    public static bool Leave(Area gone, InputBlocker? shade, Movement movement)
    {
        Transform top = gone;
        while (top.Parent is { Object.IsActive: false } above)
            top = above;
        if (top.Parent is not Area stays || gone.Size.X <= 0)
            return false;

        if (shade is { Shade.Alpha: > 0 })
        {
            var light = SceneObject.OnCanvas("light", stays);
            light.Area.Floats = true;
            light.Transform.SiblingIndex = top.SiblingIndex + 1;
            var fading = light.AddComponent(new InputBlocker { Shade = shade.Shade, TakesPointer = false });
            fading.FadeTo(0, movement.Seconds).InRealTime().OnComplete(light.Destroy);
        }

        if (Canvas.Record(gone) is not ({ } picture, var toCanvas))
            return true;

        var box = gone.CanvasRect;
        var made = SceneObject.OnCanvas("gone", stays);
        made.Transform.SiblingIndex = top.SiblingIndex + 2;
        made.AddComponent(new Afterimage(picture, box, toCanvas));
        (made.Area.Floats, made.Area.Align, made.Area.Width, made.Area.Height) = (true, Vector2.Zero, box.Width, box.Height);
        made.Area.Offset = stays.FromCorner(new Vector2(box.Left, box.Top));
        made.Area.Play(movement).OnComplete(made.Destroy);
        return true;
    }

    public override void Draw(Painter painter)
    {
        var r = Area.Rect;
        var count = painter.Surface.Save();
        painter.Surface.Translate(r.Left - from.Left, r.Top - from.Top);
        painter.Surface.Concat(toCanvas);
        paint.Color = SKColors.White.WithAlpha(painter.Pen.Multiply.Alpha);
        painter.Surface.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        painter.Surface.RestoreToCount(count);
    }

    protected override void OnDestroy()
    {
        picture.Dispose();
        paint.Dispose();
    }
}
