namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The leagues that a player has reached: in the best season and in the last one.</summary>
public sealed class SlotProfileLeagueHistoryPresenter : Presenter<IProfileSeason>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SceneObject bestSeasonNode = null!;

    [Part]
    private readonly BandImageSetter bestSeasonBandImageSetter = null!;

    [Part]
    private readonly Label bestSeasonCrownText = null!;

    [Part]
    private readonly SceneObject prevSeasonNode = null!;

    [Part]
    private readonly BandImageSetter prevSeasonBandImageSetter = null!;

    [Part]
    private readonly Label prevSeasonCrownText = null!;

    protected override void OnSetup(IProfileSeason season)
    {
        var hasBest = ShowSeason(bestSeasonNode, bestSeasonBandImageSetter, bestSeasonCrownText, season.BestSeasonCrownHighest);
        var hasLast = ShowSeason(prevSeasonNode, prevSeasonBandImageSetter, prevSeasonCrownText, season.PrevSeasonCrownHighest);
        if (!hasBest && !hasLast)
            Hide();
    }

    private bool ShowSeason(SceneObject node, BandImageSetter image, Label text, int crowns)
    {
        var band = tableFacade.GetTable<TableBand>().GetBandFromCrown(crowns);
        var isLeague = band?.IsLeague() == true;
        node.SetActive(isLeague);
        if (isLeague)
        {
            image.SetBandImage(band!.id_band);
            text.SetCount(crowns, EIntToStringFormat.Number);
        }

        return isLeague;
    }
}
