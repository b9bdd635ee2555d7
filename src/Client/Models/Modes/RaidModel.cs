namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <inheritdoc cref="IRaidModel"/>
public sealed class RaidModel : ModelBase, IRaidModel
{
    private const int WeekSeconds = 7 * ApiServerTime.DaySeconds;

    private readonly TableFacade tableFacade;
    private readonly RMRaid rmRaid;
    private readonly RMWeeklyCounter rmWeeklyCounter;
    private readonly RaidServerCacheModel raidServerCacheModel;
    private readonly ITimeModel timeModel;
    private readonly ReactiveProperty<bool> enable = new();
    private readonly ReactiveProperty<bool> isOverWeeklyMaxPlayCount = new();
    private readonly ReactiveProperty<int> resetPlayCountTimeU = new();
    private readonly ReactiveProperty<int> quickMatchRaidId = new();
    private readonly ReactiveProperty<int> remainTimeUntilWeeklyTokenReset = new();
    private readonly ReactiveProperty<int> quickMatchTimeU = new();
    private readonly ReactiveProperty<int> requiredTokenForPlay = new();
    private readonly SerialDisposable resetTimer = new();
    private readonly SerialDisposable quickMatchTimer = new();
    private bool enableQuickMatch;
    private int maxWeeklyRewardCount;
    private int weeklyPlayCount;

    public RaidModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        ISeasonModel seasonModel,
        ITimeModel timeModel
    )
    {
        (this.tableFacade, this.timeModel, raidServerCacheModel) = (tableFacade, timeModel, serverCacheModel.Raid);
        (rmRaid, rmWeeklyCounter) = (responseMap.Get<RMRaid>(), responseMap.Get<RMWeeklyCounter>());
        resetTimer.AddToModel(this);
        quickMatchTimer.AddToModel(this);
        rmRaid.WeekStartTimeU.Subscribe(WaitForNextWeek).AddToModel(this);
        timeModel
            .CurServerTimeStampObservable.CombineLatest(timeModel.NextGameWeekStartTimestamp, static (now, next) => next - now)
            .Subscribe(left => remainTimeUntilWeeklyTokenReset.Value = left)
            .AddToModel(this);
        tableFacade
            .OnReady()
            .SelectMany(_ => serverCacheModel.OnLoadedFromServer.Where(static isLoaded => isLoaded).Take(1))
            .Subscribe(_ => Start(seasonModel))
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> RequiredTokenForPlay => requiredTokenForPlay;

    public int CachedPlayRaidId
    {
        get => raidServerCacheModel.RaidId;
        set => raidServerCacheModel.SetRaidId(value);
    }

    public int CachedQuickMatchRaidId
    {
        get => raidServerCacheModel.QuickMatchRaidId;
        set => raidServerCacheModel.SetQuickMatchRaidId(value);
    }

    public ReadOnlyReactiveProperty<int> RaidId => rmRaid.RaidId;

    public ReadOnlyReactiveProperty<int> QuickMatchingRaidId => quickMatchRaidId;

    public ReadOnlyReactiveProperty<int> Token => rmRaid.Token;

    public ReadOnlyReactiveProperty<int> WeeklyToken => rmWeeklyCounter.RaidToken;

    public ReadOnlyReactiveProperty<bool> Enable => enable;

    public ReadOnlyReactiveProperty<bool> IsOverWeeklyMaxPlayCount => isOverWeeklyMaxPlayCount;

    public bool IsOverWeeklyMaxPlayCountBeforeBattleResult { get; private set; }

    public ReadOnlyReactiveProperty<int> ResetPlayCountTimeU => resetPlayCountTimeU;

    public ReadOnlyReactiveProperty<int> RemainTimeUntilWeeklyTokenReset => remainTimeUntilWeeklyTokenReset;

    public ReadOnlyReactiveProperty<int> QuickMatchTimeU => quickMatchTimeU;

    public bool HasEnoughTokenToPlay() => Token.CurrentValue >= requiredTokenForPlay.Value;

    public Observable<bool> HasEnoughTokenToPlayObservable() =>
        Token.CombineLatest(requiredTokenForPlay, static (tokens, price) => tokens >= price);

    public bool EnableQuickMatch() => enableQuickMatch;

    private void Start(ISeasonModel seasonModel)
    {
        requiredTokenForPlay.Value = tableFacade.GetIntValueOrDefault("raid_token_challenge", 0);
        maxWeeklyRewardCount = tableFacade.GetIntValueOrDefault("raid_limit_week", 0);
        seasonModel.SeasonId.Subscribe(season => enable.Value = tableFacade.IsEnableSeasonRaid(season)).AddToModel(this);
        rmRaid.WeeklyPlayCount.Subscribe(Count).AddToModel(this);
        timeModel.NextGameDayStartTimestamp.Subscribe(ScheduleQuickMatch).AddToModel(this);
    }

    private void Count(int plays)
    {
        IsOverWeeklyMaxPlayCountBeforeBattleResult = weeklyPlayCount >= maxWeeklyRewardCount;
        isOverWeeklyMaxPlayCount.Value = plays >= maxWeeklyRewardCount;
        weeklyPlayCount = plays;
    }

    private void WaitForNextWeek(int start)
    {
        var next = start + WeekSeconds;
        resetTimer.Disposable = timeModel.At(next).Subscribe(_ => rmRaid.ResetWeeklyPlayCount());
        resetPlayCountTimeU.Value = next;
    }

    private void ScheduleQuickMatch(int nextDay)
    {
        quickMatchTimer.Disposable = null;
        var days = GetQuickMatchDays();
        var isToday = days.Contains(timeModel.GetGameDayOfWeek());
        quickMatchRaidId.Value = isToday ? DrawRaid() : 0;
        enableQuickMatch = isToday;
        if (days.Length == 0)
            return;

        var end = isToday ? nextDay : days.Min(timeModel.GetGameDayOfWeekStartTimestamp);
        quickMatchTimer.Disposable = timeModel.CurServerTimeStampObservable.Subscribe(now =>
            quickMatchTimeU.Value = Math.Max(0, end - now)
        );
    }

    /// <summary>As the time model counts them. 7 stands for Sunday, too.</summary>
    private int[] GetQuickMatchDays() =>
        [
            .. (tableFacade.GetTable<TableCommon>().GetValue("raid_quick_matching_day", false)?.v ?? "")
                .Split(';')
                .Select(static part => int.TryParse(part, out var day) ? day : -1)
                .Where(static day => day is >= 0 and <= 7)
                .Select(static day => day % 7),
        ];

    /// <summary>The same one for everybody: the day decides.</summary>
    private int DrawRaid()
    {
        var raids = tableFacade.GetTable<TableRaid>();
        var index = new Random(timeModel.GetGameDayStartTimestamp()).Next(raids.RowCount);
        return raids.ElementAtOrDefault(index)?.id_raid ?? 0;
    }
}
