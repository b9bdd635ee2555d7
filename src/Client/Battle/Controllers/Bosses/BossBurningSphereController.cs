namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Threading.Tasks;
using Google.Protobuf;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Throws fire at the units that are about to burn, all at the same moment.</summary>
public sealed class BossBurningSphereController : BossController
{
    /// <summary>What tells its burns from those of others.</summary>
    private const int ThrowReason = 2;

    private int skillTick;

    public int ProjId { get; init; }

    /// <summary>For so many ticks before it throws it stands still.</summary>
    public int StayTickUntilShoot { get; init; }

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        if (entityEvent is HREntityEventParam<int, int, FactionType> { EventType: EntityEventType.BossBurningSphereProjToUnit } shot)
            Shoot(shot.Param1, shot.Param2, shot.Param3).FireAndForget();
    }

    private async Task Shoot(int cellIndex, int hitTick, FactionType faction)
    {
        if (WorldObserver.FindCell(cellIndex, faction) is not { } cell)
            return;

        var projectile = await WorldObserver.ProjectileFactory.CreateProjectileWithTick(
            ProjId,
            Mob.GetAnchorNode(AnchorType.Shoot, 0).Transform.Position,
            cell.Position,
            0,
            hitTick,
            0,
            null,
            null,
            faction,
            true
        );

        // the cell is marked for as long as it flies
        projectile?.SetForeNoticeTargetCell(cell);
    }

    protected override void OnSchedule(IMessage? schedule, int tick, int destUsn, FactionType faction)
    {
        if (schedule is not ScheduleSetUnitBuff { Reason: ThrowReason } burn || faction != Mob.Faction)
            return;

        skillTick = Math.Max(skillTick, burn.ReasonArg);
        Mob.AddTimeLineEvent(
            new HREntityEventParam<int, int, FactionType>
            {
                EventType = EntityEventType.BossBurningSphereProjToUnit,
                Tick = skillTick,
                Param1 = burn.CellIndex,
                Param2 = tick,
                Param3 = faction,
            }
        );
    }
}
