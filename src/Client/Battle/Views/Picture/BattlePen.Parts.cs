namespace Vorn.Tiel.HostRender.View;

using global::System;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <content>
/// What many things show, as pictures that are copied whole. Lengths go in steps, so that there are few of them.
/// </content>
public sealed partial class BattlePen
{
    private const int BarSteps = 24;
    private const string Letters = "0123456789KM!";

    private static readonly TextStyle StarStyle = new(27, SKColors.White, Face.Loud, 3);
    private static readonly TextStyle HitStyle = new(38, SKColors.White, Face.Fast, 5);
    private static readonly TextStyle CriticalStyle = new(58, Theme.Go.Light, Face.Fast, 7);

    private static readonly PartPainter ShadowAnew = static (pen, in part) =>
    {
        using var shadow = Form.Oval(0, 0, part.Width, part.Width * 0.32f);
        pen.Fill(shadow, Theme.Ink.WithAlpha(60));
    };

    private static readonly PartPainter BarAnew = static (pen, in part) => pen.Bar(part.Box, part.Amount / BarSteps, part.Hue);

    private static readonly PartPainter StarsAnew = static (pen, in part) =>
    {
        pen.Icon(Icons.Star, 0, 0, part.Width);
        pen.Text($"{part.Amount:0}", 0, 2, StarStyle, HorizontalAlign.Centre);
    };

    private static readonly PartPainter LetterAnew = static (pen, in part) =>
        pen.Text(Letters[(int)part.Amount].ToString(), 0, 0, part.Line > 0 ? CriticalStyle : HitStyle);

    /// <summary>A soft round shadow under the thing, so many metres wide.</summary>
    public void Shadow(float width)
    {
        int radius = (int)(width * Metre / 2);
        if (radius > 0)
            Pen.Draw(new PartKey(ShadowAnew, radius, 0, Room: radius + 2), Foot.X, Foot.Y);
    }

    /// <summary>How much of something is left, in a bar about a point.</summary>
    public void Bar(float x, float y, float width, float height, float share, Hue hue)
    {
        float steps = MathF.Ceiling(share * BarSteps);
        Pen.Draw(new PartKey(BarAnew, width, height, hue, Amount: steps, Room: 8), x - width / 2, y - height / 2);
    }

    /// <summary>The star that says how many a unit has.</summary>
    public void Stars(int stars, float x, float y) => Pen.Draw(new PartKey(StarsAnew, 54, 0, Amount: stars, Room: 40), x, y);

    /// <summary>What a hit took away; critical ones are yellow and nearly twice as large.</summary>
    public void Hit(string amount, float x, float y, bool isCritical)
    {
        var style = isCritical ? CriticalStyle : HitStyle;
        var digits = Digits.Of(style.Face, style.Size, style.Edge);
        x -= digits.Measure(amount) / 2;
        for (int i = 0; i < amount.Length; i++)
        {
            int letter = Letters.IndexOf(amount[i]);
            Pen.Draw(new PartKey(LetterAnew, 0, 0, Amount: letter, Line: isCritical ? 1 : 0, Room: style.Size), x, y);
            x += digits.Measure(amount.AsSpan(i, 1));
        }
    }
}
