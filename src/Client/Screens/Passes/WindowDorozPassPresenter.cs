namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI.Control;

/// <summary>The season's pass: how long it lasts, how many souls the next tier takes, what it sells, and the road of its rewards.</summary>
[ResourceKey("Window_Doroz_Pass")]
public sealed class WindowDorozPassPresenter : WindowPresenter<IDorozPassTierListForceScrollTo?>
{
    private const float FadeSeconds = 0.5f;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IDorozPassModel dorozPassModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly DorozPassTutorialProcessor dorozPassTutorialProcessor = null!;

    [Part]
    private readonly Image seasonImage = null!;

    [Part]
    private readonly TextSetter seasonNumText = null!;

    [Part]
    private readonly TextSetter seasonTitleText = null!;

    [Part]
    private readonly TextSetterForTime seasonEndTimeText = null!;

    /// <summary>Named as in <see cref="EPassState"/>.</summary>
    [Part]
    private readonly StateActivator passState = null!;

    [Part]
    private readonly Button dorozPassButton = null!;

    [Part]
    private readonly Button dorozPassPlusButton = null!;

    [Part]
    private readonly DorozPassTierIconSetter tierIconSetter = null!;

    [Part]
    private readonly Label soulText = null!;

    [Part]
    private readonly BarImageScaler soulGauge = null!;

    [Part]
    private readonly WindowDorozPassTierListPresenter tierListPresenter = null!;

    /// <param name="forceScroll">Where the road begins, if not where the player is.</param>
    protected override void OnSetup(IDorozPassTierListForceScrollTo? forceScroll)
    {
        ShowSeason();
        seasonModel.OnChangeSeason.Subscribe(_ => Hide()).DisposeOnHide(this); // the next season has another pass
        dorozPassModel
            .ObjectiveTier.CombineLatest(dorozPassModel.IsTimeLock, static (tier, isLocked) => (tier, isLocked))
            .Subscribe(this, static (next, window) => window.tierIconSetter.Set(next.tier, next.isLocked))
            .DisposeOnHide(this);
        dorozPassModel
            .CurSoul.CombineLatest(dorozPassModel.IsTimeLock, DorozPassUtility.GetShownSouls)
            .Subscribe(ShowSouls)
            .DisposeOnHide(this);
        seasonModel.PassState.Subscribe(this, static (state, window) => window.passState.SetState($"{state}")).DisposeOnHide(this);
        foreach (var button in new[] { dorozPassButton, dorozPassPlusButton })
            button
                .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowDorozPassPurchasePresenter>(w => w.Show(tierListPresenter)))
                .DisposeOnHide(this);
        tierListPresenter.HideOnHide(this).Show(forceScroll, this);
        if (forceScroll is null)
            dorozPassTutorialProcessor.Run(tierListPresenter).FireAndForget();
    }

    private void ShowSeason()
    {
        var season = seasonModel.SeasonId.CurrentValue;
        seasonNumText.SetTextFormat("season_number", season);
        seasonEndTimeText.CountDownTo(seasonModel.SeasonEndTime, timeModel).DisposeOnHide(this);
        if (tableFacade.GetTable<TableSeason>().GetValueOrDefault(season) is not { } row)
            return;

        seasonTitleText.SetText(row.sid_name);
        seasonImage.Colour = seasonImage.Colour.WithAlpha(0);
        seasonImage.SetSprite(spriteAssetContainer, row.rid_img);
        seasonImage.FadeTo(1, FadeSeconds);
    }

    private void ShowSouls(int souls)
    {
        soulText.Text = $"{Numerals.Write(souls)}/{Numerals.Write(dorozPassModel.MaxSoulPerTier)}";
        soulGauge.Rate = (float)souls / dorozPassModel.MaxSoulPerTier;
    }
}
