namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

/// <summary>What dragging the unit onto another one does, and what a merge sets off.</summary>
public sealed partial class ConstCard
{
    /// <summary>What happens when a unit of the card is dragged onto another.</summary>
    public Drag Drag { get; set; } = CombineCard.Plain;
    public CardActionType ActionType => Drag.Type;

    /// <summary>Numbers of the drag.</summary>
    public int ActionTypeArg { get; set; }
    public int ActionTypeArg02 { get; set; }
    public int ActionTypeArg03 { get; set; }
    public int ActionTypeArg04 { get; set; }

    /// <summary>Raising stars also works on units whose star differs from this one's.</summary>
    public bool IncreaseAnyStar { get; set; }

    /// <summary>Only units of one group merge.</summary>
    public int CombineGroup { get; set; }

    /// <summary>
    /// Runs on the host when this unit was the target of a merge, and plans what happens when it leaves. Its keyword makes it once. The first
    /// unit is the one that was dragged, if there was one.
    /// </summary>
    public Action<BaseGameRule, PlayerData, UnitData?, UnitData>? OnMerged { get; set; }

    /// <summary>By which views and computer players know what a merge sets off, and two-player rules what to throw at either side.</summary>
    public CombineActionType CombineActionType { get; set; }
    public required CombineActionMeta CombineAction { get; init; }
    public bool HasCombineAction => CombineActionType != CombineActionType.None || OnMerged != null;

    /// <summary>Runs when this unit was dragged into a merge.</summary>
    public SrcCombineActionType SrcCombineActionType { get; set; }
    public required SrcCombineActionMeta SrcCombineAction { get; init; }

    /// <summary>A merge keeps the target's card; the source's flag goes before it.</summary>
    public bool FixIdCardOnCombineTgt { get; set; }

    /// <summary>A merge keeps the source's card.</summary>
    public bool FixIdCardOnCombineSrc { get; set; }

    public required FullStarActionMeta FullStarAction { get; init; }
}
