namespace Vorn.Tiel.UI;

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
}
