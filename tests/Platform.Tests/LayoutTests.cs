namespace Vorn.Tiel.Platform.Layouts;

public sealed class LayoutTests
{
    private readonly Layouts layouts = new("");

    public LayoutTests()
    {
        layouts.DefinePart("column", part => part.Area.Arrangement = Arrangement.Column);
        layouts.DefinePart("box", part => part.Object.AddComponent(new Box { Depth = part.Get("depth", 1) }));
        layouts.DefinePart("cell", part => (part.Value, part.KeepsChildren) = (part.Later(part.Node.Children[0]), true));
        layouts.DefineComponents(typeof(LayoutTests).Assembly);
    }

    [Fact]
    public void Named_parts_fill_the_fields_of_the_nearest_component_that_has_them()
    {
        layouts.Define("Slot", "box ItemSlot width=fill*2\n    box icon depth=3");
        layouts.Define(
            "Window",
            """
            # A window with everything that fields can be.
            column ItemWindow gap=12 limit=5
                box title "two \"words\"" height=90 label="a b"
                Slot slots height=40
                box slots:ItemSlot
                    box icon
                cell cells
                    box depth=7
            """
        );

        var window = layouts.Find("Window")!.Instantiate<ItemWindow>();
        Assert.Equal((12, 5), (window.Area.Gap, window.limit));
        Assert.Equal(("a b", 90), (window.title.Label, window.title.Area.Height));
        Assert.Equal([3, 1], [window.slots[0].icon.Depth, window.slots[1].icon.Depth]);
        Assert.Equal(40, window.slots[0].Area.Height);
        Assert.Equal(7, window.cells!.Instantiate<Box>().Depth);
        Assert.Null(window.hint);
    }

    [Theory]
    [InlineData("column\n  box", "Bad:2: expected 4 to 4 spaces in steps of four, found 2 spaces")]
    [InlineData("column\n    bx", "Bad:2: \"bx\" is no part; there are: box, cell, column")]
    [InlineData("column ItemSlot\n    box icn", "Bad:2: \"icn\" is no field here; there are: icon")]
    [InlineData("column\n    box:ItemSlot", "Bad:2: ItemSlot expected parts for its fields icon (Box)")]
    [InlineData("column ItemSlot\n    column icon", "Bad:2: expected a part with Box for \"icon\", found column")]
    [InlineData("column\n    box height=tall", "Bad:2: height: expected a number, found \"tall\"")]
    [InlineData("column\n    box \"open", "Bad:2: expected a closing quotation mark")]
    public void A_mistake_is_named_with_file_line_and_what_was_expected(string text, string message)
    {
        var mistake = Assert.Throws<LayoutException>(() =>
        {
            layouts.Define("Bad", text);
            layouts.Build("Bad");
        });
        Assert.Equal(message, mistake.Message);
    }

    private sealed class Box : Component
    {
        public int Depth { get; set; }

        public string Label { get; set; } = "";
    }

    private sealed class ItemSlot : Component
    {
        [Part]
        public readonly Box icon = null!;
    }

    private sealed class ItemWindow : Component
    {
        [Part]
        public readonly int limit;

        [Part]
        public readonly Box title = null!;

        [Part]
        public readonly ItemSlot[] slots = null!;

        [Part]
        public readonly Template? cells;

        [Part]
        public readonly SceneObject? hint;
    }
}
