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

    /// <summary>First and last road segment that each cell reaches; -1 for none.</summary>
    // csharpier-ignore
    private static readonly (int First, int Last)[] Reach3X3 =
    [
        (1, 5), (4, 6), (5, 7), (6, 8), (7, 11),
        (0, 2), (-1, -1), (-1, -1), (-1, -1), (10, 12),
        (0, 1), (-1, -1), (-1, -1), (-1, -1), (11, 12),
    ];

    // csharpier-ignore
    private static readonly (int First, int Last)[] Reach5X5 =
    [
        (0, 6), (0, 7), (4, 8), (5, 12), (6, 12),
        (0, 6), (0, 7), (4, 8), (5, 12), (6, 12),
        (0, 2), (0, 2), (-1, -1), (10, 12), (10, 12),
    ];

    // csharpier-ignore
    private static readonly (int First, int Last)[] Reach7X7 =
    [
        (0, 7), (0, 8), (0, 12), (4, 12), (5, 12),
        (0, 7), (0, 8), (0, 12), (4, 12), (5, 12),
        (0, 7), (0, 8), (0, 12), (4, 12), (5, 12),
    ];

    private readonly Dictionary<int, (int, int)> rangeCache = [];
    private readonly Dictionary<int, int> cellToRoadDistanceCache = [];
    private readonly Dictionary<int, int> cellToCellDistanceCache = [];

    /// <summary>The road is cut into so many parts of one length.</summary>
    public abstract int RoadSegment { get; }

    /// <summary>The board's corner, from where the road begins.</summary>
    public abstract int WidthRoadToBoard { get; }
    public abstract int HeightRoadToBoard { get; }

    public int RoadMaxIndex => RoadSegment - 1;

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

    /// <summary>Places of a road that goes up beside the board's first column, along its first row and down beside the last column.</summary>
    protected Vector2 GetPlaceAroundBoard(int roadIndex, int errorCode)
    {
        var half = RoadDistance / RoadSegment / 2;
        const int Corner = 3;
        return roadIndex switch
        {
            >= 0 and <= 2 => new Vector2(0, HeightRoadToBoard + (5 - 2 * roadIndex) * half),
            3 => new Vector2(WidthRoadToBoard * Corner / 10, HeightRoadToBoard * Corner / 10),
            >= 4 and <= 8 => new Vector2(WidthRoadToBoard + (2 * roadIndex - 7) * half, 0),
            9 => new Vector2(2 * WidthRoadToBoard + 10 * half - WidthRoadToBoard * Corner / 10, HeightRoadToBoard * Corner / 10),
            >= 10 and <= 12 => new Vector2(2 * WidthRoadToBoard + 10 * half, HeightRoadToBoard + (2 * roadIndex - 19) * half),
            _ => throw new HostException($"Invalid road index ({roadIndex})", errorCode),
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
    protected (int First, int Last) GetReach(int cellIndex, AttackRangeType rangeType)
    {
        var table = rangeType switch
        {
            AttackRangeType.Cell3X3 => Reach3X3,
            AttackRangeType.Cell5X5 => Reach5X5,
            AttackRangeType.Cell7X7 => Reach7X7,
            _ => null,
        };
        if (rangeType == AttackRangeType.Full)
            return (0, RoadMaxIndex);

        return table != null && cellIndex >= 0 && cellIndex < table.Length ? table[cellIndex] : (-1, -1);
    }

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
