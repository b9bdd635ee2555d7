namespace Vorn.Tiel.UI.Control;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Where a player stands on the road of crowns: the badge of an arena, or the emblem of a league.</summary>
[JoinsParts("BandImage")]
public sealed class BandImageSetter : Component
{
    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly TableFacade? tableFacade;

    [Part]
    private readonly ArenaImageSetter? arenaImageSetter;

    [Part]
    private readonly LeagueImageSetter? leagueImageSetter;

    /// <summary>A band that doesn't exist leaves it as it is.</summary>
    public void SetBandImage(int bandId)
    {
        if (tableFacade?.GetTable<TableBand>().GetValue(bandId, false) is not { } band)
            return;

        if (band.league > 0)
        {
            arenaImageSetter?.Clear();
            leagueImageSetter?.SetLeagueImage(band.league);
        }
        else
        {
            arenaImageSetter?.SetArenaImage(band.arena);
            leagueImageSetter?.Clear();
        }
    }

    public void Clear()
    {
        arenaImageSetter?.Clear();
        leagueImageSetter?.Clear();
    }
}
