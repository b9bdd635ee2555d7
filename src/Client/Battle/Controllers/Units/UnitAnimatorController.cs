namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Moves a unit's model as the unit's state says, and attacks faster as the unit does.</summary>
public class UnitAnimatorController : EntityAnimatorControllerBase
{
    private const string SpawnClickVFXId = "Spawn_System_Click";
    private const string SpawnNonClickVFXId = "Spawn_System_NonClick";
    private const string MergedVFXId = "Merged";
    private const string AttackSpeedTag = "AttackSpeed";

    private float attackSpeed = 1;

    /// <summary>For all that isn't an attack.</summary>
    private float speed = 1;

    /// <summary>Whether an attack plays.</summary>
    private bool onSpeedModified;
    private bool frozen;
    private VFXPlayer? vfxPlayer;

    [Inject]
    private IWorldObserver worldObserver = null!;

    /// <summary>Speed of attacks that nothing hastens, so that the shot leaves when the unit has taken aim.</summary>
    public float AttackPace { get; init; } = 1;

    /// <summary>Several motions for the first attack.</summary>
    public MotionVariation? AttackVariation { get; init; }

    /// <summary>What it plays as a merge sets something off.</summary>
    public int CombineActionTrigger { get; init; } = AnimTrigger.Combine;

    /// <summary>What merging units show on the cell that they go to.</summary>
    public List<CombineSrcVFX> CombineSrcVFXInfos { get; init; } = [];

    /// <summary>Stands still as it is.</summary>
    public bool Frozen
    {
        get => frozen;
        set
        {
            frozen = value;
            ApplySpeed();
        }
    }

    /// <summary>The unit shows another state, or the same one anew.</summary>
    public virtual void OnChangeState(UnitState prev, UnitState current, UnitStateReason reason, int reasonArg, int reasonArg2)
    {
        switch (current)
        {
            case UnitState.Awaken:
                SetTrigger(AnimTrigger.Awake, SetTriggerArg.Force);
                break;
            case UnitState.Spawn:
                Spawn(reason);
                break;
            case UnitState.Attack01:
                if (Animator != null)
                    AttackVariation?.Advance(Animator);
                SetTrigger(AnimTrigger.Attack01, SetTriggerArg.Force);
                break;
            case UnitState.Attack02:
                SetTrigger(AnimTrigger.Attack02, SetTriggerArg.Force);
                break;
            case UnitState.AttackAwake:
                SetTrigger(AnimTrigger.AttackAwake, SetTriggerArg.Force);
                break;
            case UnitState.Expire:
                SetTrigger(AnimTrigger.ExpireAction, SetTriggerArg.None);
                break;
            case UnitState.Job01:
                SetTrigger(AnimTrigger.Job01, SetTriggerArg.Force);
                break;
            case UnitState.Combine:
                Combine(reasonArg, reasonArg2);
                break;
            case UnitState.CombineAction:
                SetTrigger(CombineActionTrigger, SetTriggerArg.None);
                break;
            case UnitState.CombineIncreaseStar or UnitState.CombineIncreaseX2Star or UnitState.RemoveStarExpire:
                SetTrigger(AnimTrigger.Combine, SetTriggerArg.None);
                break;
            case UnitState.CardSkill:
                SetTrigger(AnimTrigger.CardSkill, SetTriggerArg.Force);
                break;
        }
    }

    /// <param name="attackSpeed">How many times as fast as usual the unit attacks, or works.</param>
    public void SetAttackSpeed(float attackSpeed)
    {
        this.attackSpeed = attackSpeed;
        ApplySpeed();
    }

    public virtual void OnGameEnd(RuleType ruleType, bool win)
    {
        if (ruleType is RuleType.Invalid or RuleType.Coop)
            SetTrigger(AnimTrigger.Lose, SetTriggerArg.None);
        else
            SetTrigger(win ? AnimTrigger.Win : AnimTrigger.Lose, SetTriggerArg.Force);
    }

    public override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
    }

    public override void Begin()
    {
        base.Begin();
        if (Animator == null)
            return;

        Animator.OnStateEnter.Subscribe(OnStateEnter).DisposeOnEnd(this);
        GetEntity<UnitEntity>()?.Refresh.Subscribe(_ => SetTrigger(AnimTrigger.Idle, SetTriggerArg.None)).DisposeOnEnd(this);
    }

    public override void End()
    {
        base.End();
        attackSpeed = 1;
    }

    protected override void OnSpeedChanged(float speed)
    {
        this.speed = speed;
        ApplySpeed();
    }

    protected override void ResetTriggers(int except)
    {
        foreach (var trigger in (ReadOnlySpan<int>)[AnimTrigger.Spawn, AnimTrigger.Attack01, AnimTrigger.ExpireAction, AnimTrigger.Combine])
            if (trigger != except)
                Animator?.ResetTrigger(trigger);
    }

    private void OnStateEnter(Clip clip)
    {
        onSpeedModified = clip.Tag == AttackSpeedTag;
        ApplySpeed();
    }

    private void ApplySpeed() =>
        SetSpeed(
            frozen ? 0
            : onSpeedModified ? attackSpeed * AttackPace
            : speed
        );

    private void Spawn(UnitStateReason reason)
    {
        vfxPlayer?.Play(reason == UnitStateReason.Summon ? SpawnClickVFXId : SpawnNonClickVFXId, VFXPlayerParameter.Empty);
        if (reason == UnitStateReason.CombineTgt)
            vfxPlayer?.Play(
                MergedVFXId,
                new VFXPlayerParameter
                {
                    Param = VFXPlayerParam.FireForget | VFXPlayerParam.ColorSet,
                    HasColorSet = GetEntity<UnitEntity>()?.HasColorSet,
                }
            );

        // a unit whose stars rise where it stands doesn't arrive
        if (
            reason
            is not (
                UnitStateReason.IncreaseStarTgt
                or UnitStateReason.IncreaseStarX2Tgt
                or UnitStateReason.ReplaceGrowUpTo2XUp
                or UnitStateReason.IncreaseStarTeddyTgtX1
                or UnitStateReason.IncreaseStarTeddyTgtX2
                or UnitStateReason.IncreaseStarAria
            )
        )
            SetTrigger(IsNewcomer(reason) ? AnimTrigger.Spawn : AnimTrigger.Emerge, SetTriggerArg.None);
    }

    /// <summary>Whether it comes from outside, and not out of a unit that stood there.</summary>
    private static bool IsNewcomer(UnitStateReason reason) =>
        reason is UnitStateReason.None or UnitStateReason.Summon or UnitStateReason.SummonByCard;

    private void Combine(int reasonArg, int reasonArg2)
    {
        if (GetEntity<UnitEntity>() is not { CombineTarget: false } unit)
            return;

        SetTrigger(AnimTrigger.Combine, SetTriggerArg.None);
        foreach (var effect in CombineSrcVFXInfos)
            if (
                effect.Matches(reasonArg, reasonArg2)
                && worldObserver.FindCell(reasonArg, unit.Faction) is { } cell
                && cell.ViewData.IsAlive()
            )
                vfxPlayer?.Play(effect.CombineSrcActionVFXId, cell.ViewData.Object, VFXPlayerParameter.FireForget);
    }

    /// <summary>An effect for merges of one kind; 0 is any.</summary>
    public readonly record struct CombineSrcVFX(int UnitStateReasonArg, int UnitStateReasonArg2, string CombineSrcActionVFXId)
    {
        public bool Matches(int reasonArg, int reasonArg2) =>
            (UnitStateReasonArg == 0 || UnitStateReasonArg == reasonArg)
            && (UnitStateReasonArg2 == 0 || UnitStateReasonArg2 == reasonArg2)
            && CombineSrcActionVFXId.Length > 0;
    }
}

/// <summary>Chooses among several motions for one trigger: the animator's parameter of this name says which.</summary>
public sealed class MotionVariation(string name, int count, MotionVariation.VariationOrder order)
{
    private readonly int param = Animator.Hash(name);
    private int index;

    public enum VariationOrder
    {
        Sequential = 0,
        Random = 1,
    }

    public void Advance(Animator animator)
    {
        index = order == VariationOrder.Random ? Random.Shared.Next(count) : (index + 1) % count;
        animator.SetInt(param, index);
    }
}
