namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <inheritdoc cref="ISeasonModel"/>
/// <remarks>It notices when the season is over, and asks the server until there is another.</remarks>
public sealed class SeasonScheduleModel : ModelBase, ISeasonModel
{
    private const int DaySeconds = ApiServerTime.DaySeconds;

    /// <summary>So many souls are not worth cashing in.</summary>
    private const int SoulsLeftAlone = SeasonPass.MaxTier * SeasonPass.SoulsPerTier;
    private static readonly TimeSpan QuestionBreak = TimeSpan.FromSeconds(3);

    private readonly RMSeasonSchedule schedule;
    private readonly RMSeason seasons;
    private readonly IUserStateModel? userStateModel;

    private readonly ReactiveProperty<int> seasonId = new();
    private readonly ReactiveProperty<int> seasonStartTime = new();
    private readonly ReactiveProperty<int> seasonEndTime = new();
    private readonly ReactiveProperty<int> dayOfSeason = new();
    private readonly ReactiveProperty<int> week = new();
    private readonly ReactiveProperty<bool> pass = new();
    private readonly ReactiveProperty<bool> passPlus = new();
    private readonly ReactiveProperty<EPassState> passState = new();
    private readonly ReactiveProperty<int> passGift = new();
    private readonly ReactiveProperty<int> crown = new();
    private readonly ReactiveProperty<int> crownHighest = new();
    private readonly ReactiveProperty<int> crownReward = new();
    private readonly ReactiveProperty<int> prevCrown = new();
    private readonly ReactiveProperty<int> unsettledSeasonId = new();
    private readonly ReactiveProperty<int> strike = new();
    private readonly ReactiveProperty<int> bandId = new();
    private readonly ReactiveProperty<int> arena = new();
    private readonly ReactiveProperty<int> league = new();
    private readonly ReactiveProperty<int> soul = new();
    private readonly ReactiveProperty<int> tierFree = new();
    private readonly ReactiveProperty<int> tierPass = new();
    private readonly ReactiveList<int> rewardedRanks = [];
    private readonly ReactiveList<int> rewardedRecords = [];
    private readonly Subject<Unit> onChangeSeason = new();

    /// <summary>The season after which the server is being asked.</summary>
    private int endedSeason;

    public SeasonScheduleModel(
        ServerResponseMap responseMap,
        TableFacade tableFacade,
        ITimeModel timeModel,
        IUserStateModel? userStateModel = null
    )
    {
        (schedule, seasons) = (responseMap.Get<RMSeasonSchedule>(), responseMap.Get<RMSeason>());
        this.userStateModel = userStateModel;

        // Whoever follows the season finds the player's standing in it, and nothing that was taken in the last one.
        seasonId
            .Subscribe(_ =>
            {
                rewardedRanks.Clear();
                rewardedRecords.Clear();
                ReadStanding();
            })
            .AddToModel(this);
        schedule.OnSyncComplete.Prepend(Unit.Default).Subscribe(_ => ReadSchedule()).AddToModel(this);
        seasons.OnSyncComplete.Subscribe(_ => ReadStanding()).AddToModel(this);
        timeModel.CurServerTimeStampObservable.Subscribe(OnSecond).AddToModel(this);
        tableFacade
            .GetTable<TableBand>()
            .OnInitComplete()
            .SelectMany(bands => bandId.Select(id => bands.GetValue(id, false)))
            .Subscribe(band => (arena.Value, league.Value) = (band?.arena ?? 0, band?.league ?? 0))
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> SeasonId => seasonId;

    public ReadOnlyReactiveProperty<int> SeasonStartTime => seasonStartTime;

    public ReadOnlyReactiveProperty<int> SeasonEndTime => seasonEndTime;

    /// <summary>The first is 1.</summary>
    public ReadOnlyReactiveProperty<int> DayOfSeason => dayOfSeason;

    public ReadOnlyReactiveProperty<int> Week => week;

    public ReadOnlyReactiveProperty<bool> Pass => pass;

    public ReadOnlyReactiveProperty<bool> PassPlus => passPlus;

    public ReadOnlyReactiveProperty<EPassState> PassState => passState;

    public ReadOnlyReactiveProperty<int> PassGift => passGift;

    public ReadOnlyReactiveProperty<int> Crown => crown;

    public int OldCrown { get; private set; }

    public ReadOnlyReactiveProperty<int> CrownHighest => crownHighest;

    public ReadOnlyReactiveProperty<int> CrownReward => crownReward;

    public ReadOnlyReactiveProperty<int> PrevCrown => prevCrown;

    public ReadOnlyReactiveProperty<int> UnsettledSeasonId => unsettledSeasonId;

    public ReadOnlyReactiveProperty<int> Strike => strike;

    public ReadOnlyReactiveProperty<int> BandId => bandId;

    public ReadOnlyReactiveProperty<int> Arena => arena;

    public ReadOnlyReactiveProperty<int> League => league;

    public ReadOnlyReactiveProperty<int> Soul => soul;

    /// <summary>The last tier of the season's pass that was taken without having bought it.</summary>
    public ReadOnlyReactiveProperty<int> TierFree => tierFree;

    /// <summary>The last one of those that have to be bought.</summary>
    public ReadOnlyReactiveProperty<int> TierPass => tierPass;

    public Observable<Unit> OnChangeSeason => onChangeSeason;

    public IReadOnlyReactiveList<int> AlreadyGetRewardPrevSeasonRankUserIds => rewardedRanks;

    public IReadOnlyReactiveList<int> AlreadyGetRewardCrownRecords => rewardedRecords;

    public RMSeason.SeasonSchema? GetSeasonInfo(int seasonId) => seasons.GetValueOrDefault(seasonId);

    public (int SeasonId, RMSeason.SeasonSchema? Info) GetPrevPlayedSeasonInfo() =>
        seasons.Container.Where(season => season.Key < SeasonId.CurrentValue).OrderBy(static season => season.Key).LastOrDefault()
            is { Value: { } info } last
            ? (last.Key, info)
            : (0, null);

    /// <returns>0 for a day that isn't one, and while the season is unknown.</returns>
    public int GetStartTimeOfDay(int dayOfSeason) =>
        dayOfSeason < 1 || !schedule.InitComplete.CurrentValue ? 0 : schedule.StartDateLine + (dayOfSeason - 1) * DaySeconds;

    public int GetCurrentSeasonWeek() => (ApiServerTime.GetServerUnixTimestamp() - SeasonStartTime.CurrentValue) / (7 * DaySeconds) + 1;

    public void CheatRaiseOnChangeSeason() => onChangeSeason.OnNext(Unit.Default);

    public async Task<bool> RequestSeasonSettle()
    {
        if (UnsettledSeasonId.CurrentValue < 1)
            return false;

        var request = new RequestSeasonSettle(UnsettledSeasonId.CurrentValue);
        await request.Request();
        if (request.IsError)
            Log.Error("-76137|RequestSeasonSettle Failed..");
        return !request.IsError;
    }

    protected override void OnDispose()
    {
        onChangeSeason.Dispose();
        rewardedRanks.Dispose();
        rewardedRecords.Dispose();
    }

    private static void AddNew(ReactiveList<int> known, List<int> reported)
    {
        foreach (var id in reported.Except(known).ToArray())
            known.Add(id);
    }

    private void ReadSchedule()
    {
        seasonStartTime.Value = schedule.StartDateLine;
        seasonEndTime.Value = schedule.NextDateLine;
        seasonId.Value = schedule.Season;
        OnSecond(ApiServerTime.GetServerUnixTimestamp());
    }

    private void ReadStanding()
    {
        var standing = GetSeasonInfo(SeasonId.CurrentValue) ?? new RMSeason.SeasonSchema();
        crownHighest.Value = standing.CrownHighest;
        crownReward.Value = standing.CrownReward;
        prevCrown.Value = standing.PrevCrown;
        pass.Value = standing.Pass;
        passPlus.Value = standing.PassPlus;
        passState.Value = standing switch
        {
            { PassPlus: true } => EPassState.PassPlus,
            { Pass: true } => EPassState.Pass,
            _ => EPassState.None,
        };
        passGift.Value = standing.PassGift;
        soul.Value = standing.Soul;
        tierFree.Value = standing.TierFree;
        tierPass.Value = standing.TierPass;
        strike.Value = standing.Strike;
        if (bandId.Value != standing.BandId)
            Analytics.SetUserProperty("bandId", standing.BandId.ToString(CultureInfo.InvariantCulture));
        bandId.Value = standing.BandId;
        if (crown.Value != standing.Crown)
            (OldCrown, crown.Value) = (crown.Value, standing.Crown);

        unsettledSeasonId.Value = seasons
            .Container.Where(season => season.Key != SeasonId.CurrentValue && season.Value is { Settle: false, Soul: > SoulsLeftAlone })
            .Select(static season => season.Key)
            .DefaultIfEmpty()
            .Max();
        AddNew(rewardedRanks, standing.AlreadyGetRewardPrevSeasonRankUserIds);
        AddNew(rewardedRecords, standing.AlreadyGetRewardCrownRecords);
    }

    private void OnSecond(int now)
    {
        if (!schedule.InitComplete.CurrentValue)
            return;

        var seconds = Math.Max(0, now - schedule.StartDateLine);
        dayOfSeason.Value = seconds / DaySeconds + 1;
        week.Value = seconds / (7 * DaySeconds) + 1;
        if (now >= schedule.NextDateLine && endedSeason != schedule.Season)
            RefreshSeasonInfo(endedSeason = schedule.Season).FireAndForget();
    }

    /// <summary>Doesn't disturb a battle.</summary>
    private async Task RefreshSeasonInfo(int previous)
    {
        Log.Info($"[SeasonScheduleModel] 시즌 종료 Current:{ApiServerTime.GetServerUnixTimestamp()}, NextDateLine:{schedule.NextDateLine}");
        Log.Info($"[SeasonScheduleModel] 시즌 정보 갱신 시도 - 현재 시즌:{previous}");
        while (this.MayAsk())
        {
            if (userStateModel?.UserState.CurrentValue is not (UserReportedState.Matching or UserReportedState.InGame))
            {
                var request = new RequestSeasonInfo().InBackground();
                await request.Request();
                if (request.IsError)
                    Log.Error("-76136|RequestSeasonInfo Failed..");
                if (isDisposed)
                    return;
                if (schedule.Season > previous)
                    break;
                if (!request.IsError)
                    Log.Info("[SeasonScheduleModel] 시즌 Id 변경 안됨. 3초 후 재시도");
            }

            await Task.Delay(QuestionBreak, Stage.Current.TimeProvider);
        }

        if (isDisposed || schedule.Season <= previous)
            return;

        Log.Info($"[SeasonScheduleModel] 시즌 Id 변경 감지 - {previous} -> {schedule.Season}");
        onChangeSeason.OnNext(Unit.Default);
    }
}
