namespace Vorn.Tiel.Host.GameRule;

using Google.Protobuf;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Items that players use. Whoever calls takes the item away if it helped.</summary>
public abstract partial class BaseGameRule
{
    private const int ItemDelay = 600;

    /// <summary>Uses an item if it may be used now.</summary>
    public UsableResult TryUseUsable(int currentTick, PlayerData player, UsableData usable, int arg1, int arg2)
    {
        if (usable.ConstUsable == null)
            return UsableResult.EmptyItem;
        if (usable.Stack == 0)
            return UsableResult.InsufficientItemCount;

        return currentTick < usable.ActiveTick ? UsableResult.NotActiveYet : UseItem(player, usable, arg1, arg2);
    }

    /// <param name="player">Who uses it.</param>
    /// <param name="usable">The item.</param>
    /// <param name="arg1">The cell, for items that are aimed at one.</param>
    /// <param name="arg2">Whether that cell is on the other player's board.</param>
    protected virtual UsableResult UseItem(PlayerData player, UsableData usable, int arg1, int arg2)
    {
        var constUsable = usable.ConstUsable!;
        switch (constUsable.UsableType)
        {
            case UsableType.None:
                throw new HostException("try to use item type is not defined", -75391);
            case UsableType.Resurrection:
                return ItemResurrect(player) ? UsableResult.Success : UsableResult.FailedResurrect;
            case UsableType.BuffAllUnit:
                ItemBuffAllUnit(player, constUsable);
                return UsableResult.Success;
            case UsableType.DebuffAllMob:
                ItemBuffOrDebuffAllMob(player, constUsable);
                return UsableResult.Success;
            case UsableType.StarUp:
                return ItemStarUp(player, constUsable, arg1) ? UsableResult.Success : UsableResult.FailedStarUp;
            case UsableType.SummonUnit:
                return ItemSummonUnit(player, constUsable) ? UsableResult.Success : UsableResult.FailedSummon;
            default:
                throw new HostException("Not Implemented Yet", -75030);
        }
    }

    /// <summary>A fallen tower stands again, with its last life.</summary>
    protected static bool ItemResurrect(PlayerData player)
    {
        var tower = player.World.Tower.GetSyncData();
        if (tower.Hp > 0)
            return false;

        tower.Hp = 1;
        tower.ImmuneTick = 0;
        return true;
    }

    protected void ItemBuffAllUnit(PlayerData player, ConstUsable constUsable) =>
        PlanItem(
            ScheduleType.Board,
            player.World.Board.Usn,
            new ScheduleSetUnitBuff
            {
                CellIndex = BoardData.NoCell,
                BuffType = (int)constUsable.BuffType,
                BuffValue = constUsable.BuffValue,
                BuffDuration = constUsable.BuffDuration,
            }
        );

    protected void ItemBuffOrDebuffAllMob(PlayerData player, ConstUsable constUsable) =>
        ItemBuffOrDebuffAllMob(player, constUsable.BuffType, constUsable.BuffValue, constUsable.BuffDuration);

    /// <summary>Changes all mobs of a player's road, without end if it has no duration.</summary>
    protected void ItemBuffOrDebuffAllMob(PlayerData player, BuffType buffType, int value, int duration) =>
        PlanItem(
            ScheduleType.Road,
            player.World.Road.Usn,
            new ScheduleSetMobBuff
            {
                BuffType = (int)buffType,
                BuffValue = value,
                BuffDuration = duration,
            }
        );

    protected bool ItemStarUp(PlayerData player, ConstUsable constUsable, int cellIndex)
    {
        if (
            player.World.Board.GetCells(cellIndex) is not { } unit
            || !GameRuleHelper.CanGainStar(unit)
            || !GameRuleHelper.CanAddOrRemoveStar(unit, CurrentTick)
        )
            return false;

        AddStars(player, unit, constUsable.StarUpCount, UnitStateReason.StarUpOnCell, constUsable.StarUpCount);
        return true;
    }

    protected bool ItemSummonUnit(PlayerData player, ConstUsable constUsable)
    {
        var cell = player.World.Board.SelectEmptyUnitIndex();
        if (cell == BoardData.NoCell)
            return false;

        var unit = player.World.Board.GetCells(cell)!;
        unit.BeginChange();
        SetNewCard(player, unit, constUsable.SummonIdCard, constUsable.SummonCardStar, CurrentTick + ItemDelay);
        unit.SetReason(UnitStateReason.Summon);
        unit.OnChangeSyncData();
        return true;
    }

    /// <summary>Lets an item take effect when all clients know of it.</summary>
    protected void PlanItem(ScheduleType type, int usn, IMessage message) =>
        GameData.PushSchedule(CurrentTick + ItemDelay, usn, type, message);
}
