namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <content>
/// What many things show, as pictures that are copied whole. Lengths go in steps, so that there are few of them.
/// </content>
public sealed partial class BattlePen
{
    private const int BarSteps = 24;
    private static readonly SKPoint LeastBarsApart = new(60, 62);

    /// <summary>A star is this wide where it says its number.</summary>
    private const float StarWidth = 50;

    private static readonly TextStyle StarStyle = new(27, SKColors.White, Face.Loud, 3);

    private static readonly TextStyle[] Letterings =
    [
        new(38, SKColors.White, Face.Fast, 5),
        new(58, Theme.Go.Light, Face.Fast, 7),
        new(38, Theme.Good.Light, Face.Fast, 5),
        new(27, SKColors.White, Face.Loud, 4),
    ];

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

    private static readonly PartPainter LetterEdgeAnew = static (pen, in part) =>
        pen.Text(Digits.Letters[(int)part.Amount].ToString(), 0, 0, Letterings[(int)part.Line] with { Colour = Theme.Ink });

    private static readonly PartPainter LetterAnew = static (pen, in part) =>
        pen.Text(Digits.Letters[(int)part.Amount].ToString(), 0, 0, Letterings[(int)part.Line] with { Edge = 0 });

    private readonly List<SKPoint> bars = [];

    /// <summary>Where players read hit points and stars.</summary>
    private readonly List<SKRect> read = [];

    /// <summary>Forgets what stood in the last frame.</summary>
    internal void Begin()
    {
        bars.Clear();
        read.Clear();
    }

    /// <summary>Whether something there would hide hit points or stars, as they stood in the last frame.</summary>
    public bool IsRead(SKRect place)
    {
        foreach (var other in read)
            if (other.IntersectsWith(place))
                return true;

        return false;
    }

    /// <summary>A soft round shadow under the thing, so many metres wide.</summary>
    public void Shadow(float width)
    {
        var radius = (int)(width * Metre / 2);
        if (radius > 0)
            Pen.Draw(new PartKey(ShadowAnew, radius, 0, Room: radius + 2), Foot.X, Foot.Y);
    }

    /// <summary>Whether a bar there can be told from those that stand there already. Where a crowd stands in one place, one speaks for all.</summary>
    public bool HasRoomForBar(float x, float y)
    {
        foreach (var other in bars)
            if (Math.Abs(other.X - x) < LeastBarsApart.X && Math.Abs(other.Y - y) < LeastBarsApart.Y)
                return false;

        bars.Add(new SKPoint(x, y));
        return true;
    }

    /// <summary>How much of something is left, in a bar about a point.</summary>
    public void Bar(float x, float y, float width, float height, float share, Hue hue)
    {
        var steps = MathF.Ceiling(share * BarSteps);
        read.Add(SKRect.Create(x - width / 2, y - height / 2, width, height));
        Pen.Draw(new PartKey(BarAnew, width, height, hue, Amount: steps, Room: 8), x - width / 2, y - height / 2);
    }

    /// <summary>The star that says how many a unit has.</summary>
    public void Stars(int stars, float x, float y)
    {
        read.Add(SKRect.Create(x - StarWidth / 2, y - StarWidth / 2, StarWidth, StarWidth));
        Pen.Draw(new PartKey(StarsAnew, 54, 0, Amount: stars, Room: 40), x, y);
    }

    /// <summary>A number about a point, letter by letter from pictures that are kept: for numbers that change all the time.</summary>
    public void Write(string number, float x, float y, Lettering lettering)
    {
        var style = Letterings[(int)lettering];
        var digits = Digits.Of(style.Face, style.Size, style.Edge);
        x -= digits.Measure(number) / 2;
        Print(LetterEdgeAnew);
        Print(LetterAnew);

        // all edges first: none bites off the face before it
        void Print(PartPainter letterAnew)
        {
            var left = x;
            for (var i = 0; i < number.Length; i++)
            {
                var letter = Digits.Letters.IndexOf(number[i], StringComparison.Ordinal);
                Pen.Draw(new PartKey(letterAnew, 0, 0, Amount: letter, Line: (int)lettering, Room: style.Size), left, y);
                left += digits.Measure(number.AsSpan(i, 1));
            }
        }
    }

    /// <summary>What a number is about.</summary>
    public enum Lettering
    {
        Hit,

        /// <summary>Yellow and nearly twice as large.</summary>
        Critical,
        Heal,
        Small,
    }
}
