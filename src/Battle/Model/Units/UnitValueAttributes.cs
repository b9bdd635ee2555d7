namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.GameRule;

/// <summary>
/// Marks a value of a unit that its record has, too, and says what becomes of it when cards come and go.
/// tools/generate-differences.cs makes the record and the code of that.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
internal abstract class UnitValueAttribute : Attribute
{
    /// <summary>Rules and host change the value in the record, and the unit reads it there. All others are the unit's own.</summary>
    public bool FollowsRecord { get; init; }

    /// <summary>The record's name for it, where that is another one.</summary>
    public string? Record { get; init; }
}

/// <summary>Belongs to the cell: stays whatever card comes or goes.</summary>
internal sealed class KeptAttribute : UnitValueAttribute;

/// <summary>Belongs to the card: 0 when it goes, and 0 when the next one comes.</summary>
internal sealed class ResetAttribute : UnitValueAttribute;

/// <summary>
/// Belongs to the card as well, but a planned change may hand it on: the next card begins with what the record's field of the
/// same name with "next" says, which <see cref="UnitChanges.Carry"/> fills in.
/// </summary>
internal sealed class CarriedAttribute(UnitTraits trait = UnitTraits.Others) : UnitValueAttribute
{
    /// <summary>What a change must hand on for this to come along.</summary>
    public UnitTraits Trait { get; } = trait;
}

/// <summary>Part of the planned change: read whenever the record changed, and forgotten once the change is done.</summary>
internal sealed class PlannedAttribute : UnitValueAttribute;
