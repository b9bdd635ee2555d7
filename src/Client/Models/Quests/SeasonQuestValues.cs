namespace Vorn.Tiel.Model;

using Vorn.Tiel.Http;

public enum ESeasonQuestState
{
    Complete = 0,
    Progress = 1,
    Locked = 2,
}

/// <summary>How much of a quest is done.</summary>
public readonly record struct Condition(int CurValue, int MaxValue)
{
    public bool IsComplete => CurValue >= MaxValue && !IsEmpty;

    public bool IsEmpty => this == default;
}

/// <summary>A time from its first to its last second.</summary>
public readonly record struct DurationTimestamp(int StartTime, int EndTime)
{
    public bool IsEmpty => this == default;

    public static DurationTimestamp CreateByDays(int startTime, int days) => new(startTime, startTime + days * ApiServerTime.DaySeconds);

    public bool IsIn(int timestamp) => StartTime <= timestamp && timestamp <= EndTime;
}

/// <summary>A reward that can be taken.</summary>
/// <param name="Pass">It is the one for those with the pass.</param>
public readonly record struct ReceivableInfo(int Tier, bool Pass)
{
    public static ReceivableInfo Empty => new(-1, false);

    public bool IsEmpty => Tier == -1;
}
