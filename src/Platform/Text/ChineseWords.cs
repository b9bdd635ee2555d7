namespace Vorn.Tiel.Platform.Text;

using System;
using System.Collections.Generic;
using System.IO;

/// <summary>Words of Chinese, which sets no blanks between them. Lines keep them whole.</summary>
internal static class ChineseWords
{
    private const int Longest = 4;

    private static readonly Lazy<HashSet<string>> Known = new(static () =>
        [.. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "content", "fonts", "chinese-words.txt"))]
    );

    /// <summary>Whether a place lies inside of one of them.</summary>
    public static bool Hold(ReadOnlySpan<char> text, int i)
    {
        var known = Known.Value.GetAlternateLookup<ReadOnlySpan<char>>();
        for (var start = Math.Max(0, i - Longest + 1); start < i; start++)
        for (var end = i + 1; end <= Math.Min(text.Length, start + Longest); end++)
            if (known.Contains(text[start..end]))
                return true;
        return false;
    }
}
