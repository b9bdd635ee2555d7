namespace Vorn.Tiel.UI;

using System.Linq;
using System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

public sealed class EmoticonPageTests : UiTest
{
    private readonly SlotEmoticonPresenter[] slots;

    public EmoticonPageTests()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/emoticon_page");
        Wait();
        slots =
        [
            .. Stage
                .Scenes.Active.GetComponent<ContentOutgameEmoticonPresenter>()!
                .Object.GetComponentsInChildren<SlotEmoticonPresenter>(true),
        ];
    }

    private string AtHand => string.Join(' ', slots.Take(8).Select(static slot => slot.EmoticonId));

    private string Others =>
        string.Join(' ', slots.Skip(8).Where(static slot => slot.IsShow).Take(5).Select(static slot => slot.EmoticonId));

    [Fact]
    public void An_emoticon_takes_a_free_place_or_changes_with_the_one_that_is_there()
    {
        Assert.Equal(("1 2 3 0 0 0 0 0", "4 5 6 7 8"), (AtHand, Others));
        Tap(6);
        Assert.True(Find(6).IsPlaying.CurrentValue);
        Tap(0);
        Assert.Equal("1 2 3 6 0 0 0 0", AtHand);

        Tap(7);
        Tap(2);
        Assert.Equal("1 7 3 6 0 0 0 0", AtHand);
        Assert.StartsWith("4 5 2 8", Others);
    }

    [Fact]
    public void A_tap_beside_all_of_them_takes_back_that_one_was_to_be_placed()
    {
        Tap(6);
        Stage.Canvases.Layout();
        var slot = Find(6).Area.CanvasRect;
        var beside = new Vector2(slot.MidX, slot.Top - 10);
        Stage.Pointer.Down(beside);
        Stage.Pointer.Up(beside);
        Wait();
        Tap(0);
        Assert.Equal("1 2 3 0 0 0 0 0", AtHand);
    }

    private SlotEmoticonPresenter Find(int emoticonId) => slots.First(slot => slot.EmoticonId == emoticonId);

    private void Tap(int emoticonId)
    {
        Find(emoticonId).Object.GetComponent<Button>()!.Click();
        Wait();
    }

    private void Wait()
    {
        for (var i = 0; i < 5; i++)
            Step(0.1);
    }
}
