namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;

/// <summary>All layouts of a folder by key, the parts they are put together from, and the component classes they may carry.</summary>
public sealed class Layouts
{
    private readonly Dictionary<string, string> paths = [];
    private readonly Dictionary<string, LayoutFile> files = [];
    private readonly Dictionary<string, PartBuilder> parts = [];
    private readonly Dictionary<string, Type> components = [];

    /// <param name="folder">Searched with all below it; a layout's key is its file's name without ending.</param>
    public Layouts(string folder)
    {
        if (Directory.Exists(folder))
            foreach (var path in Directory.EnumerateFiles(folder, "*.layout", SearchOption.AllDirectories))
                paths[Path.GetFileNameWithoutExtension(path)] = path;
        StandardParts.Define(this);
        DefineComponents(typeof(Layouts).Assembly);
    }

    public IEnumerable<string> Keys => paths.Keys.Concat(files.Keys).Distinct().Order(StringComparer.Ordinal);

    public IEnumerable<string> PartNames => parts.Keys.Order(StringComparer.Ordinal);

    /// <summary>Gives letters the text of an id, now and whenever the language changes. Without it they show samples and ids.</summary>
    public Action<Label, string>? TextBinder { get; set; }

    /// <summary>Changes all texts that layouts show by themselves: to see whether there is room for longer ones.</summary>
    public Func<string, string>? Reword { get; set; }

    /// <summary>Whether a layout may name classes that don't exist yet: to look at a window before its code is written.</summary>
    public bool AllowsUnwritten { get; set; }

    public void DefinePart(string kind, PartBuilder build) => parts[kind] = build;

    /// <summary>Adds something to a part that exists, after it is built.</summary>
    public void ExtendPart(string kind, PartBuilder more) => parts[kind] += more;

    /// <summary>Makes all component classes of an assembly known by their names.</summary>
    public void DefineComponents(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (type is { IsAbstract: false, IsGenericTypeDefinition: false } && type.IsSubclassOf(typeof(Component)))
                components[type.Name] = type;
    }

    /// <summary>Adds a layout that no file holds.</summary>
    public void Define(string key, string text) => files[key] = LayoutFile.Parse(key, text.Split('\n'));

    /// <summary>The template of a key, or none.</summary>
    public Template? Find(string key) => Contains(key) ? new Template(key, () => Build(key), type => Names(key, type)) : null;

    public bool Contains(string key) => files.ContainsKey(key) || paths.ContainsKey(key);

    public SceneObject Build(string key) => Begin(Load(key), null).Build();

    /// <summary>All mistakes of all layouts: what can't be read, what isn't known, and the fields that code needs and a file lacks.</summary>
    public IReadOnlyList<LayoutException> Check()
    {
        var mistakes = new List<LayoutException>();
        foreach (var key in Keys)
        {
            try
            {
                var file = paths.TryGetValue(key, out var path) ? LayoutFile.Read(path, mistakes) : files[key];
                Begin(file, mistakes).Build();
            }
            catch (LayoutException e)
            {
                mistakes.Add(e);
            }
        }

        return [.. mistakes.DistinctBy(static m => m.Message)];
    }

    internal LayoutFile Load(string key)
    {
        if (!files.TryGetValue(key, out var file))
            files[key] = file = LayoutFile.Read(paths[key]);
        return file;
    }

    /// <summary>Whether the first line of a layout names a class of this kind.</summary>
    private bool Names(string key, Type type) => Load(key).Root.Components.Any(name => type.IsAssignableFrom(FindComponent(name)));

    /// <summary>A stencil that stands alone has no line that gives it names.</summary>
    private LayoutBuilder Begin(LayoutFile file, List<LayoutException>? mistakes) =>
        file.IsStencil
            ? new LayoutBuilder(this, file, [new FieldOwner(null, 1)], new Stencil(LayoutNode.Empty), mistakes)
            : new LayoutBuilder(this, file, [], null, mistakes);

    internal PartBuilder? FindPart(string kind) => parts.GetValueOrDefault(kind);

    internal Type? FindComponent(string name) => components.GetValueOrDefault(name);
}
