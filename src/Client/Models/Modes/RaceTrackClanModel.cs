namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IRaceTrackClanModel"/>
public sealed class RaceTrackClanModel : ModelBase, IRaceTrackClanModel, IUpdatableFromJson
{
    private const int WeekSeconds = 7 * ApiServerTime.DaySeconds;

    private readonly ReactiveProperty<RacetrackClanRewardState> rewardState = new();
    private readonly Subject<RacetrackClanRewardState> onUpdatedReward = new();

    public RaceTrackClanModel(ServerResponseMap responseMap)
    {
        KeyTimestamp = responseMap.Get<RMRaceTrack>().KeyTimestamp;

        // Whoever leaves a clan gets their share by mail, and has none yet in the next one.
        responseMap.Get<RMUser>().ClanId.Skip(1).Subscribe(_ => rewardState.Value = RacetrackClanRewardState.None).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> KeyTimestamp { get; }

    public ReadOnlyReactiveProperty<RacetrackClanRewardState> RewardState => rewardState;

    public Observable<RacetrackClanRewardState> OnUpdatedRewardState => onUpdatedReward;

    /// <summary>Takes the extra data of an answer. Whoever waits for the reward hears of it even if the state is the same.</summary>
    public void UpdateFromJson(JsonData? json)
    {
        try
        {
            json?.TryGetEnum("prev_clan_racetrack_reward", rewardState);
            onUpdatedReward.OnNext(rewardState.Value);
        }
        catch (Exception e)
        {
            Log.Error($"-76519|Exception RaceTrackClanModel.UpdateFromJson. -- {e.Message}");
        }
    }

    public async Task<RaceTrackClanResult> RequestReward()
    {
        var request = new RequestClanRacetrackReward();
        var rewards = await request.RequestObtained();
        if (request.IsError)
            return default;

        if (!isDisposed)
        {
            rewardState.Value = RacetrackClanRewardState.Done;
            onUpdatedReward.OnNext(RacetrackClanRewardState.Done);
        }

        var rank = 0;
        request.ExtraData?.GetValue("prev_clan_racetrack_rank", ref rank);
        return new RaceTrackClanResult(true, KeyTimestamp.CurrentValue - WeekSeconds, rank, rewards);
    }

    protected override void OnDispose()
    {
        rewardState.Dispose();
        onUpdatedReward.Dispose();
    }
}
