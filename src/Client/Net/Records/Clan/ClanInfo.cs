namespace Vorn.Tiel.ApiServerResponseMap;

public sealed partial class ClanInfo
{
    /// <summary>False when the player has no clan.</summary>
    public bool IsValid => ClanId.Value > 0;
}
