namespace Vorn.Tiel.Model;

using R3;

/// <summary>The week's raids, and the one that is open to quick matches on some days. Times are in seconds.</summary>
public interface IRaidModel
{
    /// <summary>The price of one.</summary>
    ReadOnlyReactiveProperty<int> RequiredTokenForPlay { get; }

    /// <summary>The last raid whose boss the player was shown.</summary>
    int CachedPlayRaidId { get; set; }

    /// <inheritdoc cref="CachedPlayRaidId"/>
    int CachedQuickMatchRaidId { get; set; }

    ReadOnlyReactiveProperty<int> RaidId { get; }

    /// <summary>Today's raid for quick matches; 0 on other days.</summary>
    ReadOnlyReactiveProperty<int> QuickMatchingRaidId { get; }

    /// <summary>What raids are paid with.</summary>
    ReadOnlyReactiveProperty<int> Token { get; }

    /// <summary>How many of them the player has won this week.</summary>
    ReadOnlyReactiveProperty<int> WeeklyToken { get; }

    /// <summary>Whether there are raids in this season.</summary>
    ReadOnlyReactiveProperty<bool> Enable { get; }

    /// <summary>Whether further raids bring nothing this week.</summary>
    ReadOnlyReactiveProperty<bool> IsOverWeeklyMaxPlayCount { get; }

    /// <summary>Whether the last raid has brought nothing.</summary>
    bool IsOverWeeklyMaxPlayCountBeforeBattleResult { get; }

    /// <summary>From then on raids bring something again.</summary>
    ReadOnlyReactiveProperty<int> ResetPlayCountTimeU { get; }

    ReadOnlyReactiveProperty<int> RemainTimeUntilWeeklyTokenReset { get; }

    /// <summary>Until quick matches close, or open again.</summary>
    ReadOnlyReactiveProperty<int> QuickMatchTimeU { get; }

    bool HasEnoughTokenToPlay();

    Observable<bool> HasEnoughTokenToPlayObservable();

    /// <summary>Whether quick matches are open today.</summary>
    bool EnableQuickMatch();
}
