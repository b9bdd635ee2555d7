namespace Vorn.Tiel.Host.ConstTable;

using Vorn.Tiel.Host.Enum;

/// <summary>How buffs on the floor of cells stack and what they give together.</summary>
public sealed class FloorLogicBuffParam
{
    public BuffType FloorBuffTargetBuffType { get; set; }
    public FloorBuffStateLogicType FloorBuffLogicType { get; set; }
    public int FloorBuffLogicParam01 { get; set; }
    public int FloorBuffLogicParam02 { get; set; }
    public int FloorBuffLogicParam03 { get; set; }

    public FloorBuffStackOp FloorBuffStackOp { get; set; }
    public int FloorBuffMaxStack { get; set; }
}
