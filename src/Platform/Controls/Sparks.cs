namespace Vorn.Tiel.Platform;

using System;
using Vorn.Tiel.Platform.Look;

/// <summary>Role plates that burst out of the middle of its area, rise, and fall out of sight.</summary>
public sealed class Sparks : Graphic
{
    private const float Seconds = 1.2f;

    /// <summary>Points a second, and a second later.</summary>
    private const float Sideways = 900;
    private const float Slowest = 900;
    private const float Fastest = 2200;
    private const float Weight = 2900;

    private double start = double.NegativeInfinity;
    private Hue hue = Theme.Go;
    private int count;

    public void Burst(Hue inHue, int ofMany)
    {
        (hue, count) = (inHue, ofMany);
        start = Stage.Time.RealNow;
    }

    public override void Draw(Painter painter)
    {
        var seconds = (float)(Stage.Time.RealNow - start);
        if (seconds >= Seconds)
            return;

        var r = Area.Rect;
        var scale = MathF.Min(1, (1 - seconds / Seconds) * 3);
        for (var i = 0; i < count; i++)
        {
            // the two fractions spread any number of pieces evenly over both
            var aside = Sideways * (i * 0.754878f % 1 * 2 - 1);
            var up = Slowest + (Fastest - Slowest) * (i * 0.56984f % 1);
            painter.Pen.PaperPlate(
                i % 3 == 0 ? Theme.Plain : hue,
                i,
                r.MidX + aside * seconds,
                r.MidY - (up - Weight / 2 * seconds) * seconds,
                20 + i * 11 % 26,
                i * 75 + aside * seconds / 2,
                scale
            );
        }
    }
}
