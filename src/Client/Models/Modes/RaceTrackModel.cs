namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IRaceTrackModel"/>
public sealed class RaceTrackModel : ModelBase, IRaceTrackModel
{
    private readonly RMRaceTrack raceTrack;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<IReadOnlyList<RaceTrackRewardTierInfo>?> rewardTierInfos = new();
    private readonly ReactiveProperty<int> activeSeasonId = new();
    private readonly ReactiveProperty<int> unlockLevel = new();

    public RaceTrackModel(ServerResponseMap responseMap, ITimeModel timeModel, ISeasonModel seasonModel, TableFacade tableFacade)
    {
        (raceTrack, this.timeModel) = (responseMap.Get<RMRaceTrack>(), timeModel);
        IsActiveSeason = seasonModel
            .SeasonId.CombineLatest(activeSeasonId, static (season, last) => season <= last)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        IsUnlocked = responseMap
            .Get<RMUser>()
            .Level.CombineLatest(unlockLevel, static (level, least) => level >= least)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);

        seasonModel
            .SeasonId.Subscribe(season => rewardTierInfos.Value = GetTiers(tableFacade.GetTable<TableRacetrackReward>(), season))
            .AddToModel(this);
        raceTrack
            .Score.CombineLatest(raceTrack.ScoreReward, rewardTierInfos, static (score, rewarded, tiers) => (score, rewarded, tiers))
            .Subscribe(latest => UpdateStates(latest.score, latest.rewarded, latest.tiers ?? []))
            .AddToModel(this);
        tableFacade
            .OnReady()
            .Subscribe(_ =>
            {
                activeSeasonId.Value = tableFacade.GetIntValueOrDefault("racetrack_period", int.MaxValue);
                unlockLevel.Value = tableFacade.GetIntValueOrDefault("racetrack_level_min", int.MaxValue);
            })
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> Score => raceTrack.Score;

    public Observable<int> LeftTimeObservable =>
        timeModel.CurServerTimeStampObservable.Select(now => Math.Max(0, timeModel.NextGameWeekStartTimestamp.CurrentValue - now));

    public int MaxRewardTier => rewardTierInfos.Value?.Count ?? 0;

    public ReadOnlyReactiveProperty<IReadOnlyList<RaceTrackRewardTierInfo>?> RewardTierInfos => rewardTierInfos;

    public ReadOnlyReactiveProperty<bool> IsActiveSeason { get; }

    public ReadOnlyReactiveProperty<bool> IsUnlocked { get; }

    public ReadOnlyReactiveProperty<int> UnlockLevel => unlockLevel;

    public async Task<List<ItemInfo>?> RequestReceive(RaceTrackRewardTierInfo tier)
    {
        var request = new RequestBattleRaceTrackReward(tier.Score);
        var obtained = await request.RequestObtained();
        if (!request.IsError)
            return obtained ?? [];

        Log.Error("-76505|RequestBattleRaceTrackReward Failed..");
        return null;
    }

    protected override void OnDispose() => rewardTierInfos.Dispose();

    private static RaceTrackRewardTierInfo[] GetTiers(TableRacetrackReward table, int season) =>
        [
            .. table
                .GetValuesOrDefault(season)
                .Select(
                    static (row, index) => new RaceTrackRewardTierInfo(index + 1, row.id_item, row.cnt, row.score, row.show_objective > 0)
                ),
        ];

    /// <summary>Rewards are taken one after the other.</summary>
    private static void UpdateStates(int score, int rewarded, IEnumerable<RaceTrackRewardTierInfo> tiers)
    {
        var next = EReceiveState.Receivable;
        foreach (var tier in tiers)
        {
            if (rewarded >= tier.Score)
                tier.UpdateReceiveState(EReceiveState.Received);
            else if (score < tier.Score)
                tier.UpdateReceiveState(EReceiveState.CanNotReceivable);
            else
            {
                tier.UpdateReceiveState(next);
                next = EReceiveState.ReceivableLater;
            }
        }
    }
}
