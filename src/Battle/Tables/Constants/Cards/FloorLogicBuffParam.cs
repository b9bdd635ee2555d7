namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>What a card's floor does: it lies in layers, or grows with other cells that have it.</summary>
public sealed class FloorLogicBuffParam
{
    public BuffType FloorBuffTargetBuffType { get; set; }
    public FloorBuffStateLogicType FloorBuffLogicType { get; set; }

    /// <summary>What a single cell gives.</summary>
    public int FloorBuffLogicParam01 { get; set; }

    /// <summary>How much more it gives with each other cell, in basis points.</summary>
    public int FloorBuffLogicParam02 { get; set; }

    /// <summary>More cells than that add nothing; 0 for no limit.</summary>
    public int FloorBuffLogicParam03 { get; set; }

    public FloorBuffStackOp FloorBuffStackOp { get; set; }
    public int FloorBuffMaxStack { get; set; }
}

public static class Extension
{
    /// <summary>The card's floor of this number, which projectiles name; none beyond the second.</summary>
    public static FloorLogicBuffParam? GetFloorLogicBuffParam(this ConstCard constCard, int index) =>
        index switch
        {
            0 => constCard.FloorLogicBuffParam01,
            1 => constCard.FloorLogicBuffParam02,
            _ => null,
        };
}
