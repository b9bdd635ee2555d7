namespace Vorn.Tiel.Rules;

/// <summary>When the quests of a season open.</summary>
public static class SeasonQuestTiers
{
    private const int TiersPerDay = 3;
    private const int DaySeconds = 86400;

    /// <summary>Three more tiers each day.</summary>
    public static int GetUnlockTime(int startTime, int tier) => startTime + tier / TiersPerDay * DaySeconds;
}
