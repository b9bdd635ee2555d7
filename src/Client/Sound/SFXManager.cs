namespace Vorn.Tiel.FX;

using Vorn.Tiel.Platform;

/// <summary>Leads from the object that stays through all scenes to the player's sound options.</summary>
public sealed class SFXManager : Component
{
    public ISoundOptionController? soundOptionController { get; set; }
}
