namespace Vorn.Tiel.Platform;

using System.Linq;

/// <content>What the area shows, found once so that drawing needn't look for it.</content>
public sealed partial class Area
{
    internal Graphic[] Graphics { get; private set; } = [];

    internal CanvasGroup? Group { get; private set; }

    internal Mask? Mask { get; private set; }

    internal Canvas? Canvas { get; private set; }

    internal IMeasured[] Measured { get; private set; } = [];

    internal IArranger? Arranger { get; private set; }

    /// <summary>Whether what is in it moves past a window, so that most of it need not be drawn.</summary>
    internal bool IsScrolled { get; set; }

    internal void RefreshGraphics()
    {
        Graphics = Object.Components.OfType<Graphic>().ToArray();
        Measured = Object.Components.OfType<IMeasured>().ToArray();
        Group = Object.GetComponent<CanvasGroup>();
        Mask = Object.GetComponent<Mask>();
        Canvas = Object.GetComponent<Canvas>();
        Arranger = Object.GetComponent<IArranger>();
        Invalidate();
    }
}
