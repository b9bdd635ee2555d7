namespace Vorn.Tiel.UI;

using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

public sealed class RankingTests : UiTest
{
    [Fact]
    public void The_best_of_the_last_season_are_in_sight_also_while_nobody_has_crowns_in_this_one()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/ranking_first_day");
        Step(0.3, 0.3, 0.3);
        var window = Stage.Scenes.Active.GetComponent<WindowRankPresenter>(true)!;
        Assert.Equal(3, window.Object.GetComponentsInChildren<SlotSimpleSeasonCrownRankPresenter>(false).Count);
    }

    /// <summary>Many look at it as a season ends.</summary>
    [Fact]
    public void An_open_ranking_goes_on_with_the_new_season()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/ranking");
        Step(0.3, 0.3, 0.3);
        var records = Stage.Contexts.Get("outgame").Resolve<ServerResponseMap>()!;
        records.UpdateFromJson(VornJsonMapper.ToObject("""{ "season_schedule": { "season": 4 } }"""));
        Step(0.3);
        var window = Stage.Scenes.Active.GetComponent<WindowRankPresenter>(true)!;
        var banner = window.Object.GetComponentInChildren<ContentSeasonBannerPresenter>(false)!;
        Assert.Contains(banner.Object.GetComponentsInChildren<Label>(false), static label => label.Text == "Season 4");
    }
}
