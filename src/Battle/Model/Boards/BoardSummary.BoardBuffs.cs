namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Buffs that one card gives all units of another, and cards that strengthen them.</summary>
public sealed partial class BoardSummary
{
    private readonly Dictionary<(int Caster, int Receiver, BuffType BuffType), int> boardBuff = [];
    private readonly Dictionary<int, int> boardBuffModifier = [];
    private readonly Dictionary<BuffType, int> boardBuffSummary = [];

    /// <summary>The buffs that a card gets from others. Valid until the next call.</summary>
    public Dictionary<BuffType, int> GetBoardBuffValue(int idCardReceiver)
    {
        boardBuffSummary.Clear();
        foreach (var ((caster, receiver, buffType), value) in boardBuff)
        {
            if (receiver == idCardReceiver)
                Add(boardBuffSummary, buffType, value + (int)((long)value * boardBuffModifier.GetValueOrDefault(caster) / 10000));
        }

        return boardBuffSummary;
    }

    /// <param name="idCardCaster">Who gives it.</param>
    /// <param name="idCardReceiver">Who gets it; 0 for nobody.</param>
    /// <param name="buffType">The kind.</param>
    /// <param name="value">What one unit gives.</param>
    /// <param name="maxValue">What all units of the giver give together at most; 0 for no limit.</param>
    internal void AddBoardBuff(int idCardCaster, int idCardReceiver, BuffType buffType, int value, int maxValue)
    {
        if (idCardReceiver != 0)
            AddBelow(boardBuff, (idCardCaster, idCardReceiver, buffType), value, maxValue);
    }

    /// <summary>Raises all buffs of a giver by a rate.</summary>
    internal void AddBoardBuffModifier(int idCardCaster, int value, int maxValue)
    {
        if (idCardCaster != 0)
            AddBelow(boardBuffModifier, idCardCaster, value, maxValue);
    }

    private static void AddBelow<T>(Dictionary<T, int> values, T key, int value, int maxValue)
        where T : notnull
    {
        var current = values.GetValueOrDefault(key);
        if (maxValue <= 0)
            values[key] = current + value;
        else if (current < maxValue)
            values[key] = Math.Min(maxValue, current + value);
    }

    private void ClearBoardBuffs()
    {
        boardBuff.Clear();
        boardBuffModifier.Clear();
    }
}
