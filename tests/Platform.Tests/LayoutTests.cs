namespace Vorn.Tiel.Platform.Layouts;

using System;
using System.IO;
using System.Linq;

public sealed class LayoutTests
{
    private readonly Layouts layouts = new("");

    public LayoutTests()
    {
        layouts.DefinePart("box", static part => part.Object.AddComponent(new Box { Depth = part.Get("depth", 1) }));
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
                box title height=90 label="a b"
                Slot slots height=40
                box slots:ItemSlot
                    box icon
                row cells
                    box depth=7
                label note "joined" tone=high
                button choices key=2 "two"
                    label price "5"
            """
        );

        var window = layouts.Find("Window")!.Instantiate<ItemWindow>();
        Assert.Equal((12, 5), (window.Area.Gap, window.limit));
        Assert.Equal(("a b", 90), (window.title.Label, window.title.Area.Height));
        Assert.Equal([3, 1], [window.slots[0].icon.Depth, window.slots[1].icon.Depth]);
        Assert.Equal(40, window.slots[0].Area.Height);
        Assert.Equal(7, window.cells!.Instantiate().GetComponentInChildren<Box>()!.Depth);
        Assert.Equal(("high", "joined"), (window.note.Tone, window.note.Object.GetComponent<Label>()!.Text));
        Assert.Equal((2, "5"), (window.choices[0].key, window.choices[0].price!.Text));
        Assert.Same(window.choices[0].button.Object, window.choices[0].price!.Transform.Parent!.Object);
        Assert.Null(window.hint);
    }

    [Fact]
    public void A_layout_that_is_missing_costs_only_the_parts_that_it_describes()
    {
        layouts.Define("Hand", "row\n    Gone slots\n    Gone slots\n    box title");
        layouts.Define("Window", "column ItemWindow\n    Hand\n    label note \"left\"");

        var window = layouts.Find("Window")!.Instantiate<ItemWindow>();
        Assert.Empty(window.slots);
        Assert.Equal("left", window.note.Object.GetComponent<Label>()!.Text);
    }

    [Fact]
    public void A_stencil_takes_names_and_settings_from_the_line_that_uses_it()
    {
        layouts.Define("Fact", "column\n    label $name icon=$icon|Star \"$sample\"\n    here\n    note text=$text");
        layouts.Define("Page", "column TwoFacts\n    Fact one text=Crowns height=80 \"12\"\n        box\n    Fact two icon=Gold \"7\"");

        var page = layouts.Find("Page")!.Instantiate<TwoFacts>();
        Assert.Equal(("12", "Star", "7", "Gold"), (page.one.Text, page.one.Icon!.Name, page.two.Text, page.two.Icon!.Name));
        var first = page.Transform.GetChild(0);
        Assert.Equal(80, ((Area)first).Height);
        Assert.Equal("Crowns", first.GetChild(2).Object.GetComponent<Label>()!.Text);
        Assert.NotNull(first.GetChild(1).GetChild(0).Object.GetComponent<Box>());
    }

    [Fact]
    public void Fields_that_no_line_places_get_plain_parts_where_the_layout_says_rest()
    {
        layouts.Define("Plain", "column ItemWindow\n    box title\n    rest\n    box slots:ItemSlot\n        box icon");
        var mistakes = layouts.Check().Select(static m => m.Message);
        Assert.Empty(mistakes);

        var window = layouts.Find("Plain")!.Instantiate<ItemWindow>();
        Assert.Equal("Note", window.note.Object.GetComponent<Label>()!.Text);
        Assert.Equal(3, window.choices.Length);
        Assert.Same(window.title.Transform, window.Transform.GetChild(0));
        Assert.Same(window.slots[0].Transform, window.Transform.GetChild(window.Transform.ChildCount - 1));
        Assert.Null(window.hint);
    }

    [Theory]
    [InlineData("column\n  box", "Bad:2: expected 4 to 4 spaces in steps of four, found 2 spaces")]
    [InlineData("column\n    bx", "Bad:2: \"bx\" is no part; there are: amount, ")]
    [InlineData("column ItemSlot\n    box icn", "Bad:2: \"icn\" is no field here; there are: icon")]
    [InlineData("column\n    box:ItemSlot", "Bad:2: ItemSlot expected parts for its fields icon (Box)")]
    [InlineData("column ItemSlot\n    column icon", "Bad:2: expected a part with Box for \"icon\", found column")]
    [InlineData("column\n    box height=tall", "Bad:2: height: expected a number, found \"tall\"")]
    [InlineData("column\n    box depth=low", "Bad:2: depth: expected a number, found \"low\"")]
    [InlineData("column\n    button hue=pink", "Bad:2: hue: expected one of ")]
    [InlineData("column ItemSlot\n    box icon when=Open", "Bad:2: when: nothing above it knows \"Open\"")]
    [InlineData("column\n    box \"open", "Bad:2: expected a closing quotation mark")]
    public void A_mistake_is_named_with_file_line_and_what_was_expected(string text, string message)
    {
        var mistake = Assert.Throws<LayoutException>(() =>
        {
            layouts.Define("Bad", text);
            layouts.Build("Bad");
        });
        Assert.StartsWith(message, mistake.Message);
    }

    [Fact]
    public void Tabs_turn_pages_that_stand_beside_them()
    {
        layouts.Define("Tabs", "column\n    tabs\n        tab as=one +on\n        tab as=two\n    row when=one:on\n    row when=two:on");
        using var stage = new Stage();
        var made = stage.Scenes.Kept.Add(layouts.Build("Tabs"));
        Assert.Equal((true, false), (Shows(1), Shows(2)));
        made.GetComponentsInChildren<Toggle>()[1].Click();
        Assert.Equal((false, true), (Shows(1), Shows(2)));

        bool Shows(int part) => made.Transform.GetChild(part).Object.IsActive;
    }

    [Fact]
    public void A_check_finds_all_mistakes_of_all_layouts_at_once()
    {
        layouts.Define("One", "column ItemSlot\n    bx\n    box wide=3 tall=4\n    list\n        cel");
        layouts.Define("Two", "Three");
        Assert.Equal(
            ["One:2", "One:3", "One:3", "One:5", "One:1", "Two:1"],
            layouts.Check().Select(static m => string.Join(':', m.Message.Split(':')[..2]))
        );
    }

    [Fact]
    public void The_layout_that_teaches_the_format_is_right()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "layouts");
        var all = new Layouts(folder) { AllowsUnwritten = true };
        all.Define("Example", File.ReadAllText(Path.Combine(folder, "README.md")).Split("```")[1]);
        Assert.Empty(all.Check());
    }

    private sealed class Box : Component
    {
        public int Depth { get; set; }

        public string Label { get; set; } = "";
    }

    [JoinsParts("label")]
    private sealed class Note : Component
    {
        public string Tone { get; set; } = "";
    }

    private sealed class ItemSlot : Component
    {
        [Part]
        public readonly Box icon = null!;
    }

    private sealed class Choice
    {
        [Part]
        public readonly int key;

        [Part]
        public readonly Button button = null!;

        [Part]
        public readonly Label? price;
    }

    private sealed class TwoFacts : Component
    {
        [Part]
        public readonly Label one = null!;

        [Part]
        public readonly Label two = null!;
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
        public readonly Note note = null!;

        [Part]
        public readonly Choice[] choices = null!;

        [Part]
        public readonly SceneObject? hint;
    }
}
