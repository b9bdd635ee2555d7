namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A combination sends stars along the line on which the two units stood, from cell to cell.</summary>
public abstract partial class BaseGameRule
{
    /// <param name="player">Whose unit it is.</param>
    /// <param name="unit">The combined unit, from which the stars come.</param>
    /// <param name="column">Whether they go along its column, and not along its row.</param>
    /// <returns>The cells that they reach last.</returns>
    protected virtual ChangeLineStarsResult ProcessChangeLineStars(PlayerData player, UnitData unit, bool column)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(unit.CellIndex);
        var (index, last) = column ? (y, BoardData.MaxYCount - 1) : (x, BoardData.MaxXCount - 1);
        var line = new StarLine(player, unit, column)
        {
            Board = player.World.Board,
            Stars = GetLineStars(unit),
            Chance = unit.ConstCard!.CombineAction.CombineActionArg1,
            StartTick = CurrentTick,
        };
        var (usn01, tick01) = index > 0 ? ProcessChangeLineStarsInternal(line, index, 0) : default;
        var (usn02, tick02) = index < last ? ProcessChangeLineStarsInternal(line, index, last) : default;
        return new ChangeLineStarsResult(usn01, tick01, usn02, tick02);
    }

    /// <summary>Units with more stars send more.</summary>
    protected static int GetLineStars(UnitData unit)
    {
        var action = unit.ConstCard!.CombineAction;
        return unit.Star >= action.CombineActionArg7 ? 3
            : unit.Star >= action.CombineActionArg6 ? 2
            : 1;
    }

    /// <returns>The last cell's unit, and when the stars are there.</returns>
    protected (int Usn, int Tick) ProcessChangeLineStarsInternal(StarLine line, int from, int to)
    {
        var sender = line.Unit;
        var action = sender.ConstCard!.CombineAction;
        var (x, y) = BoardData.CellIndexToXyIndex(sender.CellIndex);
        var end = (Usn: 0, Tick: 0);
        for (var distance = 0; distance <= Math.Abs(to - from); distance++)
        {
            var index = from < to ? from + distance : from - distance;
            var unit = line.Board.GetCells(line.Column ? BoardData.XyIndexToCellIndex(x, index) : BoardData.XyIndexToCellIndex(index, y))!;
            var delay = action.CombineActionArg4 + (distance + 1) * action.CombineActionArg3;
            end = (unit.Usn, line.StartTick + Math.Max(delay, LeaveDelay));
            // Also for empty cells, a chance below certainty is drawn.
            if (unit == sender || line.Chance < 10000 && line.Chance < HostRandom.Next(0, 10000) || unit.IdCard == 0)
                continue;

            GameData.PushSchedule(
                end.Tick,
                unit.Usn,
                ScheduleType.Unit,
                new ScheduleStarChangeTargetInstance
                {
                    IdUser = line.Player.IdUser,
                    IncStarCnt = line.Stars,
                    SrcUsn = sender.Usn,
                    TgtUsn = unit.Usn,
                    SrcIdCard = sender.IdCard,
                }
            );
        }

        return end;
    }

    private void CombineAction_ChangeLineStars(PlayerData player, UnitData srcUnit, UnitData tgtUnit)
    {
        var (srcX, srcY) = BoardData.CellIndexToXyIndex(srcUnit.CellIndex);
        var (tgtX, tgtY) = BoardData.CellIndexToXyIndex(tgtUnit.CellIndex);
        if (srcX != tgtX && srcY != tgtY)
            return;

        var result = ProcessChangeLineStars(player, tgtUnit, srcX == tgtX);
        GameData.PushSchedule(
            CurrentTick + GameData.StepTick,
            player.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleAriaStar
            {
                IdUser = player.IdUser,
                SrcCellUsn = tgtUnit.Usn,
                EndCellUsn01 = result.EndCellUsn01,
                EndCellActionTick01 = result.EndCellActionTick01,
                EndCellUsn02 = result.EndCellUsn02,
                EndCellActionTick02 = result.EndCellActionTick02,
            }
        );
    }

    /// <summary>Stars on their way along a line of a board.</summary>
    /// <param name="Player">Who sends them.</param>
    /// <param name="Unit">Where they come from.</param>
    /// <param name="Column">Whether the line is the column of the unit, and not its row.</param>
    protected sealed record StarLine(PlayerData Player, UnitData Unit, bool Column)
    {
        public required BoardData Board { get; init; }

        /// <summary>Below 0, units lose them.</summary>
        public required int Stars { get; init; }

        /// <summary>How likely each cell takes part. A draw equal to it still counts.</summary>
        public required int Chance { get; init; }
        public required int StartTick { get; init; }
    }
}
