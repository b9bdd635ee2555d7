namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Rules;

/// <summary>
/// A race of a few days towards one goal, in a group of players who came to the game one after the other. Computer players fill the field.
/// </summary>
internal sealed class ShortTermRace(GameServer server, Player player)
{
    private const int Length = 3 * Calendar.Day;
    private const int MostPeople = 10;
    private const int Computers = 20;
    private const int UsualGoal = 100;

    /// <summary>How far somebody gets in one race who plays a lot.</summary>
    private static readonly Dictionary<string, int> Eager = new()
    {
        ["kill_mob"] = 6000,
        ["pvp_win"] = 25,
        ["summon_unit"] = 2500,
        ["use_tower_skill"] = 250,
        ["kill_mob_boss"] = 80,
        ["inf_wave"] = 60,
        ["unit_star:{ref_value}"] = 40,
    };

    private TableMap Tables => server.Content.Map;

    private PlayerNotes Notes => player.Notes;

    public int Start => server.GetTime() - (server.GetTime() - server.Beginning) % Length;

    public int End => Start + Length;

    public int Value => Notes.Race.CondVal;

    /// <summary>How many take part.</summary>
    public int Count => GetPeople(Start).Count() + CountComputers(Start);

    /// <summary>Whether a race is over and its reward waits.</summary>
    public bool HasReward => LastValue > 0 && !Notes.LastRace.Taken;

    public int LastMission => Notes.LastRace.MissionId;

    public int LastValue => Notes.LastRace.CondVal;

    /// <summary>Everybody who plays takes part. What they do counts from the race's first second on.</summary>
    public void Refresh()
    {
        if (Notes.Race.Start != Start)
        {
            if (Value > 0)
            {
                Leftovers.Find(server, player)?.HandOver(this);
                KeepRanks(Notes.LastRace.Start);
                Notes.LastRace = Notes.Race;
            }

            Notes.Race = new RaceRecord { Start = Start, MissionId = GetMission(Start) };
            player.RaceMission.MissionId = GetMission(Start);
        }

        if (Notes.Race.CondKey.Length == 0 && server.GetTime() >= Start + RaceRules.ReadySeconds)
        {
            var mission = Tables.short_term_race_mission[GetMission(Start)];
            Notes.Race.CondKey = Progress.GetKey(mission.cond_key, mission.ref_value);
        }
    }

    /// <summary>0 for whoever has done nothing yet.</summary>
    public int GetRank() => GetRank(Start, Value);

    /// <summary>What the last race brought; nothing for the hindmost.</summary>
    public (int Rank, (int IdItem, int Count)[] Items) TakeReward()
    {
        var rank = Notes.LastRace.Rank > 0 ? Notes.LastRace.Rank : GetRank(Notes.LastRace.Start, LastValue);
        Notes.LastRace.Taken = true;
        return (
            rank,
            Tables.short_term_race_reward.FirstOrDefault(row => row.rank_start <= rank && rank <= row.rank_end) is { } row
                ? [(row.id_item_1, row.cnt_1), (row.id_item_2, row.cnt_2), (row.id_item_3, row.cnt_3)]
                : []
        );
    }

    /// <summary>All who are in the race, as clients read them.</summary>
    public IEnumerable<RacerRecord> Describe() =>
        GetPeople(Start)
            .Select(one =>
                Describe(one.Player.Id, one.Player.Nick, one.Player.User.FavoriteCardId, one.Player.Crown, one.Value, one.Player)
            )
            .Concat(GetComputers(Start).Select(one => Describe(one.Id, one.Nick, one.IdCard, player.Crown, one.Value)));

    private int GroupStart => player.Id - (player.Id - 1) % MostPeople;

    /// <summary>What somebody has done in the race that began then; none for whoever took no part.</summary>
    private static RaceRecord? Find(Player racer, int start) =>
        racer.Notes.Race.Start == start ? racer.Notes.Race
        : racer.Notes.LastRace.Start == start ? racer.Notes.LastRace
        : null;

    private int CountComputers(int start) => Computers + (Find(player, start)?.Guests ?? 0);

    private int GetRank(int start, int value) =>
        value == 0 ? 0 : 1 + GetPeople(start).Count(one => one.Value > value) + GetComputers(start).Count(one => one.Value > value);

    /// <summary>Whoever comes back later has the rank of that time, also against those whose result is about to be forgotten.</summary>
    private void KeepRanks(int start)
    {
        foreach (var (other, value) in GetPeople(start).ToArray())
            if (other != player && Find(other, start) is { Taken: false, Rank: 0 } race)
                race.Rank = new ShortTermRace(server, other).GetRank(start, value);
    }

    private int GetMission(int start)
    {
        var rows = Tables.short_term_race_mission.ToArray();
        return rows[(start / Length + GroupStart) % rows.Length].id_mission;
    }

    private IEnumerable<(Player Player, int Value)> GetPeople(int start) =>
        Enumerable
            .Range(GroupStart, MostPeople)
            .Select(server.Players.Find)
            .Where(other => other is { IsGone: false } && Find(other, start) != null)
            .Select(other => (other!, Find(other!, start)!.CondVal));

    /// <summary>The same ones whoever asks, each a little farther every minute.</summary>
    private IEnumerable<(int Id, string Nick, int IdCard, int Value)> GetComputers(int start)
    {
        var random = new Random(start + GroupStart);
        var goal = Eager.GetValueOrDefault(Tables.short_term_race_mission[GetMission(start)].cond_key, UsualGoal);
        var passed = Math.Clamp((server.GetTime() - start - RaceRules.ReadySeconds) / (double)(Length - RaceRules.ReadySeconds), 0, 1);
        var cards = Tables.FindCards(int.MaxValue, 1).Where(row => row.type == (int)CardType.Unit).ToArray();
        var count = CountComputers(start);
        for (var place = 0; place < count; place++)
        {
            var talent = random.NextDouble() * random.NextDouble();
            yield return (
                ComputerUsers.FirstId + GroupStart * Computers + place,
                Opponents.GetName(place),
                cards[random.Next(cards.Length)].id_card,
                (int)(goal * talent * passed)
            );
        }
    }

    private RacerRecord Describe(int id, string nick, int idCard, int crown, int value, Player? person = null) =>
        new()
        {
            UserId = id,
            Nick = nick,
            CardId = idCard,
            ClanMark = person?.User.ClanMark ?? 0,
            ClanName = person?.User.ClanName ?? "",
            PassSeason = person?.PassSeason ?? 0,
            Crown = crown,
            RaceGroup = GroupStart,
            KeyTimestamp = Start,
            CondVal = value,
        };
}
