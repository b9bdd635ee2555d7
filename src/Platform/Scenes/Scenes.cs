namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

/// <summary>Opens and closes scenes by name. What a scene holds is said once by <see cref="Define"/>.</summary>
public sealed class Scenes
{
    private readonly Dictionary<string, Action<Scene>> builders = [];
    private readonly Dictionary<string, Action<Scene>> folders = [];
    private readonly List<Scene> open = [];
    private readonly Stage stage;

    internal Scenes(Stage stage)
    {
        this.stage = stage;
        Kept = new Scene("");
        Kept.Open();
        Active = Kept;
    }

    public IReadOnlyList<Scene> Open => open;

    /// <summary>The scene that new objects belong to: the last one that was loaded alone, unless set.</summary>
    public Scene Active { get; set; }

    /// <summary>Objects that stay when scenes change.</summary>
    public Scene Kept { get; }

    public IEnumerable<string> Names => builders.Keys.Concat(folders.Keys).Order(StringComparer.Ordinal);

    public void Define(string name, Action<Scene> build) => builders[name] = build;

    /// <summary>Says what all scenes hold whose names begin with this one, which ends in a slash. The rest of the name says what to show.</summary>
    public void DefineFolder(string name, Action<Scene> build) => folders[name] = build;

    public Scene? Find(string name) => open.Find(s => s.Name == name);

    /// <summary>Builds and opens a scene at the start of the next frame; unless additive, it replaces all others.</summary>
    public async Task<Scene> LoadAsync(string name, bool additive = false)
    {
        var build = FindBuilder(name) ?? throw new ArgumentException($"There is no scene \"{name}\". There are: {NamesNear(name)}.");

        await stage.NextFrame();
        if (!additive)
            while (open.Count > 0)
                Close(open[^1]);

        var scene = new Scene(name);
        open.Add(scene);
        if (!additive)
            Active = scene;
        build(scene);
        scene.Open();
        await scene.Preparation;
        return scene;
    }

    public async Task UnloadAsync(string name)
    {
        await stage.NextFrame();
        if (Find(name) is { } scene)
            Close(scene);
    }

    internal void CloseAll()
    {
        while (open.Count > 0)
            Close(open[^1]);
    }

    /// <summary>Those of the same folder, or else those outside of folders.</summary>
    private string NamesNear(string name)
    {
        var folder = name[..(name.LastIndexOf('/') + 1)];
        var near = Names.Where(n => folder.Length > 0 && n.StartsWith(folder, StringComparison.Ordinal)).ToArray();
        return string.Join(
            ", ",
            near.Length > 0 ? near : Names.Select(static n => n[..(n.IndexOf('/') + 1)] is { Length: > 0 } f ? f + "…" : n).Distinct()
        );
    }

    private Action<Scene>? FindBuilder(string name) =>
        builders.GetValueOrDefault(name) ?? folders.GetValueOrDefault(name[..(name.LastIndexOf('/') + 1)]);

    private void Close(Scene scene)
    {
        scene.Close();
        open.Remove(scene);
        if (Active == scene)
            Active = open.Count > 0 ? open[^1] : Kept;
    }
}
