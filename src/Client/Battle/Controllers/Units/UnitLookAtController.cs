namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Where a unit looks before it has aimed at anything.</summary>
public enum InitLookAtType
{
    LookAtMobStartPos = 0,
    RandomRotate = 1,
}

/// <summary>Turns a unit's body to what it aims at, and keeps it turned there while it takes aim.</summary>
public sealed class UnitLookAtController : HRController
{
    private Transform? body;
    private SceneObject? aimTarget;
    private Vector3 aimPosition;

    /// <summary>0 when there is no aim that takes time.</summary>
    private int aimTick;
    private int aimStartTick;

    [Inject]
    private ITickObserver tickObserver = null!;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private MobSystem mobSystem = null!;

    public InitLookAtType InitLookAtType { get; init; } = InitLookAtType.RandomRotate;

    /// <summary>Degrees about the upright, from least to most; 180 looks at the player.</summary>
    public (float Least, float Most) AllyDegree { get; init; } = (150, 210);

    /// <inheritdoc cref="AllyDegree"/>
    public (float Least, float Most) EnemyDegree { get; init; } = (150, 210);

    /// <summary>Off for bodies that never turn.</summary>
    public bool LookAtTarget { get; init; } = true;

    /// <summary>Whether it also turns for projectiles that the rules fire for it.</summary>
    public bool LookAtTargetOnCreateHostProj { get; init; }

    /// <param name="target">A mob's number, a distance on the road or a cell, by the type.</param>
    /// <param name="aimTime">Ticks that it takes aim; it turns slowly if there are enough of them.</param>
    /// <param name="faction">Whose board or road the target is on.</param>
    public void LookAt(TargetType type, int target, int aimTime, FactionType faction)
    {
        StopLookAt();
        if (target == 0 && type != TargetType.Cell)
            return;

        switch (type)
        {
            case TargetType.Cell when worldObserver.FindCell(target, faction) is { } cell:
                Aim(cell.UnitEntity?.Object ?? cell.ViewData.Object, aimTime);
                break;
            case TargetType.Mob:
                if (mobSystem.Find(target) is not { } mob)
                    return;

                Aim(mob.Object, aimTime);
                break;
            case TargetType.Pos:
                if (!worldObserver.GetPositionFromRoad(target, RoadViewData.CentreLane, faction, out aimPosition))
                {
                    HrLogger.e($"-76049|unit aim 실패. 타겟 포지션을 찾을 수 없음 (target-distance:{target})");
                    return;
                }

                break;
        }

        UpdateRotation(tickObserver.Tick);
    }

    public void StopLookAt() => (aimTarget, aimTick, aimStartTick) = (null, 0, 0);

    public void LookAtPlayer() => body?.LookAlong(-Vector3.UnitZ);

    public void OnGameEnd(RuleType ruleType, bool win)
    {
        StopLookAt();
        LookAtPlayer();
    }

    public override void OnAwake()
    {
        base.OnAwake();
        body = Object.GetComponentInChildren<AnchorNode>(true)?.GetNode(AnchorType.Body, 0)?.Transform;
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (tick < aimTick)
            UpdateRotation(tick);
    }

    /// <summary>Each time the unit appears, for another life or the first.</summary>
    protected override void OnEnable()
    {
        if (body == null || GetEntity<UnitEntity>() is not { } unit)
            return;

        if (InitLookAtType == InitLookAtType.LookAtMobStartPos)
        {
            if (worldObserver.GetPositionFromRoad(0, 0, unit.Faction, out var start))
                body.LookAlong(HrUtility.IgnoreHeight(start - body.Position));
            return;
        }

        var (least, most) = unit.Faction == FactionType.Ally ? AllyDegree : EnemyDegree;
        var degrees = least + (most - least) * Random.Shared.NextSingle();
        body.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180);
    }

    private void Aim(SceneObject target, int aimTime)
    {
        aimTarget = target;
        aimStartTick = tickObserver.Tick;
        aimTick = aimStartTick + aimTime;
    }

    private void UpdateRotation(int tick)
    {
        if (!LookAtTarget || body == null)
            return;

        if (aimTarget.IsAlive())
            aimPosition = aimTarget.Transform.Position;
        var direction = HrUtility.IgnoreHeight(aimPosition - Transform.Position);
        if (aimTick - aimStartTick >= HostRenderConst.RotateInterpolationTick)
        {
            var share = Math.Clamp((tick - aimStartTick) / (float)(aimTick - aimStartTick), 0, 1);
            direction = Vector3.Lerp(body.Forward, direction, share);
        }

        body.LookAlong(direction);
    }
}
