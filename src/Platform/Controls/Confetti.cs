namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using Vorn.Tiel.Platform.Look;

/// <summary>Coloured role plates that fly out of a point when it appears, and then hang in the air at the sides.</summary>
public sealed class Confetti : Graphic
{
    private const float SecondsToFly = 0.8f;

    /// <summary>How far it comes in from the sides, in parts of the width: the middle belongs to what is celebrated.</summary>
    private const float Depth = 0.12f;
    private const float Border = 0.05f;

    private double start;

    public int Count { get; set; } = 12;

    /// <summary>Where it comes from, in parts of its area.</summary>
    public Vector2 Source { get; set; } = new(0.5f, 0.72f);

    public override void Draw(Painter painter)
    {
        var seconds = (float)(Stage.Time.RealNow - start);
        var way = Ease.OutCubic.At(seconds / SecondsToFly);
        var r = Area.Rect;
        for (var i = 0; i < Count; i++)
        {
            // the golden ratio spreads any number of pieces evenly
            var across = i * 0.618034f % 1;
            var x = Border + across * Depth;
            x = i % 2 == 0 ? x : 1 - x;
            var y = (i + 0.5f) / Count;
            var sway = MathF.Sin(seconds * 0.9f + i * 2.1f);
            var place = Vector2.Lerp(Source, new Vector2(x, y), way) * new Vector2(r.Width, r.Height);
            painter.Pen.PaperPlate(
                i,
                r.Left + place.X + sway * 8,
                r.Top + place.Y + 10 * MathF.Cos(seconds * 0.7f + i),
                18 + i * 7 % 17,
                i * 75 + sway * 14 + 360 * (1 - way)
            );
        }
    }

    protected override void OnEnable() => start = Stage.Time.RealNow;
}
