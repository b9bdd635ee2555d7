namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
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
    private const float SecondsToCount = 0.5f;

    /// <summary>By then the clip that announces a new arena covers the page.</summary>
    private const float SecondsToCover = 0.5f;

    private readonly ReactiveProperty<bool> isHeld = new();
    private bool isTold;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IArenaModel arenaModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult;

    [Inject]
    private readonly IBattleResultSequenceProcessor? battleResultSequenceProcessor;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly BandImageSetter? bandImageSetter;

    [Part]
    private readonly TextSetter? bandText;

    /// <summary>Counts like the gauge below it, from where the arena begins. All crowns stand beside the player's name.</summary>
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
        HoldBack();
        seasonModel
            .BandId.CombineLatest(
                seasonModel.Crown,
                seasonModel.CrownHighest,
                isHeld,
                static (band, crown, highest, isHeld) => (band, crown, highest, isHeld)
            )
            .Where(static now => !now.isHeld)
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

    /// <summary>Fills the gauge only as the crowns of the last battle land above it, and shows a new arena only when it has been announced.</summary>
    private void HoldBack()
    {
        if (
            isTold
            || battleResultSequenceProcessor is null
            || battleResult is not { SeasonChanged: false } result
            || (result.Crown <= 0 && result.NewBandId == 0)
            || obtainResourceManager.GetHandler(EObtainerType.ButtonUserInfo) is not { } counter
        )
            return;

        var bands = tableFacade.GetTable<TableBand>();
        var before = seasonModel.OldCrown;
        var now = seasonModel.Crown.CurrentValue;
        var highest = seasonModel.CrownHighest.CurrentValue == now ? before : seasonModel.CrownHighest.CurrentValue;
        var band = result.NewBandId > 0 && bands.GetBandFromCrown(before) is { } old ? old.id_band : seasonModel.BandId.CurrentValue;
        isTold = isHeld.Value = true;
        Disposable.Create(isHeld, static held => held.Value = false).DisposeOnHide(this);
        Show(before);
        counter.IsLocked.Where(static isLocked => !isLocked).Take(1).Subscribe(_ => FillUp()).DisposeOnHide(this);
        if (result.NewBandId > 0)
            AnnounceInTurn();

        void Show(long crown) => OnChangeBandOrCrown(band, (int)crown, Math.Max((int)crown, highest));

        void FillUp() =>
            Tween
                .Count(before, Math.Min(now, bands.GetNextBandCrown(band)), SecondsToCount, Show)
                .EndingWith(this)
                .InRealTime()
                .OnComplete(() => isHeld.Value = result.NewBandId > 0);
    }

    private void AnnounceInTurn()
    {
        var announcement = new Announcement(isHeld);
        battleResultSequenceProcessor!.Register(announcement);
        Disposable.Create(() => battleResultSequenceProcessor.Unregister(announcement)).DisposeOnHide(this);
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

        var isLast = bandId == bands.GetMaxBand();
        var next = bands.GetNextBandCrown(bandId);
        crownText.SetTextIfNotNull(
            isLast ? Numerals.Write(crown) : $"{Numerals.Write(Math.Max(0, crown - band.crown))} / {Numerals.Write(next - band.crown)}"
        );
        Fill(arenaCrownGauge, crown);
        Fill(highestArenaCrownGauge, highestCrown);

        void Fill(BarImageScaler? gauge, int crowns)
        {
            if (gauge != null)
                gauge.Rate = isLast ? 1 : EngineExtensions.InverseLerpUnClamped(band.crown, next, crowns);
        }
    }

    /// <summary>Lets the new arena show as soon as the clip that announces it covers the page.</summary>
    private sealed class Announcement(ReactiveProperty<bool> isHeld) : IBattleResultPlayer
    {
        public int Priority => 2;

        public async Task Play()
        {
            await Task.Delay(TimeSpan.FromSeconds(SecondsToCover), Stage.Current.TimeProvider);
            isHeld.Value = false;
        }
    }
}
