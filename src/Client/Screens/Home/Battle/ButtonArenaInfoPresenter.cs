namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The player's arena or league, and how far the crowns are on the way to the next one.</summary>
public sealed class ButtonArenaInfoPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly BandImageSetter? bandImageSetter;

    [Part]
    private readonly TextSetter? bandText;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly BarImageScaler? arenaCrownGauge;

    /// <summary>The most crowns of the season: what was reached once stays visible.</summary>
    [Part]
    private readonly BarImageScaler? highestArenaCrownGauge;

    protected override void OnSetup() =>
        seasonModel
            .BandId.CombineLatest(seasonModel.Crown, seasonModel.CrownHighest, static (band, crown, highest) => (band, crown, highest))
            .Subscribe(now => OnChangeBandOrCrown(now.band, now.crown, now.highest))
            .DisposeOnHide(this);

    private void OnChangeBandOrCrown(int bandId, int crown, int highestCrown)
    {
        var bands = tableFacade.GetTable<TableBand>();
        bandImageSetter?.SetBandImage(bandId);
        bandText?.Set(tableFacade.GetBandTextSetter(bandId));
        if (bands.GetValue(bandId, false) is not { } band)
        {
            if (bandId != 0)
                Log.Error($"-76253|ButtonArenaInfoPresenter - bandTable error. band{bandId}");
            return;
        }

        bool isLast = bandId == bands.GetMaxBand();
        int next = bands.GetNextBandCrown(bandId);
        crownText.SetTextIfNotNull(isLast ? $"{crown}" : $"{crown} / {next}");
        Fill(arenaCrownGauge, crown);
        Fill(highestArenaCrownGauge, highestCrown);

        void Fill(BarImageScaler? gauge, int crowns)
        {
            if (gauge != null)
                gauge.Rate = isLast ? 1 : EngineExtensions.InverseLerpUnClamped(band.crown, next, crowns);
        }
    }
}
