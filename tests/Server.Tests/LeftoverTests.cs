namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Whatever is open comes by mail when its time is over.</summary>
public sealed class LeftoverTests : ServerTest
{
    private const string Club =
        """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""";

    private const int ClanGift = 9;

    /// <summary>What can be open, the request that takes it, and how it comes to be.</summary>
    private static readonly (string What, string Path, string Body, Action<GameServer, Player>? Open)[] Kinds =
    [
        ("road of crowns", "crown/reward", """{"crown":70}""", static (_, one) => one.ThisSeason.CrownHighest = 70),
        ("free tier", "soul/reward", """{"tier":0,"pass":0}""", null),
        ("tier of the pass", "soul/reward", """{"tier":0,"pass":1}""", static (_, one) => one.ThisSeason.Pass = true),
        (
            "tier of the pass plus",
            "soul/reward",
            """{"tier":70,"pass":1}""",
            static (_, one) =>
                (one.ThisSeason.Pass, one.ThisSeason.PassPlus, one.ThisSeason.Soul, one.ThisSeason.TierPass) = (true, true, 700, 69)
        ),
        ("season quest", "season/quest/reward", """{"tier":0,"pass":0}""", null),
        (
            "season quest, paid for",
            "season/quest/reward",
            """{"tier":2,"pass":1}""",
            static (_, one) => (one.SeasonQuest.Pass, one.SeasonQuest.FreeTier, one.SeasonQuest.PassTier) = (true, 2, 1)
        ),
        (
            "last of the calendar",
            "season/attendance/reward",
            "{}",
            static (server, one) => one.SeasonAttendance.Index = server.Content.Map.season_attendance_reward.Max(static row => row.index)
        ),
        (
            "present of a calendar",
            "user/loginPass",
            "{}",
            static (_, one) => (one.User.LoginPassTimeU, one.User.LoginPass) = (one.Quest.UpdateQuestTimeU, 30)
        ),
        (
            "present of the other",
            "user/loginPass2",
            "{}",
            static (_, one) => (one.User.LoginPass2TimeU, one.User.LoginPass2) = (one.Quest.UpdateQuestTimeU, 30)
        ),
        ("tug of war", "battle/pushRandom/reward", "{}", static (_, one) => one.DailyCounter.PushRandomWinCount = 1),
        ("race track", "battle/racetrack/reward", """{"score":500}""", static (_, one) => one.RaceTrack.Score = 500),
        (
            "challenge",
            "challenge/reward",
            """{"id_challenge":2,"level":1,"wins":1}""",
            static (_, one) => one.Challenges[(2, 1, one.Season)].Wins = 1
        ),
        (
            "contest",
            "shortTermRace/reward",
            "{}",
            static (server, one) =>
            {
                one.Notes.Race.CondVal = 1;
                one.Notes.LastRace = new RaceRecord
                {
                    Start = one.Notes.Race.Start - 3 * 86_400,
                    MissionId = server.Content.Map.short_term_race_mission.First().id_mission,
                    CondVal = 1_000_000,
                };
            }
        ),
        (
            "clan race",
            "clan/racetrack/reward",
            "{}",
            static (server, one) =>
            {
                server.Clans.Find(1)!.Races[one.RaceTrack.KeyTimestamp - ClanRaces.Week] = 500;
                server.Clans.Find(1)!.FindMember(one.Id)!.ClanRegisterTime = 0;
            }
        ),
        (
            "record of a member",
            "clan/crownRecord/reward",
            """{"crown":6000}""",
            static (server, one) =>
                one.CrownRecords.Put(
                    new CrownRecord
                    {
                        Season = one.Season,
                        Crown = 6000,
                        UserId = 1,
                        ClanId = 1,
                        UpdateTimeU = server.GetTime(),
                    }
                )
        ),
        (
            "rank of a member",
            "clan/prevRank/reward",
            """{"rank_id_user":1}""",
            static (server, one) => server.Clans.Find(1)!.FindMember(one.Id)!.ClanRegisterTime = 0
        ),
        ("gold of a member's pass", "clan/reward/pass-gold-gift", """{"req_sn":1}""", null),
    ];

    /// <summary>One player takes what is open at once, another one too late: both have the same in the end.</summary>
    /// <param name="days">After which both look in for a moment.</param>
    /// <param name="leaves">Whether they leave their clan before.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(7, false)]
    [InlineData(3 * 28, false)]
    public void Nothing_that_was_open_is_gone_when_its_time_is_over(int days, bool leaves)
    {
        var leader = new Member(this, "leader");
        leader.Do("clan/createNewClan", Club);
        leader.Change(static player => player.ThisSeason.Crown = 5000);
        Wait(28);
        leader.Do("quest/info");
        leader.Change(static player => player.ThisSeason.Pass = true);
        leader.Do("clan/getEgoClanInfo");

        var pairs = Array.ConvertAll(Kinds, kind => (Kind: kind, Quick: Enter(kind.What, "in time"), Slow: Enter(kind.What, "late")));
        var taken = pairs.ToDictionary(static pair => pair.Quick, pair => Take(pair.Quick, pair.Kind));
        Assert.Empty(pairs.Where(pair => taken[pair.Quick].Count == 0).Select(static pair => pair.Kind.What)); // wasn't even open
        if (leaves)
            foreach (var member in pairs.SelectMany(static pair => (Member[])[pair.Quick, pair.Slow]))
                member.Do("clan/leave");
        Wait(days);
        foreach (var pair in pairs)
            _ = (pair.Quick.Do("quest/info"), pair.Slow.Do("quest/info"));
        Wait(40); // letters end, too

        var gone = Array.FindAll(
            pairs,
            pair => !Sum([.. taken[pair.Quick], .. Collect(pair.Quick, pair.Kind)]).SequenceEqual(Sum(Collect(pair.Slow, pair.Kind)))
        );
        Assert.True(gone.Length == 0, $"Gone: {string.Join(", ", gone.Select(static pair => pair.Kind.What))}");

        Member Enter(string what, string how)
        {
            Clock.Advance(4000); // a clan hears of 20 newcomers a minute
            var member = new Member(this, $"{what}, {how}");
            member.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
            member.Change(player =>
            {
                (player.User.Level, player.User.Exp) = (7, Server.Content.Map.exp[7].exp); // season quests are open
                Array.Find(Kinds, kind => kind.What == what).Open?.Invoke(Server, player);
            });
            return member;
        }
    }

    /// <summary>An old record, and gold from a season's pass.</summary>
    [Fact]
    public void Nobody_gets_what_was_over_before_they_came_to_the_clan()
    {
        var (leader, early, late) = (new Member(this, "leader"), new Member(this, "early"), new Member(this, "late"));
        leader.Do("clan/createNewClan", Club);
        leader.Change(static player => player.ThisSeason.Pass = true);
        leader.Do("clan/getEgoClanInfo");
        Server.Do(() => new Crowns(Server, Server.GetPlayer(leader.Id)).Change(6000));
        early.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        early.Do("clan/leave");
        Assert.Equal([Item.Gold, Item.Gem], Open(early).Order());

        Wait(8);
        late.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        late.Do("clan/leave");
        Assert.Equal([Item.Gold], Open(late));

        // Whoever has asked to come in may be let in a season later, and come back only then.
        var slow = new Member(this, "slow");
        Wait(28);
        Server.Do(() =>
        {
            Server.Clans.Find(1)!.Admit(slow.Id, EClanMemberGrade.Normal, Server.GetTime());
            Server.GetPlayer(slow.Id).Enter(Server.Clans.Find(1));
        });
        slow.Do("quest/info");
        Assert.DoesNotContain(
            ClanGift,
            Server.Do(() => Server.GetPlayer(slow.Id).Mails.Select(static letter => letter.TemplateMailId).ToArray())
        );
    }

    /// <summary>What the first thing in each letter is.</summary>
    private int[] Open(Member member) =>
        Server.Do(() =>
            Server
                .GetPlayer(member.Id)
                .Mails.Select(static letter => VornJsonMapper.ToObject(letter.MetaItem)![0]!.GetInt("id_item"))
                .ToArray()
        );

    [Fact]
    public void Whoever_is_sent_away_before_they_look_in_gets_the_gems_of_the_season_that_has_ended()
    {
        var (leader, member) = (new Member(this, "leader"), new Member(this, "member"));
        leader.Do("clan/createNewClan", Club);
        member.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        leader.Change(static player => player.ThisSeason.Crown = 5000);
        Wait(28);
        leader.Do("clan/banMember", $$"""{"id_user":{{member.Id}}}""");
        Assert.Contains(Item.Gem, Open(member));
    }

    /// <summary>Clans and players lie in files of their own, and one may be older than the other.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(28)]
    public void Whoever_the_clan_knows_no_more_still_comes_in(int days)
    {
        var (leader, lost) = (new Member(this, "leader"), new Member(this, "lost"));
        leader.Do("clan/createNewClan", Club);
        lost.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Server.Do(() =>
        {
            Server.Clans.Find(1)!.Races[Server.GetPlayer(lost.Id).RaceTrack.KeyTimestamp] = 500;
            Server.Clans.Find(1)!.Dismiss(lost.Id, Server.LivesHere);
        });
        Wait(days);
        Assert.Equal(0, lost.Do("quest/info").GetInt("code"));
        Assert.Equal(lost.Id, new Member(this, "lost").Id);
    }

    [Fact]
    public void Letters_that_are_empty_end()
    {
        var player = new Member(this, "one");
        for (var day = 0; day < 70; day++)
        {
            player.Change(static one => one.DailyCounter.PushRandomWinCount = 3);
            Wait(1);
            player.Do("quest/info");
            player.Do("mailbox", """{"id_mail":0}""");
            foreach (var letter in player.Records.Get<RMMailBox>().Where(static letter => !letter.Received.Value).ToArray())
                player.Do("mailbox/receive", $$"""{"id_mail":{{letter.MailId}}}""");
        }

        Assert.InRange(player.Records.Get<RMMailBox>().Count(), 90, 110);
    }

    /// <summary>The window still shows the old road for a moment.</summary>
    [Fact]
    public void A_tap_on_last_seasons_road_costs_nothing_of_the_next()
    {
        var player = new Member(this, "one");
        player.Change(static one => (one.ThisSeason.Crown, one.ThisSeason.CrownHighest, one.ThisSeason.CrownReward) = (2500, 2500, 2400));
        Wait(28);
        player.Do("crown/reward", """{"crown":2450}""");
        Assert.Equal(0, player.Do("crown/reward", """{"crown":70}""").GetInt("code"));
    }

    /// <summary>What a player can still take, and what has come by mail.</summary>
    private static List<(int IdItem, int Count)> Collect(
        Member member,
        (string What, string Path, string Body, Action<GameServer, Player>? Open) kind
    )
    {
        var items = Take(member, kind);
        member.Do("mailbox", """{"id_mail":0}""");
        foreach (var letter in member.Records.Get<RMMailBox>().Container.Keys.ToArray())
            items.AddRange(Read(member.Do("mailbox/receive", $$"""{"id_mail":{{letter}}}""")));
        return items;
    }

    private static List<(int IdItem, int Count)> Take(
        Member member,
        (string What, string Path, string Body, Action<GameServer, Player>? Open) kind
    ) => Read(member.Do(kind.Path, kind.Body));

    private static List<(int IdItem, int Count)> Read(JsonData answer) =>
        answer.GetInt("code") != 0 ? []
        : answer["extra_data"]!.GetValue("nklist_obtain") is { } items
            ? [.. items.Items.Select(static item => (item!.GetInt("id_item"), item!.GetInt("cnt")))]
        : [(Item.Gem, answer["data"]!["diff"]!["coin"]!["gem"]!.GetInt("free"))];

    private static IEnumerable<(int, int)> Sum(IEnumerable<(int IdItem, int Count)> items) =>
        items
            .GroupBy(static item => item.IdItem, static item => item.Count)
            .Select(static item => (item.Key, item.Sum()))
            .OrderBy(static item => item);

    private void Wait(int days)
    {
        for (; days > 0; days--)
            Clock.Advance(86_400_000);
    }
}
