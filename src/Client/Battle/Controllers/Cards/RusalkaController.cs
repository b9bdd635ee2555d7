namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Strikes several mobs at once: makes and fires each of those shots itself, every one on a way of its own.</summary>
public class RusalkaController : UnitController, IProjectileAttribute
{
    private const int MostRoll = 90;

    private UnitData? target;

    /// <summary>The shot that the last ones follow from; 0 before the first.</summary>
    private int snRef;
    private TargetType atkTargetType;
    private TargetType projTargetType;

    [Inject]
    private ITickObserver tickObserver = null!;

    public virtual bool CustomProjCreator => true;

    public virtual bool CustomProjShooter => true;

    public override void Begin()
    {
        base.Begin();
        target = Data;
        if (target != null)
            target.OnExtraFire += OnExtraFire;
        UntilEnd(WorldObserver.ProjectileSystem.OnProjectileCreated, OnProjCreated);
    }

    public override void End()
    {
        base.End();
        if (target != null)
            target.OnExtraFire -= OnExtraFire;
        (target, snRef) = (null, 0);
    }

    private void OnExtraFire(
        UnitData unitData,
        TargetType atkTargetType,
        TargetType projTargetType,
        int target,
        int hitTick,
        int snProj,
        int snRef
    )
    {
        (this.snRef, this.atkTargetType, this.projTargetType) = (snRef, atkTargetType, projTargetType);
        if (unitData.CurConstProj is { } proj)
            Unit!.CreateProj(tickObserver.Tick, tickObserver.Tick, snProj, proj.IdProj, snRef, hitTick, proj.DamageArea, target);
    }

    private void OnProjCreated(ProjectileEntity proj)
    {
        if (snRef != 0 && proj.RefSn == snRef && proj.Faction == Unit!.Faction)
            Unit.ShootProj(proj, tickObserver.Tick, 0, atkTargetType, projTargetType, Random.Shared.Next(MostRoll), proj.Target);
    }
}
