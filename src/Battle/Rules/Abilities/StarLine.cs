namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// A merge sends stars along the line on which the two units stood, from cell to cell. The boards lie face to face, so that a column runs on
/// through the other one: there rivals lose stars, and partners gain some.
/// </summary>
/// <param name="a">The card's numbers.</param>
/// <param name="helpsOther">Whether the other player is a partner.</param>
internal sealed class StarLine(CardAttribute a, bool helpsOther)
{
    public static readonly Dictionary<string, CardKeyword> Keywords = new()
    {
        ["combine_aria"] = (card, a) => new StarLine(a, false).GiveTo(card),
        ["combine_aria_coop"] = (card, a) => new StarLine(a, true).GiveTo(card),
    };

    private readonly int chance = a.Value;
    private readonly int otherChance = a.ValueOf(a.X1);
    private readonly int ticksPerCell = a.X2;
    private readonly int ticksBefore = a.X3;
    private readonly int twoStarsFrom = a.X4;
    private readonly int threeStarsFrom = a.X5;

    private void GiveTo(ConstCard card)
    {
        card.CombineActionType = CombineActionType.ChangeLineStars;
        card.OnMerged = CombineAction_ChangeLineStars;
    }

    private void CombineAction_ChangeLineStars(BaseGameRule rule, PlayerData player, UnitData? source, UnitData unit)
    {
        if (source == null)
            return;

        var (sourceX, sourceY) = BoardData.CellIndexToXyIndex(source.CellIndex);
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        if (sourceX != x && sourceY != y)
            return;

        var result = ProcessChangeLineStars(rule, player, unit, sourceX == x);
        rule.SetSchedule(
            rule.CurrentTick + GameData.StepTick,
            player.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleAriaStar
            {
                IdUser = player.IdUser,
                SrcCellUsn = unit.Usn,
                EndCellUsn01 = result.EndCellUsn01,
                EndCellActionTick01 = result.EndCellActionTick01,
                EndCellUsn02 = result.EndCellUsn02,
                EndCellActionTick02 = result.EndCellActionTick02,
            }
        );
    }

    private ChangeLineStarsResult ProcessChangeLineStars(BaseGameRule rule, PlayerData player, UnitData unit, bool column)
    {
        var stars =
            unit.Star >= threeStarsFrom ? 3
            : unit.Star >= twoStarsFrom ? 2
            : 1;
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        var (index, last) = column ? (y, BoardData.MaxYCount - 1) : (x, BoardData.MaxXCount - 1);
        var way = new Way(player.World.Board, column, index, 0, stars, chance, rule.CurrentTick);
        var (usn01, tick01) = index > 0 ? ProcessChangeLineStarsInternal(rule, player, unit, way) : default;
        var (usn02, tick02) = index < last ? ProcessChangeLineStarsInternal(rule, player, unit, way with { To = last }) : default;
        if (column && rule is MultiGameRule two)
        {
            var startTick = (usn01 != 0 ? tick01 : rule.CurrentTick) + two.CellCountToOpBoard() * ticksPerCell;
            var board = two.GetOpPlayer(player.IdUser)!.World.Board;
            way = new Way(board, true, 0, last, helpsOther ? stars : -stars, otherChance, startTick);
            (usn01, tick01) = ProcessChangeLineStarsInternal(rule, player, unit, way);
        }

        return new ChangeLineStarsResult(usn01, tick01, usn02, tick02);
    }

    /// <returns>The last cell's unit, and when the stars are there.</returns>
    private (int Usn, int Tick) ProcessChangeLineStarsInternal(BaseGameRule rule, PlayerData player, UnitData sender, in Way way)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(sender.CellIndex);
        var end = (Usn: 0, Tick: 0);
        for (var distance = 0; distance <= Math.Abs(way.To - way.From); distance++)
        {
            var index = way.From < way.To ? way.From + distance : way.From - distance;
            var unit = way.Board.GetCells(way.IsColumn ? BoardData.XyIndexToCellIndex(x, index) : BoardData.XyIndexToCellIndex(index, y))!;
            var delay = ticksBefore + (distance + 1) * ticksPerCell;
            end = (unit.Usn, way.StartTick + Math.Max(delay, BaseGameRule.LeaveDelay));
            // Also for empty cells, a chance below certainty is drawn. A draw equal to it still counts. The source is leaving already.
            if (
                unit == sender
                || way.Chance < 10000 && way.Chance < rule.GetHostRandom().Next(0, 10000)
                || !GameRuleHelper.CanAddOrRemoveStar(unit, rule.CurrentTick)
            )
                continue;

            rule.SetSchedule(
                end.Tick,
                unit.Usn,
                ScheduleType.Unit,
                new ScheduleStarChangeTargetInstance
                {
                    IdUser = player.IdUser,
                    IncStarCnt = way.Stars,
                    SrcUsn = sender.Usn,
                    TgtUsn = unit.Usn,
                    SrcIdCard = sender.IdCard,
                }
            );
        }

        return end;
    }

    /// <summary>Where the stars end, on up to two cells, and when.</summary>
    private readonly record struct ChangeLineStarsResult(
        int EndCellUsn01,
        int EndCellActionTick01,
        int EndCellUsn02,
        int EndCellActionTick02
    );

    /// <summary>A stretch of the line on one of the boards.</summary>
    private readonly record struct Way(BoardData Board, bool IsColumn, int From, int To, int Stars, int Chance, int StartTick);
}
