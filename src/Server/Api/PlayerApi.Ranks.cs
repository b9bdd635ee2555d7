namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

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

        answer.ExtraData["clan"] = Describe(clan);
        answer.ExtraData["nklist_clan_member"] = ToArray(clan.Members.Select(Describe));
        return answer;
    }

    /// <summary>By a part of the name, or by the whole tag.</summary>
    protected override ApiAnswer ClanSearchClan(string? clanName)
    {
        var wanted = Clean(clanName).TrimStart('#');
        return ListClans(
            Clans.Where(clan =>
                clan.Name.Contains(wanted, StringComparison.CurrentCultureIgnoreCase)
                || clan.Records.GetText("clan.tag").Equals(wanted, StringComparison.OrdinalIgnoreCase)
            )
        );
    }

    protected override ApiAnswer ClanShowRecommendClan() =>
        ListClans(Clans.Where(clan => clan.Members.Count < Clan.MaxMembers && clan.Records["clan.join_limit"] <= player.Crown));

    protected override ApiAnswer ClanRanking()
    {
        answer.ExtraData["key_timestamp"] = Now;
        answer.ExtraData["nklist_clan_ranking_chart"] = ToArray(
            Clans.Select(Describe).OrderByDescending(clan => clan.GetInt("crown")).Take(ChartLength)
        );
        return answer;
    }

    protected override ApiAnswer ClanRankingGetClanInfo(int keyTimestamp, int idClan) => GetClanInfo(idClan);

    protected override ApiAnswer SeasonRanking(bool prev)
    {
        var season = prev ? player.Season - 1 : player.Season;
        var best = GetBest(season).ToArray();
        answer.ExtraData["ranking_crown"] = new JsonData
        {
            ["season"] = season,
            ["my_rank"] = 1 + Array.FindIndex(best, other => other.Id == player.Id),
            ["my_crown"] = Records[$"season.p|{season}.crown"],
            ["my_pass_season"] = Records[$"season.p|{season}.pass"] > 0 ? season : 0,
            ["top100"] = ToArray(best.Take(ChartLength).Select(other => Rank(other, season))),
            ["prev_top3"] = ToArray(GetBest(season - 1).Take(3).Select(other => Rank(other, season - 1))),
        };
        return answer;
    }

    private ApiAnswer ListClans(IEnumerable<Clan> clans)
    {
        answer.ExtraData["nklist_clan"] = ToArray(clans.Take(ListLength).Select(Describe));
        return answer;
    }

    private IEnumerable<Player> GetBest(int season) =>
        server
            .Players.All.Where(other => !other.IsGone && other.Records[$"season.p|{season}.crown"] > 0)
            .OrderByDescending(other => other.Records[$"season.p|{season}.crown"]);

    private static JsonData Rank(Player other, int season) =>
        new()
        {
            ["id_user"] = other.Id,
            ["crown"] = other.Records[$"season.p|{season}.crown"],
            ["nick"] = other.Nick,
            ["pass_season"] = other.Records[$"season.p|{season}.pass"] > 0 ? season : 0,
            ["id_user_public"] = other.Records.GetText("user.id_user_public"),
            ["level"] = other.Records["user.level"],
            ["id_clan"] = other.Records["user.id_clan"],
            ["clan_name"] = other.Records.GetText("user.clan_name"),
            ["clan_mark"] = other.Records["user.clan_mark"],
            ["clan_level"] = other.Records["user.clan_level"],
            ["id_card"] = other.Records["user.id_card"],
        };
}
