namespace Vorn.Tiel.Platform;

using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A page of the gallery: its arrow and the back key lead to the first one.</summary>
internal class GalleryPage : Component
{
    [Part]
    private readonly Button? back;

    protected override void OnWake()
    {
        back?.OnClick.Subscribe(this, static (_, page) => page.Leave());
        Stage.BackPressed += Leave;
    }

    protected override void OnDestroy() => Stage.BackPressed -= Leave;

    private void Leave() => _ = Stage.Scenes.LoadAsync("gallery");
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
