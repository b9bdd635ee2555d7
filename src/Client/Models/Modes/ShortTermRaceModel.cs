namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <inheritdoc cref="IShortTermRaceModel"/>
public sealed partial class ShortTermRaceModel : ModelBase, IShortTermRaceModel, IUpdatableFromJson
{
    private const int ReadySeconds = RaceRules.ReadySeconds;
    private const int LongestDelay = 60;

    private readonly TableFacade tableFacade;
    private readonly RMShortTermRaceMission rmShortTermRaceMission;
    private readonly ISeasonModel seasonModel;
    private readonly IUserInfo userInfo;
    private readonly ITimeModel timeModel;
    private readonly Preferences preferences;
    private readonly ReactiveProperty<int> myCondValue = new();
    private readonly ReactiveProperty<int> myRank = new();
    private readonly ReactiveProperty<bool> joined = new();
    private readonly ReactiveProperty<EShortTermRaceState> state = new();
    private readonly ReactiveProperty<int> remainingTime = new();
    private readonly ReactiveProperty<bool> existPrevRaceReward = new();
    private readonly SerialDisposable countdown = new();
    private int shortInfoUpdatedTimestamp;
    private int shortInfoUpdateCoolTime;
    private int currRaceStartTimeStamp;
    private int nextRaceStartTimeStamp;

    public ShortTermRaceModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        ISeasonModel seasonModel,
        IUserInfo userInfo,
        ITimeModel timeModel,
        Preferences preferences
    )
    {
        (this.tableFacade, this.seasonModel, this.userInfo) = (tableFacade, seasonModel, userInfo);
        (this.timeModel, this.preferences) = (timeModel, preferences);
        rmShortTermRaceMission = responseMap.Get<RMShortTermRaceMission>();
        countdown.AddToModel(this);
        FollowGroup(responseMap.Get<RMShortTermRace>());
        tableFacade.OnReady().Subscribe(_ => Start()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<EShortTermRaceState> State => state;

    public ReadOnlyReactiveProperty<bool> IsJoined => joined;

    public ReadOnlyReactiveProperty<int> MyCondValue => myCondValue;

    public ReadOnlyReactiveProperty<int> MyRank => myRank;

    public ReadOnlyReactiveProperty<int> RemainingTime => remainingTime;

    public ReadOnlyReactiveProperty<bool> ExistPrevRaceReward => existPrevRaceReward;

    public string? MissionName { get; private set; }

    public string? MissionIcon { get; private set; }

    private static int Now => ApiServerTime.GetServerUnixTimestamp();

    private string NewRaceKey => $"{userInfo.UserId}_LAST_SHOW_NEW_RACE_TIME";

    private string EndRaceKey => $"{userInfo.UserId}_LAST_SHOW_END_RACE_TIME";

    /// <summary>Takes the extra data of an answer that tells how the player stands.</summary>
    public void UpdateFromJson(JsonData? json)
    {
        if (json is not { IsObject: true })
            return;

        shortInfoUpdatedTimestamp = Now;
        json.TryGetInt("short_term_race_timestamp", ref currRaceStartTimeStamp);
        json.TryGetInt("next_short_term_race_timestamp", ref nextRaceStartTimeStamp);
        json.TryGetNumericBool("short_term_race_join", joined);
        json.TryGetNumericBool("prev_short_term_race_reward", existPrevRaceReward);
        json.TryGetInt("my_cond_val", myCondValue);
        json.TryGetInt("my_rank", myRank);
        UpdateState();
    }

    public async Task RequestShortInfo(bool force)
    {
        if (!this.MayAsk() || (!force && Now - shortInfoUpdatedTimestamp < shortInfoUpdateCoolTime))
            return;

        var request = new RequestShortTermRaceExtraInfo().InBackground();
        if (await request.RequestDone() && !isDisposed)
            UpdateFromJson(request.ExtraData);
    }

    public bool IsNewRace() => preferences.GetInt(NewRaceKey) < currRaceStartTimeStamp;

    public void ConfirmNewRaceNotice() => preferences.Set(NewRaceKey, currRaceStartTimeStamp);

    public bool IsNearRaceEndTime() => nextRaceStartTimeStamp - Now < ApiServerTime.HourSeconds;

    public bool IsShowNearRaceEndNotice() => preferences.GetInt(EndRaceKey) < currRaceStartTimeStamp;

    public void ConfirmEndRaceNotice() => preferences.Set(EndRaceKey, currRaceStartTimeStamp);

    private void Start()
    {
        shortInfoUpdateCoolTime = tableFacade.GetIntValueOrDefault("short_term_race_refresh_cooltime", 30);
        rmShortTermRaceMission
            .MissionId.Subscribe(id =>
            {
                var mission = tableFacade.GetTable<TableShortTermRaceMission>().GetValue(id, false);
                (MissionName, MissionIcon) = (mission?.sid_name ?? "", mission?.rid_icon ?? "");
            })
            .AddToModel(this);
    }

    private void UpdateState()
    {
        countdown.Disposable = null;
        var now = Now;
        if (nextRaceStartTimeStamp <= 0)
            Log.Error("-76474|<next_short_term_race_timestamp> is 0.");
        else if (nextRaceStartTimeStamp < now)
            Log.Error("-76475|<next_short_term_race_timestamp> is less than server time.");

        if (now < currRaceStartTimeStamp + ReadySeconds)
        {
            state.Value = EShortTermRaceState.Ready;
            CountDown(currRaceStartTimeStamp + ReadySeconds, UpdateState);
        }
        else if (now < nextRaceStartTimeStamp)
        {
            state.Value = currRaceStartTimeStamp > 0 ? EShortTermRaceState.Started : EShortTermRaceState.None;
            CountDown(nextRaceStartTimeStamp, GetReadyForNext);
        }
        else
        {
            RequestShortInfoLater(); // the next one began while the answer was on its way
        }
    }

    /// <summary>The server has to tell of the next race. It is asked again when that begins and nothing was heard.</summary>
    private void GetReadyForNext()
    {
        state.Value = EShortTermRaceState.Ready;
        if (Now >= nextRaceStartTimeStamp + ReadySeconds)
        {
            RequestShortInfo(true).FireAndForget(); // the machine was asleep, and the next one runs already
            return;
        }

        CountDown(nextRaceStartTimeStamp + ReadySeconds, RequestShortInfoLater);
        if (Now > nextRaceStartTimeStamp + LongestDelay)
            RequestShortInfo(true).FireAndForget(); // whoever slept over it asks alone
        else
            RequestShortInfoLater();
    }

    private void CountDown(int time, Action onEnd) =>
        countdown.Disposable = Disposable.Combine(
            timeModel.CurServerTimeStampObservable.Subscribe(now => remainingTime.Value = Math.Max(0, time - now)),
            timeModel.At(time).Subscribe(_ => onEnd())
        );

    /// <summary>Not all clients ask in the same moment.</summary>
    private void RequestShortInfoLater() =>
        timeModel.At(Now + Random.Shared.Next(LongestDelay)).Subscribe(_ => RequestShortInfo(true).FireAndForget()).AddToModel(this);
}
