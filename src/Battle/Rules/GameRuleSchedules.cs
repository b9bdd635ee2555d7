namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;

/// <summary>A delayed action of a rule, and what it needs to know.</summary>
public interface IGameRuleSchedule
{
    /// <summary>Its time has come. Nothing calls actions off, so each looks first whether it still makes sense.</summary>
    void DoOnSchedule(BaseGameRule rule);
}

/// <summary>Units that a card or a rune calls onto the board.</summary>
public sealed class ScheduleSummonUnit : IGameRuleSchedule
{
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

    public void DoOnSchedule(BaseGameRule rule) => rule.SummonUnits(this);
}

public sealed class ScheduleDebuffFireStarDown : IGameRuleSchedule
{
    public required int IdUser { get; init; }
    public required int CellIndex { get; init; }
    public required int ExpireDelay { get; init; }

    public void DoOnSchedule(BaseGameRule rule) => rule.BurnStarDown(this);
}

/// <summary>Decides at the last moment what a growing unit becomes.</summary>
public sealed class RefineNextIdCard : IGameRuleSchedule
{
    public required int IdUser { get; init; }
    public required int CellIndex { get; init; }
    public required int IdCard { get; init; }
    public required int NextStar { get; init; }
    public required GrowUpType GrowUpType { get; init; }

    public void DoOnSchedule(BaseGameRule rule) => rule.RefineNext(this);
}
