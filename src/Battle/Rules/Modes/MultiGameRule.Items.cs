namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Items of two players. What helps one helps a partner too.</summary>
public abstract partial class MultiGameRule
{
    protected override UsableResult UseItem(PlayerData player, UsableData usable, int arg1, int arg2)
    {
        var constUsable = usable.ConstUsable!;
        var opponent = GetOpPlayer(player.IdUser);
        var partner = RuleType.IsCoopType() ? opponent : null;
        switch (constUsable.UsableType)
        {
            case UsableType.None:
                throw new HostException("try to use item type is not defined", -75392);
            case UsableType.Resurrection:
                return ItemResurrect(player) || opponent != null && ItemResurrect(opponent)
                    ? UsableResult.Success
                    : UsableResult.FailedResurrect;
            case UsableType.BuffAllUnit:
            case UsableType.FreezeAll:
                ForBoth(target => ItemBuffAllUnit(target, constUsable));
                break;
            case UsableType.DebuffAllMob:
            case UsableType.MobFast:
            case UsableType.MobHealOverTime:
                ForBoth(target => ItemBuffOrDebuffAllMob(target, constUsable));
                break;
            case UsableType.StarUp:
                return ItemStarUp(arg2 == 0 ? player : opponent!, constUsable, arg1) ? UsableResult.Success : UsableResult.FailedStarUp;
            case UsableType.SummonUnit:
                return ItemSummonUnit(player, constUsable) ? UsableResult.Success : UsableResult.FailedSummon;
            case UsableType.Reverse:
                throw new HostException($"현재 룰({RuleType})에서는 지원되지 않는 아이템", -75336);
            case UsableType.StarShower:
                UseStarShowerItem(constUsable);
                break;
            case UsableType.HeartRecovery:
                ForBoth(target =>
                    PlanItem(ScheduleType.Tower, target.World.Tower.Usn, new ScheduleHeartRecovery { Heart = constUsable.HeartRecovery })
                );
                break;
            case UsableType.HeartImmune:
                var immuneTick = Math.Max(player.World.Tower.ImmuneTick, CurrentTick + constUsable.ImmuneTick);
                player.World.Tower.GetSyncData().ImmuneTick = immuneTick;
                opponent!.World.Tower.GetSyncData().ImmuneTick = immuneTick;
                break;
            case UsableType.ManaOrb:
                ForBoth(target => ItemManaOrb(target, constUsable.ObtainMana));
                break;
            case UsableType.MobHeal:
                PlanItem(
                    ScheduleType.Road,
                    player.World.Road.Usn,
                    new ScheduleModifyHPAllMob { AttackerTeam = (int)player.Team, Percent = constUsable.MobHealBp }
                );
                break;
            default:
                throw new HostException($"Not Implemented Yet {constUsable.UsableType}", -75030);
        }

        return UsableResult.Success;

        void ForBoth(Action<PlayerData> apply)
        {
            apply(player);
            if (partner != null)
                apply(partner);
        }
    }

    private void ItemManaOrb(PlayerData player, int mana)
    {
        GainMana(player, mana);
        GameData.PushSchedule(CurrentTick, player.World.Tower.Usn, ScheduleType.Tower, new ScheduleManaOrb { Mana = mana });
    }

    /// <summary>Stars fall on random cells, on both boards for partners, one cell after the other. No cell goes without one if there are enough.</summary>
    private void UseStarShowerItem(ConstUsable constUsable)
    {
        var cells = new int[RuleType.IsCoopType() ? 2 * BoardData.CellCount : BoardData.CellCount];
        for (var i = 0; i < cells.Length; i++)
            cells[i] = i;
        cells.AsSpan().Shuffle(HostRandom);

        var count = Math.Clamp(HostRandom.Next(constUsable.StarShowerCellCntMin, constUsable.StarShowerCellCntMax + 1), 0, cells.Length);
        var stars = new int[count];
        for (var i = 0; i < constUsable.StarShowerStarCnt && count > 0; i++)
            stars[i < count ? i : HostRandom.Next(0, count)]++;

        for (var i = 0; i < count; i++)
        {
            var board = (cells[i] < BoardData.CellCount ? Player1 : Player2).World.Board;
            var cell = cells[i] % BoardData.CellCount;
            GameData.PushSchedule(
                CurrentTick + constUsable.StarShowerStarUpStartTick + i * constUsable.StarShowerStarUpDeltaTick,
                board.GetCells(cell)!.Usn,
                ScheduleType.Unit,
                new ScheduleStarUpOnCell { CellIndex = cell, StarCount = stars[i] }
            );
        }
    }
}
