namespace Vorn.Tiel.UI;

using System;
using System.IO;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Makes every file in content/layouts a template that is found by its name.</summary>
public static class LayoutTemplates
{
    /// <summary>Once for each stage, before anything is shown on it.</summary>
    public static Layouts AddTo(Stage stage)
    {
        var layouts = Read();
        stage.Assets.Add(key => layouts.Find(key) is { } template ? Task.FromResult<object?>(template) : null);
        return layouts;
    }

    /// <summary>The same files with the components that they may name, and texts in the player's language.</summary>
    public static Layouts Read()
    {
        var layouts = new Layouts(Path.Combine(AppContext.BaseDirectory, "content", "layouts")) { TextBinder = TextSetter.Bind };
        layouts.DefineComponents(typeof(LayoutTemplates).Assembly);
        return layouts;
    }
}
