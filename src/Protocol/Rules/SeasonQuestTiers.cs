namespace Vorn.Tiel.Rules;

/// <summary>When the quests of a season open.</summary>
public static class SeasonQuestTiers
{
    private const int LastLevelWithout = 6;
    private const int TiersPerDay = 3;
    private const int DaySeconds = 86400;

    /// <summary>Beginners have none yet.</summary>
    public static bool AreOpen(int userLevel) => userLevel > LastLevelWithout;

    /// <summary>Three more tiers each day.</summary>
    public static int GetUnlockTime(int startTime, int tier) => startTime + tier / TiersPerDay * DaySeconds;
}
