namespace Vorn.Tiel.Platform;

using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The way back to the first page: the back key, a window's corner.</summary>
internal sealed class GalleryExit : Component
{
    public static void Leave(Stage stage) => _ = stage.Scenes.LoadAsync("gallery");

    protected override void OnWake()
    {
        Stage.BackPressed += Leave;
        foreach (var button in Object.GetComponentsInChildren<Button>())
            if (button.Object.Name == "close")
                button.OnClick.Subscribe(this, static (_, exit) => exit.Leave());
    }

    protected override void OnDestroy() => Stage.BackPressed -= Leave;

    private void Leave() => Leave(Stage);
}

/// <summary>A page of the gallery with an arrow to the first one.</summary>
internal class GalleryPage : Component
{
    [Part]
    private readonly Button? back;

    protected override void OnWake() => back?.OnClick.Subscribe(this, static (_, page) => GalleryExit.Leave(page.Stage));
}

/// <summary>The first page, with a way to each of the others.</summary>
internal sealed class GalleryIndex : Component
{
    [Part]
    private readonly Link[] links = null!;

    protected override void OnWake()
    {
        foreach (var link in links)
            link.button.OnClick.Subscribe(link, static (_, to) => to.Follow());
    }

    private sealed class Link
    {
        [Part]
        public readonly string scene = "";

        [Part]
        public readonly Button button = null!;

        public void Follow() => _ = button.Stage.Scenes.LoadAsync(scene);
    }
}

/// <summary>Some of its buttons are held down, to be looked at.</summary>
internal sealed class GalleryButtons : GalleryPage
{
    [Part]
    private readonly Panel[] pressed = null!;

    protected override void OnStart()
    {
        foreach (var panel in pressed)
            panel.State = Look.State.Pressed;
    }
}
