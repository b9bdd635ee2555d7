namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Units of Gegute's card show one of four faces, or a joker's, which fits everywhere. A column of equal faces and a row of different ones
/// strengthen all units of the card, and those in it are proof against curses.
/// </summary>
internal static class Faces
{
    /// <summary>In place of a face from 1 to 4.</summary>
    public const int Joker = 5;

    public static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["unique_gegute_champ"] = (card, a) =>
        {
            card.UniquePropertyActionType = UniquePropertyActionType.GeguteChamp;
            card.UniquePropertyActionArg01 = a.Value;
        },
        ["unique_gegute_champ_column"] = (card, a) =>
        {
            card.UnitBuffArg2 = a.Value;
            CountLines(card);
        },
        ["unique_gegute_champ_row"] = (card, a) =>
        {
            card.UnitBuffArg3 = a.Value;
            CountLines(card);
        },
    };

    /// <summary>Of a new unit.</summary>
    public static int Draw(ConstCard card, ManagedRandom random) =>
        random.Next(0, 10000) < card.UniquePropertyActionArg01 ? Joker : random.Next(0, 10000) / 2500 + 1;

    /// <summary>In every refresh of a board, before its units draw from it.</summary>
    public static void Check(BoardData board, BoardSummary summary)
    {
        for (var y = 0; y < BoardData.MaxYCount; y++)
            CheckUniquePropertyBingo(board, summary, true, y, BoardData.MaxXCount);
        for (var x = 0; x < BoardData.MaxXCount; x++)
            CheckUniquePropertyBingo(board, summary, false, x, BoardData.MaxYCount);
    }

    /// <summary>The skill of the card: one of its units comes again as the joker.</summary>
    public static bool ChangeGeguteChampToJoker(BaseGameRule rule, PlayerData player, int idCard, int targetCellIndex)
    {
        if (
            player.World.Board.GetCells(targetCellIndex) is not { } unit
            || !GameRuleHelper.CanChangeGeguteChampToJoker(unit, rule.CurrentTick)
        )
            return false;

        if (unit.IdCard != idCard)
        {
            HostLogger.Log(LogLevel.Debug, $"Change GeguteChamp To Joker Fail. idCard:{idCard}, tgtUnit.IdCard:{unit.IdCard}");
            return false;
        }

        var leaveTick = Drag.GetLeaveTick(rule, player);
        unit.BeginChange();
        unit.Leave(leaveTick);
        unit.SetNext(idCard, unit.Star, leaveTick + UnitData.NextActiveDelay);
        unit.Carry(unit, UnitTraits.Same & ~(UnitTraits.CreateTick | UnitTraits.Growth));
        unit.GetSyncData().NextUniqueProperty = Joker;
        unit.SetReason(UnitStateReason.ChangeGeguteChampToJoker);
        unit.OnChangeSyncData();
        return true;
    }

    private static void CountLines(ConstCard card)
    {
        card.UnitBuffType = UnitBuffType.UniquePropertyBingo;
        card.UnitBuffArg1 = Joker;
        card.ApplyUnitBuff = static (unit, board) =>
        {
            var lines = unit.SelfEnchantInfo;
            (lines.ColumnUniquePropertyBingo, lines.RowUniquePropertyBingo) = board.IsUniquePropertyBingo(unit);
            if (lines.IsUniquePropertyBingo())
                unit.AddEnchant(BuffType.ShieldImmune, 0);
            unit.AddSelfEnchant(BuffType.BuffDmgUp, board.GetUniquePropertyBingoBuff(unit.IdCard, true));
            unit.AddSpeedUp(board.GetUniquePropertyBingoBuff(unit.IdCard, false));
        };
    }

    /// <summary>Whether a row holds one card with all different faces, or a column one with all equal ones.</summary>
    private static void CheckUniquePropertyBingo(BoardData board, BoardSummary summary, bool horizontal, int axis, int length)
    {
        var idCard = 0;
        var faces = 0;
        var value = 0;
        for (var i = 0; i < length; i++)
        {
            var unit = board.GetCells(horizontal ? BoardData.XyIndexToCellIndex(i, axis) : BoardData.XyIndexToCellIndex(axis, i))!;
            if (!unit.CanBeUniquePropertyBingo() || i > 0 && unit.IdCard != idCard)
                return;

            idCard = unit.IdCard;
            if (unit.UniqueProperty <= 0)
                throw new HostException($"Unique Property 의 값이 0보다 커야 함. id_card:{idCard}, cell_index:{unit.CellIndex} ", -75468);

            var card = unit.ConstCard!;
            value = horizontal ? card.UnitBuffArg2 : Math.Max(card.UnitBuffArg3, card.UnitBuffArg2);
            if (unit.UniqueProperty == Joker)
                continue;

            var face = 1 << (unit.UniqueProperty - 1);
            if (faces != 0 && horizontal == ((faces & face) != 0))
                return;

            faces |= face;
        }

        summary.AddUniquePropertyBingo(idCard, horizontal, axis, value);
    }
}
