namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Platform;

/// <summary>Shows a projectile: it waits for its shot, flies, hits and goes back to the others of its kind.</summary>
public class ProjectileEntity : HREntityBehaviour
{
    public enum ProjState
    {
        None = 0,
        Active = 1,
        Reached = 2,

        /// <summary>The effects of the hit play.</summary>
        FinishSequence = 3,
        Finished = 4,
    }

    /// <summary>When the system got it; it is taken away some time after that or after its hit.</summary>
    public int NewTick { get; set; }

    public string AssetName { get; set; } = "";

    public ProjState State => throw new NotImplementedException();

    /// <summary>The number that the battle's model gave it, 0 for those without.</summary>
    public int Sn => throw new NotImplementedException();

    /// <summary>The number of the projectile that it follows from, or 0.</summary>
    public int RefSn => throw new NotImplementedException();
    public int ShotTick => throw new NotImplementedException();
    public int HitTick => throw new NotImplementedException();
    public int CreateTick => throw new NotImplementedException();
    public int Target => throw new NotImplementedException();
    public AnchorType ShootAnchorType => throw new NotImplementedException();

    public void Setup(int projId, int projSn, int projSnRef, int hitTick, int createTick, int target, FactionType faction) =>
        throw new NotImplementedException();

    /// <summary>Flies to what the battle's model names as its target.</summary>
    public void Shoot(
        Vector3 startPosition,
        TargetType atkTargetType,
        TargetType projTargetType,
        bool opponent,
        int target,
        int shotTick,
        int hitTick,
        int speed,
        int foreNoticeTick,
        IWorldObserver worldObserver,
        float roll
    ) => throw new NotImplementedException();

    public void Shoot(
        Vector3 startPosition,
        Vector3 endPosition,
        int shotTick,
        int hitTick,
        int foreNoticeTick,
        SceneObject? followTarget,
        SceneObject? target,
        float roll
    ) => throw new NotImplementedException();

    public void Shoot(
        Vector3 startPosition,
        Vector3 endPosition,
        float duration,
        SceneObject? followTarget,
        SceneObject? target,
        float roll
    ) => throw new NotImplementedException();

    public void SetHitTick(int hitTick) => throw new NotImplementedException();

    public void SetDamageArea(int area) => throw new NotImplementedException();

    public bool NeedTargetingCell() => throw new NotImplementedException();

    public void SetForeNoticeTargetCell(CellEntity? cell) => throw new NotImplementedException();

    /// <summary>Moves one that follows frames in place of ticks.</summary>
    public void DoUpdate(float deltaTime) => throw new NotImplementedException();

    public virtual void Finish() => throw new NotImplementedException();
}
