namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>What the clans win in the race of a week.</summary>
[ResourceKey("Window_Racetrack_Ranking_Info")]
public sealed class WindowRaceTrackClanRankRewardPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup()
    {
        var rewards = tableFacade
            .GetTable<TableRacetrackClanReward>()
            .OrderBy(static row => row.rank_type)
            .ThenBy(static row => row.rank_end);
        dataProvider.ShowRewards(this, rewards.Select(RankReward.From), 0);
    }
}

/// <summary>What the players win in a short race.</summary>
[ResourceKey("Window_Short_Term_Race_Reward")]
public sealed class WindowShortTermRaceRewardPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(int ownRank) =>
        dataProvider.ShowRewards(
            this,
            tableFacade.GetTable<TableShortTermRaceReward>().OrderBy(static row => row.rank_start).Select(RankReward.From),
            ownRank
        );
}
