namespace Vorn.Tiel.Model;

using System.Linq;

/// <summary>What the player allows to be done with their data.</summary>
public interface IGDPROptionReader
{
    /// <summary>Whether adverts may be chosen for the player.</summary>
    bool UseCustomAd { get; }
}

/// <summary>Starts the game-platform service.</summary>
public sealed class PortalWrapper : IGDPROptionReader
{
    private readonly IPortalService portal;

    public PortalWrapper(IPortalService portal)
    {
        this.portal = portal;
        portal.Initialize();
    }

    /// <summary>Yes, unless the player has said no and nothing else.</summary>
    public bool UseCustomAd =>
        portal.ConsentItems is not { } items || items.Contains("gdpr_adapp_custom") || !items.Contains("gdpr_adapp_nocustom");
}
