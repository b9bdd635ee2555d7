namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Shows a projectile: it waits for its shot, flies, hits and goes back to the others of its kind.</summary>
public class ProjectileEntity : HREntityBehaviour
{
    private const int LeastFlightTick = 100;

    private Vector3 startPosition;
    private Vector3 endPosition;
    private SceneObject? followTarget;
    private SceneObject? target;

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

    /// <summary>How many metres its flight rises at the middle.</summary>
    public float Rise { get; init; } = 0.5f;

    public ProjState State { get; private set; }

    /// <summary>The number that the battle's model gave it, 0 for those without.</summary>
    public int Sn { get; private set; }

    /// <summary>The number of the projectile that it follows from, or 0.</summary>
    public int RefSn { get; private set; }

    public int ShotTick { get; private set; }

    public int HitTick { get; private set; }

    public int ForeNoticeTick { get; private set; }

    public int CreateTick { get; private set; }

    public int Target { get; private set; }

    /// <summary>How much of its way it has behind it.</summary>
    public float Share { get; private set; }

    public AnchorType ShootAnchorType { get; init; } = AnchorType.Shoot;

    public void Setup(int projId, int projSn, int projSnRef, int hitTick, int createTick, int target, FactionType faction)
    {
        Setup(faction, projId);
        (Sn, RefSn, HitTick, CreateTick, Target) = (projSn, projSnRef, hitTick, createTick, target);
    }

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
    )
    {
        var side = opponent ? HrUtility.GetOpponentFaction(Faction) : Faction;
        Vector3 end;
        SceneObject? follow = null;
        if (atkTargetType == TargetType.Pos)
        {
            if (!worldObserver.GetPositionFromRoad(target, RoadViewData.CentreLane, side, out end))
            {
                HrLogger.e($"-76054|프로젝타일 발사 실패. 타겟 포지션을 찾을 수 없음 (target-distance:{target})");
                return;
            }
        }
        else if (atkTargetType == TargetType.Cell && worldObserver.FindCell(target, side) is { } cell)
        {
            end = cell.UnitEntity?.GetAnchorNode(AnchorType.Hit, 0).Transform.Position ?? cell.Position;
        }
        else if (worldObserver.FindMob(target) is { } mob)
        {
            var hit = mob.GetAnchorNode(AnchorType.Hit, 0);
            end = hit.Transform.Position;
            if (projTargetType != TargetType.Pos)
                follow = hit;
        }
        else
        {
            End();
            return;
        }

        if (hitTick == 0 && speed > 0)
            hitTick = shotTick + HrUtility.MeterToDistance(Vector3.Distance(startPosition, end)) / speed;
        Shoot(startPosition, end, shotTick, Math.Max(shotTick + LeastFlightTick, hitTick), foreNoticeTick, follow, follow, roll);
    }

    public void Shoot(
        Vector3 startPosition,
        Vector3 endPosition,
        int shotTick,
        int hitTick,
        int foreNoticeTick,
        SceneObject? followTarget,
        SceneObject? target,
        float roll
    )
    {
        if (IsRunning)
            return;

        (this.startPosition, this.endPosition, this.followTarget, this.target) = (startPosition, endPosition, followTarget, target);
        (ShotTick, HitTick, ForeNoticeTick, CreateTick, Share, State) = (shotTick, hitTick, foreNoticeTick, 0, 0, ProjState.Active);
        Transform.Position = startPosition;
        Begin();
    }

    public void Shoot(
        Vector3 startPosition,
        Vector3 endPosition,
        float duration,
        SceneObject? followTarget,
        SceneObject? target,
        float roll
    ) => throw new NotImplementedException();

    public void SetHitTick(int hitTick)
    {
        if (State != ProjState.Active || hitTick > ShotTick + LeastFlightTick)
            HitTick = hitTick;
    }

    public void SetDamageArea(int area) { }

    public bool NeedTargetingCell() => false;

    public void SetForeNoticeTargetCell(CellEntity? cell) { }

    /// <summary>Moves one that follows frames in place of ticks.</summary>
    public void DoUpdate(float deltaTime) => throw new NotImplementedException();

    public virtual void Finish() => State = ProjState.Finished;

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (State != ProjState.Active || tick < ShotTick)
            return;

        Object.SetActive(true);
        Share = Math.Min(1, (tick - ShotTick) / (float)Math.Max(1, HitTick - ShotTick));
        Transform.Position = GetPosition(Share);
        if (Share >= 1)
            State = ProjState.Reached;
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        (State, Sn, RefSn, NewTick, Share, followTarget, target) = (ProjState.None, 0, 0, 0, 0, null, null);
        Object.SetActive(false);
    }

    /// <summary>Where it is at a part of its way; more and more it goes where its target is now.</summary>
    public Vector3 GetPosition(float share)
    {
        var end = followTarget.IsAlive() ? followTarget.Transform.Position : endPosition;
        return Vector3.Lerp(startPosition, end, share) + Vector3.UnitY * (4 * Rise * share * (1 - share));
    }
}
