namespace Vorn.Tiel.Platform;

using System;
using System.IO;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Scenes that show the look, every control, and each layout with its samples: to be judged by eye. "gallery" leads to its
/// pages, "layout/Window_Name" shows a layout, whether its code is written or not.
/// </summary>
public static class Gallery
{
    private const string Prefix = "Gallery_";

    public static void Define(Scenes scenes)
    {
        var layouts = new Layouts.Layouts(Path.Combine(AppContext.BaseDirectory, "content", "layouts")) { AllowsUnwritten = true };
        foreach (string key in layouts.Keys)
            scenes.Define(NameOf(key), scene => Show(scene, layouts, key));
    }

    private static string NameOf(string key) =>
        !key.StartsWith(Prefix, StringComparison.Ordinal) ? $"layout/{key}"
        : key == "Gallery_Index" ? "gallery"
        : "gallery/" + key[Prefix.Length..].ToLowerInvariant();

    private static void Show(Scene scene, Layouts.Layouts layouts, string key)
    {
        var root = SceneObject.OnCanvas("canvas");
        root.AddComponent<Canvas>();
        root.AddComponent(new Drawn(static (pen, r) => pen.Field(Theme.Battle, r)));
        var bars = SceneObject.OnCanvas("bars", root.Transform);
        bars.Area.Pivot = default;
        bars.AddComponent(new Drawn(static (pen, _) => DrawBars(pen)));
        scene.Add(root);
        var shown = layouts.Find(key)!.Instantiate(root.Transform);
        if (shown.GetComponent<Panel>() is { Kind: PanelKind.Field })
            (bars.Transform.SiblingIndex, bars.ActiveSelf) = (1, shown.Area.Padding.Top > Theme.TopBar);
        foreach (var list in root.GetComponentsInChildren<ListView>())
            if (list.Source is null)
                list.Show(new Samples(list));
    }

    /// <summary>They lie over pages and under windows.</summary>
    private static void DrawBars(Pen pen)
    {
        pen.TopBar("24", 0.62f, "128,450", "2,315");
        pen.NavBar(2, "Battle");
    }

    /// <summary>Rows of all kinds in turn, which show their samples.</summary>
    private sealed class Samples(ListView list) : IListSource
    {
        private readonly string[] kinds = [.. list.Cells.Keys];

        public int Count => Math.Max(20, kinds.Length);

        public string KindOf(int index) => kinds[index % kinds.Length];

        public void Show(ListCell cell) { }
    }
}
