namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The road of the season's pass: all its tiers, the way that was won since the player last looked, and the next great reward.</summary>
public sealed partial class WindowDorozPassTierListPresenter
    : Presenter<IDorozPassTierListForceScrollTo?, PresenterBase>,
        INextObjectiveTierPresenterModel
{
    private const string LastSeenTier = "LAST_SEEN_TIER";

    /// <summary>The greater pass's header lies behind the last tier of the smaller one.</summary>
    private const int PlusHeaderIndex = DorozPassUtility.MaxDorozPassTier + 1;

    private const float MoveSeconds = 0.5f;

    private PresenterBase? window;
    private int[] objectiveTiers = [];

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IDorozPassModel dorozPassModel = null!;

    [Inject]
    private readonly Preferences preferences = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SlotNextObjectiveTierPresenter? nextObjective;

    public Observable<int> BottomTier =>
        Observable
            .EveryUpdate()
            .Prepend(Unit.Default)
            .Select(_ => dataProvider.View.LastVisibleDataIndex)
            .DistinctUntilChanged()
            .Select(static index => Math.Max(0, index < PlusHeaderIndex ? index : index - 1));

    public Action<TextSetter, int, string>? DescTextSetter => null;

    /// <summary>Lessons point at rows that must stay where they are.</summary>
    public void RequestScrollTo(int tier)
    {
        if (tutorialModel.GetIsComplete(ETutorialType.DorozPass))
            ScrollToTier(tier, MoveSeconds).FireAndForget();
    }

    public int GetNextObjectiveTier(int fromTier) =>
        objectiveTiers.FirstOrDefault(tier => tier > fromTier && tier > dorozPassModel.PassReceivedTier.CurrentValue);

    public ItemInfo GetRewardItemInfo(int tier) => dorozPassModel.GetRewardItemInfo(tier, true);

    protected override void OnInitialize()
    {
        var tiers = Enumerable.Range(0, DorozPassUtility.MaxDorozPassPlusTier + 1).Select(static tier => (CellDataInfo)new TierRow(tier));
        dataProvider.CellDataInfos.AddRange(tiers);
        dataProvider.CellDataInfos.Insert(PlusHeaderIndex, new PlusHeaderRow(seasonModel));
    }

    /// <param name="forceScrollTo">Where to begin, if not where the player is.</param>
    protected override void OnSetup(IDorozPassTierListForceScrollTo? forceScrollTo, PresenterBase passWindow)
    {
        window = passWindow;
        completeSetupList.Value = false;
        objectiveTiers = [.. DorozPassUtility.GetObjectiveTier(tableFacade, seasonModel.SeasonId.CurrentValue)];
        dataProvider.Bind<SlotDorozPassTierPresenter, TierRow>(this, (slot, row) => slot.Show(row.Tier, this));
        dataProvider.Bind<SlotDorozPassPlusHeaderPresenter, PlusHeaderRow>(this, (slot, _) => slot.Show(this));
        PlayShowSequence(forceScrollTo).FireAndForget();
    }

    protected override void OnHide()
    {
        window = null;
        dataProvider.ClearAll();
        completeReceiveReward.OnNext(Unit.Default); // nothing more will be taken
    }

    private async Task PlayShowSequence(IDorozPassTierListForceScrollTo? forceScrollTo)
    {
        await dataProvider.Refresh();
        if (forceScrollTo?.TryGetTier(out var wanted) == true)
        {
            await ScrollToTier(wanted, MoveSeconds);
        }
        else
        {
            var seen = preferences.GetInt(LastSeenTier);
            var reached = dorozPassModel.LimitOrUnlockedTier.CurrentValue;
            preferences.Set(LastSeenTier, reached);
            if (seen < reached)
                PlayLastTierToCurTier(seen, reached).FireAndForget();
            else
                await ScrollToDefaultTier(0);
        }

        nextObjective?.HideOnHide(this).Show(this);
        completeSetupList.Value = true;
    }

    private async Task ScrollToTier(int tier, float seconds)
    {
        var index = Math.Max(0, tier < PlusHeaderIndex ? tier : tier + 1);
        dataProvider.View.JumpToDataIndex(index, 0.5f, 0.5f, true, Ease.OutQuad, seconds);
        if (seconds > 0)
            await Wait(seconds);
    }

    /// <summary>To the next reward that can be taken, or to where the player is.</summary>
    private Task ScrollToDefaultTier(float seconds) =>
        ScrollToTier(
            dorozPassModel.CanReceiveSlotInfo.CurrentValue is { IsValid: true } next
                ? next.Tier
                : dorozPassModel.LimitOrUnlockedTier.CurrentValue,
            seconds
        );

    private Task Wait(float seconds) => Task.Delay(TimeSpan.FromSeconds(seconds), Stage.TimeProvider, Showing);

    private sealed class TierRow(int tier) : CellDataInfo
    {
        public override string Identifier => "tier";

        public int Tier => tier;
    }

    private sealed class PlusHeaderRow(ISeasonModel seasonModel) : CellDataInfo
    {
        public override string Identifier => "header_plus";

        /// <summary>Whoever has the greater pass needs no offer.</summary>
        public override float PreferredHeight => seasonModel.PassState.CurrentValue == EPassState.PassPlus ? 1 : 0;
    }
}
