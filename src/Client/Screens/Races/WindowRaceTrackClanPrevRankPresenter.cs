namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How the clans stood at the end of the last week's race.</summary>
[ResourceKey("Window_Ranking_Racetrack_Previous")]
public sealed class WindowRaceTrackClanPrevRankPresenter : Presenter<RaceTrackClanRankingResult>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly TextSetter roundText = null!;

    [Part]
    private readonly SlotClanRankPresenter myClanRankPresenter = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(RaceTrackClanRankingResult ranking)
    {
        roundText.Set(RaceWeeks.FromPastWeek(seasonModel, ranking.KeyTimestamp));
        roundText.SetActive(roundText.Sid is not null); // before the first week of all there was none
        if (ranking.MyClanInfo is { } own)
            myClanRankPresenter.HideOnHide(this).Show(ranking.MyClanRank, own);
        else
            myClanRankPresenter.Hide();
        dataProvider.BindClans(this);
        dataProvider.ShowClans(ranking.RankClanInfos).FireAndForget();
    }
}
