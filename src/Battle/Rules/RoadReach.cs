namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;

/// <summary>The road segments that each cell reaches, first and last, on one shape of road. -1 stands for none.</summary>
public sealed class RoadReach
{
    /// <summary>Down one side of the board, along its first row and up the other side.</summary>
    // csharpier-ignore
    public static readonly RoadReach ThreeSides = new()
    {
        Cell3X3 =
        [
            (1, 5), (4, 6), (5, 7), (6, 8), (7, 11),
            (0, 2), (-1, -1), (-1, -1), (-1, -1), (10, 12),
            (0, 1), (-1, -1), (-1, -1), (-1, -1), (11, 12),
        ],
        Cell5X5 =
        [
            (0, 6), (0, 7), (4, 8), (5, 12), (6, 12),
            (0, 6), (0, 7), (4, 8), (5, 12), (6, 12),
            (0, 2), (0, 2), (-1, -1), (10, 12), (10, 12),
        ],
        Cell7X7 =
        [
            (0, 7), (0, 8), (0, 12), (4, 12), (5, 12),
            (0, 7), (0, 8), (0, 12), (4, 12), (5, 12),
            (0, 7), (0, 8), (0, 12), (4, 12), (5, 12),
        ],
    };

    /// <summary>Along the first row and up the last column.</summary>
    // csharpier-ignore
    public static readonly RoadReach Raid = new()
    {
        Cell3X3 =
        [
            (0, 1), (0, 2), (1, 3), (2, 4), (3, 7),
            (-1, -1), (-1, -1), (-1, -1), (-1, -1), (6, 8),
            (-1, -1), (-1, -1), (-1, -1), (-1, -1), (7, 8),
        ],
        Cell5X5 =
        [
            (0, 2), (0, 3), (0, 4), (1, 8), (2, 8),
            (0, 2), (0, 3), (0, 4), (1, 8), (2, 8),
            (-1, -1), (-1, -1), (-1, -1), (6, 8), (6, 8),
        ],
        Cell7X7 = [(0, 3), (0, 4), (0, 8), (0, 8), (1, 8), (0, 3), (0, 4), (0, 8), (0, 8), (1, 8), (0, 3), (0, 4), (0, 8), (0, 8), (1, 8)],
    };

    /// <summary>Between the boards, up the last column and back along the far side.</summary>
    // csharpier-ignore
    public static readonly RoadReach Push = new()
    {
        Cell3X3 =
        [
            (-1, -1), (-1, -1), (-1, -1), (-1, -1), (8, 10),
            (-1, -1), (-1, -1), (-1, -1), (-1, -1), (9, 11),
            (16, 17), (15, 17), (14, 16), (13, 15), (10, 14),
        ],
        Cell5X5 =
        [
            (-1, -1), (-1, -1), (-1, -1), (7, 11), (7, 11),
            (15, 17), (14, 17), (13, 17), (8, 16), (8, 15),
            (15, 17), (14, 17), (13, 17), (9, 16), (9, 15),
        ],
        Cell7X7 =
        [
            (14, 17), (13, 17), (6, 17), (6, 17), (6, 16),
            (14, 17), (13, 17), (7, 17), (7, 17), (7, 16),
            (14, 17), (13, 17), (8, 17), (8, 17), (8, 16),
        ],
    };

    /// <summary>All the way round, as the owner of the road sees it.</summary>
    // csharpier-ignore
    public static readonly RoadReach Racetrack = new()
    {
        Cell3X3 =
        [
            (23, 23), (-1, -1), (-1, -1), (-1, -1), (11, 13),
            (22, 23), (-1, -1), (-1, -1), (-1, -1), (12, 14),
            (19, 23), (18, 20), (17, 19), (16, 18), (13, 17),
        ],
        Cell5X5 =
        [
            (22, 23), (22, 23), (-1, -1), (12, 14), (12, 14),
            (18, 23), (17, 23), (16, 20), (11, 19), (11, 18),
            (18, 23), (17, 23), (16, 20), (12, 19), (12, 18),
        ],
        Cell7X7 =
        [
            (17, 23), (16, 23), (9, 23), (9, 20), (9, 19),
            (17, 23), (16, 23), (10, 23), (10, 20), (10, 19),
            (17, 23), (16, 23), (11, 23), (11, 20), (11, 19),
        ],
    };

    private (int First, int Last)[] Cell3X3 { get; init; } = [];
    private (int First, int Last)[] Cell5X5 { get; init; } = [];
    private (int First, int Last)[] Cell7X7 { get; init; } = [];

    public (int First, int Last) Get(int cellIndex, AttackRangeType rangeType)
    {
        var cells = rangeType switch
        {
            AttackRangeType.Cell3X3 => Cell3X3,
            AttackRangeType.Cell5X5 => Cell5X5,
            AttackRangeType.Cell7X7 => Cell7X7,
            _ => [],
        };
        return cellIndex >= 0 && cellIndex < cells.Length ? cells[cellIndex] : (-1, -1);
    }
}
