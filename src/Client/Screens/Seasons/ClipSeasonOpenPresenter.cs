namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Opens a season. Whoever ended the last one in a league sees it begin anew at the foot of the leagues, and the crowns beyond turn into
/// crystal.
/// </summary>
[ResourceKey("Clip_Season_Open")]
public sealed class ClipSeasonOpenPresenter : Presenter<ISeasonModel>
{
    private const float SecondsToLook = 0.8f;
    private const float SecondsToCount = 0.5f;

    [Inject]
    private readonly ICrystalCrownModel crystalCrownModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    /// <summary>The last season that the player has seen.</summary>
    [Part]
    private readonly ContentSeasonBannerPresenter prevSeasonBannerPresenter = null!;

    [Part]
    private readonly ContentSeasonBannerPresenter seasonBannerPresenter = null!;

    /// <summary>Shows the parts that suit the player's standing: an <see cref="EState"/>.</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly BandImageSetter leftBandImageSetter = null!;

    /// <summary>The crowns at the end of the last season. What is above the leagues' foot flies from here.</summary>
    [Part]
    private readonly Label leftCrownText = null!;

    [Part]
    private readonly BandImageSetter rightBandImageSetter = null!;

    [Part]
    private readonly TextSetter rightBandNameText = null!;

    [Part]
    private readonly Label rightCrownText = null!;

    [Part]
    private readonly Label rightCrystalCrownText = null!;

    [Part]
    private readonly Button crystalCrownInfoButton = null!;

    [Part]
    private readonly Button okButton = null!;

    /// <summary>Layouts name their states after these.</summary>
    private enum EState
    {
        NonLeague,
        InLeagueAndPrevNonLeague,
        InLeagueAndPrevInLeague,
    }

    protected override void OnSetup(ISeasonModel seasonModel)
    {
        okButton.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        seasonBannerPresenter.HideOnHide(this).Show(seasonModel.SeasonId.CurrentValue);
        if (seasonModel.GetPrevPlayedSeasonInfo().SeasonId is > 0 and var last)
            prevSeasonBannerPresenter.HideOnHide(this).Show(last);
        else
            prevSeasonBannerPresenter.Hide();
        crystalCrownInfoButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowCrystalCrownPresenter>(static w => w.Show()))
            .DisposeOnHide(this);

        var state = GetState(seasonModel);
        stateActivator.SetState($"{state}");
        ShowBand(seasonModel.BandId.CurrentValue);
        rightCrownText.Text = Numerals.Write(seasonModel.Crown.CurrentValue);
        rightCrystalCrownText.Text = Numerals.Write(crystalCrownModel.CrystalCrown.CurrentValue);
        if (state == EState.InLeagueAndPrevInLeague)
            PlayToTheEnd(seasonModel, Showing).FireAndForget();
    }

    /// <summary>The back key doesn't cut it short.</summary>
    private async Task PlayToTheEnd(ISeasonModel seasonModel, CancellationToken showing)
    {
        var backKey = Object.GetOrAddComponent<HideOnBackButton>();
        backKey.ActionType = EActionType.Ignore;
        try
        {
            await PlayReset(seasonModel, showing);
        }
        finally
        {
            backKey.ActionType = EActionType.Hide;
        }
    }

    /// <summary>A season that the player has left out counts as one without a league.</summary>
    private EState GetState(ISeasonModel seasonModel) =>
        !IsInLeague(seasonModel.Crown.CurrentValue) ? EState.NonLeague
        : seasonModel.GetPrevPlayedSeasonInfo().SeasonId is > 0 and var last
        && last == seasonModel.SeasonId.CurrentValue - 1
        && IsInLeague(seasonModel.PrevCrown.CurrentValue)
            ? EState.InLeagueAndPrevInLeague
        : EState.InLeagueAndPrevNonLeague;

    private void ShowBand(int bandId)
    {
        rightBandImageSetter.SetBandImage(bandId);
        rightBandNameText.SetText(tableFacade.GetTable<TableBand>().GetValue(bandId, false)?.sid_name);
    }

    private bool IsInLeague(int crown) => tableFacade.GetTable<TableBand>().GetBandFromCrown(crown)?.IsLeague() ?? false;

    private async Task PlayReset(ISeasonModel seasonModel, CancellationToken showing)
    {
        var bands = tableFacade.GetTable<TableBand>();
        var before = seasonModel.PrevCrown.CurrentValue;
        var foot = bands.GetMinCrownOfLeague();
        var crystal = crystalCrownModel.CrystalCrown.CurrentValue;
        var crystalBefore = Math.Max(0, crystal - (before - foot));
        leftBandImageSetter.SetBandImage(bands.GetBandFromCrown(before)?.id_band ?? 0);
        leftCrownText.Text = Numerals.Write(before);
        ShowBand(bands.GetMinBandOfLeague());
        rightCrownText.Text = Numerals.Write(foot);
        rightCrystalCrownText.Text = Numerals.Write(crystalBefore);

        await Wait(SecondsToLook, showing);
        await Fly(EObtainResourceType.Crown, rightCrownText, foot, seasonModel.Crown.CurrentValue, showing);
        await Fly(EObtainResourceType.CrystalCrown, rightCrystalCrownText, crystalBefore, crystal, showing);
        if (seasonModel.BandId.CurrentValue == bands.GetMinBandOfLeague())
            return;

        await Wait(SecondsToLook, showing);
        ShowBand(seasonModel.BandId.CurrentValue);
        rightBandImageSetter.Area.Play(Movement.Reward);
    }

    /// <summary>Lets crowns fly to a counter, which begins to count when the first of them lands.</summary>
    private async Task Fly(EObtainResourceType type, Label counter, int from, int to, CancellationToken showing)
    {
        if (to <= from)
            return;

        using var handler = obtainResourceManager.CreateHandler(new Obtainer(counter.Transform));
        using var landing = handler.OnUpdate.Subscribe(_ =>
        {
            counter.DOCount(from, to, SecondsToCount, EIntToStringFormat.Number);
            counter.Area.Play(Movement.Jump);
        });
        await obtainResourceManager
            .Emit(type, EObtainerType.SeasonOpenCrown, leftCrownText.Transform, to - from, true, null)
            .While(showing);
    }

    private static Task Wait(float seconds, CancellationToken showing) =>
        Task.Delay(TimeSpan.FromSeconds(seconds), Stage.Current.TimeProvider, showing);

    private sealed class Obtainer(Transform target) : IObtainer
    {
        public EObtainerType ObtainerType => EObtainerType.SeasonOpenCrown;

        public Transform GetTargetTransform() => target;
    }
}
