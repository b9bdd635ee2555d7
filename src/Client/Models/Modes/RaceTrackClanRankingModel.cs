namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <inheritdoc cref="IRaceTrackClanRankingModel"/>
public sealed class RaceTrackClanRankingModel : ModelBase, IRaceTrackClanRankingModel
{
    /// <summary>Seconds for which a ranking stays good.</summary>
    private const int RequestCooltime = 600;
    private const int MostRequests = 3;

    private int rankingCacheTimestamp;
    private int currRankingRequestTimestamp;
    private int prevRankingRequestTimestamp;
    private RaceTrackClanRankingResult clanRankingResult;
    private RaceTrackClanRankingResult prevClanRankingResult;

    /// <summary>A new week has a new ranking, and another one before it.</summary>
    public RaceTrackClanRankingModel(ITimeModel timeModel) =>
        timeModel.GameWeekStartTimestamp.Subscribe(_ => currRankingRequestTimestamp = prevRankingRequestTimestamp = 0).AddToModel(this);

    public int SnapshotTimestamp => rankingCacheTimestamp;

    public async Task<RaceTrackClanRankingResult> RequestRank()
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        if (now - currRankingRequestTimestamp <= RequestCooltime)
            return clanRankingResult;

        if (await this.Insist(MostRequests, TimeSpan.Zero, static () => new RequestClanRacetrackRank()) is not { } request)
            return clanRankingResult;

        request.ExtraData?.GetValue("clan_racetrack_cache_timestamp", ref rankingCacheTimestamp);
        currRankingRequestTimestamp = now;
        return clanRankingResult = Read(request, "");
    }

    public async Task<RaceTrackClanRankingResult> RequestPrevRank()
    {
        var request = new RequestClanRacetrackPrevRank();
        if (prevRankingRequestTimestamp > 0 || !await request.RequestDone())
            return prevClanRankingResult;

        prevRankingRequestTimestamp = ApiServerTime.GetServerUnixTimestamp();
        return prevClanRankingResult = Read(request, "prev_");
    }

    /// <param name="prefix">Of the names in the answer.</param>
    private static RaceTrackClanRankingResult Read(HttpRequestForJsonData request, string prefix)
    {
        var (week, rank) = (0, 0);
        request.ExtraData?.GetValue($"{prefix}racetrack_key_timestamp", ref week);
        request.ExtraData?.GetValue($"{prefix}my_clan_racetrack_rank", ref rank);
        return new RaceTrackClanRankingResult(
            week,
            rank,
            request.GetExtraData<ClanInfo>($"{prefix}my_clan_info"),
            request.GetExtraData<RankedClans>($"nklist_{prefix}clan_racetrack_rank") is { } clans
                ? [.. clans.OrderByDescending(static clan => clan.RaceTrackScore.Value)]
                : null
        );
    }

    private sealed class RankedClans : NkList<ClanInfo>;
}
