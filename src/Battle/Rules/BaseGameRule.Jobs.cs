namespace Vorn.Tiel.Host.GameRule;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Timed jobs of players and units, and planned events that road and tower leave to the rules.</summary>
public abstract partial class BaseGameRule
{
    protected void ProcessJob(PlayerData player, int prevTick, int currentTick)
    {
        if (player.GetNextJobTick() is > 0 and var jobTick && currentTick >= jobTick)
            player.ProcessJob();

        foreach (var unit in player.World.Board.GetUnitEnumerable())
        {
            if (!unit.IsActive())
                continue;

            for (var tick = unit.GetNextJobTick(prevTick); tick > 0 && tick <= currentTick; tick = unit.GetNextJobTick(tick))
                unit.ProcessJob(tick);
        }
    }

    protected virtual void OnUnitJob(int idUser, UnitData unit) => throw new NotImplementedException();

    /// <summary>Puts the mob that a unit makes onto a road.</summary>
    protected void CreateMob(int srcIdUser, int tgtIdUser, UnitData unit) => throw new NotImplementedException();

    protected virtual void OnRoadSchedule(int idUser, HostMsgType type, IMessage message) => throw new NotImplementedException();

    /// <summary>Needs an opponent.</summary>
    protected virtual void OnScheduleCardAttackTower(int idUser, HostMsgType type, IMessage message) { }

    /// <summary>Only some modes bring towers back.</summary>
    protected virtual void OnTowerResurrection(int idUser, TowerData tower) { }

    private void OnDebuffBombExplored(int idUser, MobData mob, int damage, int area, int idCard)
    {
        foreach (var victim in GetMobSelector(idUser)!.FindRange(mob.Pos - area, mob.Pos + area))
            victim.DoDamage(damage, false, TeamType.None, idCard);
    }

    private void OnTowerSchedule(int idUser, HostMsgType type, IMessage message) => throw new NotImplementedException();
}
