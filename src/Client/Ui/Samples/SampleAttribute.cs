namespace Vorn.Tiel.UI.Samples;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>
/// Marks <c>static Task Name(Context services)</c> as a way to look at a window: it opens it with made-up models. Scene "ui/NAME" shows it over
/// a made-up page, "long/ui/NAME" in a language with long words, and "game/NAME" over the main screen of a player who has just begun. Any
/// static class may have such methods; they lie beside the window that they show.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute(string name) : Attribute
{
    public string Name => name;

    /// <summary>Whether there is only "game/NAME", for made-up pages have nothing of what it shows.</summary>
    public bool OnlyInGame { get; set; }
}

public static class SampleExtension
{
    /// <summary>Opens a window of the scene: <c>services.Open&lt;WindowMailPresenter&gt;(w =&gt; w.Show())</c>.</summary>
    public static Task<T?> Open<T>(this Context services, Action<T> show)
        where T : PresenterBase => services.CreateNow<RootCanvasPresenterFactory>().Open(show);
}
