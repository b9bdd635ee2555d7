#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Ranking")]
public sealed class WindowRankPresenter : WindowPresenter<WindowRankPresenter.Tab>
{
    [Part]
    private readonly Toggle? seasonCrownRankToggle;

    [Part]
    private readonly Toggle? clanRankToggle;

    [Part]
    private readonly Toggle? clanRacetrackRankToggle;

    [Part]
    private readonly ContentSeasonCrownRankPresenter? seasonCrownRankPresenter;

    [Part]
    private readonly ContentClanRankPresenter? clanRankPresenter;

    [Part]
    private readonly ContentClanRaceTrackRankPresenter? clanRaceTrackRankPresenter;

    protected override void OnSetup(WindowRankPresenter.Tab tab) => throw new NotImplementedException();

    public enum Tab { }
}
