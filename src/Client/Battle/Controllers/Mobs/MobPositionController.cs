namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Numerics;
using Vorn.Tiel.Host.GameRule.SpecialMob;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>
/// Places a mob on its road. It never lets one that walks slide back, holds one that is pushed against the body that pushes, and moves
/// bosses apart that would cover each other.
/// </summary>
public sealed class MobPositionController : HRController
{
    private const int InitPosition = -1000000;

    /// <summary>The step aside of a boss that can't fall back, in parts of the road's width.</summary>
    private const float HorizOffset = 0.3f;

    // parts of the way to where it is to be, a second
    private const float OffsetSpeed = 1;
    private const float HorizOffsetSpeed = 2;

    private int lastPosition = InitPosition;

    [Inject]
    private IWorldObserver worldObserver = null!;

    /// <summary>Whether it faces where it comes from.</summary>
    public bool LookAtBackward { get; init; }

    /// <summary>Where it was placed last, in units of the road's length.</summary>
    public int WorldPosition => lastPosition;

    /// <summary>How far it falls back for another boss, and how far it is to.</summary>
    public int CurOffset { get; private set; }

    /// <inheritdoc cref="CurOffset"/>
    public int TargetOffset { get; private set; }

    /// <summary>The same to the side.</summary>
    public float CurHorizOffset { get; private set; }

    /// <inheritdoc cref="CurHorizOffset"/>
    public float TargetHorizOffset { get; private set; }

    /// <summary>Once a frame, after all mobs know how far they are.</summary>
    public void SetPosition(int tick, MobEntity mob, float deltaTime, RoadViewData roadViewData)
    {
        Ease(deltaTime);
        var position = GetPosition(tick, mob);
        if (position == lastPosition)
            return;

        if (!roadViewData.GetWorldPosition(position, GetLane(mob), out var place, out var forward))
            return;

        var step = place - Transform.Position;
        Transform.Position = place;
        Turn(tick, mob, step, forward);
        lastPosition = position;
    }

    /// <summary>Where on the road's width it walks, without stepping off.</summary>
    public float GetLane(MobEntity mob) => Math.Clamp(mob.HorizontalOffset + CurHorizOffset, mob.Size * 0.25f, 1 - mob.Size * 0.5f);

    /// <summary>Keeps a boss off the one before it, or lets it step aside when there is no room.</summary>
    /// <param name="prev">The nearest boss further along the road.</param>
    /// <param name="next">The nearest one behind.</param>
    /// <param name="max">The road's length.</param>
    public void Reposition(MobEntity mob, MobEntity? prev, MobEntity? next, int max)
    {
        if (mob.LockPositionOffset)
            TargetOffset = 0;
        if (mob.Pushing || mob.Position == 0 || mob.Position == max || prev is null)
        {
            TargetOffset = 0;
            return;
        }

        var ahead = prev.PositionController!.lastPosition;
        var gap = Math.Abs(lastPosition - ahead);
        var need = mob.AvoidanceDistance + prev.AvoidanceDistance;
        if (need > gap)
            TargetOffset = need - gap;
        if (next is null)
            return;

        var room = Math.Abs(next.PositionController!.lastPosition - ahead);
        if (room >= TargetOffset)
            return;

        var isLeft = mob.HorizontalOffset < 0.5f || (mob.HorizontalOffset == 0.5f && mob.Faction == FactionType.Ally);
        (TargetHorizOffset, TargetOffset) = (isLeft ? -HorizOffset : HorizOffset, room);
    }

    public void ClearReposition() => TargetOffset = 0;

    public override void Begin()
    {
        base.Begin();
        TargetOffset = 0;
    }

    public override void End()
    {
        base.End();
        (lastPosition, CurOffset, TargetOffset, CurHorizOffset, TargetHorizOffset) = (InitPosition, 0, 0, 0, 0);
    }

    private void Ease(float deltaTime)
    {
        if (CurOffset != TargetOffset)
            CurOffset = (int)float.Lerp(CurOffset, TargetOffset, Math.Clamp(deltaTime * OffsetSpeed, 0, 1));
        if (Math.Abs(CurHorizOffset - TargetHorizOffset) > 0.0001f)
            CurHorizOffset = float.Lerp(CurHorizOffset, TargetHorizOffset, Math.Min(1, deltaTime * HorizOffsetSpeed));
    }

    private int GetPosition(int tick, MobEntity mob)
    {
        if (mob.SpecialMob is BossPush boss)
            return boss.GetRenderPos(tick, out var own) ? own : mob.Position;

        var position = Math.Max(0, mob.Position - CurOffset);
        if (!mob.Pushing)
            return Math.Max(lastPosition, position);

        var pusher = mob.PusherSn == 0 ? null : worldObserver.FindMob(mob.PusherSn);
        if (mob.PushDir)
        {
            position = Math.Min(lastPosition, position);
            var front = pusher is null ? int.MaxValue : pusher.Position - pusher.BodyRadius;
            return front < mob.PushStartPos ? Math.Min(position, front) : position;
        }

        position = Math.Max(lastPosition, position);
        var back = pusher is null ? int.MinValue : pusher.Position + pusher.BodyRadius;
        return mob.PushStartPos < back ? Math.Max(position, back) : position;
    }

    private void Turn(int tick, MobEntity mob, Vector3 step, Vector3 forward)
    {
        var isLocked = mob.RotationLockTick >= tick;
        if (lastPosition == InitPosition || step.LengthSquared() <= 0.0001f)
        {
            if (LookAtBackward)
                Transform.LookAlong(-forward);
            else if (!isLocked)
                Transform.LookAlong(forward);
        }
        else if (!isLocked)
        {
            Transform.LookAlong(
                LookAtBackward ? -forward
                : mob.Pushing && mob.PushDir ? -step
                : step
            );
        }
    }
}
