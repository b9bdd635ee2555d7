namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Tower skills that reach the opponent.</summary>
public abstract partial class MultiGameRule
{
    /// <summary>What flies to the other board takes at least this long.</summary>
    private const int MinActionDelay = 400;

    /// <summary>From the arrival of the tower's mobs to the moment when they start to walk.</summary>
    private const int SentMobDelay = 500;

    public override bool UseTowerSkill(int idUser, TowerData tower, int arg1)
    {
        var opponent = GetOpPlayer(idUser);
        if (tower.ConstCard is not { TowerSkill: var towerSkill } card)
            return false;

        var used = card.TowerSkillType switch
        {
            TowerSkillType.CreateMob => UseTowerSkill_CreateMob(idUser, towerSkill),
            TowerSkillType.Silence => UseTowerSkill_Silence(idUser, towerSkill),
            TowerSkillType.HealEnemyMob => UseTowerSkill_HealEnemyMob(idUser, opponent?.IdUser ?? 0, towerSkill),
            TowerSkillType.OpBoardBuff => UseTowerSkill_Buff(idUser, opponent?.IdUser ?? 0, towerSkill),
            TowerSkillType.FloorBuffOnEachBoard => UseTowerSkill_FloorBuffOnEachBoard(idUser, towerSkill),
            _ => base.UseTowerSkill(idUser, tower, arg1),
        };
        if (used && towerSkill.IncreaseSkillCostBp > 0)
            GameData.PushSchedule(
                GetSkillTicks(GetPlayer(idUser)!, towerSkill).HitTick,
                opponent!.World.Tower.Usn,
                ScheduleType.Tower,
                new ScheduleIncreaseTowerSkillCost { SrcUsn = tower.Usn, IncreaseSkillCost = towerSkill.IncreaseSkillCostBp }
            );

        return used;
    }

    /// <summary>The unit may stand on either board.</summary>
    protected override bool UseTowerSkill_TransformUnit(int idUser, ConstCard.TowerSkillMeta towerSkill, int usn)
    {
        var player = CheckPlayer(GetPlayer(idUser), -75315);
        var opponent = CheckPlayer(GetOpPlayer(idUser), -75316);
        var unit = player.World.Board.GetUnitWithUsn(usn) ?? opponent.World.Board.GetUnitWithUsn(usn);
        TransformByTower(player, towerSkill, CheckTarget(unit, -75317));
        return true;
    }

    /// <summary>Mobs fly over to the start of the opponent's road, one after the other.</summary>
    private bool UseTowerSkill_CreateMob(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        if (towerSkill.IdMob < 1 || towerSkill.MobCnt < 1)
        {
            HostLogger.Log(LogLevel.Warning, "UseTowerSkill_CreateMob() failed. (GameTable 확인 필요)");
            return false;
        }

        var (startTick, shotTick) = GetSkillTicks(GetPlayer(idUser)!, towerSkill);
        var distance = Distance(RoadIndexToVector2(RoadPosToRoadIndex(RoadDistance)), ToOpponentPos(RoadIndexToVector2(0)));
        var speed = towerSkill.Projectile.ProjectileSpeed;
        var hitTick = shotTick + (speed == 0 ? 0 : distance / speed) + SentMobDelay;
        var firstSnMob = 0;
        for (var i = 0; i < towerSkill.MobCnt; i++)
        {
            var activeTick = hitTick + i * towerSkill.GenerateDurationTick;
            if (CreateMobRecord(towerSkill.IdMob, CurrentWave, activeTick, MobCreateType.TowerSkill) is not var (record, constMob))
                continue;

            record.MaxHp = record.Hp * towerSkill.HpModifyBp / 10000;
            var mob = AddMob(GetOpPlayer(idUser)!, record, constMob, false, 0);
            firstSnMob = firstSnMob == 0 ? mob.SnMob : firstSnMob;
        }

        SendTowerSkill(idUser, towerSkill, startTick, hitTick, firstSnMob);
        return true;
    }

    /// <summary>The opponent's tower can neither use its skill nor help its units. A second silence makes the first one longer.</summary>
    private bool UseTowerSkill_Silence(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GetPlayer(idUser), -75024);
        var tower = CheckPlayer(GetOpPlayer(idUser), -75026).World.Tower;
        var (startTick, hitTick) = GetSkillTicks(player, towerSkill, MinActionDelay);
        var record = tower.GetSyncData();
        if (record.InactiveSkillTickEnd < hitTick)
            record.InactiveSkillTickBegin = hitTick;
        record.InactiveSkillTickEnd = Math.Max(hitTick + towerSkill.SilenceDurationTick, record.InactiveSkillTickEnd);

        GameData.PushSchedule(
            hitTick,
            tower.Usn,
            ScheduleType.Tower,
            new ScheduleTowerSilence
            {
                SrcUsn = player.World.Tower.Usn,
                SilenceTick = towerSkill.SilenceDurationTick,
                IdProj = towerSkill.Projectile.IdProj,
                ProjDuration = hitTick - startTick - towerSkill.ProjShootTick,
            }
        );
        SendTowerSkill(idUser, towerSkill, startTick);
        return true;
    }

    private bool UseTowerSkill_FloorBuffOnEachBoard(int idUser, ConstCard.TowerSkillMeta towerSkill)
    {
        var player = CheckPlayer(GetPlayer(idUser), -75423);
        var opponent = CheckPlayer(GetOpPlayer(idUser), -75424);
        var (startTick, shotTick) = GetSkillTicks(player, towerSkill, MinActionDelay);
        Floor.LayOnEachBoard(this, player, opponent, towerSkill, shotTick);
        SendTowerSkill(idUser, towerSkill, startTick, shotTick);
        return true;
    }
}
