namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Google.Protobuf;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Utility;

/// <content>What the host announces and plans for the tower.</content>
public sealed partial class TowerEntity
{
    private readonly Subject<R3.Unit> onHeartRecovery = new();
    private readonly Subject<int> onObtainManaOrb = new();

    public Observable<R3.Unit> OnHeartRecovery => onHeartRecovery;

    /// <summary>Mana that an item brought.</summary>
    public Observable<int> OnObtainManaOrb => onObtainManaOrb;

    public override void OnEvent(IHREvent hrEvent)
    {
        base.OnEvent(hrEvent);
        if (hrEvent is not HREventOnSyncScheduleData { ScheduleData: var schedule } planned)
            return;

        switch (SyncDataUtils.Create((HostMsgType)schedule.EventType, schedule.EventData))
        {
            case ScheduleTowerSilence silence when schedule.DestUsn == Usn:
                ShootSilence(silence, schedule.ScheduleTick);
                break;
            case ScheduleHeartRecovery when planned.Faction == Faction:
                onHeartRecovery.OnNext(R3.Unit.Default);
                break;
            case ScheduleManaOrb orb when planned.Faction == Faction:
                onObtainManaOrb.OnNext(orb.Mana);
                break;
        }
    }

    public override void OnMessageEvent(IMessage message)
    {
        base.OnMessageEvent(message);
        if (message is not EventTowerSkill skill || skill.IdUser != worldObserver.GetUserId(Faction))
            return;

        // The player has seen it already.
        if (!command.IsLocalPlayer(skill.IdUser))
            onInnerEvent.OnNext(InnerEvent.Skill);
        switch ((TowerSkillType)skill.TowerSkillType)
        {
            case TowerSkillType.CreateMob:
                var shotTick = skill.ActionStartTick + (ConstCard?.TowerSkill.ActionDelay ?? 0);
                worldObserver.TowerSkillSpawnMob(this, shotTick, skill.ActionHitTick, HrUtility.GetOpponentFaction(Faction));
                break;
            case TowerSkillType.SummonUnit:
                foreach (var cellIndex in skill.ArgList)
                    worldObserver
                        .FindCell(cellIndex, Faction)
                        ?.ViewData.Object.GetComponent<VFXPlayer>()
                        ?.Play(HostRenderConst.TowerSummonForeNoticeVFXId, VFXPlayerParameter.Empty);
                break;
        }
    }

    protected override void OnTimeLineEvent(IHREntityEvent entityEvent)
    {
        base.OnTimeLineEvent(entityEvent);
        if (entityEvent.EventType == EntityEventType.VfxCoolTimeReduction)
            towerSkillCoolTimeReduceEvent.OnNext(((HREntityEventParam<int>)entityEvent).Param1);
        else if (entityEvent.EventType == EntityEventType.VfxChangeTowerCost)
            towerSkillCostChangeEvent.OnNext(((HREntityEventParam<int>)entityEvent).Param1);
    }

    private void ShootSilence(ScheduleTowerSilence silence, int hitTick)
    {
        if (worldObserver.GetTowerByUsn(silence.SrcUsn) is not { } source)
            return;

        worldObserver
            .ProjectileFactory.CreateProjectileWithTick(
                silence.IdProj,
                source.GetAnchorNode(AnchorType.Shoot, 0).Transform.Position,
                this.GetAnchorNode(AnchorType.Hit, 0).Transform.Position,
                Math.Max(tickObserver.Tick, hitTick - silence.ProjDuration),
                hitTick,
                0,
                null,
                Object,
                Faction,
                true
            )
            .FireAndForget();
    }
}
