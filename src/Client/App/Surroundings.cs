namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.Links;
using Vorn.Tiel.Model;

/// <summary>What the game finds around it, unless somebody gives it others. Models ask for these services as for any.</summary>
public sealed class Surroundings
{
    /// <summary>The clock of battles; the machine's own unless given.</summary>
    public TimeProvider? Time { get; init; }

    /// <summary>The game-platform service.</summary>
    public IPortalService Portal { get; init; } = new LocalPortalService();

    public IAdService Adverts { get; init; } = new LocalAdService();

    /// <summary>Others hold from the next beginning of the game.</summary>
    public ILinkService Links { get; set; } = new LocalLinkService();
}
