namespace Vorn.Tiel.Rules;

using System;
using System.Globalization;
using System.Text;

/// <summary>What players write for others to read.</summary>
public static class PlayerTexts
{
    private const int Longest = 200;

    /// <summary>Letters and signs that show nothing.</summary>
    private const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";

    /// <summary>Keeps words of some languages together, and parts of one picture.</summary>
    private const string Joiners = "\u200C\u200D";

    /// <summary>Whether others can see it, and read what stands beside it in its order.</summary>
    public static bool IsVisible(Rune sign) =>
        Rune.GetUnicodeCategory(sign)
            is not (
                UnicodeCategory.Control
                or UnicodeCategory.Format
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
                or UnicodeCategory.PrivateUse
            )
        && !IsOneOf(sign, Blanks);

    /// <summary>Leaves out what nobody can see, and what is too much.</summary>
    public static string Clean(string? text, bool hasLines = false)
    {
        var kept = new StringBuilder();
        foreach (var sign in (text ?? "").EnumerateRunes())
            if (IsVisible(sign) || (hasLines && sign.Value == '\n') || (IsOneOf(sign, Joiners) && HasBegun(kept)))
                kept.Append(sign);

        // A sign may consist of several letters: whoever cuts between them makes another one of it.
        var clean = kept.ToString().Trim();
        var end = 0;
        for (var next = 0; next <= Longest; next = end + StringInfo.GetNextTextElementLength(clean, end))
        {
            end = next;
            if (end == clean.Length)
                break;
        }

        return clean[..end];
    }

    /// <summary>Whether there is something for a joiner to join.</summary>
    private static bool HasBegun(StringBuilder word) => word.Length > 0 && !char.IsWhiteSpace(word[^1]);

    private static bool IsOneOf(Rune sign, string signs) => sign.IsBmp && signs.Contains((char)sign.Value, StringComparison.Ordinal);
}
