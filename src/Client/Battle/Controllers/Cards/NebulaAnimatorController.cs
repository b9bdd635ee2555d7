namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Burns a mob with a ray that doesn't let go of it, and grows hotter, until the mob falls.</summary>
public sealed class NebulaAnimatorController : UnitAnimatorController, IProjectileAttribute
{
    private readonly Transform[] pivots = new Transform[2];
    private SceneObject laserTo = null!;

    /// <summary>The mob under the ray, 0 for none.</summary>
    private int target;
    private VFXPlayer? targetVfxPlayer;

    [Inject]
    private IWorldObserver worldObserver = null!;

    public string LaserVFXId { get; init; } = "";

    /// <summary>Held on whom it burns.</summary>
    public string LaserHitVFXId { get; init; } = "";

    /// <summary>The ray stands for all its shots.</summary>
    public bool CustomProjCreator => true;

    public bool CustomProjShooter => true;

    private UnitEntity Unit => GetEntity<UnitEntity>()!;

    /// <summary>The tool from which the ray comes moves with the unit; who asks for it has it put into its place.</summary>
    private Transform Muzzle => Unit.GetAnchorNode(AnchorType.Shoot, 0).Transform;

    public override void OnAwake()
    {
        base.OnAwake();
        laserTo = new SceneObject("Ray");
        laserTo.Transform.SetParent(Transform, false);
        pivots[1] = laserTo.Transform;
    }

    public override void Begin()
    {
        base.Begin();
        pivots[0] = Muzzle;
        laserTo.Transform.Position = pivots[0].Position;
        Object.GetComponent<FBXEventReceiver>()?.OnShoot.Subscribe(_ => ShootLaser()).DisposeOnEnd(this);
    }

    /// <summary>An attack on the same mob goes on as it is.</summary>
    public override void SetTrigger(int trigger, SetTriggerArg option)
    {
        if (trigger == AnimTrigger.Attack01 && target != 0 && Unit.UnitData is { InfernoAttackDamage: > 0 })
            return;

        SetTarget(Unit.UnitData?.Target ?? 0);
        base.SetTrigger(trigger, option);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        base.OnTick(tick, entity);
        SetTarget(Unit.CheckBuff(BuffType.Freeze, 0) ? 0 : Unit.UnitData?.Target ?? 0);
        if (target == 0)
            return;

        pivots[0] = Muzzle;
        if (
            worldObserver.FindMob(target) is not { } mob
            || (MobState)mob.State.CurrentValue is not (MobState.Normal or MobState.TowerAttackCasting)
        )
            SetTarget(0);
        else
            laserTo.Transform.Position = mob.GetAnchorNode(AnchorType.Hit, 0).Transform.Position;
    }

    public override void OnGameEnd(RuleType ruleType, bool win)
    {
        SetTarget(0);
        base.OnGameEnd(ruleType, win);
    }

    public override void End()
    {
        SetTarget(0);
        base.End();
    }

    private void SetTarget(int next)
    {
        if (next == target)
            return;

        target = next;
        if (next != 0)
            return;

        Unit.VFXPlayer?.Stop(LaserVFXId);
        StopBurning();
        if (LastTrigger == AnimTrigger.Attack01)
            base.SetTrigger(AnimTrigger.Attack01End, SetTriggerArg.Force);
    }

    private void ShootLaser()
    {
        if (worldObserver.FindMob(target) is not { } mob)
            return;

        laserTo.Transform.Position = mob.GetAnchorNode(AnchorType.Hit, 0).Transform.Position;
        Unit.VFXPlayer?.Stop(LaserVFXId);
        Unit.VFXPlayer?.Play(
            LaserVFXId,
            new VFXPlayerParameter
            {
                Param = VFXPlayerParam.Pivots | VFXPlayerParam.ColorSet,
                Pivots = pivots,
                HasColorSet = Unit.HasColorSet,
            }
        );
        Animator?.SetTrigger(AnimTrigger.Beam);
        StopBurning();
        targetVfxPlayer = mob.Object.GetComponent<VFXPlayer>();
        targetVfxPlayer?.Play(LaserHitVFXId);
    }

    private void StopBurning()
    {
        targetVfxPlayer?.Stop(LaserHitVFXId);
        targetVfxPlayer = null;
    }
}
