namespace Vorn.Tiel.Platform.Layouts;

using Vorn.Tiel.Platform.Look;

/// <content>What arranges other parts, and what they stand on.</content>
internal static partial class StandardParts
{
    private static void DefineGrounds(Layouts layouts)
    {
        layouts.DefinePart("row", static part => Arrange(part, Arrangement.Row));
        layouts.DefinePart("column", static part => Arrange(part, Arrangement.Column));
        layouts.DefinePart("grid", static part => Arrange(part, Arrangement.Grid));
        layouts.DefinePart("flow", static part => Arrange(part, Arrangement.Flow));
        layouts.DefinePart("stack", static part => Arrange(part, Arrangement.Free));
        layouts.DefinePart("here", static part => Arrange(part, part.Get("row", false) ? Arrangement.Row : Arrangement.Column));
        layouts.DefinePart("spacer", static part => part.Size(Extent.Fill(), Extent.Fill()));
        layouts.DefinePart("scroll", Scroll);
        layouts.DefinePart("paper", static part => Ground(part, PanelKind.Paper, 36));
        layouts.DefinePart("well", static part => Ground(part, PanelKind.Well, 24));
        layouts.DefinePart("tint", static part => Ground(part, PanelKind.Tint, 24));
        layouts.DefinePart("field", static part => Ground(part, PanelKind.Field, 36).Round = Theme.Large);
        layouts.DefinePart("offer", static part => Ground(part, PanelKind.Offer, 36));
        layouts.DefinePart("rays", static part => Ground(part, PanelKind.Rays, Theme.Edge).Area.Height = Extent.Fill());
        layouts.DefinePart("light", static part => Ground(part, PanelKind.Light, 0));
        layouts.DefinePart("cell", Cell);
    }

    private static void Arrange(Part part, Arrangement arrangement)
    {
        part.Size(Extent.Fill(), Extent.Content);
        part.Area.Arrangement = arrangement;
        part.Area.Gap = Theme.Gap;
        if (arrangement == Arrangement.Grid)
            part.Area.Columns = 3;
    }

    private static Panel Ground(Part part, PanelKind kind, float padding)
    {
        Arrange(part, Arrangement.Column);
        part.Area.Padding = new Edges(padding);
        return part.Add(new Panel { Kind = kind, Hue = part.Hue() });
    }

    /// <summary>A row of a list, with everything side by side; one with a colour stands out.</summary>
    private static void Cell(Part part)
    {
        Ground(part, part.Has("hue") ? PanelKind.Tint : PanelKind.Well, 0);
        part.Area.Arrangement = Arrangement.Row;
        part.Area.Padding = new Edges(24, 12);
        part.Area.Height = 130;
    }

    private static void Scroll(Part part)
    {
        part.Size(Extent.Fill(), Extent.Fill());
        var view = part.Add(new ScrollView { IsHorizontal = part.Get("across", false) });
        view.Content.Gap = Theme.Gap;
        part.Content = view.Content.Object;
    }
}
