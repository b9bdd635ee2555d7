namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Plans the arrival of a boss, which swallows what is left on the road, and its skills.</summary>
public sealed class BossMobTimeLineController : MobTimeLineController, ISkillTimeLine
{
    private const int BurningSphere = 4007;
    private const int BoardCentre = 7;

    /// <summary>Those that wind up, and act with one motion.</summary>
    private static readonly HashSet<int> OneMotion = [4002, 4003, 4004, 4005, 4006, BurningSphere, 7001, 7002];

    /// <summary>Those that call mobs.</summary>
    private static readonly HashSet<int> RedStars = [4101, 4102, 4103];

    /// <summary>Seconds from its first appearance until it swallows the others.</summary>
    public float ConsumeEventDuration { get; init; }

    public override void SetupTimeLine(MobData data)
    {
        base.SetupTimeLine(data);
        Plan(EntityEventType.MobConsume, data.ActiveTick - HrUtility.GetTickFromSeconds(SpawnDuration - ConsumeEventDuration));
    }

    public void SetupTimeLine(MobData data, int beginTick, int endTick, int skillTick)
    {
        Plan(EntityEventType.BossSkillBegin, beginTick);
        Plan(EntityEventType.BossSkillEnd, endTick);
        if (OneMotion.Contains(data.IdMob))
            Plan(EntityEventType.AnimTrigger, beginTick, AnimTrigger.Skill01);
        if (data.IdMob == BurningSphere)
            PlanAim(skillTick);
        if (RedStars.Contains(data.IdMob))
            PlanSummons((ConstMob.RedStarBossParam)data.ConstMob.Boss!, beginTick, endTick);
    }

    /// <summary>It turns to the middle of the board in the time that is left before it stands still.</summary>
    private void PlanAim(int skillTick)
    {
        var mob = GetEntity<MobEntity>()!;
        var now = WorldObserver.TickValue.CurrentValue;
        var stay = mob.GetController<BossBurningSphereController>()?.StayTickUntilShoot ?? 0;
        Plan(
            new HREntityEventParam<int, FactionType, int>
            {
                EventType = EntityEventType.LookAtUnit,
                Tick = now,
                Param1 = BoardCentre,
                Param2 = mob.Faction,
                Param3 = Math.Max(0, skillTick - stay - now),
            }
        );
    }

    /// <summary>Slows don't hold it up meanwhile.</summary>
    private void PlanSummons(ConstMob.RedStarBossParam param, int beginTick, int endTick)
    {
        Plan(EntityEventType.AnimTrigger, beginTick, AnimTrigger.SummonReady);
        PlanSpeed(beginTick, 1);
        PlanSpeed(endTick, -1);
        for (var i = 0; i < param.Pattern.Count; i++)
        {
            var tick = beginTick + param.TimeControl!.PreBossSkillDelay + i * param.TimeControl.SkillDelay;
            Plan(EntityEventType.AnimTrigger, tick, AnimTrigger.Summon);
            Plan(EntityEventType.RedStarSpawnMob, tick, i);
        }
    }

    private void PlanSpeed(int tick, float speed) =>
        Plan(
            new HREntityEventParam<float>
            {
                EventType = EntityEventType.AnimSpeed,
                Tick = tick,
                Param1 = speed,
            }
        );
}
