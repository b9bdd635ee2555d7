namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>
/// Shows a projectile: it waits for its shot, flies, hits and goes back to the others of its kind. Those of the battle's model are
/// placed by the battle's tick and arrive when the model says that they hit; decorative ones follow the frames.
/// </summary>
public partial class ProjectileEntity : HREntityBehaviour
{
    private const int LeastFlightTick = 100;

    private SceneObject? target;
    private CellEntity? foreNoticeTargetCell;
    private VFXPlayer? vfxPlayer;
    private int lastUpdateTick;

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

    public ProjState State { get; private set; }

    /// <summary>The number that the battle's model gave it, 0 for those without.</summary>
    public int Sn { get; private set; }

    /// <summary>The number of the projectile that it follows from, or 0.</summary>
    public int RefSn { get; private set; }

    public int ShotTick { get; private set; }

    public int HitTick { get; private set; }

    public int ForeNoticeTick { get; private set; }

    /// <summary>When it was made ahead of its shot; 0 once it was shot.</summary>
    public int CreateTick { get; private set; }

    /// <summary>A mob, a place on the road or a cell, by the kind of its target.</summary>
    public int Target { get; private set; }

    /// <summary>Whether it follows the battle's tick.</summary>
    public bool UseTick { get; private set; }

    public AnchorType ShootAnchorType { get; init; } = AnchorType.Shoot;

    /// <summary>The effect that announces it on its cell; empty for none.</summary>
    public string CellForeNoticeVFXId { get; init; } = "";

    /// <summary>What it wears: colours and sign of who shoots it.</summary>
    public VisualBinder? VisualBinder { get; private set; }

    public CellEntity? ForeNoticeTargetCell => foreNoticeTargetCell;

    /// <summary>Whether somebody wants to know on which cell it will come down.</summary>
    public bool NeedTargetingCell => CellForeNoticeVFXId.Length > 0;

    /// <summary>Makes it a projectile of the battle's model.</summary>
    public void Setup(int projId, int projSn, int projSnRef, int hitTick, int createTick, int target, FactionType faction)
    {
        Setup(faction, projId);
        (Sn, RefSn, HitTick, CreateTick, Target, UseTick) = (projSn, projSnRef, hitTick, createTick, target, true);
    }

    /// <summary>Forgets whose it was when it last flew.</summary>
    public void ForgetNumbers() => (Sn, RefSn) = (0, 0);

    public void SetForeNoticeTargetCell(CellEntity? cell) => foreNoticeTargetCell = cell;

    /// <summary>Makes it as large as what it hits, in units of the road's length.</summary>
    public void SetDamageArea(int area)
    {
        if (this.GetAnchorRawNode(AnchorType.Scale, 0) is { } scaled)
            scaled.Transform.LocalScale = new Vector3(area >= 1 ? HrUtility.DistanceToMeter(area) : 1);
    }

    /// <summary>Flies to what the battle's model names as its target.</summary>
    /// <param name="opponent">Whether the target is on the other side.</param>
    /// <param name="hitTick">0 when the speed decides.</param>
    /// <param name="speed">In units of the road's length a tick.</param>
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
        SceneObject? hit = null;
        switch (atkTargetType)
        {
            case TargetType.Pos:
                if (!worldObserver.GetPositionFromRoad(target, RoadViewData.CentreLane, side, out end))
                {
                    HrLogger.e($"-76054|프로젝타일 발사 실패. 타겟 포지션을 찾을 수 없음 (target-distance:{target})");
                    return;
                }

                break;

            case TargetType.Cell when worldObserver.FindCell(target, side) is { } cell:
                end = cell.UnitEntity?.GetAnchorNode(AnchorType.Hit, 0).Transform.Position ?? cell.Position;
                if (NeedTargetingCell)
                    foreNoticeTargetCell = cell;
                break;

            case TargetType.Mob
            or TargetType.OpMob when worldObserver.FindMob(target) is { } mob:
                var anchor = mob.GetAnchorNode(AnchorType.Hit, 0);
                end = anchor.Transform.Position;
                if (projTargetType != TargetType.Pos)
                    (follow, hit) = (anchor, mob.Object);
                break;

            default:
                End();
                return;
        }

        if (hitTick == 0 && speed > 0)
            hitTick = shotTick + HrUtility.MeterToDistance(Vector3.Distance(startPosition, end)) / speed;
        Shoot(startPosition, end, shotTick, Math.Max(shotTick + LeastFlightTick, hitTick), foreNoticeTick, follow, hit, roll);
    }

    /// <summary>Flies from one tick to another.</summary>
    /// <param name="followTarget">Where it ends is where this is then.</param>
    /// <param name="target">On whom the hit shows.</param>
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
        (ShotTick, HitTick, ForeNoticeTick, UseTick) = (shotTick, hitTick, foreNoticeTick, true);
        Shoot(startPosition, endPosition, HrUtility.GetSecondsFromTick(hitTick - shotTick), followTarget, target, roll);
    }

    /// <summary>Takes a hit that comes sooner or later than it was foreseen.</summary>
    public void SetHitTick(int hitTick)
    {
        if (State != ProjState.Active)
        {
            HitTick = hitTick;
        }
        else if (hitTick > ShotTick + LeastFlightTick)
        {
            HitTick = hitTick;
            SetFlight(HrUtility.GetSecondsFromTick(hitTick - ShotTick));
        }
    }

    /// <summary>Moves one that follows frames in place of ticks.</summary>
    public void DoUpdate(float deltaTime)
    {
        Begin();
        OnUpdate(currentTime + deltaTime);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        vfxPlayer = Object.GetComponent<VFXPlayer>();
        VisualBinder = Object.GetComponent<VisualBinder>();
    }

    protected override void OnBegin()
    {
        base.OnBegin();
        if (!UseTick)
            Object.SetActive(true);
    }

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (ShotTick <= 0 || ShotTick >= HitTick)
            return;

        if (tick >= ShotTick)
        {
            if (lastUpdateTick == 0)
                Object.SetActive(true);
            OnUpdate(HrUtility.GetSecondsFromTick(tick - ShotTick));
            lastUpdateTick = tick - ShotTick;
        }

        if (foreNoticeTargetCell is { } cell && tick >= ForeNoticeTick)
        {
            vfxPlayer?.Play(CellForeNoticeVFXId, cell.ViewData.Object, VFXPlayerParameter.FireForget);
            foreNoticeTargetCell = null;
        }
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        SetBodiesShown(true);
        (HitTick, Target, CreateTick, lastUpdateTick, ShotTick, ForeNoticeTick, NewTick) = (0, 0, 0, 0, 0, 0, 0);
        (target, followTarget, foreNoticeTargetCell, UseTick, State) = (null, null, null, false, ProjState.None);
        Object.SetActive(false);
    }
}
