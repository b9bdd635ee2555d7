namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A league on the ladder.</summary>
public sealed class SlotArLeaguePresenter : SlotArBandPresenterBase
{
    [Part]
    private readonly LeagueImageSetter? leagueImageSetter;

    protected override void OnSetup(BandCell cell)
    {
        base.OnSetup(cell);
        leagueImageSetter?.SetLeagueImage(cell.Band.league);
    }
}
