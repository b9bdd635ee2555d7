namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.FX;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Moves a tower's model: skills, hits, victory.</summary>
public sealed class TowerAnimatorController : HRController
{
    private Animator? animator;
    private int lastTrigger;

    public void SetTrigger(int trigger, bool force)
    {
        if (trigger == lastTrigger && !force)
            return;

        animator?.SetTrigger(trigger);
        lastTrigger = trigger;
    }

    public void Hit() => SetTrigger(AnimTrigger.Hit, true);

    /// <summary>The player's own tower turns round to the player, whoever has won.</summary>
    public void OnGameEnd(RuleType ruleType, bool win)
    {
        if (ruleType == RuleType.Pvp && win)
            SetTrigger(AnimTrigger.Win, true);
        if (GetEntity<TowerEntity>() is { Faction: FactionType.Ally } tower)
            tower.Transform.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
    }

    public override void OnAwake()
    {
        base.OnAwake();
        animator = Object.GetComponentInChildren<Animator>(true);
        GetEntity<TowerEntity>()?.OnInnerEvent.Subscribe(OnInnerEvent).DisposeOnDestroy(this);
    }

    /// <summary>Whoever comes back finds a fallen tower lying: it doesn't fall again.</summary>
    public override void Begin()
    {
        base.Begin();
        if (GetEntity<TowerEntity>() is { Hearts.CurrentValue: < 1 })
            animator?.Play("Die", normalisedTime: 1);
    }

    public override void End()
    {
        base.End();
        animator?.ResetTrigger(lastTrigger);
        lastTrigger = 0;
    }

    private void OnInnerEvent(TowerEntity.InnerEvent innerEvent)
    {
        switch (innerEvent)
        {
            case TowerEntity.InnerEvent.Skill:
                SetTrigger(AnimTrigger.Attack01, true);
                CommonSFXDefines.Play("tower_skill", GetEntity<TowerEntity>()!.ExtraInfo);
                break;
            case TowerEntity.InnerEvent.Hit:
                Hit();
                break;
            case TowerEntity.InnerEvent.Die:
                SetTrigger(AnimTrigger.Die, false);
                break;
        }
    }
}
