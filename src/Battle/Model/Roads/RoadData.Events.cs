namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What mobs and rules report of the road. Rules and views listen.</summary>
public sealed partial class RoadData
{
    public delegate void MobReportDelegate(MobData mob);

    public delegate void MobDieReportDelegate(MobData mob, bool critical, TeamType attackerTeam, int atkUsn);

    public delegate void MobDamagedDelegate(MobData mob, long realDamage, long damage, TeamType attackerTeam, int atkIdCard);

    /// <summary>The list is filled anew for the next chain.</summary>
    public delegate void MobChainAttackedDelegate(int cellIndex, int idCard, IReadOnlyList<int> snMobs);

    public delegate void MobAddAttackedDelegate(int idCard, int pos);

    public delegate void DebuffBombExploredDelegate(MobData mob, int damage, int area, int idCard);

    public delegate void PushMobsDelegate(int beginPos, int targetPos, int duration, int stunDuration, int snExclude, int snPusher);

    public delegate void PushMobDelegate(int snMob, int distance, int duration);

    public delegate void ReportSchedule(HostMsgType type, IMessage message);

    /// <summary>A mob strikes the tower.</summary>
    public event MobReportDelegate? OnMobAttack;
    public event MobDieReportDelegate? OnMobDie;

    /// <summary>After the death, if the hit was deadly.</summary>
    public event MobDamagedDelegate? OnMobDamaged;
    public event MobChainAttackedDelegate? OnMobChainAttacked;
    public event MobAddAttackedDelegate? OnMobAddAttacked;
    public event DebuffBombExploredDelegate? OnDebuffBombExplored;
    public event PushMobsDelegate? PushMobs;
    public event PushMobDelegate? PushMob;

    /// <summary>A planned event that the rules carry out.</summary>
    public event ReportSchedule? OnSchedule;

    public void MobChainAttacked(int cellIndex, int idCard, IReadOnlyList<int> snMobs) =>
        OnMobChainAttacked?.Invoke(cellIndex, idCard, snMobs);

    public void MobAddAttacked(int idCard, int pos) => OnMobAddAttacked?.Invoke(idCard, pos);

    public void ReportMobNew(MobData mob) => PowerMeter.IncreaseMobHp(mob.Hp, mob.ActiveTick);

    public void ReportMobAttack(MobData mob) => OnMobAttack?.Invoke(mob);

    public void ReportMobDie(MobData mob, bool critical, TeamType attackerTeam, int atkUsn) =>
        OnMobDie?.Invoke(mob, critical, attackerTeam, atkUsn);

    /// <param name="mob">The mob.</param>
    /// <param name="realDamage">The damage, at most the hit points that the mob had.</param>
    /// <param name="damage">All of it.</param>
    /// <param name="attackerTeam">Whose unit it was.</param>
    /// <param name="atkIdCard">The card that gets the credit.</param>
    public void ReportMobDamaged(MobData mob, long realDamage, long damage, TeamType attackerTeam, int atkIdCard)
    {
        PowerMeter.DecreaseMobHp(damage, shared.Tick);
        OnMobDamaged?.Invoke(mob, realDamage, damage, attackerTeam, atkIdCard);
    }

    public void ReportBombExplored(MobData mob, int damage, int area, int atkIdCard) =>
        OnDebuffBombExplored?.Invoke(mob, damage, area, atkIdCard);

    /// <summary>A dashing boss takes the mobs in its way along, as far as the next wall that it does not break.</summary>
    /// <param name="mob">The boss.</param>
    /// <param name="distance">How far it dashes.</param>
    /// <param name="dir">0 for backwards, which takes nobody along.</param>
    /// <param name="duration">How long the dash takes.</param>
    /// <param name="stunDuration">How long those that it took along stand still afterwards.</param>
    public void ReportPushMobs(MobData mob, int distance, int dir, int duration, int stunDuration)
    {
        if (dir == 0)
        {
            PushMob?.Invoke(mob.SnMob, -distance, duration);
            return;
        }

        // The first push moves the boss.
        var (pos, radius) = (mob.Pos, mob.ConstMob.BodyRadius);
        var reached = distance >= 1 ? FindDashEnd(mob, pos + distance) - pos : distance;
        PushMob?.Invoke(mob.SnMob, reached, duration);
        PushMobs?.Invoke(pos - radius, pos + radius + reached, duration, stunDuration, mob.SnMob, mob.SnMob);
    }

    void IScheduleHandler.HandleSchedule(ScheduleLocalData schedule)
    {
        switch (schedule.EventObj)
        {
            case ScheduleSetFireOnRoad fire:
                DebuffFire += fire.FireValue;
                break;
            case ScheduleModifyHPAllMob or SchedulePushMobs or ScheduleRacetrackReverseRoad or ScheduleSetMobBuff:
                OnSchedule?.Invoke(schedule.EventType, schedule.EventObj);
                break;
        }
    }
}
