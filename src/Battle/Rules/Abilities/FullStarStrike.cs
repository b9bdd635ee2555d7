namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Some units spend themselves once they have all their stars: on a strike at the tower of the opponent, if there is one.</summary>
internal static class FullStarStrike
{
    private const int MinStrikeDelay = 400;

    /// <summary>On the host, when a unit stands there with its last star.</summary>
    public static void DoFullStarActionAttackOpTowerAndExpire(BaseGameRule rule, PlayerData player, UnitData unit)
    {
        var action = unit.ConstCard!.FullStarAction;
        unit.BeginChange();
        unit.Retire(rule.CurrentTick + Math.Max(action.ExpireTick, BaseGameRule.LeaveDelay));
        unit.SetReason(UnitStateReason.FullStarAction);
        unit.OnChangeSyncData();
        if (rule.GetOpPlayer(player.IdUser)?.World.Tower is not { } tower)
            return;

        var shotTick = rule.CurrentTick + action.ShotTick;
        var hitTick = Math.Max(shotTick + action.ProjDelay, rule.CurrentTick + MinStrikeDelay);
        rule.SetSchedule(
            hitTick,
            tower.Usn,
            ScheduleType.Tower,
            new ScheduleCardAttackTower
            {
                CardUsn = unit.Usn,
                TowerUsn = tower.Usn,
                SkillTick = rule.CurrentTick,
                ShotTick = shotTick,
                HitTick = hitTick,
            }
        );
    }

    /// <summary>On host and clients alike, when it arrives; what it costs is up to the host.</summary>
    public static void OnScheduleCardAttackTower(BaseGameRule rule, PlayerData player)
    {
        if (rule.HostMode)
            rule.HitTower(player, 1);
    }
}
