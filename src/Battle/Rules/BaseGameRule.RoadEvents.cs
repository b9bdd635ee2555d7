namespace Vorn.Tiel.Host.GameRule;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>Events that road and tower leave to the rules: what befalls all mobs at once, bombs, and blows at the tower.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Raid bosses are above it.</summary>
    protected virtual void OnRoadSchedule(int idUser, HostMsgType type, IMessage message)
    {
        if (message is not (ScheduleModifyHPAllMob or ScheduleSetMobBuff))
            return;

        foreach (var mob in GetMobSelector(idUser)!.GetActiveMobs())
        {
            if (mob.ConstMob.MobType == MobType.RaidBoss)
                continue;

            if (message is ScheduleSetMobBuff buff)
                mob.AddBuffState(0, (BuffType)buff.BuffType, buff.BuffValue, buff.BuffDuration);
            else if (message is ScheduleModifyHPAllMob change)
                ModifyHp(mob, change);
        }
    }

    /// <summary>Only some modes bring towers back.</summary>
    protected virtual void OnTowerResurrection(int idUser, TowerData tower) { }

    private static void ModifyHp(MobData mob, ScheduleModifyHPAllMob change)
    {
        var amount = mob.GetMaxHp() * change.Percent / 10000;
        if (change.IsDamage != 0)
            mob.DoDamageSkill(amount, false, (TeamType)change.AttackerTeam, change.IdCard);
        else
            mob.DoHealSkill(amount, change.IdCard);
    }

    private void OnDebuffBombExplored(int idUser, MobData mob, int damage, int area, int idCard)
    {
        foreach (var victim in GetMobSelector(idUser)!.FindRange(mob.Pos - area, mob.Pos + area))
            victim.DoDamage(damage, false, TeamType.None, idCard);
    }

    private void OnTowerSchedule(PlayerData player, HostMsgType type)
    {
        if (type == HostMsgType.ScheduleCardAttackTower)
            FullStarStrike.OnScheduleCardAttackTower(this, player);
    }
}
