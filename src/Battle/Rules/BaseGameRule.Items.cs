namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Items that players use.</summary>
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

    protected virtual UsableResult UseItem(PlayerData player, UsableData usable, int arg1, int arg2) => throw new NotImplementedException();

    /// <summary>Changes all mobs of a player's road, without end if it has no duration.</summary>
    protected void ItemBuffOrDebuffAllMob(PlayerData player, BuffType buffType, int value, int duration) =>
        GameData.PushSchedule(
            CurrentTick + ItemDelay,
            player.World.Road.Usn,
            ScheduleType.Road,
            new ScheduleSetMobBuff
            {
                BuffType = (int)buffType,
                BuffValue = value,
                BuffDuration = duration,
            }
        );
}
