namespace Vorn.ApiServerResponseMap;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

/// <summary>Short lists of numbers travel as one text, joined by ";".</summary>
public static class IdText
{
    /// <summary>The numbers in order; pieces that are none are passed over.</summary>
    public static IEnumerable<int> Read(string? text)
    {
        foreach (var piece in (text ?? "").Split(';'))
        {
            if (TryParse(piece, out var id))
                yield return id;
        }
    }

    /// <summary>The numbers in order; none for the empty text. A piece that is no number fails.</summary>
    public static List<int> ReadStrictly(string? text) =>
        string.IsNullOrEmpty(text)
            ? []
            : [.. text.Split(';').Select(piece => TryParse(piece, out var id) ? id : throw new FormatException($"\"{piece}\" is no id."))];

    public static bool TryParse(string piece, out int id) =>
        int.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out id);
}
