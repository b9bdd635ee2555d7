namespace Vorn.Tiel.Cards;

using System.Globalization;

/// <summary>Reads the files of cards and mobs, and makes of them what the game reads: rows of tables, looks and texts.</summary>
internal sealed partial class Workshop
{
    public const string Keywords = "src/Battle/Tables/Constants/Cards/Keywords/keywords.txt";
    private const string CardFolder = "content/cards";
    private const string MobFolder = "content/mobs";

    /// <summary>Runes that a card gets from now on are numbered by card and slot.</summary>
    private const int RunesPerCard = 10;

    /// <summary>Of shots.</summary>
    private const int UsualSpeed = 5000;

    private readonly string root;
    private readonly Func<string, string> readFile;
    private readonly FaultList faults = new();
    private readonly Names names = new();
    private readonly TableRows tables = new();

    /// <param name="root">The folder of the whole project.</param>
    /// <param name="readFile">For tests that change what a file says.</param>
    public Workshop(string root, Func<string, string>? readFile = null)
    {
        this.root = root;
        this.readFile = readFile ?? File.ReadAllText;
        foreach (var line in Read(Keywords))
            faults.Try(line, () => names.Keywords.AddOnce(line.Key, Keyword.Read(line)));

        var cardFiles = FindFiles(CardFolder, names.Cards);
        var mobFiles = FindFiles(MobFolder, names.Mobs);
        List<(Line Line, int Id, Ability Ability)> shared = [];
        foreach (var line in Read($"{CardFolder}/shared.txt"))
            faults.Try(line, () => ReadShared(line.Key, line.Inner, shared));

        ReadCards(cardFiles, shared);
        ReadMobs(mobFiles);
    }

    /// <summary>File, line and what was expected; none if all is well.</summary>
    public List<string> Faults => faults.Faults;

    private string Resolve(string path) => Path.Combine(root, path);

    private List<Line> Read(string path) => Line.Read(Path.GetFileName(path), readFile(Resolve(path)));

    /// <summary>Files called "14051-nine-tails.txt". Others name them without the number.</summary>
    private List<(int Id, string Path)> FindFiles(string folder, Dictionary<string, int> ids)
    {
        List<(int Id, string Path)> files = [];
        foreach (var path in Directory.EnumerateFiles(Resolve(folder), "*-*.txt").Order(StringComparer.Ordinal))
        {
            var file = Path.GetFileName(path);
            var dash = file.IndexOf('-', StringComparison.Ordinal);
            if (int.TryParse(file[..dash], out var id) && !ids.ContainsValue(id) && ids.TryAdd(file[(dash + 1)..^4], id))
                files.Add((id, path));
            else
                faults.Add(file, 1, "expected a file called NUMBER-name.txt, with a number and a name that no other has");
        }

        return files;
    }

    private void ReadCards(List<(int Id, string Path)> files, List<(Line Line, int Id, Ability Ability)> shared)
    {
        Card[] cards = [.. files.Select(file => new Card(file.Id, Path.GetFileName(file.Path), Read(file.Path), names, faults))];
        var shown = cards.SelectMany(card => card.Shown).ToHashSet();
        foreach (var (line, id, ability) in shared)
            faults.Try(line, () => tables.Attributes.Add(id, ability.Write(id, shown.Contains(line.Key), names)));

        var runes = ReadRuneIds();
        foreach (var (file, card) in files.Zip(cards))
        {
            if (card.LacksDeed)
                faults.Add(Path.GetFileName(file.Path), 1, "expected a line 'deed' that shows what the card does");
            card.Write(tables, slot => runes[(file.Id, slot)].FirstOrDefault(file.Id * RunesPerCard + slot));
        }
    }

    private void ReadMobs(List<(int Id, string Path)> files)
    {
        var rounds = new Rounds(Read($"{MobFolder}/rounds.txt"));
        var pages = ReadPages();
        foreach (var (id, path) in files)
            new Mob(id, Path.GetFileName(path), Read(path), faults).Write(tables, names.Mobs, rounds, pages[id].FirstOrDefault(id));
    }

    private void ReadShared(string kind, Line line, List<(Line Line, int Id, Ability Ability)> abilities)
    {
        switch (kind)
        {
            case "ability":
                var ability = line.Inner;
                names.Abilities.AddOnce(ability.Key, Number(line.Key));
                abilities.Add((ability, Number(line.Key), Ability.Read(ability, names)));
                break;
            case "start":
                names.Starts.AddOnce(line.Key, Ability.Read(line, names));
                break;
            case "rune":
                names.Runes.AddOnce(line.Key, Rune.Read($"{line.Key} {line.Value}"));
                break;
            case "shot":
                ReadShot(line.Inner, Number(line.Key));
                break;
            case "obstacle":
                names.Obstacles.AddOnce(line.Value, Number(line.Key));
                tables.Obstacles.Add(new Row().Add("id_obstacle", Number(line.Key)).Add("rid_prefab", $"obstacle_{line.Key}"));
                break;
            default:
                throw new FormatException($"expected ability, start, rune, shot or obstacle, not '{kind}'");
        }
    }

    /// <param name="line">"NAME", or "NAME, speed 6000".</param>
    /// <param name="id">Of the shot.</param>
    private void ReadShot(Line line, int id)
    {
        var speed = line.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) switch
        {
            [] => UsualSpeed,
            ["speed", var number] => Unit.Number.Read(number),
            _ => throw new FormatException($"expected speed {UsualSpeed}, not '{line.Value}'"),
        };
        names.Shots.AddOnce(line.Key, id);
        tables.Shots.Add(new Row().Add("id_proj", id).Add("spd", speed).Add("rid_prefab", $"proj_{id}"));
    }

    private static int Number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
