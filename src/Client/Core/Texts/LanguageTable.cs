namespace Vorn.Tiel.Texts;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>
/// All texts of one language by their ids. A line holds an id, a comma and the text, in which further commas are commas and
/// <c>\n</c> begins a new line. What has no comma is a remark.
/// </summary>
public sealed class LanguageTable
{
    private readonly ELanguageCode code;
    private readonly Dictionary<string, string> container = [];
    private readonly LanguageTable? original;
    private readonly HashSet<string> untranslated = [];

    /// <param name="text">The whole file, or none.</param>
    /// <param name="original">Stands in for what isn't translated yet.</param>
    public LanguageTable(ELanguageCode code, string? text, LanguageTable? original = null)
    {
        (this.code, this.original) = (code, original);
        if (string.IsNullOrEmpty(text))
            Log.Error($"-76008|csv is empty - {code}");

        foreach (var range in text.AsSpan().Split('\n'))
        {
            var line = text.AsSpan(range).TrimEnd('\r'); // Git makes Windows' line ends of ours there
            if (line.IndexOf(',') is var comma and > 0)
                Add(line[..comma].ToString(), line[(comma + 1)..].ToString().Replace("\\n", "\n"));
        }
    }

    /// <summary>The ids that this language has a text of its own for.</summary>
    public IReadOnlyCollection<string> Ids => container.Keys;

    /// <summary>How the language writes numbers.</summary>
    internal Numerals Numerals =>
        field ??= new(
            GetStringOrDefault("number_sample", "1,234.5"),
            GetStringOrDefault("measure_percent", "{0}%"),
            GetStringOrDefault("measure_seconds", "{0}s")
        );

    /// <summary>The text of an id; the empty text, and a line in the log, when there is none.</summary>
    public string GetString(string? sid)
    {
        if (Look(sid) is { } text)
            return text;

        Log.Error($"-76009|{sid ?? "_sid == null"} is not exist on LanguageTable({code})");
        return "";
    }

    public string GetStringOrDefault(string? sid, string defaultText) => Look(sid) ?? defaultText;

    private void Add(string sid, string text)
    {
        if (!container.TryAdd(sid, text))
            Log.Error($"{sid} stands twice among the texts in {code}; the first one counts.");
    }

    private string? Look(string? sid)
    {
        if (string.IsNullOrEmpty(sid))
            return null;
        if (container.TryGetValue(sid, out var text))
            return text;

        text = original?.Look(sid);
        if (text is null)
            return null;

        // A language that nobody has begun to translate would only fill the log.
        if (container.Count > 0 && untranslated.Add(sid))
            Log.Warning($"{sid} isn't translated to {code} yet.");
        else if (container.Count == 0 && untranslated.Add(""))
            Log.Warning($"Nothing is translated to {code} yet.");
        return text;
    }
}
