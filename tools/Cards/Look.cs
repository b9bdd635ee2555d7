namespace Vorn.Tiel.Cards;

using System.Globalization;
using Vorn.Tiel.Platform.Look;

/// <summary>How a figure is drawn: body, two colours, parts, and the sign of what it does.</summary>
internal static class Look
{
    public static string Read(Line line)
    {
        if (line.Words is not [var body, var colours, var parts, var sign])
            throw new FormatException("expected a look such as beast F6F0E4/E05A3C pointears,mask flame");

        FigureNames.Bodies.Find("body", body);
        foreach (var part in parts == "none" ? [] : parts.Split(','))
            FigureNames.Parts.Find("part", part);
        FigureNames.Signs.Find("sign", sign);
        if (colours.Split('/') is not { Length: 2 } pair || !pair.All(IsColour))
            throw new FormatException($"expected two colours such as F6F0E4/E05A3C, not '{colours}'");

        return string.Join(' ', line.Words);
    }

    private static bool IsColour(string text) => text.Length == 6 && int.TryParse(text, NumberStyles.HexNumber, null, out _);
}
