namespace Vorn.Tiel.Host.AI;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Network;

/// <summary>The towers' skills that need no estimate of units, and the masks that one tower hands out.</summary>
public abstract partial class AbstractAi
{
    /// <summary>What a skill is worth that pays off whenever its mana would lie idle.</summary>
    private const float IdleValue = 7;

    /// <summary>Of so many cursed units on, it pays to wash them.</summary>
    private const int CursedUnits = 2;

    /// <summary>What such a skill is worth now, and at which unit to aim it.</summary>
    protected (float Value, int Argument) GetPlainTowerAction()
    {
        var isWorthwhile = TowerSkillType switch
        {
            TowerSkillType.BoardBuff or TowerSkillType.DamageAllyMob => World.Road.GetBalance().Balance < PowerMeter.MaxBalance,
            TowerSkillType.HealEnemyMob or TowerSkillType.OpBoardBuff or TowerSkillType.Silence => OpPlayer is { } opponent
                && opponent.World.Road.GetBalance().Balance < PowerMeter.MaxBalance,
            TowerSkillType.BuffReinforceCellUnit => World.Road.GetBalance().Balance < PowerMeter.MaxBalance && HasReinforcedUnit(),
            TowerSkillType.Dispell => CountCursedUnits() >= CursedUnits,
            TowerSkillType.CreateMob
            or TowerSkillType.FloorBuffOnEachBoard
            or TowerSkillType.SummonTowerSummoneeIncTowerSummoneeBuffLevel => true,
            _ => false,
        };
        if (isWorthwhile)
            return (IdleValue, 0);

        // A roll that has won something is not risked again.
        var wantsVictim =
            TowerSkillType == TowerSkillType.KillUnit
            || TowerSkillType == TowerSkillType.KillUnitBelial && World.Tower.BelialBuffType == BuffType.None;
        return wantsVictim && FindVictim() is { } victim ? (IdleValue, victim.Usn) : default;
    }

    /// <summary>A mask grows with every neighbour that it is handed on to.</summary>
    protected HostPacket? GetMaskRequest()
    {
        if (World.Tower.KeikaMaskCount == 0)
            return null;

        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (World.Tower.GetKeikaMask(unit.KeikaMaskId) is not { } mask || !Masks.CanRise(mask) || mask.Tick >= CurrentTick)
                continue;

            foreach (var next in World.Board.GetUnitEnumerable())
            {
                if (Masks.CanHandOn(CurrentTick, unit, next, World.Tower))
                    return GetCardActionPacket(new CellPair(unit.CellIndex, next.CellIndex));
            }
        }

        return null;
    }

    private bool HasReinforcedUnit()
    {
        foreach (var cell in World.Board.ReinforceCellIndexes)
        {
            if (World.Board.GetUnit(cell) is { IdCard: not 0 })
                return true;
        }

        return false;
    }

    private int CountCursedUnits()
    {
        var count = 0;
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (!unit.IsEmpty() && unit.HasDebuff())
                count++;
        }

        return count;
    }

    /// <summary>The unit that is missed least, once the board is full.</summary>
    private UnitData? FindVictim()
    {
        UnitData? victim = null;
        foreach (var unit in World.Board.GetUnitEnumerable())
        {
            if (unit.IsEmpty())
                return null;
            if (unit.Star == 1 && !unit.IsMasked && unit.CanAction() && (victim == null || GetRealDps(unit) < GetRealDps(victim)))
                victim = unit;
        }

        return victim;
    }
}
