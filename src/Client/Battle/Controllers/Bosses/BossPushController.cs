namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Moves a boss that is driven back: as fast as he goes, face to face with the other one.</summary>
public sealed class BossPushController : MobAnimatorController, ILateStep
{
    private readonly ReactiveProperty<int> bossSpeed = new();
    private readonly ReactiveProperty<bool> isPushing = new();
    private bool gameEndReceived;

    [Inject]
    private IWorldObserver worldObserver = null!;

    /// <summary>The boss's speed at which he moves as he was drawn.</summary>
    public float BaseSpeed { get; init; } = 30;

    public float MinAnimSpeed { get; init; } = 0.1f;

    public float MaxAnimSpeed { get; init; } = 1.5f;

    public ReadOnlyReactiveProperty<int> BossSpeed => bossSpeed;

    private BossPush? Boss => GetEntity<MobEntity>()?.SpecialMob as BossPush;

    public override void Begin()
    {
        base.Begin();
        (isPushing.Value, gameEndReceived) = (false, false);
        SetSpeed(1);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        base.OnTick(tick, entity);
        if (Boss is { } boss)
            (isPushing.Value, bossSpeed.Value) = (boss.IsPushing, boss.Speed);
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        base.OnEvent(hrEvent);
        if (hrEvent is not HREventGameEnd end)
            return;

        var hasWon = end.WinnerFaction == GetEntity<MobEntity>()!.Faction;
        Animator?.SetTrigger(hasWon ? AnimTrigger.Attack01 : AnimTrigger.Die);
        gameEndReceived = true;
    }

    /// <summary>Also between the battle's ticks.</summary>
    public void OnLateFrame()
    {
        if (GetEntity<MobEntity>() is not { IsRunning: true } mob)
            return;

        var isMoving = Boss != null && !gameEndReceived && Animator?.GetBool(AnimFlag.SpawnComplete) == true;
        SetSpeed(isMoving ? Math.Clamp(Boss!.Speed / BaseSpeed, MinAnimSpeed, MaxAnimSpeed) : 1);
        if (worldObserver.GetBoss(HrUtility.GetOpponentFaction(mob.Faction)) is { } other)
            Transform.LookAlong(HrUtility.IgnoreHeight(other.Transform.Position - Transform.Position));
    }

    protected override void Setup()
    {
        base.Setup();
        GetEntity<MobEntity>()!
            .State.CombineLatest(isPushing, static (state, pushing) => (state, pushing))
            .Subscribe(OnState)
            .DisposeOnDestroy(this);
    }

    private void OnState((int State, bool IsPushing) now)
    {
        switch ((MobState)now.State)
        {
            case MobState.Normal:
                SetTrigger(now.IsPushing ? AnimTrigger.Push : AnimTrigger.Move, SetTriggerArg.ResetTriggers);
                break;
            case MobState.Died:
                SetTrigger(AnimTrigger.Die, Last);
                break;
            case MobState.Consumed:
                SetTrigger(AnimTrigger.Move, SetTriggerArg.None);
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
