namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;

/// <summary>Why cards or stars forbid a drag.</summary>
/// <param name="Text">For the log.</param>
/// <param name="Code">What the host refuses with.</param>
public readonly record struct DragRefusal(string Text, int Code)
{
    internal const string OtherGroup = "두 Unit 의 CombineGroup이 다름";
    internal const string OtherStars = "두 Unit 의 별이 다름";

    /// <summary>Whether the source only goes with its like.</summary>
    public bool IsForGroup => Text == OtherGroup;

    /// <summary>Whether both need as many stars. Otherwise there is none to gain.</summary>
    public bool IsForStars => Text == OtherStars;

    internal LogicException ToException(UnitData source, UnitData target) =>
        new(IsForGroup ? $"{Text} ({source.IdCard}, {target.IdCard})" : $"{Text} ({source.CellIndex}, {target.CellIndex})", Code);
}
