namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The week's race: the player's points, and along their road a reward for each tier. It opens where something waits.</summary>
[ResourceKey("Window_Full_Race_Track")]
public sealed class WindowRaceTrackPresenter : Presenter, INextObjectiveTierPresenterModel, IRaceTrackSequenceController
{
    private const float SecondsToScroll = 0.5f;

    /// <summary>The last tiers are shown together with the end of the road.</summary>
    private const int TiersAtEnd = 3;

    private readonly ReactiveProperty<bool> sequenceLock = new();

    [Inject]
    private readonly IRaceTrackModel raceTrackModel = null!;

    [Part]
    private readonly Label scoreText = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SlotNextObjectiveTierPresenter? nextObjective;

    public ReadOnlyReactiveProperty<bool> SequenceLock => sequenceLock;

    public Observable<int> BottomTier =>
        Observable
            .EveryUpdate()
            .Prepend(Unit.Default)
            .Select(dataProvider.View, static (_, view) => view.LastVisibleDataIndex + 1)
            .DistinctUntilChanged();

    public Action<TextSetter, int, string>? DescTextSetter =>
        (text, tier, itemName) => text.SetTextFormat("racetrack_reward_next_reward", Find(tier)?.Score ?? 0, itemName);

    private IReadOnlyList<RaceTrackRewardTierInfo> Tiers => raceTrackModel.RewardTierInfos.CurrentValue ?? [];

    public void RequestScrollTo(int tier) => ScrollToTier(tier, SecondsToScroll).FireAndForget();

    public int GetNextObjectiveTier(int fromTier) => Tiers.FirstOrDefault(tier => tier.Tier > fromTier && tier.ShowObjective)?.Tier ?? 0;

    public ItemInfo GetRewardItemInfo(int tier) => Find(tier) is { } found ? new ItemInfo(found.ItemId, found.ItemCount) : ItemInfo.Empty;

    public Task ScrollToDefaultTier(bool immediately)
    {
        if (Tiers.Count == 0)
            return Task.CompletedTask;

        var target =
            Tiers.FirstOrDefault(static tier => tier.ReceiveState.CurrentValue == EReceiveState.Receivable)
            ?? Tiers.FirstOrDefault(static tier => tier.ReceiveState.CurrentValue != EReceiveState.Received)
            ?? Tiers[^1];
        return ScrollToTier(target.Tier, immediately ? 0 : SecondsToScroll);
    }

    public IDisposable RequestSequenceLock()
    {
        sequenceLock.Value = true;
        return Disposable.Create(sequenceLock, static held => held.Value = false);
    }

    protected override void OnSetup()
    {
        raceTrackModel.Score.SubscribeToText(scoreText).DisposeOnHide(this);
        raceTrackModel.LeftTimeObservable.Subscribe(left => leftTimeText.SetText(left)).DisposeOnHide(this);
        dataProvider.Bind<SlotRaceTrackRewardPresenter, TierCell>(this, (slot, row) => slot.Show(row.Tier, this));
        raceTrackModel.RewardTierInfos.Subscribe(_ => ShowRoad()).DisposeOnHide(this);
    }

    private RaceTrackRewardTierInfo? Find(int tier) => Tiers.FirstOrDefault(info => info.Tier == tier);

    private void ShowRoad()
    {
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(Tiers.Select(static tier => new TierCell(tier)));
        dataProvider.Refresh();
        ScrollToDefaultTier(true);
        nextObjective?.HideOnHide(this).Show(this);
    }

    private async Task ScrollToTier(int tier, float seconds)
    {
        var isEnd = tier > Tiers.Count - TiersAtEnd;
        var place = isEnd ? 1 : 0.5f;
        dataProvider.View.JumpToDataIndex((isEnd ? Tiers.Count : tier) - 1, place, place, true, duration: seconds);
        if (seconds > 0)
            await Task.Delay(TimeSpan.FromSeconds(seconds), Stage.TimeProvider);
    }

    private sealed class TierCell(RaceTrackRewardTierInfo tier) : CellDataInfo
    {
        public override string Identifier => "tier";

        public RaceTrackRewardTierInfo Tier => tier;
    }
}
