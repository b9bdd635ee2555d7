namespace Vorn.Tiel.HostRender;

using Vorn.Tiel.Platform;

/// <summary>Where units are drawn: among the others, or before all else while they are picked. These are numbers, not masks.</summary>
public static class Layer
{
    public static readonly int CharacterLayerMask = Layers.ByName("Character");
    public static readonly int CharacterSelectLayerMask = Layers.ByName("Character_Select");
}
