namespace Vorn.Tiel.Model;

/// <summary>The player at this device, described here in place of an account.</summary>
public sealed class NpcPlayer : NpcPlayerData
{
    /// <summary>Whether the description counts; otherwise whoever is logged in plays.</summary>
    public bool UseTestData { get; init; }
}
