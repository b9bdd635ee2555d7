namespace Vorn.Tiel.Platform;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>All windows, pages and slots that are written as files; a tap shows one.</summary>
internal sealed class GalleryLayouts : GalleryPage, IListSource
{
    private const string Folder = "layout/";

    private string[] scenes = [];

    [Part]
    private readonly ListView entries = null!;

    [Part]
    private readonly TextInput search = null!;

    int IListSource.Count => scenes.Length;

    void IListSource.Show(ListCell cell) => cell.Object.GetComponent<GalleryEntry>()!.Show(scenes[cell.Index]);

    protected override void OnWake()
    {
        base.OnWake();
        search.OnChange.Subscribe(this, static (_, page) => page.Find());
        Find();
    }

    private void Find()
    {
        scenes =
        [
            .. Stage.Scenes.Names.Where(n =>
                n.StartsWith(Folder, StringComparison.Ordinal) && n.Contains(search.Text, StringComparison.OrdinalIgnoreCase)
            ),
        ];
        entries.Show(this);
    }

    /// <summary>One name in the list.</summary>
    private sealed class GalleryEntry : Component
    {
        private string scene = "";

        [Part]
        private readonly Label name = null!;

        public void Show(string entry) => name.Text = (scene = entry)[Folder.Length..].Replace('_', ' ');

        protected override void OnWake() => Object.GetComponent<Button>()!.OnClick.Subscribe(this, static (_, entry) => entry.Open());

        private void Open() => _ = Stage.Scenes.LoadAsync(scene);
    }
}
