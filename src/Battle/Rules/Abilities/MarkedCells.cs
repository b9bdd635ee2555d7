namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Some towers mark cells of their board at the start. What stands there has two buffs and gets those of the tower's skill; with a rune, what
/// it kills brings a free skill nearer.
/// </summary>
internal static class MarkedCells
{
    /// <summary>Never the last cell.</summary>
    private const int MaxReinforceCells = BoardData.CellCount - 1;

    private const int MaxTowerGauge = 10000;

    /// <summary>At the start of a battle, for every player.</summary>
    public static void Prepare(PlayerData player, bool isHost, bool hasBegun)
    {
        if (player.World.Tower.ConstCard is not { TowerSkill: var skill })
            return;

        if (isHost)
        {
            DrawReinforceCells(player.World.Board, skill.ReinforceCellCount);
            player.World.Board.SaveLocalDataToSyncData();
        }

        if (!hasBegun)
            ReinforceCell(player, skill);
    }

    /// <summary>A unit of the player has killed a mob.</summary>
    public static void ChargeTower(PlayerData player, int atkUsn)
    {
        var (tower, board) = (player.World.Tower, player.World.Board);
        if (
            tower.ConstCard?.TowerSkill.TowerGaugeType == TowerGaugeType.FreeSkillWithRune
            && player.CardRunes.GetRuneValue(null, tower.IdTower, RuneBuffKey.rune_sp_charge_skill_cost, out var charge)
            && board.GetUnitWithUsn(atkUsn) is { } unit
            && board.ReinforceCellIndexes.Contains(unit.CellIndex)
        )
            tower.GetSyncData().TowerGauge = Math.Min(tower.TowerGauge + charge, MaxTowerGauge);
    }

    private static void DrawReinforceCells(BoardData board, int count)
    {
        while (board.ReinforceCellIndexes.Count < Math.Min(count, MaxReinforceCells))
        {
            var cell = board.Random.Next(0, MaxReinforceCells);
            if (!board.ReinforceCellIndexes.Contains(cell))
                board.ReinforceCellIndexes.Add(cell);
        }
    }

    /// <summary>The buffs lie on the floor.</summary>
    private static void ReinforceCell(PlayerData player, ConstCard.TowerSkillMeta skill)
    {
        var tower = player.World.Tower.ConstCard!;
        foreach (var cell in player.World.Board.ReinforceCellIndexes)
        {
            var unit = player.World.Board.GetCells(cell)!;
            // A client gets the floor with the record that it joins on.
            if (unit.Floor.IsLaid)
                continue;

            unit.Floor.TrySetFloorBuffStateOwner(tower.IdCard, tower.Lv, tower.Power, tower.Star, 0);
            Lay(unit, skill.ReinforceCellBuffType1, skill.ReinforceCellBuffValue1);
            Lay(unit, skill.ReinforceCellBuffType2, skill.ReinforceCellBuffValue2);
        }

        void Lay(UnitData unit, BuffType buffType, int value)
        {
            if (buffType != BuffType.None)
                unit.Floor.AddFloorBuffState(buffType, value, 0);
        }
    }
}
