namespace Vorn.Tiel.HostRender.Entity;

using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>
/// Says where in the world a place on a road lies. A lane goes from 0, the left edge as the mobs walk, to 1, the right one.
/// </summary>
public sealed class RoadViewData : Component
{
    public const float CentreLane = 0.5f;

    /// <summary>By distance.</summary>
    public List<WayPoint> WayPoints { get; init; } = [];

    /// <summary>The place, and the direction in which mobs walk there. Past the last point it is the last point.</summary>
    /// <remarks>Between two points the way follows the first one's direction, not the line to the second.</remarks>
    public bool GetWorldPosition(int distance, float horizontalOffset, out Vector3 worldPosition, out Vector3 forward)
    {
        (worldPosition, forward) = (Vector3.Zero, Vector3.UnitZ);
        if (WayPoints.Count == 0)
        {
            HrLogger.e("-76112|웨이포인트가 없어서 좌표를 계산할 수 없음");
            return false;
        }

        GetWaypoint(distance, out var current, out var next);
        if (current is null)
        {
            HrLogger.e($"-76318|웨이 포인트 검색 실패 ({distance})");
            return false;
        }

        if (next is null)
        {
            forward = current.forward;
            worldPosition = current.position + GetHorizontalOffset(current.leftWidth, current.rightWidth, horizontalOffset, current.right);
            return true;
        }

        var share = (distance - current.distance) / (float)(next.distance - current.distance);
        worldPosition =
            current.position
            + current.forward * (share * Vector3.Distance(current.position, next.position))
            + GetHorizontalOffset(
                float.Lerp(current.leftWidth, next.leftWidth, share),
                float.Lerp(current.rightWidth, next.rightWidth, share),
                horizontalOffset,
                Vector3.Lerp(current.right, next.right, share)
            );
        forward = Vector3.Lerp(current.forward, next.forward, share);
        return true;
    }

    public Vector3 GetStartPosition(float horizontalOffset)
    {
        GetWorldPosition(0, horizontalOffset, out var position, out _);
        return position;
    }

    /// <summary>The last point at or before a distance and the first one after it; either may be missing.</summary>
    public void GetWaypoint(int distance, out WayPoint? current, out WayPoint? next)
    {
        (current, next) = (null, null);
        foreach (var point in WayPoints)
        {
            if (point.distance > distance)
            {
                next = point;
                return;
            }

            current = point;
        }
    }

    public static Vector3 GetHorizontalOffset(float leftWidth, float rightWidth, float horizontalOffset, Vector3 rightDirection) =>
        horizontalOffset < CentreLane
            ? -rightDirection * ((1 - 2 * horizontalOffset) * leftWidth)
            : rightDirection * ((horizontalOffset - CentreLane) * rightWidth * 2);
}
