namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Host.GameRule;

/// <summary>
/// Where boards and roads of a mode lie in the world. It asks the mode's rule, which computes reach and flight from the same
/// places: what is shown and what happens agree. Only rows that lie empty between a board and its road are shown narrower than they are: the
/// boards are what players have to hit. A partner's keeps its row, for towers and bosses on the shared road stand before it.
/// </summary>
/// <param name="rule">The rule of a battle of that mode.</param>
/// <param name="roadDistance">The road's length, in units of the battle's model.</param>
public sealed class BattleGround(BaseGameRule rule, int roadDistance)
{
    /// <summary>From edge to edge, in metres.</summary>
    public const float RoadWidth = 0.74f;

    /// <summary>What is left of the depth of empty rows.</summary>
    private const float EmptyDepth = 0.5f;

    /// <summary>From one cell to the next, in units of the model: a metre here, so that units are as large as their cells in every mode.</summary>
    private readonly float cell = roadDistance / rule.RoadSegment;

    private readonly float emptyBegin = rule.HeightRoadToBoard;

    /// <summary>The upper edge of the board's first row.</summary>
    private readonly float emptyEnd = Math.Max(
        rule.HeightRoadToBoard,
        rule.CellIndexToVector2(0).Y - (float)(roadDistance / rule.RoadSegment / 2)
    );

    public Vector3 GetCellPosition(int cellIndex, FactionType faction) => ToWorld(rule.CellIndexToVector2(cellIndex), faction);

    /// <summary>A point for the middle of each of the road's parts, and one for either end.</summary>
    public List<WayPoint> CreateRoad(FactionType faction)
    {
        var parts = rule.RoadSegment;
        var positions = new List<Vector3>(parts + 2);
        for (var i = 0; i < parts; i++)
            positions.Add(ToWorld(rule.RoadIndexToVector2(i), faction));
        positions.Insert(0, positions[0] - (positions[1] - positions[0]) / 2);
        positions.Add(positions[^1] + (positions[^1] - positions[^2]) / 2);

        var road = new List<WayPoint>(positions.Count);
        for (var i = 0; i < positions.Count; i++)
        {
            var forward = i + 1 < positions.Count ? Vector3.Normalize(positions[i + 1] - positions[i]) : road[^1].forward;
            road.Add(
                new WayPoint
                {
                    index = i,
                    distance = (int)((long)roadDistance * int.Clamp(2 * i - 1, 0, 2 * parts) / (2 * parts)),
                    leftWidth = RoadWidth / 2,
                    rightWidth = RoadWidth / 2,
                    forward = forward,
                    right = new Vector3(forward.Z, 0, -forward.X),
                    position = positions[i],
                }
            );
        }

        return road;
    }

    private Vector3 ToWorld(Vector2 place, FactionType faction)
    {
        if (faction != FactionType.Enemy || rule is not (CoopGameRule or RaidGameRule))
            place.Y -= (1 - EmptyDepth) * (Math.Clamp(place.Y, emptyBegin, emptyEnd) - emptyBegin);
        if (faction == FactionType.Enemy && rule is MultiGameRule multi)
            place = multi.ToOpponentPos(place);
        return new Vector3(place.X, 0, -place.Y) / cell;
    }
}
