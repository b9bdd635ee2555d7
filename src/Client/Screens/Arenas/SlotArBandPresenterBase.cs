namespace Vorn.Tiel.UI;

using System.Numerics;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>An arena or a league on the ladder: its rewards along the crowns that they take, and how far the player is.</summary>
public abstract class SlotArBandPresenterBase : Presenter<BandCell>
{
    [Inject]
    protected readonly TableFacade tableFacade = null!;

    [Inject]
    protected readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IArenaModel arenaModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? bandText;

    [Part]
    private readonly Label? bandStartCrownText;

    /// <summary>Where the rewards stand.</summary>
    [Part]
    private readonly Area? rewardRoot;

    [Part]
    private readonly Area? currentGauge;

    /// <summary>The most crowns of the season: what was reached once stays visible.</summary>
    [Part]
    private readonly Area? highestGauge;

    /// <summary>Floats beside the gauge in the player's band.</summary>
    [Part]
    private readonly Area? currentCrownBalloon;

    /// <summary>It makes room for the numbers beside the road, the balloon doesn't.</summary>
    [Part]
    private readonly Area? currentCrownPlate;

    [Part]
    private readonly Label? currentCrownText;

    [Part]
    private readonly SlotArenaBoostInfoPresenter? boostInfoPresenter;

    [Part]
    private readonly Button? bandInfoButton;

    protected override void OnSetup(BandCell cell)
    {
        titleText.SetTextIfNotNull(cell.Band.sid_name);
        bandText?.Set(tableFacade.GetBandTextSetter(cell.Band.id_band));
        bandStartCrownText.SetTextIfNotNull(Numerals.Write(cell.MinCrown));
        seasonModel.Crown.Subscribe(crown => ShowCrown(cell, crown)).DisposeOnHide(this);
        seasonModel.CrownHighest.Subscribe(crown => Fill(highestGauge, cell, crown)).DisposeOnHide(this);
        FollowBoost(cell);
        ShowRewards(cell);
        bandInfoButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowArenaDetailInfoPresenter>(w => w.HideOnHide(this).Show(cell.Band)))
            .DisposeOnHide(this);
    }

    /// <summary>The last league has no end. Its rewards, which stand above it, are reached with it.</summary>
    private static void Fill(Area? gauge, BandCell cell, int crown)
    {
        if (gauge != null)
            gauge.Height = cell.PreferredHeight > 0 || crown < cell.MinCrown ? cell.GetHeightFromCrown(crown) : Extent.Fill();
    }

    private void ShowCrown(BandCell cell, int crown)
    {
        Fill(currentGauge, cell, crown);
        var isInside = cell.Contains(crown);
        currentCrownBalloon?.Object.SetActive(isInside);
        if (!isInside)
            return;

        currentCrownText.SetTextIfNotNull(Numerals.Write(crown));
        currentCrownPlate?.Offset = new Vector2(0, -cell.GetShiftOfPlate(crown));
        if (currentCrownBalloon != null && cell.PreferredHeight > 0)
            StandAt(currentCrownBalloon, cell.GetHeightFromCrown(crown));
    }

    /// <summary>Moves a part without a height of its own, around which others stand, up from the row's lower edge.</summary>
    private static void StandAt(Area part, float height) => part.Margin = part.Margin with { Bottom = height };

    /// <summary>The player's band tells how long boxes open faster.</summary>
    private void FollowBoost(BandCell cell)
    {
        if (boostInfoPresenter is null)
            return;

        seasonModel
            .Crown.CombineLatest(
                arenaModel.BoostTimeU,
                timeModel.CurServerTimeStampObservable,
                (crown, end, now) => cell.Contains(crown) && now < end
            )
            .DistinctUntilChanged()
            .Subscribe(isRunning =>
            {
                if (isRunning)
                    boostInfoPresenter.HideOnHide(this).Show();
                else
                    boostInfoPresenter.Hide();
            })
            .DisposeOnHide(this);
    }

    private void ShowRewards(BandCell cell)
    {
        if (rewardRoot is null)
            return;

        foreach (var reward in cell.Rewards)
            Show(reward).FireAndForget();

        async Task Show(tc_crown_reward reward)
        {
            if (await poolingPresenterFactory.Create<SlotArRewardPresenter>(rewardRoot, Showing) is not { } slot)
                return;

            if (cell.PreferredHeight > 0)
                StandAt(slot.Area, cell.GetHeightFromCrown(reward.crown));
            slot.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this).Show(reward);
        }
    }
}
