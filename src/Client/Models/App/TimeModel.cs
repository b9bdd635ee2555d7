namespace Vorn.Tiel.Model;

using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Table;

/// <inheritdoc cref="ITimeModel"/>
public sealed class TimeModel : ModelBase, ITimeModel
{
    private const int DaySeconds = ApiServerTime.DaySeconds;
    private const int WeekSeconds = 7 * DaySeconds;

    /// <summary>The first of January 1970.</summary>
    private const int Thursday = 4;

    private readonly RMUser user;
    private readonly ReactiveProperty<int> now = new();
    private readonly ReactiveProperty<int> userDayStart = new();
    private readonly ReactiveProperty<int> nextUserDayStart = new();
    private readonly ReactiveProperty<int> gameDayStart = new();
    private readonly ReactiveProperty<int> nextGameDayStart = new();
    private readonly ReactiveProperty<int> gameWeekStart = new();
    private readonly ReactiveProperty<int> nextGameWeekStart = new();
    private int gameOffset = ApiServerTime.GameDayTimeZoneHour * ApiServerTime.HourSeconds;

    public TimeModel(ServerResponseMap responseMap, TableFacade tableFacade)
    {
        user = responseMap.Get<RMUser>();
        Refresh();
        Observable.EveryUpdate().Where(_ => this.MayAsk()).Subscribe(_ => RefreshIfSecondPassed()).AddToModel(this); // a new day asks for much

        // The day begins anew before anybody else hears of the player.
        user.OnInitComplete.Subscribe(_ => Refresh()).AddToModel(this);
        tableFacade
            .GetTable<TableCommon>()
            .OnInitComplete()
            .Subscribe(common =>
            {
                gameOffset = common.GetIntValueOrDefault("global_timezone_offset_sec", gameOffset);
                Refresh();
            })
            .AddToModel(this);
    }

    public Observable<int> CurServerTimeStampObservable => now;

    public ReadOnlyReactiveProperty<int> UserDayStartTimestamp => userDayStart;

    public ReadOnlyReactiveProperty<int> NextUserDayStartTimestamp => nextUserDayStart;

    public ReadOnlyReactiveProperty<int> GameDayStartTimestamp => gameDayStart;

    public ReadOnlyReactiveProperty<int> NextGameDayStartTimestamp => nextGameDayStart;

    public ReadOnlyReactiveProperty<int> GameWeekStartTimestamp => gameWeekStart;

    public ReadOnlyReactiveProperty<int> NextGameWeekStartTimestamp => nextGameWeekStart;

    private int UserOffset => user.InitComplete.CurrentValue ? user.timeZoneOffsetSecond : TimeUtility.DiffTimeZoneSec();

    public int GetServerUnixTimestamp() => ApiServerTime.GetServerUnixTimestamp();

    public int GetUserDayStartTimestamp() => StartOfDay(GetServerUnixTimestamp(), UserOffset);

    public int GetNextUserDayStartTimestamp() => GetUserDayStartTimestamp() + DaySeconds;

    public int GetGameDayStartTimestamp() => StartOfDay(GetServerUnixTimestamp(), gameOffset);

    public int GetUserDayOfWeek() => DayOfWeek(GetServerUnixTimestamp(), UserOffset);

    public int GetGameDayOfWeek() => DayOfWeek(GetServerUnixTimestamp(), gameOffset);

    public int GetGameDayOfWeekStartTimestamp(int dayOfWeek)
    {
        var today = GetGameDayOfWeek();
        var days = (dayOfWeek > today ? dayOfWeek : dayOfWeek + 7) - today;
        return GetGameDayStartTimestamp() + days * DaySeconds;
    }

    protected override void OnDispose()
    {
        now.Dispose();
        userDayStart.Dispose();
        nextUserDayStart.Dispose();
        gameDayStart.Dispose();
        nextGameDayStart.Dispose();
        gameWeekStart.Dispose();
        nextGameWeekStart.Dispose();
    }

    private static int StartOfDay(int time, int offset) => time - (time + offset) % DaySeconds;

    private static int DayOfWeek(int time, int offset) => ((time + offset) / DaySeconds + Thursday) % 7;

    private void RefreshIfSecondPassed()
    {
        if (!now.IsDisposed && now.Value != GetServerUnixTimestamp())
            Refresh();
    }

    private void Refresh()
    {
        var time = GetServerUnixTimestamp();
        now.Value = time;
        userDayStart.Value = StartOfDay(time, UserOffset);
        nextUserDayStart.Value = userDayStart.Value + DaySeconds;
        gameDayStart.Value = StartOfDay(time, gameOffset);
        nextGameDayStart.Value = gameDayStart.Value + DaySeconds;
        gameWeekStart.Value = gameDayStart.Value - (DayOfWeek(time, gameOffset) + 6) % 7 * DaySeconds;
        nextGameWeekStart.Value = gameWeekStart.Value + WeekSeconds;
    }
}
