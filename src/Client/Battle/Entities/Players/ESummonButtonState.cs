namespace Vorn.Tiel.HostRender.Entity;

/// <summary>What keeps the player from summoning: the first that holds.</summary>
public enum ESummonButtonState
{
    CanSummon = 0,
    InsufficientMana = 1,
    InsufficientBoard = 2,

    /// <summary>The player is picking a unit.</summary>
    UnitSelectState = 3,
    PlayerCannotAction = 4,
}
