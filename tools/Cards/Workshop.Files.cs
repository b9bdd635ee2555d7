namespace Vorn.Tiel.Cards;

using System.Text.RegularExpressions;

/// <summary>
/// The files that the game reads. What isn't told by cards and mobs stays in them as it is. They may be in conflict: then this
/// resolves it, as the files of cards and mobs say all that is theirs.
/// </summary>
internal sealed partial class Workshop
{
    private const string Tables = "content/tables";

    /// <summary>The files that say something else than those of cards and mobs, and what they have to say.</summary>
    public IEnumerable<(string Path, string Text)> FindChanges() =>
        from file in WriteFiles()
        let path = Resolve(file.Path)
        where !File.Exists(path) || readFile(path) != file.Text
        select file;

    /// <summary>Names of numbers in windows that nobody has written. Unlike those of cards, they stand in content/texts only.</summary>
    public IEnumerable<string> FindMissingTexts()
    {
        var known = readFile(Resolve("content/texts/en.txt")).Split('\n').Select(line => line.Split(',')[0]).ToHashSet();
        return tables
            .Attributes.Values.SelectMany(row => AttributeText().Matches($"{row}"))
            .Select(text => text.Groups["id"].Value)
            .Distinct()
            .Where(id => !known.Contains(id))
            .Select(id => $"content/texts/en.txt: there is no text '{id}', which a card's window shows");
    }

    private IEnumerable<(string Path, string Text)> WriteFiles()
    {
        yield return ($"{Tables}/card.json", Row.Join(tables.Cards.Values));
        yield return ($"{Tables}/card_attr.json", Row.Join(tables.Attributes.Values));
        yield return ($"{Tables}/rune.json", Row.Join(tables.Runes.Values));
        yield return ($"{Tables}/item.json", WriteItems());
        yield return ($"{Tables}/proj.json", Row.Join(tables.Shots));
        yield return ($"{Tables}/obstacle.json", Row.Join(tables.Obstacles));
        yield return ($"{Tables}/mob.json", Row.Join(tables.Mobs.Values));
        yield return ($"{Tables}/mob_vital.json", Row.Join(tables.Vitals));
        yield return ($"{Tables}/mob_info.json", Row.Join(tables.Album.Values));
        yield return ("content/looks/cards.txt", WriteLooks(tables.CardLooks, CardFolder));
        yield return ("content/looks/mobs.txt", WriteLooks(tables.MobLooks, MobFolder));
        yield return ("src/Client/Models/Cards/Attributes/EAttributeType.g.cs", WriteKeywords());
        yield return ("content/texts/en.txt", WriteTexts("en", static text => text.English));
        yield return ("content/texts/ko.txt", WriteTexts("ko", static text => text.Korean));
    }

    private static string WriteLooks(SortedDictionary<int, string> looks, string source) =>
        $"# Written from {source}: change it there.\n\n{string.Concat(looks.Select(look => $"{look.Key} {look.Value}\n"))}";

    private string WriteItems()
    {
        var others = ItemRow()
            .Matches(readFile(Resolve($"{Tables}/item.json")))
            .Where(item => item.Groups["category"].Value is not ("card" or "rune"))
            .Select(item => (Id: Number(item.Groups["id"].Value), Row: item.Value));
        return Row.Join(
            others
                .Concat(tables.Items.Select(item => (Id: item.Key, Row: $"{item.Value}")))
                .OrderBy(item => item.Id)
                .Select(item => item.Row)
        );
    }

    /// <summary>Ids that players own stay what they are.</summary>
    private ILookup<(int Card, int Slot), int> ReadRuneIds() =>
        RuneRow()
            .Matches(readFile(Resolve($"{Tables}/rune.json")))
            .ToLookup(
                rune => (Number(rune.Groups["card"].Value), Number(rune.Groups["slot"].Value)),
                rune => Number(rune.Groups["id"].Value)
            );

    private ILookup<int, int> ReadPages() =>
        AlbumRow()
            .Matches(readFile(Resolve($"{Tables}/mob_info.json")))
            .ToLookup(page => Number(page.Groups["mob"].Value), page => Number(page.Groups["page"].Value));

    /// <summary>Replaces what the file says of cards and mobs. A new text comes after the ones before it in the alphabet.</summary>
    private string WriteTexts(string language, Func<(string English, string? Korean), string?> choose)
    {
        var texts = tables.Texts.Where(text => choose(text.Value) is not null).ToDictionary(text => text.Key, text => choose(text.Value)!);
        var lines = new List<string>();
        foreach (var line in readFile(Resolve($"content/texts/{language}.txt")).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var id = line.Split(',')[0];
            if (texts.Remove(id, out var text))
                lines.Add($"{id},{text}");
            else if (!OwnText().IsMatch(id))
                lines.Add(line);
        }

        foreach (var (id, text) in texts.OrderBy(text => text.Key, StringComparer.Ordinal))
            lines.Insert(lines.FindLastIndex(line => string.CompareOrdinal(line.Split(',')[0], id) < 0) + 1, $"{id},{text}");
        return string.Concat(lines.Select(line => $"{line}\n"));
    }

    [GeneratedRegex("""^\{"id_item": (?<id>\d+), "category": "(?<category>\w+)".*\}""", RegexOptions.Multiline)]
    private static partial Regex ItemRow();

    [GeneratedRegex(
        """
            "sid_(name|tooltip|measure|star7)": "(?<id>\w+)"
            """
    )]
    private static partial Regex AttributeText();

    [GeneratedRegex("""^\{"id_rune": (?<id>\d+), "id_card": (?<card>\d+), "type": (?<slot>\d)""", RegexOptions.Multiline)]
    private static partial Regex RuneRow();

    /// <summary>Ids of texts that files tell, and what git leaves where two people changed them.</summary>
    [GeneratedRegex(@"^(card_(name|info|skill)_\d+(_skill_info)?|rune_(name|tip)_\d+|mob_(name|title|info)_\d+|[<=>]{7}.*)$")]
    private static partial Regex OwnText();

    [GeneratedRegex("""^\{"sn": (?<page>\d+),.*"mob_name_(?<mob>\d+)""", RegexOptions.Multiline)]
    private static partial Regex AlbumRow();
}
