namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>A buff that grows with a score which the card collects for its whole board.</summary>
public sealed class BoardLogicBuffParam
{
    public BoardLogicBuffGeneratorType BuffGeneratorType { get; set; }

    /// <summary>Only units of the same card get it.</summary>
    public bool BuffTargetIsSameToIdCard { get; set; }

    /// <summary>What one merge or critical hit adds to the score.</summary>
    public int BuffScore { get; set; }
    public int MaxScore { get; set; }

    /// <summary>So much score is worth one <see cref="BuffValue"/>.</summary>
    public int BuffScoreUnit { get; set; }
    public int BuffValue { get; set; }
    public int MaxGeneratorBuffValue { get; set; }

    /// <summary>Share of the buff that a unit of this card takes, and the most it takes.</summary>
    public int BuffRate { get; set; }
    public int MaxBuffValue { get; set; }
}
