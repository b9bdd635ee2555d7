namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>How the clans stand in this week's race, and how they stood in the last.</summary>
public interface IRaceTrackClanRankingModel
{
    /// <summary>When the server has counted this week's ranking.</summary>
    int SnapshotTimestamp { get; }

    Task<RaceTrackClanRankingResult> RequestRank();

    Task<RaceTrackClanRankingResult> RequestPrevRank();
}
