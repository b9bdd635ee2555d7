namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Samples;

public sealed class RewardClipTests : UiTest
{
    [Fact]
    public void A_box_gives_coins_first_and_the_rarest_card_last_and_then_shows_each_thing_once()
    {
        var (clip, _) = OpenBox();
        var page = clip.Object.GetComponentInChildren<StepsToTap>(true)!.Object.GetComponent<Button>()!;

        for (var i = 0; i < 60 && clip.Object.GetComponentInChildren<SlotRewardPresenter>(false) is null; i++)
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
    public void Two_boxes_that_are_tapped_in_a_row_both_show_what_was_in_them()
    {
        var (clip, services) = OpenBox();
        clip.Hide();
        var rewards = services.Resolve<RewardSequenceProcessor>()!;
        foreach (var gold in new[] { 100, 200 })
            rewards.PlayRewardSequence(1010101, [new ItemInfo(1000, gold)]).FireAndForget();
        for (var box = 0; box < 2; box++)
        {
            Step(0.1, 0.1);
            Assert.True(clip.IsShow);
            clip.Hide();
        }

        Step(0.1, 0.1);
        Assert.False(clip.IsShow);
    }

    [Fact]
    public void A_new_card_is_introduced_also_to_players_who_close_the_shops_window_early()
    {
        var (clip, services) = OpenBox();
        clip.Hide();
        (List<ItemInfo>?, List<ItemInfo>?) bought = ([new ItemInfo(14014, 1)], null);
        var shop = StandIn.For<IShopModel>(("PurchaseProduct", Task.FromResult(bought)));
        var product = new ShopProductModel(1);
        (product.ItemId.Value, product.ItemCount.Value, product.PriceId.Value) = (14014, 1, 2000);
        var window = Now(services.Open<WindowPurchaseShopCardPresenter>(w => w.Show(shop, product)))!;
        window.Object.GetComponentsInChildren<Button>().Single(static button => button.Object.Name == "selfButton").Click();
        window.Hide();
        Step(0.1, 0.1);
        Assert.True(Stage.Scenes.Active.GetComponent<ClipNewCardPresenter>()?.IsShow);
    }

    [Fact]
    public void Waves_and_hours_are_counted_in_the_players_language()
    {
        LanguageConfig.InstanceAccess!.SetLanguage(ELanguageCode.ko);
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/coop_end");
        Step(0.1, 0.1);
        var result = Stage.Scenes.Active.GetComponent<ClipCoopResultPresenter>(true)!;

        Assert.Contains(result.Object.GetComponentsInChildren<Label>(), static label => label.Text == "웨이브 31");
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

    private (ClipBoxRewardPresenter Clip, Context Services) OpenBox()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/box_reward");
        Step(0.1, 0.1);
        return (Stage.Scenes.Active.GetComponent<ClipBoxRewardPresenter>(true)!, Stage.Contexts.Get("outgame"));
    }
}
