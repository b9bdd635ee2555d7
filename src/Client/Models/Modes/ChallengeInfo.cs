namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>One level of a challenge, and how the player stands in it. Times are in seconds.</summary>
public sealed class ChallengeInfo : ModelBase
{
    private readonly ReactiveProperty<RMChallengeInfo?> rmChallengeInfo = new();
    private readonly ReactiveProperty<EJoinState> joinState = new();
    private readonly ReactiveProperty<EScheduleState> scheduleState = new();
    private readonly ReactiveProperty<int> leftTime = new();
    private readonly ReactiveProperty<bool> existReceivableReward = new();
    private readonly SerialDisposable binding = new();

    public ChallengeInfo(
        TableFacade tableFacade,
        tc_challenge_season tcChallengeSeason,
        tc_challenge tcChallenge,
        ISeasonModel seasonModel,
        ITimeModel timeModel
    )
    {
        (TcChallenge, TcChallengeSeason, Season) = (tcChallenge, tcChallengeSeason, seasonModel.SeasonId.CurrentValue);
        Rewards = [.. tableFacade.GetTable<TableChallengeReward>().Where(row => row.id_challenge == Id && row.level == Level)];
        binding.AddToModel(this);
        var window = seasonModel.GetSpan().Select(season => season.GetWindow(tcChallengeSeason));
        StartTimestamp = window.Select(static days => days.Begin).ToReadOnlyReactiveProperty().AddToModel(this);
        EndTimestamp = window.Select(static days => days.End).ToReadOnlyReactiveProperty().AddToModel(this);
        timeModel
            .CurServerTimeStampObservable.CombineLatest(window, static (now, days) => (now, days))
            .Subscribe(moment => UpdateSchedule(moment.now, moment.days))
            .AddToModel(this);
    }

    public enum EJoinState
    {
        NotJoined = 0,
        Joined = 1,

        /// <summary>Lost too often; another try has a price.</summary>
        JoinedAndFailed = 2,

        /// <summary>All is won and taken.</summary>
        Complete = 3,
    }

    public enum EScheduleState
    {
        Scheduled = 0,
        InProgress = 1,
        Ended = 2,
    }

    public int Id => TcChallenge.id_challenge;

    public int Level => TcChallenge.level;

    public int Season { get; }

    public tc_challenge TcChallenge { get; }

    public tc_challenge_season TcChallengeSeason { get; }

    public ReadOnlyReactiveProperty<int> StartTimestamp { get; }

    public ReadOnlyReactiveProperty<int> EndTimestamp { get; }

    /// <summary>None until the player joins.</summary>
    public ReadOnlyReactiveProperty<RMChallengeInfo?> RmChallengeInfo => rmChallengeInfo;

    public ReadOnlyReactiveProperty<EJoinState> JoinState => joinState;

    public ReadOnlyReactiveProperty<EScheduleState> ScheduleState => scheduleState;

    /// <summary>Until it begins, or ends.</summary>
    public ReadOnlyReactiveProperty<int> LeftTime => leftTime;

    /// <summary>Whether there are wins whose reward wasn't taken.</summary>
    public ReadOnlyReactiveProperty<bool> ExistReceivableReward => existReceivableReward;

    public IReadOnlyList<tc_challenge_reward> Rewards { get; }

    public string IconRid => TcChallenge.rid_icon ?? "";

    /// <summary>Whether the player may lose as often as they like.</summary>
    public bool IsNoFailType => TcChallenge.end_losses == 0;

    /// <summary>Follows the server's record of the player, and none that it followed before.</summary>
    public void BindTo(RMChallengeInfo? record)
    {
        binding.Disposable = null;
        if (record is null)
            return;

        rmChallengeInfo.Value = record;
        binding.Disposable = record
            .Wins.CombineLatest(record.WinsReward, record.Losses, static (wins, rewarded, losses) => (wins, rewarded, losses))
            .Subscribe(standing =>
            {
                joinState.Value = GetJoinState(standing.wins, standing.rewarded, standing.losses);
                existReceivableReward.Value = standing.rewarded < standing.wins;
            });
    }

    public override string ToString() =>
        $"challengeId:{Id}, level:{Level}, season:{Season}, state:{scheduleState.Value}, join:{joinState.Value}";

    protected override void OnDispose() => joinState.Value = EJoinState.NotJoined;

    private EJoinState GetJoinState(int wins, int rewarded, int losses) =>
        Rewards.Count > 0 && wins == rewarded && wins == Rewards.Max(static row => row.win) ? EJoinState.Complete
        : !IsNoFailType && losses >= TcChallenge.end_losses ? EJoinState.JoinedAndFailed
        : EJoinState.Joined;

    private void UpdateSchedule(int now, SeasonWindow days)
    {
        scheduleState.Value =
            days.ContainsWithEnd(now) ? EScheduleState.InProgress
            : now < days.Begin ? EScheduleState.Scheduled
            : EScheduleState.Ended;
        leftTime.Value = Math.Max(0, (now < days.Begin ? days.Begin : days.End) - now);
    }
}
