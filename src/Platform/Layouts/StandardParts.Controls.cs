namespace Vorn.Tiel.Platform.Layouts;

using System.Numerics;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <content>What the player presses, chooses, sets and writes.</content>
internal static partial class StandardParts
{
    private const float ButtonHeight = 104;
    private const float TabHeight = 88;

    private static void DefineControls(Layouts layouts)
    {
        layouts.DefinePart("button", Button);
        layouts.DefinePart("tabs", Tabs);
        layouts.DefinePart("tab", static part => Choice(part, PanelKind.Tab, Extent.Fill(), TabHeight, 34));
        layouts.DefinePart("chip", static part => Choice(part, PanelKind.Chip, 76, 64, Theme.Label));
        layouts.DefinePart("switch", static part => Switch(part, false));
        layouts.DefinePart("tick", static part => Switch(part, true));
        layouts.DefinePart("toggle", Toggle);
        layouts.DefinePart("bar", Bar);
        layouts.DefinePart("slider", Slider);
        layouts.DefinePart("input", Input);
        layouts.DefinePart("choice", DropDown);
        layouts.DefinePart("list", List);
    }

    private static void Button(Part part)
    {
        var icon = part.Get<Icon?>("icon", null);
        var isSign = icon != null && part.Node is { TextId: "", Sample: null, Children.Count: 0 };
        part.Size(isSign ? ButtonHeight : Extent.Fill(), ButtonHeight);
        part.Area.Padding = new Edges(24, 0, 24, Theme.Lip);
        part.Area.Arrangement = Arrangement.Column;
        part.Area.Justify = 0.5f;
        part.Add(
            new Panel
            {
                Kind = PanelKind.Block,
                Hue = part.Hue(),
                TakesPointer = true,
            }
        );
        if (isSign)
        {
            part.Area.Padding = new Edges(20, 16, 20, 16 + Theme.Lip);
            part.Add(new Image { Sprite = icon! });
        }
        else
        {
            part.Add(
                new Label
                {
                    Face = Face.Loud,
                    Size = part.Get("size", Theme.Label),
                    Icon = icon,
                }
            );
        }

        part.Add(new Button { Interactable = !part.Get("locked", false) });
    }

    private static void Tabs(Part part)
    {
        part.Size(Extent.Fill(), TabHeight);
        part.Area.Arrangement = Arrangement.Row;
        part.Add(new Panel { Kind = PanelKind.TabRow, Hue = part.Hue() });
        part.Add(new ToggleGroup());
        part.Add(new EvenLetters());
    }

    private static void Choice(Part part, PanelKind kind, Extent width, float height, float size)
    {
        part.Size(width, height);
        part.Area.Padding = new Edges(kind == PanelKind.Tab ? 20 : 8, 0);
        part.Add(
            new Panel
            {
                Kind = kind,
                Hue = part.Hue(),
                TakesPointer = true,
            }
        );
        part.Add(
            new Label
            {
                Face = Face.Loud,
                Size = part.Get("size", size),
                Icon = part.Get<Icon?>("icon", null),
            }
        );
        var toggle = MakeToggle(part);
        toggle.Sound = "tab";
        part.Add(toggle);
    }

    /// <summary>A name, and behind it a switch or a box to tick; both react.</summary>
    private static void Switch(Part part, bool isTick)
    {
        part.Size(Extent.Fill(), 80);
        part.Area.Arrangement = Arrangement.Row;
        part.Area.Gap = Theme.Gap;
        part.Add(new Panel { TakesPointer = true });
        var name = part.Object.AddInside("name", Extent.Fill(), Extent.Content);
        name.Area.Align = new Vector2(0, 0.5f);
        part.Caption = name.AddComponent(new Label { Size = part.Get("size", Theme.Body) });
        var knob = part.Object.AddInside("switch", Extent.Content, Extent.Content).AddComponent(new Switch { IsTick = isTick });
        var toggle = MakeToggle(part);
        toggle.Show(knob);
        part.Add(toggle);
    }

    /// <summary>Any parts that can be switched on and off; "when=on" and "when=off" below it show either state.</summary>
    private static void Toggle(Part part)
    {
        part.Size(Extent.Fill(), Extent.Content);
        part.Add(new Panel { TakesPointer = true });
        part.Add(MakeToggle(part));
    }

    private static Toggle MakeToggle(Part part) => new() { IsOn = part.Get("on", false), Interactable = !part.Get("locked", false) };

    private static void Bar(Part part)
    {
        const float height = 44;
        part.Size(Extent.Fill(), height);
        part.Add(new Bar { Rate = part.Get("rate", 0.6f), Hue = part.Hue() ?? Theme.Battle });
        part.Add(
            new Label
            {
                Face = Face.Loud,
                Size = part.Get("size", 34f),
                Edge = 3.5f,
            }
        );
    }

    private static void Slider(Part part)
    {
        part.Size(Extent.Fill(), 72);
        part.Add(
            new Slider
            {
                Least = part.Get("least", 0f),
                Most = part.Get("most", 1f),
                Step = part.Get("step", 0f),
                Hue = part.Hue() ?? Theme.Battle,
            }
        );
    }

    private static void Input(Part part)
    {
        var hasLines = part.Get("lines", false);
        part.Size(Extent.Fill(), hasLines ? 240 : 96);
        part.Area.Padding = new Edges(32, hasLines ? 20 : 0);
        var hint = part.Object.AddInside("hint", Extent.Fill(), Extent.Fill());
        hint.Area.Align = new Vector2(0, hasLines ? 0 : 0.5f);
        part.Caption = hint.AddComponent(new Label { IsQuiet = true, Wraps = hasLines });
        part.Add(new TextInput { HasLines = hasLines, Placeholder = part.Caption });
    }

    private static void DropDown(Part part)
    {
        part.Size(Extent.Fill(), ButtonHeight);
        part.Area.Arrangement = Arrangement.Row;
        part.Area.Padding = new Edges(32, 0, 28, Theme.Lip);
        part.Add(new Panel { Kind = PanelKind.Block, TakesPointer = true });
        var name = part.Object.AddInside("chosen", Extent.Fill(), Extent.Fill());
        name.Area.Align = new Vector2(0, 0.5f);
        part.Caption = name.AddComponent(new Label { Size = part.Get("size", Theme.Body) });
        var sign = part.Object.AddInside("sign", 36, 36);
        sign.AddComponent(new Image { Sprite = Icons.Next });
        sign.Area.Turn = 90;
        part.Add(new DropDown { Caption = part.Caption, Options = part.Get<string[]>("options", []) });
    }

    /// <summary>Each line below a list is one of its kinds of cells; the line's name is the kind.</summary>
    private static void List(Part part)
    {
        part.Size(Extent.Fill(), Extent.Fill());
        part.KeepsChildren = true;
        part.Add(new ScrollView());
        var list = part.Add(new ListView { Gap = part.Get("gap", 16f), Ends = part.Get("ends", 0f) });
        foreach (var cell in part.Node.Children)
            list.Cells[cell.Name] = part.Later(cell);
    }
}
