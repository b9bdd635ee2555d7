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

    [Inject]
    private readonly IArenaModel arenaModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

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

    /// <summary>Shines in place of the next objective while a reward waits.</summary>
    [Part]
    private readonly SlotReceivableRewardPresenter? receivableRewardPresenter;

    [Part]
    private readonly SlotNextObjectiveRewardPresenter? nextObjectiveRewardPresenter;

    protected override void OnSetup()
    {
        seasonModel
            .BandId.CombineLatest(seasonModel.Crown, seasonModel.CrownHighest, static (band, crown, highest) => (band, crown, highest))
            .Subscribe(now => OnChangeBandOrCrown(now.band, now.crown, now.highest))
            .DisposeOnHide(this);
        this.BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowArenaInfoPresenter>(static w => w.Show())).DisposeOnHide(this);
        receivableRewardPresenter?.Hide();
        nextObjectiveRewardPresenter?.Hide();
        arenaModel
            .ReceivableReward.CombineLatest(
                arenaModel.ObjectiveReward,
                seasonModel.BandId,
                static (receivable, next, band) => (receivable, next, band)
            )
            .Subscribe(now => ShowReward(now.receivable, now.next, now.band))
            .DisposeOnHide(this);
    }

    private void ShowReward(tc_crown_reward? receivable, tc_crown_reward? next, int bandId)
    {
        if (receivable != null)
            receivableRewardPresenter?.HideOnHide(this).Show(receivable);
        else
            receivableRewardPresenter?.Hide();

        if (receivable is null && bandId != tableFacade.GetTable<TableBand>().GetMaxBand())
            nextObjectiveRewardPresenter?.HideOnHide(this).Show(next, bandId);
        else
            nextObjectiveRewardPresenter?.Hide();
    }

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
