namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>Races of clans, and of players who came at the same time.</content>
internal sealed partial class PlayerApi
{
    private ClanRaces ClanRaces => field ??= new ClanRaces(server);

    private ShortTermRace Race => field ??= new ShortTermRace(server, player);

    private int Week => player.RaceTrack.KeyTimestamp;

    private int LastWeek => Week - ClanRaces.Week;

    protected override ApiAnswer ClanRacetrackRank()
    {
        answer.ExtraData["clan_racetrack_cache_timestamp"] = Now;
        return TellRanking("", Week);
    }

    protected override ApiAnswer ClanRacetrackPrevRank() => TellRanking("prev_", LastWeek);

    protected override ApiAnswer ClanRacetrackCheckReward()
    {
        answer.ExtraData["prev_clan_racetrack_reward"] = (int)ClanRaces.GetReward(player, LastWeek);
        return answer;
    }

    protected override ApiAnswer ClanRacetrackReward()
    {
        if (ClanRaces.GetReward(player, LastWeek) != RacetrackClanRewardState.Ready)
            return Refuse(ApiCode.NotPossible);

        var (rank, items) = ClanRaces.TakeReward(player, LastWeek);
        answer.ExtraData["prev_clan_racetrack_rank"] = rank;
        return Claim(items);
    }

    protected override ApiAnswer ShortTermRaceExtraInfo()
    {
        TellRace();
        return answer;
    }

    protected override ApiAnswer ShortTermRaceInfo()
    {
        // Racers whom the client knows change in place.
        answer.Data["list_short_term_race"] = Insert(Race.Describe());
        return answer;
    }

    protected override ApiAnswer ShortTermRaceFullInfo()
    {
        answer.Data["list_short_term_race"] = Load(Race.Describe());
        player.RaceMission.Tell();
        return answer;
    }

    protected override ApiAnswer ShortTermRaceReward()
    {
        if (Race.LastValue == 0)
            return Refuse(ApiCode.NoRace);
        if (!Race.HasReward)
            return Refuse(ApiCode.RaceRewardTaken);

        var (rank, items) = Race.TakeReward();
        answer.ExtraData["prev_short_term_race_rank"] = rank;
        answer.ExtraData["prev_short_term_race_cond_val"] = Race.LastValue;
        answer.ExtraData["prev_short_term_race_id_mission"] = Race.LastMission;
        return Claim(items);
    }

    private ApiAnswer Claim(params (int IdItem, int Count)[] items) =>
        Receive([.. items.SelectMany(item => Belongings.Give(item.IdItem, item.Count))]);

    private void TellRace()
    {
        answer.ExtraData["short_term_race_timestamp"] = Race.Start;
        answer.ExtraData["next_short_term_race_timestamp"] = Race.End;
        answer.ExtraData["short_term_race_join"] = 1;
        answer.ExtraData["short_term_race_group_user_cnt"] = Race.Count;
        answer.ExtraData["prev_short_term_race_reward"] = Race.HasReward ? 1 : 0;
        answer.ExtraData["my_cond_val"] = Race.Value;
        answer.ExtraData["my_rank"] = Race.GetRank();
    }

    /// <param name="prefix">Of the names in the answer.</param>
    /// <param name="week">When the race began.</param>
    private ApiAnswer TellRanking(string prefix, int week)
    {
        var ranking = ClanRaces.Rank(week);
        answer.ExtraData[$"{prefix}racetrack_key_timestamp"] = week;
        answer.ExtraData[$"{prefix}my_clan_racetrack_rank"] =
            ranking.Index().FirstOrDefault(place => place.Item == Clan, (-1, null!)).Index + 1;
        if (Clan is { } own)
            answer.ExtraData[$"{prefix}my_clan_info"] = DescribeRacer(own).ToJson();
        answer.ExtraData[$"nklist_{prefix}clan_racetrack_rank"] = ToArray(ranking.Take(ChartLength).Select(DescribeRacer));
        return answer;

        ClanRecord DescribeRacer(Clan clan)
        {
            var told = Describe(clan);
            told.RaceTrackScore = ClanRaces.GetScore(clan, week);
            return told;
        }
    }
}
