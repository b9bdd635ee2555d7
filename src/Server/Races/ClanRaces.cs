namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Every week the clans race each other: what their members cover on the race track counts for both.</summary>
internal sealed class ClanRaces(GameServer server)
{
    public const int Week = 7 * Calendar.Day;

    /// <summary>Shares of the field are counted in so many parts.</summary>
    private const int Whole = 10_000;

    /// <summary>What somebody who lives here covers in a week, on average.</summary>
    private const int ResidentScore = 1500;

    /// <param name="week">When it began.</param>
    public int GetScore(Clan clan, int week) =>
        clan.Races[week] + clan.Members.Sum(member => GetScoreOfResident(clan, member.UserId, week));

    /// <summary>What one member has covered.</summary>
    public int GetScore(Clan clan, int idMember, int week)
    {
        var track = server.GetPlayer(idMember).RaceTrack;
        return GetScoreOfResident(clan, idMember, week) + (track.KeyTimestamp == week ? track.Score : 0);
    }

    public void Count(Player member, int score)
    {
        if (server.Clans.Find(member.User.ClanId) is not { } clan)
            return;

        var week = member.RaceTrack.KeyTimestamp;
        clan.Races[week] += score;
        foreach (var old in clan.Races.Keys.Where(other => other < week - Clan.KeptSeconds))
            clan.Races.Remove(old);
    }

    /// <summary>Whoever lives here runs a little all the time, in some weeks more than in others. Others have run what they have run.</summary>
    private int GetScoreOfResident(Clan clan, int idMember, int week)
    {
        if (!Residents.IsOne(server.GetPlayer(idMember)))
            return 0;

        var passed = Math.Clamp((server.GetTime() - week) / (double)Week, 0, 1);
        return (int)(ResidentScore * GetForm(clan.Id) * GetForm(idMember) * passed);

        double GetForm(int id) => 0.5 + new Random(week + id).NextDouble();
    }

    /// <summary>Those who have run, the best first.</summary>
    public IReadOnlyList<Clan> Rank(int week) =>
        [.. server.Clans.All.Where(clan => !clan.IsOver && GetScore(clan, week) > 0).OrderByDescending(clan => GetScore(clan, week))];

    /// <summary>What somebody gets for a race. It is for all who belonged to the clan when it was over.</summary>
    public RacetrackClanRewardState GetReward(Player member, int week) =>
        server.Clans.FindOf(member) is not var (clan, entry) || GetScore(clan, week) == 0 || entry.ClanRegisterTime >= week + Week
            ? RacetrackClanRewardState.None
        : member.Notes.ClanRaceTaken >= week ? RacetrackClanRewardState.Done
        : RacetrackClanRewardState.Ready;

    public (int Rank, (int IdItem, int Count)[] Items) TakeReward(Player member, int week)
    {
        var ranking = Rank(week);
        var rank = 1 + ranking.Index().First(place => place.Item.Id == member.User.ClanId).Index;
        member.Notes.ClanRaceTaken = week;
        return (
            rank,
            FindReward(rank, ranking.Count) is { } row
                ? [(row.id_item_1, row.cnt_1), (row.id_item_2, row.cnt_2), (row.id_item_3, row.cnt_3)]
                : []
        );
    }

    /// <summary>What each member gets for the clan's place, or for the part of the field in which it came in.</summary>
    private tc_racetrack_clan_reward? FindReward(int rank, int clans) =>
        server.Content.Map.racetrack_clan_reward.FirstOrDefault(row =>
            row.rank_type == 0
                ? row.rank_start <= rank && rank <= row.rank_end
                : row.rank_start < rank * Whole / clans && rank * Whole / clans <= row.rank_end
        );
}
