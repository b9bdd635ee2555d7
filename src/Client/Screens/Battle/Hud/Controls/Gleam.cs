namespace Vorn.Tiel.UI;

using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>A light that runs once over the face of a button: from now on it can be pressed.</summary>
[JoinsParts("stack")]
public sealed class Gleam : Graphic
{
    private const float Seconds = 0.3f;
    private const float Wide = 90;

    private static readonly SKColor Light = SKColors.White.WithAlpha(150);

    private double begin = double.NegativeInfinity;
    private SKPath? face;
    private SKPath? beam;

    public void Play() => begin = Stage.Time.RealNow;

    public override void Draw(Painter painter)
    {
        var part = (float)(Stage.Time.RealNow - begin) / Seconds;
        if (part >= 1)
            return;

        var r = Area.Rect;
        var lean = r.Height / 3;
        face ??= Form.Box(r.Left, r.Top, r.Width, r.Height - Theme.Lip, Theme.Medium);
        beam ??= Form.Poly(0, lean, r.Top, lean + Wide, r.Top, Wide, r.Bottom, 0, r.Bottom);
        using (painter.Pen.Clip(face))
        using (painter.Pen.At(r.Left - Wide - lean + (r.Width + Wide + lean) * part, 0))
            painter.Pen.Fill(beam, Light);
    }

    protected override void OnResized() => Release();

    protected override void OnDestroy() => Release();

    private void Release()
    {
        face?.Dispose();
        beam?.Dispose();
        (face, beam) = (null, null);
    }
}
