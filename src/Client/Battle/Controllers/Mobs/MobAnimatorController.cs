namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;

/// <summary>Moves a mob's model by what the mob does.</summary>
public class MobAnimatorController : EntityAnimatorControllerBase
{
    private const string SpawnState = "Spawn";

    protected const SetTriggerArg Last = SetTriggerArg.Force | SetTriggerArg.Final | SetTriggerArg.ResetTriggers;

    public override void OnAwake()
    {
        base.OnAwake();
        Setup();
    }

    public override void Begin()
    {
        base.Begin();
        var mob = GetEntity<MobEntity>()!;
        Animator?.SetBool(AnimFlag.Boss, mob.HPBarType == EHPUIType.Boss);
        switch (mob.CreateType)
        {
            case MobCreateType.Rule or MobCreateType.Boss or MobCreateType.ReverseRoad:
                SetTrigger(AnimTrigger.Spawn, SetTriggerArg.None);
                break;
            case not MobCreateType.Cheat:
                SetTrigger(AnimTrigger.SpawnOpponent, SetTriggerArg.None);
                break;
        }

        Animator?.SetBool(AnimFlag.SpawnComplete, false);
        Animator
            ?.OnStateExit.Where(static clip => clip.Name.StartsWith(SpawnState, StringComparison.Ordinal))
            .Subscribe(_ => Animator.SetBool(AnimFlag.SpawnComplete, true))
            .DisposeOnEnd(this);
    }

    /// <summary>Once for the object, which many mobs use.</summary>
    protected virtual void Setup() => GetEntity<MobEntity>()!.State.Subscribe(OnState).DisposeOnDestroy(this);

    protected override void ResetTriggers(int except)
    {
        Reset(AnimTrigger.Move);
        Reset(AnimTrigger.Die);
        Reset(AnimTrigger.Consumed);
        Reset(AnimTrigger.SpawnOpponent);

        void Reset(int trigger)
        {
            if (trigger != except)
                Animator?.ResetTrigger(trigger);
        }
    }

    private void OnState(int state)
    {
        switch ((MobState)state)
        {
            case MobState.Normal or MobState.Consumed:
                SetTrigger(AnimTrigger.Move, SetTriggerArg.None);
                break;
            case MobState.Died:
                SetTrigger(AnimTrigger.Die, Last);
                break;
            case MobState.TowerAttackCasting:
                SetTrigger(AnimTrigger.Attack01, SetTriggerArg.None);
                break;
            case MobState.Reversed:
                SetTrigger(AnimTrigger.Consumed, SetTriggerArg.None);
                break;
        }
    }
}
