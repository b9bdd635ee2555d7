namespace Vorn.Tiel.Platform;

using System.Linq;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>All stages share their pictures, and each lets go of what others no longer show: nothing may be drawn beside these tests.</summary>
[CollectionDefinition(nameof(PreparationTests), DisableParallelization = true)]
[Collection(nameof(PreparationTests))]
public sealed class PreparationTests
{
    [Fact]
    public void What_was_prepared_or_drawn_has_all_its_pictures()
    {
        using var stage = new Stage();
        var root = CanvasTests.Canvas(stage);
        root.Arrangement = Arrangement.Row;
        var seen = Page();
        using var surface = SKSurface.Create(new SKImageInfo(97, 172)); // a size that no other test has
        stage.Draw(surface.Canvas, 97, 172);
        var beside = Page();
        beside.Object.AddComponent(new Panel { Kind = PanelKind.Paper });
        stage.Canvases.Layout();
        var hidden = Page();
        hidden.Object.AddComponent(new Panel { Kind = PanelKind.Sheet });
        hidden.Object.AddComponent(new FigureView { Id = 14015, Seconds = 0 });
        hidden.Object.AddComponent<CanvasGroup>().Alpha = 0;
        hidden.Object.SetActive(false);
        Assert.Equal([0, 1, 0, 2, 0], new[] { seen, beside, beside, hidden, hidden }.Select(Prepare));
        Assert.False(hidden.Object.ActiveSelf);

        static int Prepare(Area page)
        {
            var made = Platform.Canvas.Prepare(page);
            Patience.WaitUntil(() => made.IsCompleted);
            return made.Result;
        }

        Area Page()
        {
            var page = CanvasTests.Child(root, 1080, Extent.Fill());
            page.Object.AddComponent(new Panel { Kind = PanelKind.Field, Hue = Theme.Clan });
            return page;
        }
    }

    [Fact]
    public void Pictures_are_made_while_another_is_drawn()
    {
        using var surface = SKSurface.Create(new SKImageInfo(97, 172));
        var canvas = surface.Canvas;
        new Pen(canvas).Draw(new PartKey(DrawLong, 31, 17), 0, 0);

        void DrawLong(Pen pen, in PartKey part)
        {
            var made = PartCache.Prepare(() => new Pen(canvas).Draw(new PartKey(DrawShort, 17, 31), 0, 0));
            Patience.WaitUntil(() => made.IsCompleted);
            Assert.Equal(1, made.Result);
        }

        static void DrawShort(Pen pen, in PartKey part) => pen.Flat(part.Box, SKColors.White);
    }
}
