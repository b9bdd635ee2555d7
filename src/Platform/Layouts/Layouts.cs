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
            foreach (string path in Directory.EnumerateFiles(folder, "*.layout", SearchOption.AllDirectories))
                paths[Path.GetFileNameWithoutExtension(path)] = path;
    }

    public IEnumerable<string> Keys => paths.Keys.Concat(files.Keys).Distinct().Order(StringComparer.Ordinal);

    public IEnumerable<string> PartNames => parts.Keys.Order(StringComparer.Ordinal);

    /// <summary>Gives a part the text of an id, now and whenever the language changes. Without it parts show their samples.</summary>
    public Action<SceneObject, string>? TextBinder { get; set; }

    public void DefinePart(string kind, PartBuilder build) => parts[kind] = build;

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
    public Template? Find(string key) => Contains(key) ? new Template(key, () => Build(key)) : null;

    public bool Contains(string key) => files.ContainsKey(key) || paths.ContainsKey(key);

    public SceneObject Build(string key) => new LayoutBuilder(this, Load(key)).Build();

    internal LayoutFile Load(string key)
    {
        if (!files.TryGetValue(key, out var file))
            files[key] = file = LayoutFile.Read(paths[key]);
        return file;
    }

    internal PartBuilder? FindPart(string kind) => parts.GetValueOrDefault(kind);

    internal Type? FindComponent(string name) => components.GetValueOrDefault(name);
}
