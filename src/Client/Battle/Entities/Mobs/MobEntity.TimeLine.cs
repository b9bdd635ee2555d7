namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;

/// <content>What is planned for it: its arrival, the skills of bosses.</content>
public partial class MobEntity
{
    private Turn turn;

    /// <summary>Turns it within so many seconds, whatever else turns it meanwhile.</summary>
    public void RotateOverTime(float duration, Vector3 direction) =>
        turn = new Turn(Transform.Forward, direction, Stage.Time.Now, duration);

    /// <summary>Goes on with a turn, once a frame after the mob was placed.</summary>
    public void Rotate()
    {
        if (turn.Duration <= 0)
            return;

        var share = Math.Min(1, (float)(Stage.Time.Now - turn.Begin) / turn.Duration);
        Transform.LookAlong(Vector3.Lerp(turn.From, turn.To, share));
        if (share >= 1)
            turn = default;
    }

    /// <summary>Throws something at a cell.</summary>
    public Task<ProjectileEntity?> Shoot(int projId, int target, int hitTick, FactionType faction) =>
        worldObserver.FindCell(target, faction) is { } cell
            ? worldObserver.ProjectileFactory.CreateProjectileWithTick(
                projId,
                Transform.Position,
                cell.Position,
                0,
                hitTick,
                0,
                null,
                null,
                Faction,
                true
            )
            : Task.FromResult<ProjectileEntity?>(null);

    protected override void OnTimeLineEvent(IHREntityEvent entityEvent)
    {
        base.OnTimeLineEvent(entityEvent);
        if (!Valid())
            return;

        switch (entityEvent.EventType, entityEvent)
        {
            case (EntityEventType.MobSpawn, _):
                Begin();
                if (Data is { ConstMob.MobType: MobType.RaidBoss })
                    HREventSystem.Instance?.RaiseEvent(new HREventRaidBossSpawned(tickObserver.Tick, MobSn));
                break;
            case (EntityEventType.MobHPVisible, _):
                visibleHPType.Value = IsBoss ? EHPVisibleType.TweenVisible : EHPVisibleType.Visible;
                break;
            case (EntityEventType.MobConsume, _):
                worldObserver.BossConsumeEvent(this, Faction);
                break;
            case (EntityEventType.AnimTrigger, HREntityEventParam<int> trigger):
                animatorController?.SetTrigger(trigger.Param1, SetTriggerArg.Force);
                break;
            case (EntityEventType.AnimSpeed, HREntityEventParam<float> forced):
                fixedSpeed = forced.Param1;
                break;
            case (EntityEventType.RedStarSpawnMob, HREntityEventParam<int> summon):
                var active = Data?.ConstMob.Boss is ConstMob.RedStarBossParam param ? param.SpawnActive : 0;
                worldObserver.RedStarSpawnMob(this, summon.Param1, summon.Tick, summon.Tick + active, Faction);
                break;
            case (EntityEventType.BossSkillBegin, _):
                skillState = true;
                break;
            case (EntityEventType.BossSkillEnd, _):
                worldObserver.BossSkillEnd(Faction);
                skillState = false;
                break;
            case (EntityEventType.MobSpawnEffectByDie, _):
                vfxPlayer?.Play(
                    Faction == FactionType.Enemy ? HostRenderConst.MobSpawnEffectByDieVFXAlly : HostRenderConst.MobSpawnEffectByDieVFXEnemy,
                    VFXPlayerParameter.FireForget
                );
                break;
            case (EntityEventType.LookAtUnit, HREntityEventParam<int, FactionType, int> look):
                if (worldObserver.FindCell(look.Param1, look.Param2) is { } cell)
                    TurnTo(cell.Position - Transform.Position, look.Param3);
                break;
            case (EntityEventType.SyncDir, HREntityEventParam<Vector3, int> look):
                TurnTo(look.Param1, look.Param2);
                break;
            case (EntityEventType.ShootProjToUnit, HREntityEventParam<int, int, int, FactionType> shot):
                Shoot(shot.Param1, shot.Param2, shot.Param3, shot.Param4).FireAndForget();
                break;
            case (EntityEventType.MobLockRotation, HREntityEventParam<int> until):
                RotationLockTick = until.Param1;
                break;
            case (EntityEventType.VfxReverseRoadCreateMob, _):
                vfxPlayer?.Play(HostRenderConst.MobReverseIn);
                break;
        }
    }

    private void PlanArrival(MobData data)
    {
        if (GetController<ISpawnTimeLine>() is { } own)
        {
            own.SetupTimeLine(data);
            return;
        }

        Plan(EntityEventType.MobSpawn, data.ActiveTick - HrUtility.GetTickFromSeconds(HostRenderConst.MobSpawnDuration));
        if (data.ActiveTick < tickObserver.Tick)
            return; // it was on its way before its player came back

        if (data.CreateType is MobCreateType.Die or MobCreateType.RaidBossSpawn)
            Plan(EntityEventType.MobSpawnEffectByDie, data.ActiveTick - ConstCommon.pvp_mob_transfer_delay);
        if (data.CreateType == MobCreateType.ReverseRoad)
            Plan(EntityEventType.VfxReverseRoadCreateMob, data.ActiveTick);
    }

    private void Plan(EntityEventType type, int tick) => this.AddTimeLineEvent(new HREntityEvent { EventType = type, Tick = tick });

    private void TurnTo(Vector3 direction, int durationTick)
    {
        direction = HrUtility.IgnoreHeight(direction);
        if (direction == Vector3.Zero)
            return;

        direction = Vector3.Normalize(direction);
        if (durationTick >= 1)
            RotateOverTime(HrUtility.GetSecondsFromTick(durationTick), direction);
        else
            Transform.LookAlong(direction);
    }

    /// <summary>A turn under way.</summary>
    private readonly record struct Turn(Vector3 From, Vector3 To, double Begin, float Duration);
}
