namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Suggests clans to players who have none. The one with the most crowns comes first.</summary>
public interface IClanRecommendModel
{
    /// <summary>Asks the server only when there is nothing yet.</summary>
    Task<IEnumerable<ClanInfo>?> GetRecommendClan();

    /// <returns>None when the server refused.</returns>
    Task<IEnumerable<ClanInfo>?> RequestRefresh();
}

/// <inheritdoc cref="IClanRecommendModel"/>
public sealed class ClanRecommendModel : ModelBase, IClanRecommendModel
{
    private readonly List<ClanInfo> recommendClanList = [];

    public Task<IEnumerable<ClanInfo>?> GetRecommendClan() =>
        recommendClanList.Count > 0
            ? Task.FromResult<IEnumerable<ClanInfo>?>(recommendClanList)
            : Ask(new RequestClanShowRecommendClan().InBackground());

    public Task<IEnumerable<ClanInfo>?> RequestRefresh() => Ask(new RequestClanShowRecommendClan());

    private async Task<IEnumerable<ClanInfo>?> Ask(RequestClanShowRecommendClan request)
    {
        if (!await request.RequestDone())
            return null;

        recommendClanList.Clear();
        recommendClanList.AddRange(
            (request.GetExtraData<ExtraDataClanList>("nklist_clan") ?? [])
                .OrderByDescending(static clan => clan.Crown.Value)
                .ThenByDescending(static clan => clan.MemberCount.Value)
        );
        return recommendClanList;
    }
}
