namespace Vorn.Tiel.Platform;

using System;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Scenes that show the look, every control, and each layout with its samples: to be judged by eye. "gallery" leads to its
/// pages, "layout/Window_Name" shows a layout, whether its code is written or not, and "long/Window_Name" the same in a
/// language with long words.
/// </summary>
public static class Gallery
{
    private const string Prefix = "Gallery_";

    /// <param name="bind">See <see cref="Layouts.Layouts.TextBinder"/>.</param>
    public static void Define(Scenes scenes, Action<Label, string>? bind = null)
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "layouts");
        var layouts = new Layouts.Layouts(folder) { AllowsUnwritten = true, TextBinder = bind };
        var longLayouts = new Layouts.Layouts(folder)
        {
            AllowsUnwritten = true,
            Reword = Lengthen,
            TextBinder = bind is null ? null : bind + (static (label, _) => label.Text = Lengthen(label.Text)),
        };
        foreach (var key in layouts.Keys)
        {
            scenes.Define(NameOf(key), scene => Show(scene, layouts, key));
            scenes.Define($"long/{key}", scene => Show(scene, longLayouts, key));
        }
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
        bars.AddComponent(new Drawn(DrawBars));
        var shown = layouts.Find(key)!.Instantiate(root.Transform);
        root.AddComponent<GalleryExit>();
        scene.Add(root);
        if (shown.GetComponent<Panel>() is { Kind: PanelKind.Field })
            (bars.Transform.SiblingIndex, bars.ActiveSelf) = (1, shown.Area.Padding.Top > Theme.TopBar);
        foreach (var list in root.GetComponentsInChildren<ListView>())
            if (list.Source is null)
                list.Show(new Samples(list));
    }

    /// <summary>Makes a text as long as the longest translations are; numbers stay.</summary>
    public static string Lengthen(string text)
    {
        var words = Regex.Replace(text, @"\{[^}]*\}", "");
        return words.Any(char.IsLetter) ? $"{text} {words[..((words.Length + 1) / 2)].ToLowerInvariant()}" : text;
    }

    /// <summary>They lie over pages and under windows.</summary>
    private static void DrawBars(Pen pen, SKRect r)
    {
        pen.TopBar("24", 0.62f, "128,450", "2,315");
        using (pen.At(0, r.Height - Theme.Height))
            pen.NavBar(2, "Arena");
    }

    /// <summary>Rows of all kinds in turn, which show their samples.</summary>
    private sealed class Samples(ListView list) : IListSource
    {
        private readonly string[] kinds = [.. list.Cells.Keys];

        public int Count => kinds.Length == 0 ? 0 : Math.Max(20, kinds.Length);

        public string KindOf(int index) => kinds[index % kinds.Length];

        public void Show(ListCell cell) { }
    }
}
