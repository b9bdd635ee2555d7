namespace Vorn.Tiel.Platform;

using System;
using System.IO;

/// <summary>Scenes that show the look and every control, and each layout with its samples: to be judged by eye.</summary>
public static class Gallery
{
    public static void Define(Scenes scenes)
    {
        var layouts = new Layouts.Layouts(Path.Combine(AppContext.BaseDirectory, "content", "layouts")) { AllowsUnwritten = true };
        foreach (string key in layouts.Keys)
            scenes.Define($"layout/{key}", scene => Open(scene).AddLayout(layouts, key));
    }

    private static SceneObject Open(Scene scene)
    {
        var root = SceneObject.OnCanvas("canvas");
        root.AddComponent<Canvas>();
        scene.Add(root);
        return root;
    }

    private static void AddLayout(this SceneObject root, Layouts.Layouts layouts, string key)
    {
        layouts.Find(key)!.Instantiate(root.Transform);
        foreach (var list in root.GetComponentsInChildren<ListView>())
            list.Show(new Samples(20));
    }

    /// <summary>Rows that show their samples.</summary>
    private sealed class Samples(int count) : IListSource
    {
        public int Count => count;

        public void Show(ListCell cell) { }
    }
}
