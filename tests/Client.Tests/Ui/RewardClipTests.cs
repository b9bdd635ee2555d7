namespace Vorn.Tiel.UI;

using System.Linq;
using System.Numerics;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Samples;

public sealed class RewardClipTests : UiTest
{
    [Fact]
    public void A_box_gives_coins_first_and_the_rarest_card_last_and_then_shows_each_thing_once()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/box_reward");
        Step(0.1, 0.1);
        var clip = Stage.Scenes.Active.GetComponent<ClipBoxRewardPresenter>(true)!;
        var page = clip.Object.GetComponentInChildren<StepsToTap>(true)!.Object.GetComponent<Button>()!;

        for (int i = 0; i < 60 && clip.Object.GetComponentInChildren<SlotRewardPresenter>(false) is null; i++)
        {
            Step(0.1, 0.1, 0.1, 0.1);
            page.Click();
            Stage.Scenes.Active.GetComponent<ClipNewCardPresenter>()?.Hide(); // it introduces each card of the box
        }

        var shown = clip
            .Object.GetComponentsInChildren<SlotRewardPresenter>()
            .Select(static slot =>
                slot.Object.GetComponentsInChildren<Label>(true).Last(static label => label.Object.Name == "countText").Text
            );
        Assert.Equal(["1,500", "60", "x7", "x4", ""], shown);
    }

    [Fact]
    public void Waves_and_hours_are_counted_in_the_players_language()
    {
        LanguageConfig.InstanceAccess!.SetLanguage(ELanguageCode.ko);
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/coop_end");
        Step(0.1, 0.1);
        var result = Stage.Scenes.Active.GetComponent<ClipCoopResultPresenter>(true)!;

        Assert.Contains(result.Object.GetComponentsInChildren<Label>(), static label => label.Text == "웨이브 30");
        Assert.Equal("4시간", RewardCount.ToTime(4 * TimeUtility.kHour));
    }

    [Theory]
    [InlineData("level_up")]
    [InlineData("booster")]
    [InlineData("single_reward")]
    [InlineData("pass_unlocked")]
    [InlineData("season_pass_unlocked")]
    public void A_tap_anywhere_leads_on(string scene)
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync($"ui/{scene}");
        Step(0.3, 0.3, 0.3);
        Stage.Canvases.Layout();
        var clip = Stage.Scenes.Active.GetComponent<HideOnClick>()!.Object.GetComponentInParent<PresenterBase>()!;
        Assert.True(clip.IsShow);

        var anywhere = new Vector2(540, 1300);
        Stage.Pointer.Down(anywhere);
        Stage.Pointer.Up(anywhere);
        Assert.False(clip.IsShow);
    }
}
