namespace Vorn.Tiel.Model;

using Vorn.Tiel.Http;

/// <summary>How the player wants to log in.</summary>
/// <param name="PortalLoginType">With the game-platform service: which kind of account.</param>
public readonly record struct PlatformLoginTypeInfo(AuthProcessor.EPlatformLoginType PlatformLoginType, EPortalLoginType PortalLoginType)
{
    /// <summary>With an account of the game's own.</summary>
    public static PlatformLoginTypeInfo VornLogin => default;

    public override string ToString() => $"{PlatformLoginType} {PortalLoginType}";
}
