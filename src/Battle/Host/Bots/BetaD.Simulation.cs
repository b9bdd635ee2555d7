namespace Vorn.Tiel.Host.AI;

using System;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Puts other cards on a unit's cell, on a copy of the board, so that neighbours and the board's buffs count.</summary>
public sealed partial class BetaD
{
    /// <summary>A card that faces a side must face one on trial too. Any will do, and other cards don't mind.</summary>
    private const int AnyProperty = 1;

    /// <summary>Serves a whole decision: what one trial leaves there, the next one finds.</summary>
    private BoardSyncData? cloneBoardSyncData;

    /// <summary>The mean over what a summon may give.</summary>
    private float GetAvgUnitValue(UnitData unit, int star, int excludeIdCard, int depth)
    {
        if (star > UnitData.MaxStar)
            return 0;

        var trial = new Trial(this, unit.CellIndex, star);
        var sum = 0f;
        var ratios = 0f;
        foreach (var (idCard, ratio) in GetCardRatio(star))
        {
            if (idCard == excludeIdCard)
                continue;

            sum += trial.GetValue(idCard, depth) * ratio;
            ratios += ratio;
        }

        return ratios > 0 ? sum / ratios : 0;
    }

    private float GetBestValue(UnitData unit, int star, int excludeIdCard, int depth)
    {
        if (star > UnitData.MaxStar)
            return 0;

        var trial = new Trial(this, unit.CellIndex, star);
        var best = 0f;
        foreach (var idCard in IdCards)
        {
            if (idCard != excludeIdCard)
                best = Math.Max(best, trial.GetValue(idCard, depth));
        }

        return best;
    }

    private BoardSyncData CloneBoardSyncData()
    {
        if (cloneBoardSyncData == null)
        {
            cloneBoardSyncData = World.Board.GetSyncData().Clone();
            World.Board.SaveLocalDataToSyncData(cloneBoardSyncData);
        }

        return cloneBoardSyncData;
    }

    /// <summary>A board of its own over the copy, without ties to the battle.</summary>
    private BoardData CreateTestBoard(BoardSyncData record)
    {
        var shared = SharedGameData.Clone(GameData.SharedData);
        shared.HostMode = true;
        var board = new BoardData(record, shared, World);
        board.SetDeckInfo(CardStats);
        foreach (var unit in board.GetUnitEnumerable())
        {
            if (unit.IdCard == 0)
                continue;

            var (level, power) = CardStats.GetStat(unit.IdCard);
            unit.SetStat(level, power);
            // The card that was there before may have left none.
            if (unit.UniqueProperty == 0)
                unit.UniqueProperty = AnyProperty;
        }

        board.RefreshUnitBuff();
        foreach (var unit in board.GetUnitEnumerable())
            unit.OnRefresh();
        board.Update();
        return board;
    }

    /// <summary>Cards on one cell, one after the other. The board is built only for one whose value is not known yet.</summary>
    private struct Trial
    {
        private readonly BetaD owner;
        private readonly int cellIndex;
        private readonly int star;
        private readonly UnitSyncData record;
        private BoardData? board;

        public Trial(BetaD owner, int cellIndex, int star)
        {
            this.owner = owner;
            this.cellIndex = cellIndex;
            this.star = star;
            record = owner.CloneBoardSyncData().Cells[cellIndex];
            record.Star = star;
            record.States.Clear();
        }

        public float GetValue(int idCard, int depth)
        {
            record.ExpireTick = owner.CurrentTick - 2;
            record.NextActiveTick = owner.CurrentTick - 1;
            record.NextIdCard = idCard;
            record.NextStar = star;
            record.NextUniqueProperty = AnyProperty;
            var power = owner.Stats[idCard].Power;
            if (
                owner.unitCurrentValues.TryGetValue(ToUnitKey(idCard, cellIndex, star, power, 0), out var current)
                && owner.unitFutureValues.TryGetValue(ToUnitKey(idCard, cellIndex, star, power, depth + 1), out var future)
            )
                return owner.Mix(current, future);

            board ??= owner.CreateTestBoard(owner.CloneBoardSyncData());
            var unit = board.GetUnit(cellIndex)!;
            unit.OnChangeSyncData();
            return owner.GetValue(unit, depth);
        }
    }
}
