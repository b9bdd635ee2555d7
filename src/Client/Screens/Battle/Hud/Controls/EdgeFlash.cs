namespace Vorn.Tiel.UI;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>A frame that flashes when something hurts: around the whole screen, or around whom it hurts.</summary>
[JoinsParts("stack")]
public sealed class EdgeFlash : Graphic
{
    private const float Seconds = 0.55f;

    private double begin = double.NegativeInfinity;
    private SKPath? frame;

    public float Thickness { get; set; } = 46;

    /// <summary>Radius of the outer corners.</summary>
    public float Round { get; set; }

    public void Play() => begin = Stage.Time.RealNow;

    public override void Draw(Painter painter)
    {
        var part = (float)(Stage.Time.RealNow - begin) / Seconds;
        if (part >= 1)
            return;

        frame ??= MakeFrame(Area.Rect);
        painter.Pen.Fill(frame, Theme.Bad.Base.Faded(0.85f * (1 - part) * Math.Min(1, part * 12)));
    }

    protected override void OnResized() => Release();

    protected override void OnDestroy() => Release();

    private SKPath MakeFrame(SKRect box)
    {
        using var whole = Form.Box(box, Round);
        box.Inflate(-Thickness, -Thickness);
        using var inner = Form.Box(box, Thickness * 2);
        return whole.Op(inner, SKPathOp.Difference);
    }

    private void Release()
    {
        frame?.Dispose();
        frame = null;
    }
}
