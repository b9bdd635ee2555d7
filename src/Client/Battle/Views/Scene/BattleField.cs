namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>The objects of both sides that stand still: cells, roads, places of the towers. They go where a battle's mode has them.</summary>
public sealed class BattleField(GroundGraphic ground, Transform eye)
{
    private const float RaidBossRoom = 1.1f;

    /// <summary>In a tug of war the player's road ends below the board, whose lowest cell the tower would cover.</summary>
    private static readonly Vector3 OffTheCorner = new(-0.3f, 0, -0.12f);

    /// <summary>In a tug of war the other tower would stand with its head under the plate of its player.</summary>
    private static readonly Vector3 OutFromBelowPlate = new(0, 0, -0.25f);

    private readonly List<Half> halves = [];
    private readonly List<CellViewData> cells = [];

    /// <summary>Those of both sides.</summary>
    public IReadOnlyList<CellViewData> Cells => cells;

    /// <summary>Where each column meets the road between the boards.</summary>
    public RoadAnchor Crossings { get; } = CreateCrossings();

    /// <summary>Adds what a side consists of to its object.</summary>
    public WorldEntity Add(SceneObject side)
    {
        var road = new RoadViewData();
        var area = new BoardArea();
        var squares = new List<SceneObject>();
        var board = new BoardViewData
        {
            BoardArea = area,
            RaidBossForecasts = EffectTables.Current.BossLines,
            UnitForecasts = EffectTables.Current.CardLines,
            VFXSummonForeNotice = side.AddComponent(new VFXSummonForeNotice { SummonForeNoticeVFXDataList = EffectTables.Current.Summons }),
        };
        var towerNode = Below(side, "tower node");
        var roadObject = Below(side, "road").Object;
        roadObject.AddComponent<VFXPlayer>();
        roadObject.AddComponent(road);
        roadObject.AddComponent<RoadSurface>();
        roadObject.AddComponent(new RoadEntity { RoadViewData = road, RoadBuffVFXes = EffectTables.Current.MakeRoadEffects() });
        var boardObject = Below(side, "board").Object;
        for (var i = 0; i < BoardData.CellCount; i++)
        {
            var cell = Below(boardObject, $"cell {i}");
            cell.Object.Layer = Layers.Cell;
            cell.Object.AddComponent<VFXPlayer>();
            board.Cells.Add(cell.Object.AddComponent(new CellViewData { Node = cell }));
            cell.Object.AddComponent(new FloorBuffController { Index = i });
        }

        cells.AddRange(board.Cells);
        for (var i = 0; i < BoardData.MaxXCount; i++)
        {
            board.ForecastColumns.Add(Below(boardObject, $"column {i}").Object);
            board.BingoColumns.Add(Mark(board.ForecastColumns[i], new LineMark(1, BoardData.MaxYCount)));
        }

        for (var i = 0; i < BoardData.MaxYCount; i++)
        {
            board.ForecastRows.Add(Below(boardObject, $"row {i}").Object);
            board.BingoRows.Add(Mark(board.ForecastRows[i], new LineMark(BoardData.MaxXCount, 1)));
        }

        var reach = Below(boardObject, "reach").Object;
        for (var i = 0; i < BoardArea.Width * BoardArea.Depth; i++)
        {
            var square = Below(reach, $"square {i}").Object;
            square.AddComponent(new BoardAreaProperty { X = i % BoardArea.Width, Y = i / BoardArea.Width });
            square.AddComponent<ReachMark>();
            squares.Add(square);
        }

        reach.AddComponent(area);
        boardObject.AddComponent<VFXPlayer>();
        boardObject.AddComponent(board);
        boardObject.AddComponent(new BoardEntity { BoardViewData = board });
        halves.Add(new Half(road, board, towerNode, squares));
        return side.AddComponent(new WorldEntity { TowerNode = towerNode });
    }

    /// <summary>Puts all of it in its place, and the camera before its middle.</summary>
    public void Lay(BattleGround battleGround, RuleType ruleType)
    {
        var plan = new GroundPlan(
            battleGround,
            ruleType == RuleType.Raid ? RaidBossRoom : 0,
            ruleType == RuleType.Single ? [FactionType.Ally] : [FactionType.Ally, FactionType.Enemy]
        );
        foreach (var side in plan.Sides)
        {
            var half = halves[(int)side.Faction];
            half.Road.WayPoints.Clear();
            half.Road.WayPoints.AddRange(side.Road);
            for (var i = 0; i < side.Cells.Length; i++)
                half.Board.Cells[i].Node.Position = side.Cells[i];
            for (var i = 0; i < BoardData.MaxXCount; i++)
                half.Board.ForecastColumns[i].Transform.Position = side.Cells[BoardData.MaxXCount + i];
            for (var i = 0; i < BoardData.MaxYCount; i++)
                half.Board.ForecastRows[i].Transform.Position = side.Cells[BoardData.MaxXCount * i + BoardData.MaxXCount / 2];
            LaySquares(half.Squares, side);
            half.TowerNode.Position =
                side.Road[^1].position
                + (
                    plan.IsRoadShared ? GetPlaceBesideOther(side.Faction)
                    : ruleType != RuleType.Push ? default
                    : side.Faction == FactionType.Enemy ? OutFromBelowPlate
                    : OffTheCorner
                );
        }

        if (plan.Sides.Count == 2)
            for (var i = 0; i < BoardData.MaxXCount; i++)
                Crossings.Anchors[i].Position = (plan.Sides[0].Cells[i] + plan.Sides[1].Cells[i]) / 2;
        eye.Position = plan.Eye;
        ground.Lay(plan);
    }

    /// <summary>Finds the squares beside the board through which its road leads, for showing how far units reach.</summary>
    private static void LaySquares(List<SceneObject> squares, GroundPlan.Side side)
    {
        var (right, back) = (side.Cells[1] - side.Cells[0], side.Cells[BoardData.MaxXCount] - side.Cells[0]);
        var points = side.Road[1..^1];
        using var road = GroundGraphic.RoadShape(side.Road);
        foreach (var square in squares)
        {
            var area = square.GetComponent<BoardAreaProperty>()!;
            var middle = side.Cells[0] + right * (area.X - 1) + back * (area.Y - 1);
            area.MobRoadCell = points.Exists(point =>
                Math.Abs(point.position.X - middle.X) < 0.5f && Math.Abs(point.position.Z - middle.Z) < 0.5f
            );
            if (area.MobRoadCell)
                square.GetComponent<ReachMark>()!.Lay(road, BoxBetween(middle - (right + back) / 2, middle + (right + back) / 2));
        }
    }

    private static SKRect BoxBetween(Vector3 one, Vector3 other)
    {
        var (a, b) = (BattlePen.At(one), BattlePen.At(other));
        return new SKRect(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
    }

    /// <summary>Where both defend the end of one road, the player's own tower stands before it and the other one beside.</summary>
    private static Vector3 GetPlaceBesideOther(FactionType side) => side == FactionType.Ally ? new(0, 0, -0.7f) : new(-1.05f, 0, 0.35f);

    private static RoadAnchor CreateCrossings()
    {
        var crossings = new SceneObject("crossings").AddComponent<RoadAnchor>();
        for (var i = 0; i < BoardData.MaxXCount; i++)
            crossings.Anchors.Add(Below(crossings.Object, $"crossing {i}"));
        return crossings;
    }

    private static SceneObject Mark(SceneObject line, LineMark mark)
    {
        var made = Below(line, "bingo").Object;
        made.AddComponent(mark);
        made.SetActive(false);
        return made;
    }

    private static Transform Below(SceneObject parent, string name)
    {
        var made = new SceneObject(name);
        made.Transform.SetParent(parent.Transform, false);
        return made.Transform;
    }

    private sealed record Half(RoadViewData Road, BoardViewData Board, Transform TowerNode, List<SceneObject> Squares);
}
