namespace Vorn.Tiel.Model;

using R3;

/// <summary>
/// The servers' clock and two calendars: the player's days begin at midnight where the player is, the game's days and weeks at the same
/// moment for all. Times are in seconds since 1970.
/// </summary>
public interface ITimeModel
{
    int GetServerUnixTimestamp();

    /// <summary>The time, at once and whenever a second has passed.</summary>
    Observable<int> CurServerTimeStampObservable { get; }

    int GetUserDayStartTimestamp();

    int GetNextUserDayStartTimestamp();

    int GetGameDayStartTimestamp();

    ReadOnlyReactiveProperty<int> UserDayStartTimestamp { get; }
    ReadOnlyReactiveProperty<int> NextUserDayStartTimestamp { get; }
    ReadOnlyReactiveProperty<int> GameDayStartTimestamp { get; }
    ReadOnlyReactiveProperty<int> NextGameDayStartTimestamp { get; }

    /// <summary>Weeks begin on Monday.</summary>
    ReadOnlyReactiveProperty<int> GameWeekStartTimestamp { get; }
    ReadOnlyReactiveProperty<int> NextGameWeekStartTimestamp { get; }

    /// <summary>0 is Sunday.</summary>
    int GetUserDayOfWeek();

    /// <inheritdoc cref="GetUserDayOfWeek"/>
    int GetGameDayOfWeek();

    /// <summary>When such a day begins next; never today.</summary>
    int GetGameDayOfWeekStartTimestamp(int dayOfWeek);
}
