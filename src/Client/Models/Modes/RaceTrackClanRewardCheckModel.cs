namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <summary>Asks for the clan's reward when a week's race is over, and once a minute while the clans are being ranked.</summary>
public sealed class RaceTrackClanRewardCheckModel : ModelBase
{
    private const int CheckCoolTime = 60;
    private const int WeekSeconds = 7 * ApiServerTime.DaySeconds;

    private readonly IRaceTrackClanModel raceTrackClanModel;
    private readonly ITimeModel timeModel;
    private readonly CompositeDisposable disposables = [];
    private int lastCheckTime;

    public RaceTrackClanRewardCheckModel(IRaceTrackClanModel raceTrackClanModel, ITimeModel timeModel)
    {
        (this.raceTrackClanModel, this.timeModel) = (raceTrackClanModel, timeModel);
        disposables.AddToModel(this);
        raceTrackClanModel
            .OnUpdatedRewardState.Where(static state => state == RacetrackClanRewardState.Calculating)
            .Subscribe(_ => CheckReward())
            .AddToModel(this);
        raceTrackClanModel.KeyTimestamp.Subscribe(WaitForEnd).AddToModel(this);
        if (raceTrackClanModel.RewardState.CurrentValue != RacetrackClanRewardState.Calculating)
            return;

        lastCheckTime = timeModel.GetServerUnixTimestamp();
        CheckReward();
    }

    /// <summary>Not all clients ask in the same moment.</summary>
    private void WaitForEnd(int start)
    {
        disposables.Clear();
        if (start > 0)
            CheckAt(start + WeekSeconds + Random.Shared.Next(10, 120));
    }

    private void CheckReward() => CheckAt(lastCheckTime + CheckCoolTime);

    private void CheckAt(int time) => disposables.Add(timeModel.At(time).Subscribe(_ => RequestCheckReward().FireAndForget()));

    private async Task RequestCheckReward()
    {
        var request = new RequestClanRacetrackCheckReward().InBackground();
        if (!await request.RequestDone() || isDisposed)
            return;

        lastCheckTime = timeModel.GetServerUnixTimestamp();
        (raceTrackClanModel as IUpdatableFromJson)?.UpdateFromJson(request.ExtraData);
    }
}
