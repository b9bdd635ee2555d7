namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// What a unit draws from its place on the board: groups it is connected with, sums of stars, full lines. Each keyword holds its
/// effect; type and arguments of the buff tell views, computer players and the board's summary about it.
/// </summary>
internal static class UnitBuffKeywords
{
    public static readonly Dictionary<string, CardKeyword> All = new()
    {
        ["unique_noiseone"] = (card, a) =>
        {
            var damage = a.Value;
            Describe(card, UnitBuffType.ConnectedGroupDmgBuff, damage);
            card.ApplyUnitBuff = (unit, board) =>
            {
                var others = board.GetConnectedCnt(unit.ConnectedGroup) - 1;
                if (others < 1)
                    return;

                unit.AddSelfEnchant(BuffType.BuffDmgUp, damage * others);
                unit.AddSpeedUp(others * unit.GetRuneValue(RuneBuffKey.rune_sp_link_spd_up));
            };
        },
        ["unique_billy"] = (card, a) =>
        {
            var (damage, mostStars) = (a.Value, a.X1);
            Describe(card, UnitBuffType.ConnectedGroupStarDmgBuff, damage, mostStars);
            card.RepresentUnitOnGroup = true;
            card.ApplyUnitBuff = (unit, board) =>
            {
                var stars = board.GetGroupStarCnt(unit.ConnectedGroup);
                if (stars >= 1)
                    unit.AddSelfEnchant(BuffType.BuffDmgUp, damage * (mostStars > 0 ? Math.Min(stars, mostStars) : stars));
            };
        },
        ["unique_gigacosmim"] = (card, a) =>
        {
            var damage = a.Value;
            Describe(card, UnitBuffType.SameStarCountDmgBuff, damage);
            card.ApplyUnitBuff = (unit, board) => unit.AddSelfEnchant(BuffType.BuffDmgUp, damage * (board.GetStarUnitCnt(unit.Star) - 1));
        },
        ["unique_davi"] = (card, a) =>
        {
            var (speed, everyStars) = (a.Value, a.X2);
            var (damage, fromStars) = (a.X1, a.ValueOf(a.X3));
            var (moreDamage, fromMoreStars) = (a.X5, a.ValueOf(a.X4));
            Describe(card, UnitBuffType.SpeedUpByStarSum, speed, damage, everyStars, fromStars, moreDamage, fromMoreStars);
            card.ApplyUnitBuff = (unit, board) =>
            {
                var stars = board.GetStarSumOnBoard(unit.IdCard);
                if (everyStars > 0)
                    unit.AddSpeedUp(speed * (stars / everyStars));
                if (fromStars > 0 && stars >= fromStars)
                    unit.AddSelfEnchant(BuffType.BuffDmgUp, damage);
                if (fromMoreStars > 0 && stars >= fromMoreStars)
                    unit.AddSelfEnchant(BuffType.BuffDmgUp, moreDamage);
            };
        },
        ["unique_davi_champ"] = (card, a) =>
        {
            var (damage, everyStars) = (a.Value, a.X1);
            var (raise, fromUnits) = (a.X2, a.X3);
            var (moreRaise, fromMoreUnits) = (a.X4, a.X5);
            Describe(card, UnitBuffType.DamageUpByStarSum, damage, everyStars, raise, fromUnits, moreRaise, fromMoreUnits);
            card.ApplyUnitBuff = (unit, board) =>
            {
                var value = everyStars < 1 ? 0 : board.GetStarSumOnBoard(unit.IdCard) / everyStars * damage;
                var units = board.GetUnitCountOnBoard(unit.IdCard);
                if (units >= fromUnits)
                    value = RaiseOrSet(value, raise);
                if (units >= fromMoreUnits)
                    value = RaiseOrSet(value, moreRaise);
                unit.AddSelfEnchant(BuffType.BuffDmgUp, Math.Max(0, value));
            };

            static int RaiseOrSet(int value, int bp) => value != 0 ? (int)((long)value * (bp + 10000) / 10000) : bp;
        },

        ["unique_pantheon"] = (card, a) =>
        {
            int[] attackTimes = [a.Value, a.X1, a.X2, a.X3, 0];
            Describe(card, UnitBuffType.SpeedChangeBySameCardConnect, a.Value, a.X1, a.X2, a.X3);
            card.ApplyUnitBuff = (unit, _) => AttackEvery(unit, attackTimes[unit.Upper.GetAdjacentCount(unit.CellIndex, unit.IdCard)]);
        },
        ["rune_sp_adjacent_spd_up"] = (card, _) =>
        {
            Describe(card, UnitBuffType.SpeedChangeBySameCardConnectWithRune);
            card.ApplyUnitBuff = static (unit, _) =>
                unit.AddSpeedUp(
                    unit.Upper.GetAdjacentCount(unit.CellIndex, unit.IdCard) * unit.GetRuneValue(RuneBuffKey.rune_sp_adjacent_spd_up)
                );
        },

        ["bingo_column"] = (card, a) =>
        {
            Describe(card, UnitBuffType.Bingo, arg1: a.Value);
            card.ApplyUnitBuff = DrawFromFullLines;
        },
        ["bingo_row"] = (card, a) =>
        {
            Describe(card, UnitBuffType.Bingo, arg2: a.Value);
            card.ApplyUnitBuff = DrawFromFullLines;
        },

        ["unique_kubaba"] = (card, _) => card.UniquePropertyActionType = UniquePropertyActionType.FourDirection,

        ["unique_charlotte_melee"] = (card, a) => Describe(card, UnitBuffType.BoardBuff, 3, a.Value, a.X1, a.X2, a.Row.basis * a.X3),
        ["unique_charlotte_range"] = (card, a) => Describe(card, UnitBuffType.BoardBuff, 7, a.Value, a.X1, a.X2, a.Row.basis * a.X3),
        ["unique_charlotte_buff"] = (card, a) => Describe(card, UnitBuffType.BoardBuffModifier, a.Value, a.X1, a.X2, a.Row.basis * a.X3),
    };

    /// <summary>Sets the arguments given; the others keep what an earlier row said.</summary>
    private static void Describe(
        ConstCard card,
        UnitBuffType type,
        int? arg1 = null,
        int? arg2 = null,
        int? arg3 = null,
        int? arg4 = null,
        int? arg5 = null,
        int? arg6 = null
    )
    {
        card.UnitBuffType = type;
        card.UnitBuffArg1 = arg1 ?? card.UnitBuffArg1;
        card.UnitBuffArg2 = arg2 ?? card.UnitBuffArg2;
        card.UnitBuffArg3 = arg3 ?? card.UnitBuffArg3;
        card.UnitBuffArg4 = arg4 ?? card.UnitBuffArg4;
        card.UnitBuffArg5 = arg5 ?? card.UnitBuffArg5;
        card.UnitBuffArg6 = arg6 ?? card.UnitBuffArg6;
    }

    /// <summary>Not at all without a time.</summary>
    private static void AttackEvery(UnitData unit, int wantedTicks)
    {
        var ticks = unit.ConstCard!.AttackTotalTime;
        if (wantedTicks == 0)
            unit.AddSelfEnchant(BuffType.DebuffSlow, 10000);
        else if (wantedTicks < ticks)
            unit.AddSelfEnchant(BuffType.BuffSpeedUp, (int)(((double)ticks / wantedTicks - 1) * 10000));
        else if (wantedTicks > ticks)
            unit.AddSelfEnchant(BuffType.DebuffSlow, (int)((1 - (double)ticks / wantedTicks) * 10000));
    }

    private static void DrawFromFullLines(UnitData unit, BoardSummary board)
    {
        var lines = unit.SelfEnchantInfo;
        (lines.ColumnBingo, lines.RowBingo) = board.IsBingo(unit);
        if (lines.ColumnBingo)
            unit.AddSpeedUp(unit.ConstCard!.UnitBuffArg1);
        if (lines.RowBingo)
            unit.AddSelfEnchant(BuffType.BuffDmgUp, unit.ConstCard!.UnitBuffArg2);
    }
}
