namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

/// <summary>Samples go by the servers' clock, which other tests set.</summary>
[Collection("HTTP")]
public sealed class ChallengeTests : UiTest
{
    [Fact]
    public void A_tap_on_a_challenge_opens_it_where_the_player_stopped_and_the_arrow_leads_back_to_the_list()
    {
        var page = LoadPage();
        var joined = page.GetComponentsInChildren<SlotChallengePresenter>().First();
        Assert.Equal("In progress", Texts(joined.Object).Last(static text => text.StartsWith("In", System.StringComparison.Ordinal)));

        Open(joined);
        var detail = page.GetComponentInChildren<ContentsChallengeDetailPresenter>()!.Object;
        Assert.Contains("4", Texts(detail.GetComponentInChildren<SlotChallengeStatePresenter>()!.Object));
        Assert.Equal(2, detail.GetComponentsInChildren<Image>().Count(static image => image.Transform.Parent!.Object.Name == "FailMark"));
        Assert.Equal(4, detail.GetComponentsInChildren<Label>().Count(static label => label.Object.Name == "receivedRoot"));
        Assert.Equal(9, detail.GetComponentsInChildren<SlotRewardIconChallenge>().Count());

        detail.GetComponentsInChildren<Button>().First(static button => button.Object.Name == "onExitButton").Click();
        Step(0.1);
        Assert.Null(page.GetComponentInChildren<ContentsChallengeDetailPresenter>());
        Assert.NotNull(page.GetComponentInChildren<ContentsChallengeListPresenter>());
    }

    [Fact]
    public void A_challenge_that_ends_while_it_is_looked_at_leads_back_to_the_list()
    {
        var page = LoadPage();
        Open(page.GetComponentsInChildren<SlotChallengePresenter>().First());
        Assert.NotNull(page.GetComponentInChildren<ContentsChallengeDetailPresenter>());

        // The question whether to pay for another try goes, too.
        Triggers.Run("""Tell {"challenge":{"p|1|1|1":{"losses":3}}}""");
        Step(0.1);
        page.GetComponentInChildren<SlotChallengeJoinButtonsPresenter>()!.Object.GetComponentInChildren<Button>()!.Click();
        Step(0.1, 0.1, 0.1);
        Assert.NotNull(Stage.Scenes.Active.GetComponent<WindowPurchaseConfirmPresenter>());

        var now = ApiServerTime.GetServerUnixTimestamp();
        Triggers.Run(
            $$$"""Tell {"season_schedule":{"now":{{{now}}},"start_dateline":{{{now - 2_300_000}}},"next_dateline":{{{now + 100_000}}},"season":1}}"""
        );
        Step(0.1, 1);
        Assert.Null(page.GetComponentInChildren<ContentsChallengeDetailPresenter>());
        Assert.NotNull(page.GetComponentInChildren<ContentsChallengeListPresenter>());
        Assert.Null(Stage.Scenes.Active.GetComponent<WindowPurchaseConfirmPresenter>());
    }

    private SceneObject LoadPage()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/challenges");
        Step(0.1, 0.1, 0.1);
        return Stage.Scenes.Active.GetComponent<ContentsOutGameChallengePresenter>()!.Object;
    }

    private void Open(SlotChallengePresenter challenge)
    {
        challenge.Object.GetComponentsInChildren<Button>().First(static button => button.Object.Name == "button").Click();
        Step(0.1, 0.1, 0.1);
    }

    private static string[] Texts(SceneObject item) => [.. item.GetComponentsInChildren<Label>().Select(static label => label.Text)];
}
