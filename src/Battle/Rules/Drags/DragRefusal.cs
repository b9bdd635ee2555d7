namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;

/// <summary>Why cards or stars forbid a drag.</summary>
/// <param name="Kind">For players.</param>
/// <param name="Text">For the log.</param>
/// <param name="Code">What the host refuses with.</param>
public readonly record struct DragRefusal(DragRefusalKind Kind, string Text, int Code)
{
    internal LogicException ToException(UnitData source, UnitData target) =>
        new(
            Kind == DragRefusalKind.OtherGroup
                ? $"{Text} ({source.IdCard}, {target.IdCard})"
                : $"{Text} ({source.CellIndex}, {target.CellIndex})",
            Code
        );
}

/// <summary>Each has a text that players read.</summary>
public enum DragRefusalKind
{
    /// <summary>The source only goes with its like.</summary>
    OtherGroup,

    /// <summary>Both need as many stars.</summary>
    OtherStars,

    /// <summary>There is no star to gain.</summary>
    FullStars,

    /// <summary>The target can't get any stronger this way.</summary>
    NoEffect,
}
