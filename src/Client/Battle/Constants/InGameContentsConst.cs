namespace Vorn.Tiel.HostRender;

using Vorn.Tiel.Host.Enum;

/// <summary>How the number of a buff that a unit just got is written.</summary>
public enum BuffContentPresentType
{
    None = 0,
    PercentDecrease = 1,
}

/// <summary>The words that float over a unit when it gets a buff.</summary>
public static class InGameContentsConst
{
    /// <summary>The id of the text; empty for buffs that say nothing.</summary>
    public static string GetBuffSID(BuffType buffType) => buffType == BuffType.DebuffSlow ? "debuff_slow_effect" : "";

    public static BuffContentPresentType GetBuffPresentType(BuffType buffType) =>
        buffType == BuffType.DebuffSlow ? BuffContentPresentType.PercentDecrease : BuffContentPresentType.None;
}
