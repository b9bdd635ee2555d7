namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>A buff that a tower gives all units of its board for as long as it is not silenced.</summary>
public sealed class BoardPassiveBuff
{
    public int IdCard { get; set; }
    public BoardPassiveBuffType BoardPassiveBuffType { get; set; }
    public IBoardPassiveBuffParam? Param { get; set; }
}

public interface IBoardPassiveBuffParam;

/// <summary>A buff by how often the commonest card stands on the board, highest count first.</summary>
public sealed class MaxIdCardCountOnBoardParam : IBoardPassiveBuffParam
{
    public required (int Count, BuffType BuffType, int Value)[] CardCountToBuff { get; init; }
}

/// <summary>A buff by how many different grades the deck holds.</summary>
public sealed class CardGradeKindOnBoardParam : IBoardPassiveBuffParam
{
    public BuffType BuffType { get; init; }
    public required Dictionary<int, int> BuffValueOnGradeKind { get; init; }
}
