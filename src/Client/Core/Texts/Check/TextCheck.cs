namespace Vorn.Tiel.Texts;

using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Looks for what is wrong with the texts: ids that code, layouts or tables use and nobody has written, ids that stand twice,
/// translations that leave out a part of the original or only repeat it, and tournaments that call their card by an old name.
/// </summary>
public sealed partial class TextCheck
{
    private readonly string root;
    private readonly TableMap tables;
    private readonly Dictionary<ELanguageCode, Dictionary<string, string>> languages = [];

    /// <param name="root">The folder of the whole project.</param>
    public TextCheck(string root)
    {
        this.root = root;
        tables = ContentTables.Load(Path.Combine(root, "content", "tables"));
        foreach (var code in Enum.GetValues<ELanguageCode>())
            if (File.Exists(PathOf(code)))
                Read(code);
        foreach (var (code, texts) in languages)
        foreach (var (id, text) in texts)
            Compare(code, id, text);
        FindOldNames();
        FindUnwritten();
        Log = new TranslationLog(Path.Combine(root, "tools", "translated.txt"), languages);
    }

    public TranslationLog Log { get; }

    /// <summary>One line for each fault; none if all is well.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>English lines that have no translation to a language yet; the game shows them as they are.</summary>
    public IEnumerable<string> FindUntranslated(ELanguageCode code) =>
        English
            .Where(text => !languages.TryGetValue(code, out var texts) || !texts.ContainsKey(text.Key))
            .Select(static t => $"{t.Key},{t.Value}");

    /// <summary>English texts that have changed since they were translated, each with the languages that ask for it.</summary>
    public IEnumerable<string> FindOutdated() =>
        from text in English
        let old = string.Join(' ', Log.FindOld(text.Key))
        where old.Length > 0
        select $"{text.Key},{text.Value} ({old})";

    private Dictionary<string, string> English => languages[ELanguageCode.en];

    private string PathOf(ELanguageCode code) => Path.Combine(root, "content", "texts", $"{code}.txt");

    private void Read(ELanguageCode code)
    {
        var texts = languages[code] = [];
        foreach (var (index, line) in File.ReadLines(PathOf(code)).Index())
        {
            if (line.IndexOf(',') is not (> 0 and var comma))
                continue;

            if (!Id().IsMatch(line[..comma]))
                Fault(code, index, $"\"{line[..comma]}\" is no id");
            else if (!texts.TryAdd(line[..comma], line[(comma + 1)..]))
                Fault(code, index, $"{line[..comma]} stands twice");
        }
    }

    private void Fault(ELanguageCode code, int index, string what) => Faults.Add($"{code}.txt:{index + 1}: {what}");

    /// <summary>A text shows what its callers fill in, whatever the language.</summary>
    private void Compare(ELanguageCode code, string id, string text)
    {
        if (!English.TryGetValue(id, out var original))
            Faults.Add($"{code}.txt: {id} is unknown in English");
        else if (!Blanks(text).SetEquals(Blanks(original)))
            Faults.Add($"{code}.txt: {id} fills in {string.Join(' ', Blanks(text))}, in English {string.Join(' ', Blanks(original))}");
        else if (text.Trim().Length == 0)
            Faults.Add($"{code}.txt: {id} is empty");
        else if (
            code != ELanguageCode.en
            && text == original
            && Words().IsMatch(Tag().Replace(text, ""))
            && !id.StartsWith("country_", StringComparison.Ordinal)
        )
            Faults.Add($"{code}.txt: {id} is still English");

        try
        {
            _ = string.Format(CultureInfo.InvariantCulture, text, new object[10]);
        }
        catch (FormatException)
        {
            Faults.Add($"{code}.txt: {id} has a brace without its pair");
        }
    }

    /// <summary>A tournament's title repeats its card's name, whose words many languages bend: the first half of each stays.</summary>
    private void FindOldNames()
    {
        foreach (var (code, texts) in languages)
        foreach (var challenge in tables.challenge.Where(static c => c.rid_icon.StartsWith("card_icon_", StringComparison.Ordinal)))
            if (
                texts.TryGetValue(challenge.sid_name, out var title)
                && texts.TryGetValue(challenge.rid_icon.Replace("card_icon_", "card_name_", StringComparison.Ordinal), out var card)
                && !card.Split(' ', '-').All(word => title.Contains(word[..(word.Length / 2)], StringComparison.OrdinalIgnoreCase))
            )
                Faults.Add($"{code}.txt: {challenge.sid_name} should name {card}");
    }

    private static HashSet<string> Blanks(string text) => [.. Blank().Matches(text).Select(static m => m.Value)];

    private void FindUnwritten()
    {
        foreach (var (id, place) in FindInTables().Concat(FindInLayouts()).Concat(FindInCode()))
            if (!English.ContainsKey(id))
                Faults.Add($"{place}: there is no text {id}");
    }

    /// <summary>Columns with "sid" in their name, and what cards with a skill are asked for besides.</summary>
    private IEnumerable<(string Id, string Place)> FindInTables()
    {
        var skills = tables
            .card.Where(static card => card.card_attr_skill_ui is not ("" or "0"))
            .Select(SpriteNameUtility.GetCardSkillInfoSid);
        var columns =
            from name in tables.GetTableNames()
            from row in ((IEnumerable)tables.GetTableByName(name)).Cast<TableSchema>()
            from column in row.GetType().GetFields()
            where column.Name.Split('_').Contains("sid")
            let id = (string)column.GetValue(row)!
            where id.Length > 0
            select (id, $"{name}.json, {column.Name}");
        return columns.Concat(skills.Select(static id => (id, "card.json, card_attr_skill_ui")));
    }

    private IEnumerable<(string Id, string Place)> FindInLayouts()
    {
        return from path in Directory.EnumerateFiles(Path.Combine(root, "content", "layouts"), "*.layout", SearchOption.AllDirectories)
            let file = LayoutFile.Read(path, [])
            from node in All(file.Root)
            from id in node.Settings.Values.Where(static v => v.StartsWith('@')).Select(static v => v[1..]).Append(node.TextId)
            where Id().IsMatch(id)
            select (id, $"{file.Name}:{node.Line}");

        static IEnumerable<LayoutNode> All(LayoutNode node) => node.Children.SelectMany(All).Prepend(node);
    }

    private IEnumerable<(string Id, string Place)> FindInCode()
    {
        var finder = new CodeTexts(typeof(TextCheck).Assembly, typeof(JsonData).Assembly);
        return from path in Directory.EnumerateFiles(Path.Combine(root, "src", "Client"), "*.cs", SearchOption.AllDirectories)
            where !path.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal)
            from found in finder.Find(File.ReadAllText(path))
            select (found.Id, $"{Path.GetRelativePath(root, path)}:{found.Line}");
    }

    [GeneratedRegex(@"^\w+$")]
    private static partial Regex Id();

    /// <summary>A word or two may be the same in both languages, three are a text that was forgotten.</summary>
    [GeneratedRegex(@"(\p{L}{2,}\P{L}+){2}\p{L}{2,}")]
    private static partial Regex Words();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Blank();
}
