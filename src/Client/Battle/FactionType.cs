namespace Vorn.Tiel.HostRender;

/// <summary>A side of the battle as this client sees it; the index of every value that each side has.</summary>
public enum FactionType
{
    /// <summary>No side.</summary>
    Invalid = -1,

    /// <summary>The local player's side.</summary>
    Ally = 0,
    Enemy = 1,

    /// <summary>The number of sides.</summary>
    Count = 2,
}
