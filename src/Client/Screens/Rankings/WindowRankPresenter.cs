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
        Follow(seasonCrownRankToggle, seasonCrownRankPresenter, content => content.Show(seasonModel.SeasonId.CurrentValue));
        Follow(clanRankToggle, clanRankPresenter, static content => content.Show());
        Follow(clanRacetrackRankToggle, clanRaceTrackRankPresenter, static content => content.Show());
    }

    /// <summary>Each turn to a tab loads it anew.</summary>
    private void Follow<T>(Toggle toggle, T content, Action<T> show)
        where T : PresenterBase =>
        toggle
            .OnChange.Prepend(toggle.IsOn)
            .DistinctUntilChanged()
            .Subscribe(isOn =>
            {
                if (isOn)
                    show(content.HideOnHide(this));
                else
                    content.Hide();
            })
            .DisposeOnHide(this);
}
