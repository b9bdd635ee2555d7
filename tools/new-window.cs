#:project ../src/Client/Client.csproj
#:property PublishAot=false
// Begins windows from a list of their fields: dotnet run tools/new-window.cs says how.
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Vorn.Tiel;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI;

if (args.Length < 3)
{
    Console.WriteLine(
        """
        Begins windows: writes their classes and first layouts from a list of their fields. Nothing that exists is overwritten.

          dotnet run tools/new-window.cs -- LIST AREA CLASS…

        LIST   a table, or a folder of *-templates.tsv. Each line is a class: number, class, base class, layout or "in:Owner", fields. A field
               reads name:kind, or name?:kind where it may be missing; see Types below.
        AREA   names the folders: Clan, Shop, Cards, Event …
        CLASS  WindowMailPresenter or Window_Mailbox. The classes that stand only in it come along.
        """
    );
    return 1;
}

var lines = new FieldList(args[0]);
foreach (string name in args[2..])
{
    if (lines.Find(name) is not { } line)
    {
        Console.Error.WriteLine($"{args[0]} has no class \"{name}\".");
        return 1;
    }

    foreach (var made in lines.Family(line).Where(static l => !Types.IsWritten(l.Class)))
        Write($"src/Client/Screens/{args[1]}/{made.Class}.cs", new ClassText(lines, made).ToString());
    if (line.Layout is { } layout && !LayoutText.Exists(layout))
        Write($"content/layouts/{args[1].ToLowerInvariant()}/{layout}.layout", new LayoutText(lines, line, args[1]).ToString());
}

return 0;

static void Write(string path, string text)
{
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    bool isNew = !File.Exists(path);
    if (isNew)
        File.WriteAllText(path, text);
    Console.WriteLine($"{(isNew ? "new " : "kept")} {path}");
}

/// <summary>A class of the list.</summary>
internal sealed record Line(string Class, string Base, string Place, Field[] Fields)
{
    public string? Layout => Place.Contains(':') ? null : Place.Split(';')[0].Trim();

    /// <summary>The class without what it is shown with.</summary>
    public string PlainBase => Base.Split('<')[0];

    public bool IsRecord => Base == "record";

    public bool IsIn(string owner) => Place.StartsWith("in:", StringComparison.Ordinal) && Place[3..].Split(',', ';')[0].Trim() == owner;

    public bool IsCellOf(string owner) => Regex.IsMatch(Place, $"list cell \".*\" of {owner}$");

    public string CellName => Place.Split('"')[1];
}

internal sealed record Field(string Name, string Kind, bool IsOptional)
{
    public bool IsList => Kind.EndsWith("[]", StringComparison.Ordinal);

    public string Item => Kind.TrimEnd('[', ']').Split('.')[^1];

    /// <summary>"goldRoot" holds the fields behind it that begin with "gold".</summary>
    public string? Group =>
        Kind is "object" or "rect" && Regex.Match(Name, "^(.{3,}?)(Root|Node|Section)$") is { Success: true } m ? m.Groups[1].Value : null;

    /// <summary>"clanNameText" reads "Clan name".</summary>
    public string Spoken => Speak(Regex.Replace(Name, "(?<=.)(Text|Button|Toggle|Image|Root|Input)\\d*$", ""));

    public static string Speak(string name) =>
        char.ToUpperInvariant(name[0]) + Regex.Replace(name[1..], "[A-Z]", static m => " " + m.Value.ToLowerInvariant());

    public bool Says(params ReadOnlySpan<string> words)
    {
        foreach (string word in words)
            if (Name.Contains(word, StringComparison.OrdinalIgnoreCase))
                return true;
        return false;
    }
}

internal sealed class FieldList
{
    private readonly Line[] lines;

    public FieldList(string path)
    {
        string[] files = Directory.Exists(path) ? Directory.GetFiles(path, "*-templates.tsv") : [path];
        lines = [.. files.SelectMany(File.ReadLines).Select(static l => l.Split('\t')).Where(static c => c.Length >= 4).Select(Read)];
    }

    public Line? Find(string name) => lines.FirstOrDefault(l => l.Class == name || l.Layout == name);

    /// <summary>The class of a field; two classes may have records of one name.</summary>
    public Line? FindIn(Line owner, string name) => RecordsOf(owner.Class).FirstOrDefault(r => r.Class == name) ?? Find(name);

    public Line[] CellsOf(string owner) => [.. lines.Where(l => l.IsCellOf(owner))];

    /// <summary>A class, those that it derives from, and all that stands only in it.</summary>
    public IEnumerable<Line> Family(Line line) =>
        lines
            .Where(l => !l.IsRecord && (l.IsIn(line.Class) || l.IsCellOf(line.Class) || l.Class == line.PlainBase))
            .SelectMany(Family)
            .Prepend(line);

    /// <summary>The presenter form at the root of a class, with what it is shown with.</summary>
    public string FormOf(Line line) => Find(line.PlainBase) is { } parent ? FormOf(parent) : line.Base;

    public bool IsDerivedFrom(string name) => lines.Any(l => l.PlainBase == name);

    public Line[] RecordsOf(string owner) => [.. lines.Where(l => l.IsRecord && l.IsIn(owner))];

    private static Line Read(string[] columns) =>
        new(
            columns[1].Split('.')[^1],
            columns[2],
            columns[3],
            [
                .. (columns.ElementAtOrDefault(4) ?? "")
                    .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(static f => f.Split(':', 2))
                    .Where(static f => f is [not "closeButton", not "RecyclingListView"]) // frames and lists have them
                    .Select(static f => new Field(char.ToLowerInvariant(f[0][0]) + f[0][1..].TrimEnd('?'), f[1], f[0].EndsWith('?'))),
            ]
        );
}

/// <summary>What a kind of field is called in code, and which part of a layout suits it.</summary>
internal static class Types
{
    private static readonly Dictionary<string, string> Kinds = new()
    {
        ["text"] = "TextSetter",
        ["plain"] = "Label",
        ["object"] = "SceneObject",
        ["rect"] = "Area",
        ["button"] = "Button",
        ["image"] = "Image",
        ["activator"] = "StateActivator",
        ["toggle"] = "Toggle",
        ["bar"] = "BarImageScaler",
        ["animator"] = "Animator",
        ["scroller"] = "SimpleScrollerDataProvider",
        ["scroll"] = "ScrollView",
        ["input"] = "TextInput",
        ["slider"] = "Slider",
        ["dropdown"] = "DropDown",
        ["canvasgroup"] = "CanvasGroup",
        ["asset"] = "Template",
        ["number"] = "float",
        ["color"] = "SKColor",
        ["vector"] = "Vector3",
    };

    private static readonly string[] Plain = ["float", "bool", "string"];

    private static readonly ILookup<string, Type> Known = new[]
    {
        typeof(InterfaceAssets).Assembly,
        typeof(List<>).Assembly,
        typeof(HashSet<>).Assembly,
    }
        .Concat(typeof(InterfaceAssets).Assembly.GetReferencedAssemblies().Select(Assembly.Load))
        .Distinct()
        .SelectMany(static a => a.GetExportedTypes())
        .ToLookup(static t => t.Name.Split('`')[0]);

    /// <summary>How a class starts until somebody writes it.</summary>
    public const string BegunMark = "#pragma warning disable CS0169, CS0414 // until all fields are used";

    private static readonly HashSet<string> Begun =
    [
        .. Directory
            .EnumerateFiles("src/Client/Screens", "*.cs", SearchOption.AllDirectories)
            .Where(static f => File.ReadLines(f).FirstOrDefault() == BegunMark)
            .Select(static f => Path.GetFileNameWithoutExtension(f)),
    ];

    public static string Name(string kind) => Kinds.GetValueOrDefault(kind, kind);

    public static bool IsPlain(string name) => Plain.Contains(name) || Find(name) is { } type && Values.CanParse(type);

    public static bool NeedsParts(string name) =>
        Find(name) is { } type && PartFields.Of(type).Parts.Values.Any(static p => p is { IsOptional: false, IsPlain: false });

    public static bool IsKnown(string name) => Plain.Contains(name) || Find(name) != null;

    /// <summary>No class that this program has begun and nobody has gone on with.</summary>
    public static bool IsWritten(string name) => IsKnown(name) && !Begun.Contains(name);

    /// <summary>The game's own class first, where others have the same name.</summary>
    public static Type? Find(string name) =>
        Known[name]
            .OrderByDescending(static t => t.Namespace?.StartsWith("Vorn.Tiel", StringComparison.Ordinal))
            .ThenByDescending(static t => t.IsGenericType)
            .FirstOrDefault();
}

/// <summary>The class of a presenter, with its fields and a setup that is still to be written.</summary>
internal sealed class ClassText(FieldList list, Line line)
{
    private readonly SortedSet<string> usings = new(StringComparer.Ordinal);
    private readonly StringBuilder body = new();

    public override string ToString()
    {
        bool isPresenter = !line.Base.StartsWith("component", StringComparison.Ordinal);
        string parent = isPresenter ? line.Base : "Component";
        bool hasSetup = Regex.IsMatch(list.FormOf(line), "^(Window|Tooltip)?Presenter\\b");
        var records = list.RecordsOf(line.Class);
        string[] family = [.. list.Family(line).Concat(records).Select(static l => l.Class)];
        if (line.Layout is { } layout)
            body.Append($"[ResourceKey(\"{layout}\")]\n");
        if (!isPresenter)
        {
            Use("PartAttribute");
            body.Append("[JoinsParts]\n");
        }

        string kept = list.IsDerivedFrom(line.Class) ? "" : "sealed ";
        body.Append($"public {kept}class {line.Class} : {parent}\n{{\n");
        foreach (Match type in Regex.Matches(hasSetup ? $"{parent} {list.FormOf(line)}" : parent, "\\w+"))
            Use(type.Value);
        AddFields(line, family, "    ");
        if (hasSetup)
            body.Append($"    protected override void OnSetup({Parameters()}) => throw new NotImplementedException();\n");
        foreach (Match choice in Regex.Matches(line.Base, $"{line.Class}\\.(\\w+)"))
            body.Append($"\n    public enum {choice.Groups[1].Value}\n    {{\n    }}\n");
        foreach (var record in records)
        {
            body.Append($"\n    private sealed class {record.Class}\n    {{\n");
            AddFields(record, family, "        ");
            body.Append("    }\n");
        }

        if (hasSetup)
            usings.Add("System");
        usings.Remove("Vorn.Tiel");
        usings.Remove("Vorn.Tiel.UI");
        string head = string.Concat(
            usings.OrderByDescending(static u => u.StartsWith("System", StringComparison.Ordinal)).Select(static u => $"using {u};\n")
        );
        return $"{Types.BegunMark}\nnamespace Vorn.Tiel.UI;\n\n{head}\n{body.ToString().Replace("\n\n}", "\n}").Replace("\n\n    }", "\n    }")}}}\n";
    }

    private void AddFields(Line owner, string[] family, string indent)
    {
        foreach (var field in owner.Fields)
        {
            string type = Types.Name(field.Item);
            if (!Types.IsKnown(type) && !family.Contains(type))
            {
                Console.WriteLine($"     {owner.Class}.{field.Name} waits for {type}");
                continue;
            }

            Use("PartAttribute");
            Use(type);
            body.Append($"{indent}[Part]\n{indent}private readonly {type}");
            body.Append(
                (field.IsList, Types.IsPlain(type), field.IsOptional) switch
                {
                    (true, _, _) => $"[] {field.Name} = [];",
                    (_, true, _) => type == "string" ? $" {field.Name} = \"\";" : $" {field.Name};",
                    (_, _, true) => $"? {field.Name};",
                    _ => $" {field.Name} = null!;",
                }
            );
            body.Append("\n\n");
        }
    }

    private void Use(string type)
    {
        if (Types.Find(type)?.Namespace is { } space)
            usings.Add(space);
    }

    /// <summary>What the presenter is shown with, named after its types.</summary>
    private string Parameters()
    {
        string form = list.FormOf(line);
        int open = form.IndexOf('<');
        if (open < 0)
            return "";

        var types = new List<string>();
        int depth = 0,
            from = open + 1;
        for (int i = from; i < form.Length; i++)
        {
            depth += form[i] switch
            {
                '<' => 1,
                '>' => -1,
                _ => 0,
            };
            if (depth < 0 || (depth == 0 && form[i] == ','))
            {
                types.Add(form[from..i].Trim());
                from = i + 1;
            }
        }

        var names = new HashSet<string>();
        return string.Join(", ", types.Select(type => $"{type} {Name(type, names)}"));
    }

    private static string Name(string type, HashSet<string> taken)
    {
        string word = Regex.Matches(type, "\\w+")[^1].Value;
        string name = word switch
        {
            "int" or "long" or "float" or "double" => "value",
            "string" => "text",
            "bool" => "isSo",
            "Unit" => "onDone",
            _ => Regex.Replace(word, "^[IE](?=[A-Z][a-z])", ""),
        };
        name = char.ToLowerInvariant(name[0]) + name[1..];
        for (int i = 2; !taken.Add(name); i++)
            name = name.TrimEnd('2', '3', '4', '5', '6', '7') + i;
        return name;
    }
}

/// <summary>A layout that shows every field once, in a frame that suits the window: to be arranged by hand from there on.</summary>
internal sealed class LayoutText(FieldList list, Line line, string area)
{
    private static readonly string[] Hues = ["shop", "cards", "battle", "clan", "event"];
    private static readonly string[] Ways =
    [
        "ok",
        "confirm",
        "purchase",
        "yes",
        "join",
        "receive",
        "send",
        "select",
        "use",
        "create",
        "open",
    ];

    private static readonly Layouts Layouts = new(Path.Combine("content", "layouts"));

    private readonly StringBuilder text = new();

    public static bool Exists(string layout) => Layouts.Contains(layout);

    public override string ToString()
    {
        string start = line.Layout!.Split('_')[0];
        string kind = start switch
        {
            "Window" => Has("scroller") || line.Layout.StartsWith("Window_Full", StringComparison.Ordinal) ? "window" : "popup",
            "Clip" => "clip",
            "Tooltip" => Has("button") ? "menu" : "tooltip",
            "Noti" => "toast",
            "Slot" => "cell",
            "Contents" => "page",
            _ => "column",
        };
        string hue = area.ToLowerInvariant();
        text.Append($"{kind} {line.Class}{(start is "Window" or "Contents" && Hues.Contains(hue) ? $" hue={hue}" : "")}");
        bool hasHead = start == "Window" && !line.Fields.Any(IsTitle);
        text.Append(
            hasHead ? $" \"{Field.Speak(string.Join("", line.Layout.Split('_')[1..]))}\"\n"
            : start == "Window" ? " head=150\n"
            : "\n"
        );
        if (kind is "cell" or "toast")
            AddRow(line, 1);
        else
            Add(line, 1, start is "Window" or "Contents", kind == "menu" ? 1 : 3);
        return text.ToString();
    }

    private static bool IsTitle(Field field) => field.Kind is "text" or "plain" && field.Name == "titleText";

    private bool Has(string kind) => line.Fields.Any(f => f.Kind == kind);

    /// <summary>The fields that a part can fill and whose class exists or comes along, those of the classes above it first.</summary>
    private Field[] FieldsOf(Line owner) =>
        [
            .. (list.Find(owner.PlainBase) is { } parent ? FieldsOf(parent) : []),
            .. owner.Fields.Where(f =>
                !Types.IsPlain(Types.Name(f.Item))
                && (
                    Types.IsKnown(Types.Name(f.Item))
                    || list.Family(line).Any(l => l.Class == f.Item || list.RecordsOf(l.Class).Any(r => r.Class == f.Item))
                )
            ),
        ];

    private int CountParts(Line owner) =>
        FieldsOf(owner).Sum(f => list.FindIn(owner, f.Item) is { } made && !Types.IsWritten(made.Class) ? CountParts(made) : 1);

    /// <summary>Choices above, one thing below the other, and what leads on at the foot.</summary>
    private void Add(Line owner, int depth, bool mayScroll, int buttonsInRow)
    {
        var fields = FieldsOf(owner);
        var tabs = fields.Where(static f => f.Item == "toggle").ToArray();
        var buttons = fields.Where(static f => f.Item == "button").ToArray();
        if (depth == 1 && line.Layout!.StartsWith("Window", StringComparison.Ordinal) && fields.FirstOrDefault(IsTitle) is { } title)
        {
            Put(depth, $"heading {title.Name} height=134 size=60 ink=white \"{Field.Speak(string.Concat(line.Layout!.Split('_')[1..]))}\"");
            fields = [.. fields.Where(f => f != title)];
        }

        var rest = fields.Except(buttons).Except(tabs).OrderBy(static f => f.Kind == "scroller").ToArray();
        if (tabs.Length > 0)
            Put(depth, "tabs");
        foreach (var tab in tabs)
            Put(depth + 1, $"tab {tab.Name} \"{tab.Spoken}\"");

        bool scrolls = mayScroll && rest is [.., { Kind: not "scroller" }] && CountParts(owner) > 10;
        if (scrolls)
            Put(depth, "scroll");
        int inner = depth + (scrolls ? 1 : 0);
        string? group = null;
        foreach (var field in rest)
        {
            if (group != null && !field.Name.StartsWith(group, StringComparison.Ordinal))
                group = null;
            Add(owner, field, inner + (group is null ? 0 : 1));
            group ??= field.Group;
        }

        foreach (var row in buttons.Chunk(buttonsInRow))
        {
            if (row.Length > 1)
                Put(depth, "row");
            foreach (var button in row)
                AddButton(button, depth + (row.Length > 1 ? 1 : 0), "");
        }
    }

    /// <summary>A picture, what it is, and what can be done with it, side by side.</summary>
    private void AddRow(Line owner, int depth)
    {
        var fields = FieldsOf(owner);
        var pictures = fields.Where(static f => Part(f) is "picture" or "card" or "portrait").ToArray();
        var buttons = fields.Where(static f => f.Item == "button").ToArray();
        foreach (var field in pictures)
            Add(owner, field, depth);
        Put(depth, "column gap=4");
        foreach (var field in fields.Except(pictures).Except(buttons))
            if (field.Item is "text" or "plain" && !field.Says("title", "name"))
                Put(depth + 1, $"note {field.Name} \"{field.Spoken}\"");
            else
                Add(owner, field, depth + 1);
        foreach (var button in buttons)
            AddButton(button, depth, " width=200");
    }

    private void AddButton(Field button, int depth, string size) =>
        Put(depth, $"button {button.Name}{size}{(button.Says(Ways) ? " hue=go" : "")} \"{button.Spoken}\"");

    private void Add(Line owner, Field field, int depth)
    {
        if (field.Kind == "scroller")
        {
            Put(depth, $"list {field.Name}");
            foreach (var cell in list.CellsOf(owner.Class))
            {
                Put(depth + 1, $"cell {cell.CellName}:{cell.Class} height=content");
                AddRow(cell, depth + 2);
            }
        }
        else if (field.Item is "text" or "plain" || (field.Item == "object" && field.Name.EndsWith("Text", StringComparison.Ordinal)))
        {
            AddText(field, depth);
        }
        else if (list.FindIn(owner, field.Item) is { } made && (made.IsRecord || !Types.IsWritten(made.Class)))
        {
            Put(depth, $"column {field.Name}");
            Add(made, depth + 1, false, 3);
        }
        else
        {
            string part = Part(field);
            string sample = part switch
            {
                "picture" => $" icon={Sign(field) ?? "Star"}",
                "card" => " id=12009",
                _ => "",
            };
            Put(depth, $"{part} {field.Name}{sample}");
            if (!char.IsUpper(part[0]) && Types.NeedsParts(Types.Name(field.Item)))
                Put(depth + 1, "rest");
        }
    }

    private void AddText(Field field, int depth) =>
        Put(
            depth,
            Sign(field) is { } sign && !field.Says("name", "title")
                ? $"amount {field.Name} icon={sign} \"1,200\""
                : $"{(field.Says("title", "name") ? "title" : field.Says("desc", "info", "msg", "content") ? "text" : "label")} {field.Name} \"{field.Spoken}\""
        );

    /// <summary>The layout or piece that draws a class, or the plain part that suits the field.</summary>
    private static string Part(Field field)
    {
        var type = Types.Find(Types.Name(field.Item));
        if (type?.GetCustomAttribute<ResourceKeyAttribute>() is { ResourceKey: var layout } && Layouts.Contains(layout))
            return layout;

        return field.Item switch
        {
            "image" => "picture",
            "input" => "input",
            "slider" => "slider",
            "dropdown" => "choice",
            "scroll" => "scroll",
            _ => type?.GetCustomAttribute<JoinsPartsAttribute>()?.Kind ?? "column",
        };
    }

    /// <summary>A sign whose name the field's name holds.</summary>
    private static string? Sign(Field field) =>
        Icons.Names.OrderByDescending(static n => n.Length).FirstOrDefault(name => name.Length > 2 && field.Says(name));

    private void Put(int depth, string part) => text.Append(' ', depth * 4).Append(part).Append('\n');
}
