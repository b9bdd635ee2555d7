namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What the player's clan has won in the last week's race.</summary>
public interface IRaceTrackClanModel
{
    /// <summary>When the running race began.</summary>
    ReadOnlyReactiveProperty<int> KeyTimestamp { get; }

    ReadOnlyReactiveProperty<RacetrackClanRewardState> RewardState { get; }

    /// <summary>Whenever the server has told the state, even if it is the same.</summary>
    Observable<RacetrackClanRewardState> OnUpdatedRewardState { get; }

    Task<RaceTrackClanResult> RequestReward();
}

/// <param name="Success">False when the server refused.</param>
/// <param name="KeyTimestamp">When the race began.</param>
/// <param name="Rank">The clan's.</param>
public readonly record struct RaceTrackClanResult(bool Success, int KeyTimestamp, int Rank, List<ItemInfo>? Rewards);

/// <param name="KeyTimestamp">When the race began.</param>
/// <param name="MyClanRank">0 for none.</param>
/// <param name="RankClanInfos">The best first; none when they aren't known.</param>
public readonly record struct RaceTrackClanRankingResult(
    int KeyTimestamp,
    int MyClanRank,
    ClanInfo? MyClanInfo,
    IReadOnlyList<ClanInfo>? RankClanInfos
)
{
    /// <summary>False as long as the server hasn't told.</summary>
    public bool IsKnown => KeyTimestamp > 0;
}
