namespace Vorn.Tiel.Host.ConstTable;

public static class Extension
{
    /// <summary>The card's floor-buff logic of this number, which projectiles name; none beyond the second.</summary>
    public static FloorLogicBuffParam? GetFloorLogicBuffParam(this ConstCard constCard, int index) =>
        index switch
        {
            0 => constCard.FloorLogicBuffParam01,
            1 => constCard.FloorLogicBuffParam02,
            _ => null,
        };
}
