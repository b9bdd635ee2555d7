namespace Vorn.Tiel.Platform.Layouts;

using System.Linq;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <content>What a layout begins with: a page, a window, a message.</content>
internal static partial class StandardParts
{
    private const float Head = 150;

    private static void DefineFrames(Layouts layouts)
    {
        layouts.DefinePart("page", Page);
        layouts.DefinePart("window", static part => Window(part, Theme.Window));
        layouts.DefinePart("popup", Popup);
        layouts.DefinePart("clip", Clip);
        layouts.DefinePart("toast", Toast);
        layouts.DefinePart("tooltip", Tooltip);
        layouts.DefinePart("menu", Menu);
        layouts.DefinePart("widget", Widget);
    }

    /// <summary>Covers the screen between the purse at its top and the areas at its bottom.</summary>
    private static void Page(Part part)
    {
        var hasBars = part.Get("bars", true);
        part.Add(
            new Panel
            {
                Kind = PanelKind.Field,
                Hue = part.Hue() ?? Theme.Battle,
                TakesPointer = true, // what lies below a page can't be tapped
            }
        );
        if (!hasBars)
            part.Add(new WholePage());
        part.Area.Arrangement = Arrangement.Column;
        part.Area.Gap = Theme.Gap;
        part.Area.Padding = new Edges(
            Theme.Edge,
            hasBars ? Theme.TopBar + 16 : Theme.Edge,
            Theme.Edge,
            hasBars ? Theme.NavBar : Theme.Edge
        );
    }

    /// <summary>
    /// A sheet over the darkened page. It is as high as what is in it; with a list it has its full height from the beginning. Its
    /// head holds the title; without one, the first part in it lies there and should be as high.
    /// </summary>
    private static void Window(Part part, float width)
    {
        var hue = part.Hue() ?? Theme.Battle;
        var hasTitle = part.Node.TextId.Length > 0 || part.Node.Sample != null;
        var head = part.Get("head", hasTitle ? Head : 0);
        part.Add(new InputBlocker { Shade = Theme.Dim });

        var sheet = part.Object.AddInside("sheet", width, HasList(part.Node) ? Theme.HighestFrame : Extent.Content);
        sheet.Area.MaxHeight = Theme.HighestFrame;
        sheet.Area.Arrangement = Arrangement.Column;
        sheet.AddComponent(
            new Panel
            {
                Kind = PanelKind.Sheet,
                Hue = hue,
                Head = head,
                TakesPointer = true,
            }
        );
        sheet.AddComponent(new Entrance());
        if (hasTitle)
        {
            var title = sheet.AddInside("title", Extent.Fill(), head - 16);
            title.Area.Align = new Vector2(0, 0.5f);
            title.Area.Padding = new Edges(44, 0, 110, width * Parts.SheetSlant - 16);
            part.Caption = title.AddComponent(
                new Label
                {
                    Face = Face.Fast,
                    Size = 60,
                    Ink = hue.Text,
                }
            );
        }

        var body = sheet.AddInside("body", Extent.Fill(), Extent.Fill());
        body.Area.Arrangement = Arrangement.Column;
        body.Area.Gap = Theme.Gap;
        body.Area.Padding = new Edges(Theme.Edge, head > 0 && !hasTitle ? 0 : Theme.Edge, Theme.Edge, Theme.Edge);
        if (part.Get("close", true))
            AddClose(part, sheet);
        (part.Frame, part.Content) = (sheet, body);
    }

    /// <summary>A smaller one that says or asks one thing.</summary>
    private static void Popup(Part part)
    {
        Window(part, Theme.Popup);
        part.Content.Area.Gap = 40;
    }

    private static void AddClose(Part part, SceneObject sheet)
    {
        var close = sheet.AddInside("close", 104, 104);
        close.Area.Floats = true;
        close.Area.Align = new Vector2(1, 0);
        close.Area.Offset = new Vector2(20, -38);
        close.Area.Padding = new Edges(28, 24, 28, 24 + Theme.Lip);
        close.AddComponent(new Panel { Kind = PanelKind.Block, TakesPointer = true });
        close.AddComponent(new Image { Sprite = Icons.Close });
        close.AddComponent(new Button { Sound = "back" });
        part.Bring("closeButton", close);
    }

    private static bool HasList(LayoutNode node) => node.Children.Any(static c => c.Kind == "list" || HasList(c));

    /// <summary>Has the whole screen to itself for a moment: a reward, a result.</summary>
    private static void Clip(Part part)
    {
        if (part.Hue() is { } hue)
            part.Add(
                new Panel
                {
                    Kind = PanelKind.Field,
                    Hue = hue,
                    TakesPointer = true,
                }
            );
        else
            part.Add(new InputBlocker { Shade = Theme.Dim });
        part.Add(new Entrance(Movement.Appear, Movement.Vanish));
        part.Area.Arrangement = Arrangement.Column;
        part.Area.Gap = Theme.Gap;
        part.Area.Padding = new Edges(Theme.Edge);
        part.Area.Justify = 0.5f;
    }

    /// <summary>News that come by themselves and go again, at the upper edge. They leave free where windows have their cross.</summary>
    private static void Toast(Part part)
    {
        part.Size(Theme.Toast, Theme.ToastHeight);
        part.Area.Offset = new Vector2(-50, 0);
        part.Area.Arrangement = Arrangement.Row;
        part.Area.Gap = Theme.Gap;
        part.Area.Padding = new Edges(0, 12, 28, 12);
        part.Add(
            new Panel
            {
                Kind = PanelKind.Toast,
                Hue = part.Hue() ?? Theme.Event,
                TakesPointer = true,
            }
        );
        part.Object.AddInside("sign", 140, Extent.Fill()).AddComponent(new Drawn(Sticker(part.Get("icon", Icons.Info))));
    }

    private static global::System.Action<Pen, SKRect> Sticker(Icon icon) =>
        (pen, r) => pen.Sticker(icon, r.Left + 62, r.MidY, 84, 6, Theme.Ink);

    private static void Tooltip(Part part)
    {
        part.Size(Theme.Tooltip, Extent.Content);
        part.Area.Arrangement = Arrangement.Column;
        part.Area.Gap = 12;
        part.Area.Padding = new Edges(28, 20);
        part.Add(new Bubble());
        part.Add(new Entrance(Movement.Enter, Movement.Leave, true));
        part.Add(new Label { Wraps = true, Size = Theme.Body });
    }

    /// <summary>What can be done with something, one below the other.</summary>
    private static void Menu(Part part)
    {
        part.Size(Theme.Menu, Extent.Content);
        part.Area.Arrangement = Arrangement.Column;
        part.Area.Gap = 16;
        part.Area.Padding = new Edges(24);
        part.Add(new Panel { Kind = PanelKind.Paper, TakesPointer = true });
        part.Add(new Entrance(Movement.Enter, Movement.Leave, true));
    }

    /// <summary>Stands over a thing or a place, as large as what is in it. One that <c>+rises</c> pops up and floats away.</summary>
    private static void Widget(Part part)
    {
        part.Size(Extent.Content, Extent.Content);
        part.Area.Align = new Vector2(0.5f);
        part.Content = part.Object.AddInside("inner", Extent.Content, Extent.Content);
        part.Content.Area.Arrangement = Arrangement.Column;
        part.Content.Area.Offset = new Vector2(0, -part.Get("up", 0f));
        if (part.Get("rises", false))
            part.Content.AddComponent(new Rising());
    }
}
