namespace Vorn.Tiel.Texts;

using System;
using System.Collections.Generic;
using System.IO;

public sealed class TranslationLogTests : IDisposable
{
    private readonly string file = Path.GetTempFileName();
    private readonly Dictionary<ELanguageCode, Dictionary<string, string>> texts = new()
    {
        [ELanguageCode.en] = new() { ["hello"] = "Hello", ["bye"] = "Bye" },
        [ELanguageCode.de] = new() { ["hello"] = "Hallo", ["bye"] = "Tschüs" },
        [ELanguageCode.fr] = new() { ["hello"] = "Bonjour" },
    };

    public void Dispose() => File.Delete(file);

    [Fact]
    public void A_text_that_changes_asks_for_the_languages_that_stay_behind_until_they_follow_or_are_right()
    {
        Assert.Equal("", Run());
        texts[ELanguageCode.en]["hello"] = "Good morning";
        texts[ELanguageCode.en]["bye"] = "See you";
        Assert.Equal("hello: fr de, bye: de", Run());
        File.WriteAllLines(file, Array.ConvertAll(File.ReadAllLines(file), static line => line[..^2])); // from before the last language came
        Assert.Equal("hello: fr de, bye: de", Run());
        texts[ELanguageCode.de]["hello"] = "Guten Morgen";
        Assert.Equal("hello: fr, bye: de", Run());
        texts[ELanguageCode.fr]["hello"] = "Salut";
        Assert.Equal("bye: de", Run());
        new TranslationLog(file, texts).Save(all: true);
        Assert.Equal("", Run());
    }

    /// <summary>Names what is old, and takes over the rest, as the tool does.</summary>
    private string Run()
    {
        var log = new TranslationLog(file, texts);
        log.Save(all: false);
        var old = new List<string>();
        foreach (var id in texts[ELanguageCode.en].Keys)
            if (string.Join(' ', log.FindOld(id)) is { Length: > 0 } codes)
                old.Add($"{id}: {codes}");
        return string.Join(", ", old);
    }
}
