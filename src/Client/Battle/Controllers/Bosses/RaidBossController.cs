namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>A boss that changes as it weakens: it rages, pays the players, and looks different from then on.</summary>
public abstract class RaidBossController : BossController, ISpecialMobEventObserver
{
    /// <summary>Seen during the second phase only.</summary>
    public SceneObject? Phase02VFX { get; init; }

    /// <summary>Seen during the third phase only.</summary>
    public SceneObject? Phase03VFX { get; init; }

    protected MobAnimatorController? MobAnimatorController { get; private set; }

    public override void OnAwake()
    {
        base.OnAwake();
        MobAnimatorController = Object.GetComponent<MobAnimatorController>();
    }

    public override void End()
    {
        base.End();
        ShowPhase(0);
    }

    /// <param name="arg1">The new phase.</param>
    /// <param name="arg2">The mana that both players get for it.</param>
    public void OnEvent(ISpecialMob? specialMob, SpecialMobEvent specialEvent, int eventTick, int arg1, int arg2)
    {
        if (specialEvent != SpecialMobEvent.PhaseChanged)
            return;

        MobAnimatorController?.SetTrigger(AnimTrigger.PhaseTrans, SetTriggerArg.Force);
        Plan(EntityEventType.RaidBossPhaseChanged, eventTick, arg1);
        if (arg2 >= 1)
            Mob.ShowMana(arg2);
    }

    public override void OnTimerLineEvent(IHREntityEvent entityEvent)
    {
        if (entityEvent is not HREntityEventParam<int> { EventType: EntityEventType.RaidBossPhaseChanged } change)
            return;

        HREventSystem.Instance?.RaiseEvent(new HREventRaidBossPhaseChanged(change.Tick, Mob.Id, change.Param1));
        ShowPhase(change.Param1);
    }

    private void ShowPhase(int phase)
    {
        Phase02VFX?.SetActive(phase == 2);
        Phase03VFX?.SetActive(phase == 3);
    }
}
