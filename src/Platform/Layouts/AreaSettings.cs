namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Globalization;
using System.Linq;
using System.Numerics;

/// <summary>The settings that every part has: its size and place, and how it arranges what is in it.</summary>
internal static class AreaSettings
{
    public static readonly string[] Names =
    [
        "width",
        "height",
        "size",
        "maxHeight",
        "align",
        "margin",
        "padding",
        "gap",
        "columns",
        "justify",
        "pivot",
        "offset",
        "scale",
        "turn",
        "floats",
        "off",
        "alpha",
    ];

    public static bool TrySet(Part part, string name, string value)
    {
        var made = part.Frame;
        var area = made.Area;
        var inner = part.Content.Area;
        switch (name)
        {
            case "width":
                area.Width = Extent(value);
                return true;
            case "height":
                area.Height = Extent(value);
                return true;
            case "size":
                var sides = value.Split('x');
                (area.Width, area.Height) = (Extent(sides[0]), Extent(sides[^1]));
                return true;
            case "maxHeight":
                area.MaxHeight = Number(value);
                return true;
            case "align":
                area.Align = Alignment(value);
                return true;
            case "margin":
                area.Margin = Edges(value);
                return true;
            case "padding":
                inner.Padding = Edges(value);
                return true;
            case "gap":
                inner.Gap = Number(value);
                return true;
            case "columns":
                inner.Columns = (int)Number(value);
                return true;
            case "justify":
                inner.Justify = Number(value);
                return true;
            case "pivot":
                area.Pivot = Pair(value);
                return true;
            case "offset":
                area.Offset = Pair(value);
                return true;
            case "scale":
                area.Scale = Number(value);
                return true;
            case "turn":
                area.Turn = Number(value);
                return true;
            case "floats":
                area.Floats = bool.Parse(value);
                return true;
            case "off":
                part.Object.SetActive(!bool.Parse(value));
                return true;
            case "alpha":
                made.GetOrAddComponent<CanvasGroup>().Alpha = Number(value);
                return true;
            default:
                return false;
        }
    }

    /// <summary>"fill", "fill*2", "content" or a number of units.</summary>
    private static Extent Extent(string text) =>
        text switch
        {
            "fill" => Platform.Extent.Fill(),
            "content" => Platform.Extent.Content,
            _ when text.StartsWith("fill*", StringComparison.Ordinal) => Platform.Extent.Fill(Number(text[5..])),
            _ => Number(text),
        };

    /// <summary>Words in any order, "left,top", or two numbers from 0 to 1.</summary>
    private static Vector2 Alignment(string text)
    {
        if (char.IsAsciiDigit(text[0]))
            return Pair(text);

        var align = new Vector2(0.5f);
        foreach (var word in text.Split(','))
            align = word switch
            {
                "left" => align with { X = 0 },
                "right" => align with { X = 1 },
                "top" => align with { Y = 0 },
                "bottom" => align with { Y = 1 },
                "centre" => align,
                _ => throw new FormatException("left, right, top, bottom, centre or two numbers from 0 to 1"),
            };
        return align;
    }

    private static Edges Edges(string text)
    {
        float[] sides = [.. text.Split(',').Select(Number)];
        return sides.Length switch
        {
            1 => new Edges(sides[0]),
            2 => new Edges(sides[0], sides[1]),
            4 => new Edges(sides[0], sides[1], sides[2], sides[3]),
            _ => throw new FormatException("1, 2 (across, down) or 4 (left, top, right, bottom) numbers"),
        };
    }

    private static Vector2 Pair(string text)
    {
        float[] values = [.. text.Split(',').Select(Number)];
        return values.Length == 2 ? new Vector2(values[0], values[1]) : throw new FormatException("two numbers");
    }

    private static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException("a number");
}
