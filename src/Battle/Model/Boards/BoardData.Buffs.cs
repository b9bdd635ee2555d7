namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>Buffs that the units of a board share by their stars, and those that its tower always gives.</summary>
public sealed partial class BoardData
{
    private readonly Dictionary<(int Star, BuffType BuffType), BoardBuff> boardBuffOnStar = [];
    private readonly List<BoardPassiveBuff> boardPassiveBuffs = [];

    public void AddBuff(int star, int idCard, BuffType buffType, int buffValue) => BuffOnStar(star, buffType).Add(idCard, buffValue);

    /// <summary>The buff of all units with so many stars.</summary>
    public int GetValue(int star, BuffType buffType)
    {
        var value = GetOwnValue(star, buffType);
        if (buffType != BuffType.DebuffDmgDown || DecisiveDebuff <= 0)
            return value;

        return value == 0 ? DecisiveDebuff : value + (int)((long)value * DecisiveDebuff / 10000);
    }

    /// <summary>Without what late rounds take from everybody.</summary>
    public int GetOwnValue(int star, BuffType buffType) => boardBuffOnStar.TryGetValue((star, buffType), out var buff) ? buff.Value : 0;

    public void AddBoardPassiveBuff(BoardPassiveBuff boardPassiveBuff) => boardPassiveBuffs.Add(boardPassiveBuff);

    public void DoBuffClear()
    {
        foreach (var buff in boardBuffOnStar.Values)
            buff.Clear();
    }

    public void DoBuffSummary()
    {
        foreach (var buff in boardBuffOnStar.Values)
            buff.DoSummary();
    }

    private BoardBuff BuffOnStar(int star, BuffType buffType)
    {
        if (!boardBuffOnStar.TryGetValue((star, buffType), out var buff))
            boardBuffOnStar.Add((star, buffType), buff = new BoardBuff());

        return buff;
    }
}
