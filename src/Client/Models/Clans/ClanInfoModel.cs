namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>Looks at clans.</summary>
public interface IClanInfoModel
{
    /// <returns>None of both when the server refused.</returns>
    Task<ClanInfoAndMember> RequestGetClanInfo(int clanId);
}

/// <inheritdoc cref="IClanInfoModel"/>
public sealed class ClanInfoModel(IUserClanModel userClanModel) : ModelBase, IClanInfoModel
{
    /// <summary>Seconds by the frames' clock.</summary>
    private const double ValidInfoCacheTime = 60;

    private readonly Dictionary<int, (ClanInfoAndMember Clan, double Time)> infoCache = [];

    public async Task<ClanInfoAndMember> RequestGetClanInfo(int clanId)
    {
        if (clanId == userClanModel.ClanId.CurrentValue)
            return await userClanModel.GetEgoClanInfo();

        if (infoCache.TryGetValue(clanId, out var known) && Stage.Current.Time.Now - known.Time <= ValidInfoCacheTime)
            return known.Clan;

        infoCache.Remove(clanId);
        var request = new RequestGetClanInfo(clanId);
        await request.Request();
        var clan = request.ReadClan();
        if (clan.ClanInfo != null)
            infoCache[clanId] = (clan, Stage.Current.Time.Now);
        return clan;
    }
}
