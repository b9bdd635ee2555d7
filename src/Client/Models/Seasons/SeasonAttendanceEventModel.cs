namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Rewards for being there on many days of a season, and a last one for having taken them all.</summary>
public interface ISeasonAttendanceEventModel
{
    /// <summary>The last reward taken; 0 for none.</summary>
    ReadOnlyReactiveProperty<int> Index { get; }

    ReadOnlyReactiveProperty<int> RewardTimeU { get; }

    /// <summary>How many daily rewards there are.</summary>
    int GetLastIndex();

    /// <summary>Whether the event is on.</summary>
    Observable<bool> AvailableObservable();

    /// <summary>Whether a daily reward can be taken.</summary>
    Observable<bool> CanReceiveObservable();

    Observable<bool> CanReceiveObservable(int index);

    ReadOnlyReactiveProperty<bool> ReceivedObservable(int index);

    Observable<bool> CanReceiveLastObservable();

    Observable<bool> ReceivedLastObservable();

    /// <returns>None when the server refused.</returns>
    Task<List<ItemInfo>?> RequestAttendanceReward();

    /// <inheritdoc cref="RequestAttendanceReward"/>
    Task<List<ItemInfo>?> RequestAttendanceLastReward();

    bool CanReceiveReward(int index);

    bool CanReceiveLastReward();

    /// <summary>Seconds until the next reward. It ends when that can be taken.</summary>
    Observable<int> RemainTimeUntilNextObservable();

    bool AlreadyReceivedReward(int index);

    tc_season_attendance? GetCurrentTcSeasonAttendance();
}

/// <inheritdoc cref="ISeasonAttendanceEventModel"/>
public sealed class SeasonAttendanceEventModel : ModelBase, ISeasonAttendanceEventModel
{
    private const int DaySeconds = ApiServerTime.DaySeconds;
    private const int MostRequests = 5;

    /// <summary>Not all players ask at the same moment.</summary>
    private const int MostDelaySeconds = 10;
    private static readonly TimeSpan RequestBreak = TimeSpan.FromSeconds(2);

    private readonly TableFacade tableFacade;
    private readonly RMSeasonAttendance rmSeasonAttendance;
    private readonly ITimeModel timeModel;
    private readonly ISeasonModel seasonModel;
    private readonly ITutorialModel? tutorialModel;
    private int currentSeasonId;

    public SeasonAttendanceEventModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        ISeasonModel seasonModel,
        ITimeModel timeModel,
        ITutorialModel? tutorialModel = null
    )
    {
        (this.tableFacade, rmSeasonAttendance) = (tableFacade, responseMap.Get<RMSeasonAttendance>());
        (this.seasonModel, this.timeModel, this.tutorialModel) = (seasonModel, timeModel, tutorialModel);
        seasonModel.SeasonId.Subscribe(RefreshAfterChange).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> Index => rmSeasonAttendance.Index;

    public ReadOnlyReactiveProperty<int> RewardTimeU => rmSeasonAttendance.RewardTimeU;

    private ReadOnlyReactiveProperty<int> LastRewardTimeU => rmSeasonAttendance.LastRewardTimeU;

    private Observable<int> Now => timeModel.CurServerTimeStampObservable;

    private bool IsOfThisSeason => rmSeasonAttendance.Season.CurrentValue == seasonModel.SeasonId.CurrentValue;

    public int GetLastIndex()
    {
        var group = GetCurrentTcSeasonAttendance()?.id_reward_group;
        return tableFacade
            .GetTable<TableSeasonAttendanceReward>()
            .Where(row => row.id_reward_group == group)
            .Select(static row => row.index)
            .DefaultIfEmpty()
            .Max();
    }

    public Observable<bool> AvailableObservable() =>
        rmSeasonAttendance.Season.CombineLatest(
            seasonModel.SeasonId,
            seasonModel.SeasonEndTime,
            LastRewardTimeU,
            tutorialModel?.MainTutorialStep ?? Observable.Return(EMainTutorialStep.CompleteAll),
            (season, current, end, lastTime, step) =>
                season == current
                && season > 0
                && step == EMainTutorialStep.CompleteAll
                && GetCurrentTcSeasonAttendance() is not null
                && lastTime == 0
                && timeModel.GetServerUnixTimestamp() < end
        );

    public Observable<bool> CanReceiveObservable() =>
        Now.CombineLatest(RewardTimeU, seasonModel.SeasonEndTime, static (now, last, end) => last + DaySeconds < now && now < end);

    public Observable<bool> CanReceiveObservable(int index) =>
        CanReceiveObservable().CombineLatest(Index, (isTime, last) => isTime && index == last + 1);

    public ReadOnlyReactiveProperty<bool> ReceivedObservable(int index) => Index.Select(last => last >= index).ToReadOnlyReactiveProperty();

    public Observable<bool> CanReceiveLastObservable() =>
        Index.CombineLatest(LastRewardTimeU, (index, lastTime) => lastTime == 0 && index == GetLastIndex());

    public Observable<bool> ReceivedLastObservable() => LastRewardTimeU.Select(static time => time > 0);

    public async Task<List<ItemInfo>?> RequestAttendanceReward() =>
        await Claim(new RequestSeasonAttendanceReward(), "-76341|Season Attendance Failed..");

    public async Task<List<ItemInfo>?> RequestAttendanceLastReward() =>
        await Claim(new RequestSeasonAttendanceLastReward(), "-76342|Season Attendance Last Failed..");

    public bool CanReceiveReward(int index) =>
        index == Index.CurrentValue + 1 && RewardTimeU.CurrentValue + DaySeconds < timeModel.GetServerUnixTimestamp();

    public bool CanReceiveLastReward() => Index.CurrentValue >= GetLastIndex() && LastRewardTimeU.CurrentValue == 0;

    public Observable<int> RemainTimeUntilNextObservable() =>
        Now.Select(now => RewardTimeU.CurrentValue + DaySeconds - now).TakeWhile(static left => left > 0);

    public bool AlreadyReceivedReward(int index) => Index.CurrentValue >= index;

    public tc_season_attendance? GetCurrentTcSeasonAttendance() =>
        tableFacade.GetTable<TableSeasonAttendance>().GetValue(rmSeasonAttendance.Season.CurrentValue, false);

    private static async Task<List<ItemInfo>?> Claim(GameRequest request, string failure)
    {
        var obtained = await request.RequestObtained();
        if (request.IsError)
            Log.Error(failure);
        return obtained;
    }

    private void RefreshAfterChange(int seasonId)
    {
        if (currentSeasonId != 0)
            timeModel
                .At(timeModel.GetServerUnixTimestamp() + Random.Shared.Next(MostDelaySeconds))
                .Subscribe(_ => RequestSeasonAttendanceInfo().FireAndForget())
                .AddToModel(this);
        currentSeasonId = seasonId;
    }

    /// <summary>Asks until the server tells of the new season, which it may have done with that itself.</summary>
    private async Task<bool> RequestSeasonAttendanceInfo() =>
        IsOfThisSeason
        || await this.Insist(MostRequests, RequestBreak, static () => new RequestSeasonAttendanceInfo().InBackground(), _ => IsOfThisSeason)
            is not null;
}
