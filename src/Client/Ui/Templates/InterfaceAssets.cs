namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What windows are made of: every file in content/layouts is a template by its name, and all signs are pictures.</summary>
public static class InterfaceAssets
{
    /// <summary>The pictures that are always there.</summary>
    public const string SpriteLabel = "Sprites";

    /// <summary>Boxes as large as life, by the number of their type.</summary>
    private const string BoxPrefix = "box_";

    /// <summary>What the back key does to a frame that says nothing else: <c>back=ignore</c>.</summary>
    private enum BackKey
    {
        None,
        Hide,
        Ignore,
    }

    /// <summary>Once for each stage, before anything is shown on it.</summary>
    public static Layouts AddTo(Stage stage)
    {
        var layouts = ReadLayouts();
        stage.Assets.Add(key => layouts.Find(key) is { } template ? Task.FromResult<object?>(template) : null);
        stage.Assets.Add(BoxPrefix, type => new Template(BoxPrefix + type, () => MakeBox(layouts, type)));
        stage.Assets.Add("atlas/", static _ => SpriteAtlas.Signs);
        stage.Assets.AddLabel(SpriteLabel, "atlas/signs");
        return layouts;
    }

    /// <summary>All layouts, with the components that they may name, in the player's language.</summary>
    public static Layouts ReadLayouts()
    {
        var layouts = new Layouts(Path.Combine(AppContext.BaseDirectory, "content", "layouts")) { TextBinder = TextSetter.Bind };
        layouts.DefineComponents(typeof(InterfaceAssets).Assembly);
        layouts.ExtendPart("window", FinishWindow);
        layouts.ExtendPart("popup", FinishWindow);
        layouts.ExtendPart("menu", static part => AddBackKey(part, BackKey.Hide));
        layouts.ExtendPart("tooltip", static part => AddBackKey(part, BackKey.Hide));
        layouts.ExtendPart("clip", static part => AddBackKey(part, BackKey.Ignore));
        layouts.ExtendPart("toast", FinishToast);
        layouts.ExtendPart("widget", static part => part.Object.AddComponent<FloatingUI>());
        return layouts;
    }

    /// <summary>All boxes are built alike and have the colours of their icons.</summary>
    private static SceneObject MakeBox(Layouts layouts, string type)
    {
        var box = layouts.Find("Reward_Box")!.Instantiate();
        box.GetComponent<ClipRewardBoxActor>()!.Look = Platform.Look.Icons.GetBoxColour(int.Parse(type, CultureInfo.InvariantCulture));
        return box;
    }

    private static void FinishWindow(Part part)
    {
        AddBackKey(part, BackKey.Hide);
        part.Frame.Transform.Find("close")?.Object.AddComponent(new CornerButton());
    }

    private static void AddBackKey(Part part, BackKey usual)
    {
        var action = part.Get("back", usual);
        if (action != BackKey.None)
            part.Object.AddComponent(new HideOnBackButton { ActionType = action == BackKey.Hide ? EActionType.Hide : EActionType.Ignore });
    }

    /// <summary>A toast hangs from the upper edge, and a tap sends it away.</summary>
    private static void FinishToast(Part part)
    {
        part.Area.Align = new Vector2(0.5f, 0);
        part.Area.Margin = new Edges(0, 24);
        part.Object.AddComponent(new Button { Sound = "back" });
        part.Object.AddComponent(new NotiMessageController());
    }
}
