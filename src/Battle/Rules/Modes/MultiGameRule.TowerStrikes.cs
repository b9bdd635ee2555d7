namespace Vorn.Tiel.Host.GameRule;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Units with all their stars can spend themselves on a strike at the opponent's tower.</summary>
public abstract partial class MultiGameRule
{
    private const int MinStrikeDelay = 400;

    protected override void DoFullStarActionAttackOpTowerAndExpire(int idUser, UnitData unit, ConstCard.FullStarActionMeta fullStarAction)
    {
        base.DoFullStarActionAttackOpTowerAndExpire(idUser, unit, fullStarAction);
        var tower = GetOpPlayer(idUser)!.World.Tower;
        var shotTick = CurrentTick + fullStarAction.ShotTick;
        var hitTick = Math.Max(shotTick + fullStarAction.ProjDelay, CurrentTick + MinStrikeDelay);
        GameData.PushSchedule(
            hitTick,
            tower.Usn,
            ScheduleType.Tower,
            new ScheduleCardAttackTower
            {
                CardUsn = unit.Usn,
                TowerUsn = tower.Usn,
                SkillTick = CurrentTick,
                ShotTick = shotTick,
                HitTick = hitTick,
            }
        );
    }

    protected override void OnScheduleCardAttackTower(int idUser, HostMsgType type, IMessage message)
    {
        if (!HostMode)
            return;

        if (GetPlayer(idUser) is not { } player)
        {
            HostLogger.LogError(LogLevel.Error, -75347, "Player Not Exist");
            return;
        }

        var usn = ((ScheduleCardAttackTower)message).TowerUsn;
        if (player.World.Tower.Usn != usn)
        {
            HostLogger.LogError(LogLevel.Error, -75349, "Tower Not Exist");
            return;
        }

        var tower = player.World.Tower.GetSyncData();
        if (tower.ImmuneTick >= CurrentTick)
            return;

        tower.Hp--;
        OnTowerAttacked(player, tower.Hp + 1, tower.Hp);
    }
}
