namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;

/// <summary>What a delayed action of a rule needs to know.</summary>
public interface IGameRuleSchedule
{
    GameRuleScheduleType EventType { get; }
}

/// <summary>One delayed action.</summary>
public sealed record GameRuleScheduleData(int Sn, int ScheduleTick, IGameRuleSchedule EventObj)
{
    public GameRuleScheduleType EventType => EventObj.EventType;

    public static long TimeToSortKey(int tick) => (long)tick << 32;

    public long GetSortKey() => TimeToSortKey(ScheduleTick) + Sn;
}

/// <summary>Units that a card or a rune calls onto the board.</summary>
public sealed class ScheduleSummonUnit : IGameRuleSchedule
{
    public GameRuleScheduleType EventType => GameRuleScheduleType.SummonUnit;
    public required int IdUser { get; init; }
    public required int Count { get; init; }
    public required int Star { get; init; }
    public required int Delay { get; init; }

    /// <summary>0 for random cards of the deck.</summary>
    public int SummoneeIdCard { get; init; }
    public int SummonerIdCard { get; init; }
    public BuffType BuffType { get; init; }
    public int BuffValue { get; init; }
    public int BuffDuration { get; init; }
}

public sealed class SchedulePurpleHeartKingCombineRetry : IGameRuleSchedule
{
    public GameRuleScheduleType EventType => GameRuleScheduleType.PurpleHeartKingCombineRetry;
    public required int IdUser { get; init; }
    public required int CellIndex { get; init; }
    public required int SrcIdCard { get; init; }
    public required int SrcStar { get; init; }
}

public sealed class ScheduleDebuffFireStarDown : IGameRuleSchedule
{
    public GameRuleScheduleType EventType => GameRuleScheduleType.DebuffFireStarDown;
    public required int IdUser { get; init; }
    public required int CellIndex { get; init; }
    public required int ExpireDelay { get; init; }
}

/// <summary>Decides at the last moment what a growing unit becomes.</summary>
public sealed class RefineNextIdCard : IGameRuleSchedule
{
    public GameRuleScheduleType EventType => GameRuleScheduleType.RefineNextIdCard;
    public required int IdUser { get; init; }
    public required int CellIndex { get; init; }
    public required int IdCard { get; init; }
    public required int NextStar { get; init; }
    public required GrowUpType GrowUpType { get; init; }
}
