namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Where the boards and roads of a battle lie in its picture.</summary>
public sealed class GroundPlan
{
    /// <summary>So much of the ground must be seen beyond the middle of cells and roads.</summary>
    private const float Margin = 0.44f;

    /// <summary>The part of the picture's height that windows leave free.</summary>
    private const float BoardsShare = 0.68f;

    /// <summary>How much higher the middle of that part lies than the picture's, in parts of its height.</summary>
    private const float BoardsLift = 0.01f;

    /// <param name="startRoom">Metres that somebody large needs before the beginning of the roads.</param>
    public GroundPlan(BattleGround ground, float startRoom, params ReadOnlySpan<FactionType> sides)
    {
        var (least, most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var side in sides)
        {
            var road = ground.CreateRoad(side);
            var cells = new Vector3[BoardData.CellCount];
            for (var i = 0; i < cells.Length; i++)
                cells[i] = ground.GetCellPosition(i, side);
            Sides.Add(new Side(side, road, cells));
            foreach (var point in road)
                Include(point.position);
            Include(road[0].position - road[0].forward * startRoom);
            foreach (var cell in cells)
                Include(cell);
        }

        Middle = (least + most) / 2;
        Size = most - least + new Vector3(2 * Margin);
        var flat = BattleCamera.Flatten(Size with { Y = 0 });
        Field = new Vector2(flat.X, -flat.Y / BoardsShare);
        var fillsPicture = Field.Y * BattlePen.Metre > Theme.Height;
        Eye = fillsPicture ? Middle + BattleCamera.Raise(new Vector2(0, -Field.Y * BoardsLift)) : Middle;

        void Include(Vector3 place) => (least, most) = (Vector3.Min(least, place), Vector3.Max(most, place));
    }

    /// <summary>What a camera has to show, in metres of its picture.</summary>
    public Vector2 Field { get; }

    /// <summary>Where the camera looks.</summary>
    public Vector3 Eye { get; }

    public List<Side> Sides { get; } = [];

    /// <summary>Whether both defend the end of one road.</summary>
    public bool IsRoadShared => Sides.Count == 2 && Sides[0].Road[^1].position == Sides[1].Road[^1].position;

    public Vector3 Middle { get; }

    public Vector3 Size { get; }

    /// <summary>One player's road and cells.</summary>
    public sealed record Side(FactionType Faction, List<WayPoint> Road, Vector3[] Cells);
}
