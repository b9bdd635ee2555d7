namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>
/// Attacks. The data aims, and casts until it fires; the model winds up in that time and says when the shot leaves. The projectile is
/// made at the aim. One that the limits keep from being shown hits all the same.
/// </content>
public partial class UnitEntity
{
    // the attack that was aimed last; no number without a projectile of its own
    private TargetType atkTargetType;
    private TargetType projTargetType;
    private int projTarget;
    private int nextProjSn;

    /// <summary>What was fired last, whether its shot was seen to leave or not.</summary>
    private int firedProjSn;

    /// <summary>Leaves as soon as it is made.</summary>
    private int reservedProjSn;

    private int lastShotTick;
    private int lastShotProjSn;

    /// <summary>Makes a projectile ahead of its shot, unless there are too many.</summary>
    public void CreateProj(int currentTick, int shotTick, int projSn, int idProj, int refSn, int hitTick, int damageArea, int projTarget)
    {
        if (projSn != 0)
        {
            if (lastShotProjSn >= projSn)
                return;

            lastShotProjSn = projSn;
        }

        if (worldObserver.ProjectileFactory is not { } factory || (!performanceSetting.IsAlwaysShootProj(idProj) && IsTooMuch()))
            return;

        factory.CreateProj(idProj, projSn, refSn, hitTick, shotTick, damageArea, projTarget, Faction);
        lastShotTick = shotTick;

        bool IsTooMuch() =>
            factory.ProjCount >= performanceSetting.MaxProjCount
            || currentTick - lastShotTick <= performanceSetting.UnitProjMinDeltaTick
            || projSystem.IsReserved(nextProjSn, Faction);
    }

    /// <param name="target">0 for the one that was aimed at.</param>
    public void ShootProj(
        ProjectileEntity proj,
        int shotTick,
        int tag,
        TargetType attackTargetType,
        TargetType projTargetType,
        float roll,
        int target
    )
    {
        if (Data is not { } data)
            return;

        // it was merged away after it had aimed
        if (data.IdCard == 0)
        {
            proj.End();
            return;
        }

        if (data.CurConstProj is not { } constProj)
        {
            HrLogger.w($"Cont Proj is null, id:{data.IdCard}, Connected:{IsConnected}, json:{data.GetSyncData()}");
            return;
        }

        var aimed =
            target != 0 ? target
            : projTarget != 0 ? projTarget
            : proj.Target;
        proj.VisualBinder?.SetColorSet(HasColorSet?.ColorSet);
        proj.Shoot(
            this.GetAnchorNode(proj.ShootAnchorType, tag).Transform.Position,
            attackTargetType,
            projTargetType,
            false,
            aimed,
            Math.Max(shotTick, tickObserver.Tick),
            proj.HitTick,
            constProj.ProjectileSpeed,
            proj.ForeNoticeTick,
            worldObserver,
            roll
        );
        onShootTarget.OnNext(R3.Unit.Default);
    }

    /// <summary>The rules have fired for the unit, outside of its attacks.</summary>
    public void OnShootHostProjectile(ConstProjectile constProj, int target, bool opponent)
    {
        if (lookAtController is { LookAtTargetOnCreateHostProj: true })
            lookAtController.LookAt(constProj.TargetType, target, 0, opponent ? HrUtility.GetOpponentFaction(Faction) : Faction);
    }

    /// <summary>Blows need no projectile.</summary>
    private static bool IsMeleeAttack(UnitData data) => data.ConstProj is { ProjectileSpeed: 0 };

    private void OnAim(UnitData data, TargetType atkTargetType, TargetType projTargetType, int target)
    {
        if (UnitNewReceived)
            HrLogger.Guard(
                -99999,
                (Unit: this, data, atkTargetType, projTargetType, target),
                static e => e.Unit.Aim(e.data, e.atkTargetType, e.projTargetType, e.target)
            );
    }

    private void Aim(UnitData data, TargetType atkTargetType, TargetType projTargetType, int target)
    {
        SettleLastAttack();
        if (atkTargetType == TargetType.Cell || target != 0)
        {
            if (IsExpire || IsCombine)
                return;

            BeginAttack(data, atkTargetType, projTargetType, target);
        }
        else
        {
            if (UnitState is UnitState.Attack01 or UnitState.Attack02 or UnitState.CardSkill)
                ChangeState(UnitState.Idle, force: false);
            (reservedProjSn, nextProjSn) = (0, 0);
        }

        onAimTarget.OnNext(R3.Unit.Default);
    }

    /// <summary>A shot that was fired but not seen to leave leaves now; one that was never fired is taken back.</summary>
    private void SettleLastAttack()
    {
        if (nextProjSn <= 0)
            return;

        if (nextProjSn == firedProjSn)
        {
            OnAttack(0);
        }
        else
        {
            projSystem.Remove(nextProjSn, Faction);
            nextProjSn = 0;
        }
    }

    private void BeginAttack(UnitData data, TargetType atkTargetType, TargetType projTargetType, int target)
    {
        if (awakenController is { AwakenAttackOverride: true } && data.IsAwaken(tickObserver.Tick))
        {
            (projTarget, nextProjSn) = (0, data.NextSnProj);
            if (this.atkTargetType == TargetType.None)
                this.atkTargetType = atkTargetType;
            if (this.projTargetType == TargetType.None)
                this.projTargetType = projTargetType;
            awakenController.OnAim(data, nextProjSn, atkTargetType, projTargetType);
            ChangeState(UnitState.AttackAwake, force: true);
            return;
        }

        lookAtController?.LookAt(atkTargetType, target, ConstCard!.AttackCastingTime, Faction);
        var isSecond = data.NextAttackNum == ProjAttackNum.Attack2;
        ChangeState(isSecond ? AttackState02 : AttackState01, force: true);
        if (IsMeleeAttack(data))
        {
            this.atkTargetType = atkTargetType;
            return;
        }

        (this.atkTargetType, this.projTargetType, projTarget, nextProjSn) = (atkTargetType, projTargetType, target, data.NextSnProj);
        if (
            nextProjSn > 0
            && ProjectileAttribute is not { CustomProjCreator: true }
            && (isSecond ? data.ConstProj2 : data.ConstProj) is { } proj
        )
            CreateProj(tickObserver.Tick, tickObserver.Tick, nextProjSn, proj.IdProj, 0, 0, proj.DamageArea, projTarget);
    }

    /// <summary>The model says that the shot leaves.</summary>
    private void OnAttack(int tag)
    {
        if (!UnitNewReceived || nextProjSn <= 0)
            return;

        if (projSystem.FindProjectile(nextProjSn, Faction) is not { } proj)
        {
            if (projSystem.IsReserved(nextProjSn, Faction))
                reservedProjSn = nextProjSn;
        }
        else if (ProjectileAttribute is not { CustomProjShooter: true })
        {
            ShootProj(proj, tickObserver.Tick, atkTagOverride?.AttackTag ?? tag, atkTargetType, projTargetType, 0, 0);
        }

        nextProjSn = 0;
    }

    /// <summary>A projectile was made, for whomever.</summary>
    private void OnProjCreated(ProjectileEntity proj)
    {
        if (awakenController is { AwakenAttackOverride: true })
            awakenController.OnProjCreated(proj);
        if (reservedProjSn == 0 || reservedProjSn != proj.Sn || proj.Faction != Faction)
            return;

        if (ProjectileAttribute is not { CustomProjCreator: true })
            ShootProj(proj, tickObserver.Tick, 0, atkTargetType, projTargetType, 0, 0);
        reservedProjSn = 0;
    }

    private void OnFire(UnitData data, TargetType atkTargetType, TargetType projTargetType, int target)
    {
        if (!UnitNewReceived)
            return;

        if (nextProjSn > 0)
            firedProjSn = nextProjSn;
        if (IsExpire || IsCombine)
            return;

        try
        {
            if (!data.IsAwaken(tickObserver.Tick))
                ChangeState(UnitState.Idle, force: false);
            if (IsMeleeAttack(data) && atkTargetType == TargetType.Mob)
                ShowBlow(target);
        }
        catch (Exception e)
        {
            HrLogger.e($"-99999|{e}");
        }
    }

    private void ShowBlow(int target)
    {
        if (worldObserver.FindMob(target) is not { } mob || mob.Object.GetComponentInChildren<VFXPlayer>() is not { } mobPlayer)
            return;

        var direction = HrUtility.IgnoreHeight(mob.Transform.Position - Transform.Position);
        var parameter = new VFXPlayerParameter
        {
            Param = VFXPlayerParam.ColorSet | VFXPlayerParam.FireForget | (VFXHitSyncDirection ? VFXPlayerParam.Direction : 0),
            HasColorSet = HasColorSet,
            Direction = direction == Vector3.Zero ? direction : Vector3.Normalize(direction),
        };
        VFXPlayer?.Play(HostRenderConst.HitVFXId, mobPlayer, parameter);
    }
}
