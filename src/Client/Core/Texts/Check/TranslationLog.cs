namespace Vorn.Tiel.Texts;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

/// <summary>
/// Knows which translations are older than the English text. A file keeps two letters for each text and each of its
/// translations, made from them when they last fitted together: where English has other ones now and a translation still the
/// same, somebody has forgotten it.
/// </summary>
public sealed class TranslationLog
{
    private const int MarkLength = 2;
    private const string Letters = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ+-";
    private const string None = "..";

    private static readonly ELanguageCode[] Order =
    [
        ELanguageCode.en,
        .. Enum.GetValues<ELanguageCode>().Where(static code => code is not (ELanguageCode.Undefined or ELanguageCode.en)),
    ];

    private readonly string path;
    private readonly IReadOnlyDictionary<ELanguageCode, Dictionary<string, string>> languages;
    private readonly Dictionary<string, string> known = [];

    /// <param name="languages">The texts by their ids.</param>
    public TranslationLog(string path, IReadOnlyDictionary<ELanguageCode, Dictionary<string, string>> languages)
    {
        (this.path, this.languages) = (path, languages);
        if (File.Exists(path))
            foreach (var line in File.ReadLines(path))
                if (line.Split(' ') is [var id, { Length: >= MarkLength } marks])
                    if (!known.ContainsKey(id) || Read(marks, 0) == Mark(ELanguageCode.en, id)) // git keeps both where two have changed a text
                        known[id] = marks.PadRight(Order.Length * MarkLength, None[0]); // it may be from before the last language
    }

    /// <summary>The languages whose translation of a text was made from an earlier one.</summary>
    public IEnumerable<ELanguageCode> FindOld(string id)
    {
        if (!known.TryGetValue(id, out var before) || Read(before, 0) == Mark(ELanguageCode.en, id))
            return [];

        return Order.Where((code, i) => i > 0 && Read(before, i) is not None and var mark && mark == Mark(code, id));
    }

    /// <summary>Takes over what fits together now.</summary>
    /// <param name="all">Also translations that are older: they are right nevertheless.</param>
    public void Save(bool all) =>
        File.WriteAllLines(
            path,
            from id in languages[ELanguageCode.en].Keys.Order(StringComparer.Ordinal)
            select $"{id} {(all || !FindOld(id).Any() ? string.Concat(Order.Select(code => Mark(code, id))) : known[id])}"
        );

    private static string Read(string marks, int place) => marks.Substring(place * MarkLength, MarkLength);

    private string Mark(ELanguageCode language, string id)
    {
        if (!languages.TryGetValue(language, out var texts) || !texts.TryGetValue(id, out var text))
            return None;

        var sum = 2_166_136_261;
        foreach (var c in text)
            sum = (sum ^ c) * 16_777_619;
        return $"{Letters[(int)(sum >> 26)]}{Letters[(int)(sum >> 20 & 63)]}";
    }
}
