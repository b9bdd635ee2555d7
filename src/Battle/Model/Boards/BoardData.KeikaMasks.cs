namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Masks of the Keika tower on the board's units. They strengthen who wears them, and weaken who handed one on.</summary>
public sealed partial class BoardData
{
    /// <returns>False if the unit can't take the mask; it has left its old cell nevertheless.</returns>
    private bool MoveKeikaMask(ScheduleKeikaMaskChangeIndex move)
    {
        var tower = Upper.Tower;
        if (tower.ConstCard is not { } card || tower.GetKeikaMask(move.KeikaMaskId) is not { } mask)
            throw new LogicException("keika schedule이 발생했는데, keika tower가 없습니다.", -75433);

        if (GetCells(move.PrevCellIndex) is { } previous)
        {
            if (previous.KeikaMaskId == mask.Id)
                previous.KeikaMaskId = 0;
            if (move.Reason != (int)KeikaMaskChangeIndexReason.Redistributed)
                previous.ClearBuff(tower.IdTower);
            if (move.Reason == (int)KeikaMaskChangeIndexReason.KeikaCombine && previous.IdCard != 0)
            {
                Weaken(previous, card.KeikaDebuffType01, card.KeikaDebuffValue01, card.KeikaDebuffMax01);
                Weaken(previous, card.KeikaDebuffType02, card.KeikaDebuffValue02, card.KeikaDebuffMax02);
            }
        }

        if (move.LevelUp > 0)
            mask.SetLevel(mask.Level + 1);
        if (move.NextCellIndex == NoCell)
        {
            mask.SetBindCellIndex(NoCell);
            return true;
        }

        if (GetCells(move.NextCellIndex) is not { } next || !CanAcceptKeikaMask(shared.Tick, next, tower))
            return false;

        mask.SetBindCellIndex(next.CellIndex);
        next.KeikaMaskId = mask.Id;
        next.AddBuffState(card.KeikaBuffType01, card.KeikaBuffValue01 * mask.Level, tower.IdTower, 0, 0, false);
        next.AddBuffState(card.KeikaBuffType02, card.KeikaBuffValue02 * mask.Level, tower.IdTower, 0, 0, false);
        return true;

        void Weaken(UnitData unit, BuffType type, int value, int max) =>
            unit.AddBuffState(type, Math.Min(value * mask.Level, max), tower.IdTower, 0, 0, true);
    }
}
