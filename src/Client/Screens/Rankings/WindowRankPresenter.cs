namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The best players, and the best clans.</summary>
[ResourceKey("Window_Ranking")]
public sealed class WindowRankPresenter : WindowPresenter<WindowRankPresenter.Tab>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly Toggle seasonCrownRankToggle = null!;

    [Part]
    private readonly Toggle clanRankToggle = null!;

    [Part]
    private readonly Toggle clanRacetrackRankToggle = null!;

    [Part]
    private readonly ContentSeasonCrownRankPresenter seasonCrownRankPresenter = null!;

    [Part]
    private readonly ContentClanRankPresenter clanRankPresenter = null!;

    [Part]
    private readonly ContentClanRaceTrackRankPresenter clanRaceTrackRankPresenter = null!;

    public enum Tab
    {
        CrownRanking = 0,
        ClanRanking = 1,
        RaceTrackRanking = 2,
    }

    protected override void OnSetup(Tab tab)
    {
        var chosen = tab switch
        {
            Tab.ClanRanking => clanRankToggle,
            Tab.RaceTrackRanking => clanRacetrackRankToggle,
            _ => seasonCrownRankToggle,
        };
        chosen.IsOn = true;
        var season = seasonModel.SeasonId;
        Follow(seasonCrownRankToggle, seasonCrownRankPresenter, season, content => content.Show(season.CurrentValue));
        Follow(clanRankToggle, clanRankPresenter, season, static content => content.Show());
        Follow(clanRacetrackRankToggle, clanRaceTrackRankPresenter, timeModel.GameWeekStartTimestamp, static content => content.Show());
    }

    /// <summary>Each turn to a tab loads it anew, and so does a new season or week.</summary>
    private void Follow<T>(Toggle toggle, T content, Observable<int> period, Action<T> show)
        where T : PresenterBase =>
        toggle
            .OnChange.Prepend(toggle.IsOn)
            .DistinctUntilChanged()
            .CombineLatest(period, static (isOn, _) => isOn)
            .Subscribe(isOn =>
            {
                if (isOn)
                    show(content.HideOnHide(this));
                else
                    content.Hide();
            })
            .DisposeOnHide(this);
}
