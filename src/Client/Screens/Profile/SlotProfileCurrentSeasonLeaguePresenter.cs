namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How far a player has come in the leagues of this season, and how long it still lasts. Below the leagues there is nothing to tell.</summary>
public sealed class SlotProfileCurrentSeasonLeaguePresenter : Presenter<IProfileSeason>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly Label currentSeasonHighestCrownText = null!;

    [Part]
    private readonly TextSetterForTime remainTimeUntilSeasonEndText = null!;

    [Part]
    private readonly BandImageSetter currentSeasonBandImageSetter = null!;

    protected override void OnSetup(IProfileSeason season)
    {
        if (!tableFacade.GetTable<TableBand>().IsLeague(season.BandId))
        {
            Hide();
            return;
        }

        currentSeasonHighestCrownText.SetCount(season.HighestCrown, EIntToStringFormat.Number);
        currentSeasonBandImageSetter.SetBandImage(season.BandId);
        seasonModel
            .SeasonEndTime.CombineLatest(timeModel.CurServerTimeStampObservable, static (end, now) => end - now)
            .Where(static seconds => seconds > 0)
            .Subscribe(remainTimeUntilSeasonEndText.SetText)
            .DisposeOnHide(this);
    }
}
