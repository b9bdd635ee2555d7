namespace Vorn.Tiel.UI;

using System;

/// <summary>What keeps a card of the deck from being powered up, or lets it.</summary>
[Flags]
public enum ESlotInGameCardState
{
    None = 0,

    /// <summary>No further power-up would bring the card anything.</summary>
    MaxPower = 1,
    CoolTime = 2,
    SufficientMana = 4,

    /// <summary>The player is picking a unit.</summary>
    UnitSelect = 8,
    CardSkillCollTime = 16,
    CardSkillSufficientMana = 32,

    /// <summary>No unit on the board could carry the skill out.</summary>
    CardSkillNoUnit = 64,
}
