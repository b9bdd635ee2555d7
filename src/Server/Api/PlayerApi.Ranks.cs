namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Other clans, and who is the best.</content>
internal sealed partial class PlayerApi
{
    private const int ChartLength = 100;
    private const int ListLength = 20;

    private IEnumerable<Clan> Clans => server.Clans.All.Where(clan => !clan.IsOver);

    protected override ApiAnswer GetClanInfo(int idClan)
    {
        if (Clans.FirstOrDefault(clan => clan.Id == idClan) is not { } clan)
            return Refuse(ApiCode.NotPossible);

        answer.ExtraData["clan"] = Describe(clan).ToJson();
        answer.ExtraData["nklist_clan_member"] = ToArray(clan.Members.Select(Describe));
        return answer;
    }

    /// <summary>By a part of the name, or by the whole tag.</summary>
    protected override ApiAnswer ClanSearchClan(string? clanName)
    {
        var wanted = PlayerTexts.Clean(clanName).TrimStart('#');
        return ListClans(
            Clans.Where(clan =>
                clan.Name.Contains(wanted, StringComparison.CurrentCultureIgnoreCase)
                || clan.Info.Tag.Equals(wanted, StringComparison.OrdinalIgnoreCase)
            )
        );
    }

    protected override ApiAnswer ClanShowRecommendClan() =>
        ListClans(Clans.Where(clan => clan.Members.Count < ClanRules.MaxMembers && clan.Info.JoinLimit <= player.Crown));

    protected override ApiAnswer ClanRanking()
    {
        answer.ExtraData["key_timestamp"] = Now;
        answer.ExtraData["nklist_clan_ranking_chart"] = ToArray(
            Clans.Select(Describe).OrderByDescending(clan => clan.Crown).Take(ChartLength)
        );
        return answer;
    }

    protected override ApiAnswer ClanRankingGetClanInfo(int keyTimestamp, int idClan) => GetClanInfo(idClan);

    protected override ApiAnswer SeasonRanking(bool prev)
    {
        var season = prev ? player.Season - 1 : player.Season;
        var best = server.Players.GetBest(season).ToArray();
        answer.ExtraData["ranking_crown"] = new RankingRecord
        {
            Season = season,
            UserRank = 1 + Array.FindIndex(best, other => other.Id == player.Id),
            UserCrown = player.Seasons[season].Crown,
            UserPassSeason = player.Seasons[season].Pass ? season : 0,
            Rank100 = [.. best.Take(ChartLength).Select(other => Rank(other, season))],
            PrevRank3 = [.. server.Players.GetBest(season - 1).Take(3).Select(other => Rank(other, season - 1))],
        }.ToJson();
        return answer;
    }

    private ApiAnswer ListClans(IEnumerable<Clan> clans)
    {
        answer.ExtraData["nklist_clan"] = ToArray(clans.Take(ListLength).Select(Describe));
        return answer;
    }

    private static RankRecord Rank(Player other, int season) =>
        new()
        {
            UserId = other.Id,
            Crown = other.Seasons[season].Crown,
            NickName = other.Nick,
            PassSeason = other.Seasons[season].Pass ? season : 0,
            PublicUserId = other.User.UserPublicId,
            Level = other.User.Level,
            ClanId = other.User.ClanId,
            ClanName = other.User.ClanName,
            ClanMarkId = other.User.ClanMark,
            ClanLevel = other.User.ClanLevel,
            CardId = other.User.FavoriteCardId,
        };
}
