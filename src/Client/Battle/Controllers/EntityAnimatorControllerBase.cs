namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>How a trigger is set.</summary>
[Flags]
public enum SetTriggerArg
{
    None = 0,

    /// <summary>Also when it is the last one, and when the animator is blocked.</summary>
    Force = 1,

    /// <summary>Blocks the animator for all that isn't forced.</summary>
    Final = 2,

    /// <summary>Takes back the controller's other triggers first.</summary>
    ResetTriggers = 4,
}

/// <summary>Tells the model of an entity what to play. What it plays already isn't begun anew, unless forced.</summary>
public abstract class EntityAnimatorControllerBase : HRController
{
    private bool finished;

    /// <summary>None for models that don't move.</summary>
    public Animator? Animator { get; private set; }

    /// <summary>0 when there was none since the last end.</summary>
    public int LastTrigger { get; private set; }

    public virtual void SetTrigger(int trigger, SetTriggerArg option)
    {
        if (option.HasFlag(SetTriggerArg.ResetTriggers))
            ResetTriggers(trigger);
        if (finished && !option.HasFlag(SetTriggerArg.Force))
            return;

        if (option.HasFlag(SetTriggerArg.Force) || trigger != LastTrigger)
        {
            Animator?.SetTrigger(trigger);
            LastTrigger = trigger;
        }

        if (option.HasFlag(SetTriggerArg.Final))
            OnSpeedChanged(1);
        finished = option.HasFlag(SetTriggerArg.Final);
    }

    public void SetBlock(bool set) => finished = set;

    public override void OnAwake()
    {
        base.OnAwake();
        Animator = Object.GetComponentInChildren<Animator>(true);
        (GetEntity<IHREntity>() as IHasAnimatorSpeed)?.Speed.Subscribe(OnSpeedChanged).DisposeOnDestroy(this);
    }

    public override void End()
    {
        base.End();
        ResetTriggers(0);
        (finished, LastTrigger) = (false, 0);
    }

    protected virtual void OnSpeedChanged(float speed)
    {
        if (!finished)
            SetSpeed(speed);
    }

    protected void SetSpeed(float speed)
    {
        if (Animator != null)
            Animator.Speed = speed;
    }

    /// <summary>Takes back the triggers of this controller that haven't taken effect, but for one.</summary>
    protected abstract void ResetTriggers(int except);
}
