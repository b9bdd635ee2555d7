namespace Vorn.Tiel.Platform.Layouts;

using System.Numerics;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <content>Letters, from the loudest to the quietest.</content>
internal static partial class StandardParts
{
    private static void DefineTexts(Layouts layouts)
    {
        layouts.DefinePart("heading", static part => Letters(part, Face.Fast, Theme.Head));
        layouts.DefinePart("title", static part => Letters(part, Face.Loud, Theme.Head));
        layouts.DefinePart("label", static part => Letters(part, Face.Loud, Theme.Label));
        layouts.DefinePart("text", static part => Letters(part, Face.Text, Theme.Body).Wraps = true);
        layouts.DefinePart("note", static part => Letters(part, Face.Text, Theme.Note).IsQuiet = true);
        layouts.DefinePart("amount", static part => Amount(part, Theme.Label));
        layouts.DefinePart("message", Message);
        layouts.DefinePart("tag", static part => Plate(part, PanelKind.Ribbon, Face.Fast, 30, new Edges(20, 4)));
        layouts.DefinePart("seal", Seal);
        layouts.DefinePart("badge", static part => Plate(part, PanelKind.Mark, Face.Loud, 32, new Edges(14, 2)));
        layouts.DefinePart("plate", static part => Plate(part, PanelKind.Plate, Face.Loud, 32, new Edges(18, 3)));
    }

    private static Label Letters(Part part, Face face, float size)
    {
        part.Size(Extent.Fill(), Extent.Content);
        part.Area.Align = new Vector2(0, 0.5f);
        var label = part.Add(
            new Label
            {
                Face = face,
                Size = part.Get("size", size),
                Icon = part.Get<Icon?>("icon", null),
            }
        );
        if (part.Has("text"))
            part.Write(label, part.Get("text", ""));
        return label;
    }

    /// <summary>As wide as its letters, so that others can stand beside it.</summary>
    private static Label Amount(Part part, float size)
    {
        var label = Letters(part, Face.Loud, size);
        part.Area.Width = Extent.Content;
        return label;
    }

    /// <summary>What somebody says, in a bubble as wide as it must be.</summary>
    private static void Message(Part part)
    {
        part.Add(new Panel { Kind = part.Get("own", false) ? PanelKind.OwnMessage : PanelKind.Message });
        var label = Letters(part, Face.Text, Theme.Body);
        label.Wraps = true;
        part.Area.Width = Extent.Content;
        part.Area.Padding = new Edges(32, 22);
    }

    /// <summary>One on a screen: "New!", "x5".</summary>
    private static void Seal(Part part)
    {
        const float size = 176;
        part.Add(new Panel { Kind = PanelKind.Seal, Hue = part.Hue() });
        Letters(part, Face.Fast, size / 3);
        part.Size(size, size);
        part.Area.Align = new Vector2(0.5f);
        part.Area.Padding = new Edges(20);
        part.Area.Turn = 10;
    }

    private static void Plate(Part part, PanelKind kind, Face face, float size, Edges padding)
    {
        part.Add(new Panel { Kind = kind, Hue = part.Hue() });
        Letters(part, face, size);
        part.Size(Extent.Content, Extent.Content);
        part.Area.Padding = padding;
        part.Area.Align = new Vector2(0.5f);
    }
}
