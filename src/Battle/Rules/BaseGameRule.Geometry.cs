namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using System.Numerics;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;

/// <summary>Where cells and road lie to each other: which stretch a unit reaches, and how long a projectile flies.</summary>
public abstract partial class BaseGameRule
{
    private const int MinHostProjectileTick = 300;

    private readonly Dictionary<int, (int, int)> rangeCache = [];
    private readonly Dictionary<int, int> cellToRoadDistanceCache = [];
    private readonly Dictionary<int, int> cellToCellDistanceCache = [];

    /// <summary>The road is cut into so many parts of one length.</summary>
    public abstract int RoadSegment { get; }

    /// <summary>The board's corner, from where the road begins.</summary>
    public abstract int WidthRoadToBoard { get; }
    public abstract int HeightRoadToBoard { get; }

    public int RoadMaxIndex => RoadSegment - 1;

    /// <summary>What the cells reach of the mode's road.</summary>
    protected virtual RoadReach Reach => RoadReach.ThreeSides;

    /// <summary>Where a road segment lies, by the shape of the mode's road.</summary>
    public abstract Vector2 RoadIndexToVector2(int roadIndex);

    /// <summary>The centre of a cell.</summary>
    public virtual Vector2 CellIndexToVector2(int cellIndex)
    {
        var half = RoadDistance / RoadSegment / 2;
        var (x, y) = BoardData.CellIndexToXyIndex(cellIndex);
        return new Vector2(half + x * 2 * half + WidthRoadToBoard, half + y * 2 * half + HeightRoadToBoard);
    }

    /// <summary>The part of the road that a unit reaches, its end excluded; (0, 0) for none.</summary>
    public virtual (int BeginPos, int EndPos) GetAttackRange(int idUser, int cellIndex, AttackRangeType rangeType)
    {
        var key = (int)rangeType + (cellIndex << 16);
        if (!rangeCache.TryGetValue(key, out var range))
            rangeCache.Add(key, range = ToRange(GetReach(cellIndex, rangeType)));

        return range;
    }

    public int GetProjectileDurationTick(int cellIndex, int mobPos, int mobSpeed, int projSpeed, int projSpeedRateByDistance)
    {
        if (projSpeed == 0)
            return 0;

        // Where the mob will be decides the distance; one correction is near enough.
        var index = RoadPosToRoadIndex(mobPos);
        var duration = GetFlightTick(GetCellIndexToRoadIndexDistance(cellIndex, index), projSpeed, projSpeedRateByDistance);
        var hitIndex = RoadPosToRoadIndex(mobPos + mobSpeed * duration);
        return hitIndex == index
            ? duration
            : GetFlightTick(GetCellIndexToRoadIndexDistance(cellIndex, hitIndex), projSpeed, projSpeedRateByDistance);
    }

    /// <summary>
    /// Every road is a stretch of one way round the board: down beside the first column, along the first row, up beside the
    /// last column, back along the far side and down to where it began.
    /// </summary>
    /// <param name="roadIndex">The road's segment.</param>
    /// <param name="firstPlace">Where on that way the road begins.</param>
    /// <param name="errorCode">What a segment that the road does not have fails with.</param>
    protected Vector2 GetPlaceAroundBoard(int roadIndex, int firstPlace, int errorCode)
    {
        if (roadIndex < 0 || roadIndex > RoadMaxIndex)
            throw new HostException($"Invalid road index ({roadIndex})", errorCode);

        var half = RoadDistance / RoadSegment / 2;
        var (right, far) = (2 * WidthRoadToBoard + 10 * half, 2 * HeightRoadToBoard + 12 * half);
        var (cornerX, cornerY) = (WidthRoadToBoard * 3 / 10, HeightRoadToBoard * 3 / 10);
        var place = roadIndex + firstPlace;
        return place switch
        {
            <= 2 => new Vector2(0, HeightRoadToBoard + (5 - 2 * place) * half),
            3 => new Vector2(cornerX, cornerY),
            <= 8 => new Vector2(WidthRoadToBoard + (2 * place - 7) * half, 0),
            9 => new Vector2(right - cornerX, cornerY),
            <= 15 => new Vector2(right, HeightRoadToBoard + (2 * place - 19) * half),
            16 => new Vector2(right - cornerX, far - cornerY),
            <= 21 => new Vector2(WidthRoadToBoard + (43 - 2 * place) * half, far),
            22 => new Vector2(cornerX, far - cornerY),
            _ => new Vector2(0, HeightRoadToBoard + (57 - 2 * place) * half),
        };
    }

    protected static int GetHostProjectileDuration(int distance, int projSpd) =>
        projSpd == 0 ? MinHostProjectileTick : Math.Max(MinHostProjectileTick, distance / projSpd);

    protected int RoadPosToRoadIndex(int pos) => Math.Min(pos / (RoadDistance / RoadSegment), RoadMaxIndex);

    protected int GetCellIndexToRoadIndexDistance(int cellIndex, int roadIndex)
    {
        var key = roadIndex + (cellIndex << 16);
        if (!cellToRoadDistanceCache.TryGetValue(key, out var distance))
            cellToRoadDistanceCache.Add(key, distance = Distance(CellIndexToVector2(cellIndex), RoadIndexToVector2(roadIndex)));

        return distance;
    }

    protected int GetCellToCellDistance(int cellIndex, int cellIndex2)
    {
        var key = cellIndex2 + (cellIndex << 16);
        if (!cellToCellDistanceCache.TryGetValue(key, out var distance))
            cellToCellDistanceCache.Add(key, distance = Distance(CellIndexToVector2(cellIndex), CellIndexToVector2(cellIndex2)));

        return distance;
    }

    /// <summary>Single precision and half a unit on top, so that every machine rounds alike.</summary>
    protected static int Distance(Vector2 from, Vector2 to) => (int)(Vector2.Distance(from, to) + 0.5f);

    /// <summary>The road segments that a cell reaches, first and last; none where the first is -1.</summary>
    protected (int First, int Last) GetReach(int cellIndex, AttackRangeType rangeType) =>
        rangeType == AttackRangeType.Full ? (0, RoadMaxIndex) : Reach.Get(cellIndex, rangeType);

    /// <summary>Positions of road segments; (0, 0) where the first of them is not on the road.</summary>
    protected (int BeginPos, int EndPos) ToRange((int First, int Last) reach)
    {
        if (reach.First < 0 || reach.First > RoadMaxIndex)
            return (0, 0);

        var segment = (double)RoadDistance / RoadSegment;
        return ((int)(segment * reach.First + 1), (int)(segment * (Math.Min(reach.Last, RoadMaxIndex) + 1) + 1));
    }

    private static int GetFlightTick(int distance, int projSpeed, int rateByDistance)
    {
        if (rateByDistance >= 1)
            projSpeed = (int)((long)projSpeed * Math.Min(rateByDistance * (distance / 100000 + 1), 10000) / 10000);

        return distance / Math.Max(1, projSpeed);
    }
}
