namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <summary>The clans by their crowns, as the server last ranked them.</summary>
public interface IClanRankModel
{
    /// <summary>Which ranking it is.</summary>
    int SnapshotTimestamp { get; }

    /// <returns>The most crowns first; none when the server has never told.</returns>
    Task<List<ClanInfo>?> RequestRank();

    /// <summary>A clan as it was when it was ranked.</summary>
    /// <returns>None of both when the server refused.</returns>
    Task<ClanInfoAndMember> RequestGetClanInfo(int clanId);
}

/// <inheritdoc cref="IClanRankModel"/>
public sealed class ClanRankModel : ModelBase, IClanRankModel
{
    private const int RequestCooltime = 600;
    private const int MostRequests = 3;

    private int requestTimestamp;
    private List<ClanInfo>? cachedClanRankInfos;

    public int SnapshotTimestamp { get; private set; }

    public async Task<List<ClanInfo>?> RequestRank()
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        if (now - requestTimestamp <= RequestCooltime)
            return cachedClanRankInfos;

        if (await this.Insist(MostRequests, TimeSpan.Zero, static () => new RequestClanRanking()) is not { } request)
            return cachedClanRankInfos;

        var snapshot = SnapshotTimestamp;
        request.ExtraData?.TryGetInt("key_timestamp", ref snapshot);
        (SnapshotTimestamp, requestTimestamp) = (snapshot, now);
        return cachedClanRankInfos = [
            .. (request.GetExtraData<ExtraDataClanRankingChart>("nklist_clan_ranking_chart") ?? []).OrderByDescending(static clan =>
                clan.Crown.Value
            ),
        ];
    }

    public async Task<ClanInfoAndMember> RequestGetClanInfo(int clanId)
    {
        var request = new RequestClanRankingGetClanInfo(SnapshotTimestamp, clanId);
        await request.Request();
        return request.ReadClan();
    }
}
