namespace Vorn.Tiel.HostRender.Controller;

using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;

/// <summary>A boss that changes as it weakens: it rages, pays the players, and looks different from then on.</summary>
public abstract class RaidBossController : BossController, ISpecialMobEventObserver
{
    /// <summary>Held during the second phase only.</summary>
    public string Phase02VFX { get; init; } = "Raid_Phase_2";

    /// <summary>Held during the third phase only.</summary>
    public string Phase03VFX { get; init; } = "Raid_Phase_3";

    protected MobAnimatorController? MobAnimatorController { get; private set; }

    public override void OnAwake()
    {
        base.OnAwake();
        MobAnimatorController = Object.GetComponent<MobAnimatorController>();
    }

    /// <summary>Whoever comes back to the battle finds the boss in a later phase.</summary>
    public override void Begin()
    {
        base.Begin();
        ShowPhase((Mob.SpecialMob as IRaidBoss)?.Phase ?? 0);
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
        VFXPlayer?.Stop(Phase02VFX);
        VFXPlayer?.Stop(Phase03VFX);
        if (phase is 2 or 3)
            VFXPlayer?.Play(phase == 2 ? Phase02VFX : Phase03VFX, VFXPlayerParameter.Empty);
    }
}
