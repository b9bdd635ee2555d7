namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Rules;

/// <summary>A player on a server where nobody else is.</summary>
public sealed class ResidentTests : ServerTest
{
    private const int Rare = 12001;
    private const string OpenClub =
        """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""";

    protected override bool HasResidents => true;

    [Fact]
    public void Whoever_plays_alone_finds_a_clan_that_answers_and_friends_who_come_to_battles()
    {
        var alone = new Member(this, "alone");
        JsonData? clans = null;
        RunUntil(() => (clans = alone.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!).Count > 3);

        alone.Records.Get<RMClanMessageList>().SetCanInsert(static _ => true);
        alone.Do("clan/requestJoin", $$"""{"id_clan":{{clans![0]!.GetInt("id_clan")}},"request_msg":""}""");
        alone.Do("clan/readBoard", """{"last_cached_id_msg":0,"list_id_msg":[]}""");
        var board = alone.Records.Get<RMClanMessageList>();
        Await(alone, "clan/readBoard", () => board.Any(line => line.MessageType == EClanMessageType.Emote));
        Await(alone, "clan/readBoard", () => board.Any(line => line.MessageType == EClanMessageType.CardRequest));

        var mate = alone.Records.Get<RMClanMemberList>().First(member => member.MemberGrade.Value == EClanMemberGrade.Master).UserId;
        alone.Do("friend/invite", $$"""{"target_tag":"","target_id_user":{{mate}}}""");
        var friends = alone.Records.Get<RMFriendList>();
        Await(alone, "friend/info", () => friends.Single().InviteState.CurrentValue == EFriendInviteState.Friend);

        var player = Enter("alone");
        Run(player.Game.WaitForLobbyClientLogin(TestContext.Current.CancellationToken));
        RunUntil(() => Server.Lobby.GetUserState(mate) == UserReportedState.OutGame);
        var host = Run(player.Game.RequestPrivateRoomEx(GameMode.pvp_friend, mate, "Play?", TestContext.Current.CancellationToken));
        Assert.True(host.Success);
        RunUntil(() => Server.Battles.FindOf(player.Id) is not null);
        Assert.Contains(mate, Server.Battles.FindOf(player.Id)!.Players.Select(static one => one.Id));
    }

    [Fact]
    public void Whoever_waits_in_vain_for_a_rival_meets_somebody_who_can_become_a_friend()
    {
        var alone = new Member(this, "alone");
        RunUntil(() => alone.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!.Count > 3);
        var id = alone.Records.Get<RMUser>().UserId;
        var rival = Server.Do(() => Server.PrepareBattle(GameMode.pvp_random, id, null).Second);
        Assert.NotNull(rival.AiName);
        alone.Do("friend/invite", $$"""{"target_tag":"","target_id_user":{{rival.Id}}}""");
        Assert.Equal(rival.Id, Assert.Single(alone.Records.Get<RMFriendList>()).UserId);
    }

    [Fact]
    public void Whoever_keeps_losing_still_meets_other_names_and_other_faces()
    {
        var player = new Member(this, "newcomer");
        AwaitAll();
        player.Change(static player => player.Notes.OpponentLevel = 14);
        var met = new List<BattlePlayer>();
        for (var id = 1; id <= 12; id++)
        {
            var (one, rival) = Server.Do(() => Server.PrepareBattle(GameMode.pvp_random, player.Id, null));
            var battle = HostedBattle.Create(id, GameMode.pvp_random, one, rival, Clock, new Random(id));
            battle.Host.Process(60_000);
            battle.Host.PushRequest(new RequestMessage(player.Id, 60_000, 0, HostMsgType.RequestSurrender, new RequestSurrender()));
            battle.Host.Process(60_100);
            Assert.True(Server.Do(() => new BattleResults(Server, battle).Record()));

            Assert.DoesNotContain(met, known => known.Id == rival.Id && GetLevel(known) > GetLevel(rival)); // nobody's cards lose levels
            met.Add(rival);
            var lately = met.TakeLast(4).ToArray();
            Assert.Equal(lately.Length, lately.DistinctBy(other => other.Id).Count());
            Assert.Equal(lately.Length, lately.DistinctBy(other => other.Deck.Slots[0].IdCard).Count());
        }

        static int GetLevel(BattlePlayer rival) => rival.Deck.Slots.Min(static card => card.Lv);
    }

    [Fact]
    public void Rivals_have_about_as_many_crowns_as_the_player_at_every_height()
    {
        _ = new Member(this, "alone");
        AwaitAll();
        for (var crown = 0; crown < 3600; crown += 60)
        for (var hour = 0; hour < 4; hour++, Clock.Advance(3_600_000)) // others sleep then
        {
            var rival = Server.Do(() => Server.Residents!.FindOpponent(crown, new Random(crown + hour))!);
            Assert.InRange(rival.SeasonCrown, crown - 150 - crown / 8, crown + 150 + crown / 8);
            Assert.Equal(Server.GetPlayer(rival.IdUser).Crown, rival.SeasonCrown);
        }
    }

    [Fact]
    public void A_founder_sees_at_once_that_the_first_newcomer_is_there()
    {
        var founder = new Member(this, "founder");
        using var chat = Run(Chat.Join(Server, founder.Token));
        founder.Do("clan/createNewClan", OpenClub);
        Assert.Equal(founder.Id, Run(chat.Expect("room_join")).GetInt("id_user"));
        var newcomer = Run(chat.Expect("room_join")).GetInt("id_user");
        Assert.True(Server.Do(() => Residents.IsOne(Server.GetPlayer(newcomer))));
        Assert.InRange(Server.Do(() => Server.GetPlayer(newcomer).Notes.LoginTime), Server.GetTime() - 60, Server.GetTime());
    }

    [Fact]
    public void Days_pass_for_those_who_live_here_wherever_they_are()
    {
        var founder = new Member(this, "founder");
        AwaitAll();
        founder.Do("clan/createNewClan", OpenClub);
        var clan = Server.Do(() => Server.Clans.Find(Server.GetPlayer(founder.Id).User.ClanId)!);
        RunUntil(() => Server.Do(() => clan.Members.Count() > 1));
        var (mate, wanderer) = Server.Do(() =>
            (clan.Members.Last().UserId, Server.Clans.All.First(static clan => clan.Settlement > 0).Members.Last().UserId)
        );
        Server.Act(wanderer, "clan/leave", []);

        founder.Change(player => player.ThisSeason.Crown = 2000);
        for (var day = 0; day < 35; day++)
            Clock.Advance(86_400_000);
        founder.Do("season/info");
        RunUntil(() =>
            Server.Do(() => Server.Players.All.Where(Residents.IsOne).All(one => one.Notes.LoginTime > Server.GetTime() - 90_000))
        );

        Assert.Equal(0, Server.Do(() => Server.GetPlayer(wanderer).User.ClanId));
        Assert.InRange(Server.Do(() => Server.GetPlayer(mate).Crown), 1500, 2300); // they keep up with the founder
        Assert.InRange(
            Server.Do(() => Server.GetPlayer(mate).ToBattle(GameMode.raid_random_01).Deck.Slots.Average(static card => card.Lv)),
            11,
            13
        );
    }

    [Fact]
    public void A_clan_goes_to_players_before_those_who_live_here_and_stays_open_to_them()
    {
        var (founder, friend) = (new Member(this, "founder"), new Member(this, "friend"));
        founder.Do("clan/createNewClan", OpenClub);
        var clan = Server.Do(() => Server.Clans.Find(Server.GetPlayer(founder.Id).User.ClanId)!);
        RunUntil(() => Server.Do(() => clan.Members.Count() > 1));
        var join = $$"""{"id_clan":{{clan.Id}},"request_msg":""}""";
        friend.Do("clan/requestJoin", join);
        founder.Do("clan/leave");
        Assert.Equal(EClanMemberGrade.Master, Server.Do(() => clan.GetGrade(friend.Id)));

        friend.Do("clan/changeInfo", """{"clan_mark":3,"join_method":3,"join_limit":0,"clan_banner":"","clan_notice":""}""");
        friend.Do("clan/leave");
        founder.Do("clan/requestJoin", join);
        Assert.Equal(EClanMemberGrade.Normal, Server.Do(() => clan.GetGrade(founder.Id)));
    }

    [Fact]
    public void What_was_due_while_the_game_was_closed_comes_soon_after_the_next_start()
    {
        new Member(this, "founder").Do("clan/createNewClan", OpenClub);
        var asker = new Member(this, "asker");
        JsonData? clans = null;
        RunUntil(() => (clans = asker.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!).Count > 3);
        var settled = clans!.Items.First(static clan => clan!.GetString("clan_name") != "Hedgehogs")!.GetInt("id_clan");
        asker.Do("clan/requestJoin", $$"""{"id_clan":{{settled}},"request_msg":""}""");
        asker.Change(player => (player.User.Level, player.Cards[Rare].Level) = (5, 3));
        Assert.Equal(0, asker.Do("clan/card/request", $$"""{"id_card":{{Rare}}}""").GetInt("code"));

        Server.Dispose();
        Server = StartServer();
        Clock.Advance(1_200_000);
        var (founded, joined) = (FindClan("founder"), FindClan("asker"));
        var back = Server.GetTime();
        RunUntil(() =>
            Server.Do(() =>
                founded.Members.Count() == 6
                && joined.Requests.Last(static row => row.CardId == Rare) is var asked
                && asked.ResponseCount == asked.RequestCount
            )
        );
        Assert.InRange(Server.GetTime() - back, 0, 60);

        Clan FindClan(string name)
        {
            var id = new Member(this, name).Id;
            return Server.Do(() => Server.Clans.Find(Server.GetPlayer(id).User.ClanId)!);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_in_the_clan_is_left_to_the_player_who_chooses_a_deck_for_it_until_they_decline_or_leave(bool leaves)
    {
        var (founder, mate) = (Enter("founder"), new Member(this, "mate"));
        using var chat = Run(Chat.Join(Server, mate.Token));
        Run(founder.Game.WaitForLobbyClientLogin(TestContext.Current.CancellationToken));
        Ask("clan/createNewClan", OpenClub, founder.Token);
        var clan = Server.Do(() => Server.Clans.Find(Server.GetPlayer(founder.Id).User.ClanId)!);
        RunUntil(() => Server.Do(() => Server.Residents!.GetAwake(clan).Any()));
        mate.Do("clan/requestJoin", $$"""{"id_clan":{{clan.Id}},"request_msg":""}""");

        var waiting = founder.Game.RequestPrivateRoomEx(GameMode.pvp_clan, 0, "Play?", TestContext.Current.CancellationToken);
        RunUntil(() => Server.Do(() => clan.Requests.Any(static request => request.RoomId > 0)));
        int request = Server.Do(() => clan.Requests.Last(static request => request.RoomId > 0).RequestId);
        var wanted = $$"""{"req_sn":{{request}}}""";
        Assert.Equal(0, mate.Do("clan/match/ready", wanted).GetInt("code"));
        var later = Server.GetTime() + 60;
        RunUntil(() => Server.GetTime() > later);
        Assert.False(waiting.IsCompleted);

        if (leaves)
            chat.Dispose();
        else
            mate.Do("clan/match/readyCancel", wanted);
        Assert.True(Run(waiting).Success);
        mate.Do("clan/getClanCache");
        Assert.False(mate.Records.Get<RMClanCache>().IsBattleRequestReady(request));
    }

    [Fact]
    public void A_clan_gives_the_cards_that_somebody_asks_for_and_races_against_others()
    {
        var alone = new Member(this, "alone");
        JsonData? clans = null;
        RunUntil(() => (clans = alone.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!).Count > 3);
        alone.Do("clan/requestJoin", $$"""{"id_clan":{{clans![0]!.GetInt("id_clan")}},"request_msg":""}""");
        alone.Change(player => (player.User.Level, player.Cards[Rare].Level) = (5, 3));
        Assert.Equal(0, alone.Do("clan/card/request", $$"""{"id_card":{{Rare}}}""").GetInt("code"));
        var asked = Server.Do(() => Server.Clans.Find(Server.GetPlayer(alone.Id).User.ClanId)!.Requests.Last(row => row.CardId == Rare));
        RunUntil(() => Server.Do(() => asked.ResponseCount == asked.RequestCount));

        var ranking = alone.Do("clan/racetrack/rank")["extra_data"]!["nklist_clan_racetrack_rank"]!;
        Assert.InRange(ranking.Items.Count(static clan => clan!.GetInt("score") > 0), 2, 100);

        var own = alone.Do("clan/getClanInfo", $$"""{"id_clan":{{clans[0]!.GetInt("id_clan")}}}""")["extra_data"]!;
        Assert.InRange(own["clan"]!.GetInt("score"), 1, int.MaxValue);
        Assert.Equal(own["clan"]!.GetInt("score"), own["nklist_clan_member"]!.Items.Sum(static member => member!.GetInt("score")));
    }

    [Fact]
    public void In_each_clan_somebody_asks_for_cards_in_the_middle_of_the_week()
    {
        var guest = new Member(this, "guest");
        AwaitAll();
        foreach (var clan in Server.Do(() => Server.Clans.All.ToArray()))
        {
            guest.Change(player => player.Enter(clan));
            Await(guest, "clan/readBoard", () => Server.Do(() => clan.Requests.Any(static request => request.CardId > 0)));
        }
    }

    [Fact]
    public void Whoever_leads_the_ranking_has_climbed_there_and_stands_in_the_news_of_the_season()
    {
        var first = new Member(this, "first");
        AwaitAll();
        Assert.InRange(GetBest(first).Count, 51, 100);
        Assert.Empty(first.Records.Get<RMCrownRecord>());
        Assert.InRange(GetBest(first)[0]!.GetInt("crown"), 2900, 5900);

        for (var day = 0; day < 24; day++)
            Clock.Advance(86_400_000);
        first.Do("season/info"); // somebody who never logs in again sees them go on, too
        RunUntil(() => GetBest(first)[0]!.GetInt("crown") >= CrownRecords.Crowns[0]);
        first.Do("season/info");
        var second = new Member(this, "second");
        foreach (var player in (Member[])[first, second])
        {
            var record = Assert.Single(player.Records.Get<RMCrownRecord>());
            Assert.Equal(CrownRecords.Crowns[0], record.Crown);
            var arrived = GetBest(player).Items.Where(static best => best!.GetInt("crown") >= CrownRecords.Crowns[0]);
            Assert.Contains(record.UserId, arrived.Select(static best => best!.GetInt("id_user")));
        }

        static JsonData GetBest(Member player) =>
            player.Do("season/ranking/crown", """{"prev":0}""")["extra_data"]!["ranking_crown"]!["top100"]!;
    }

    /// <summary>Waits until all who live here have moved in.</summary>
    private void AwaitAll()
    {
        var file = Path.Join(System.AppContext.BaseDirectory, "content", "server", "residents.json");
        var about = VornJsonMapper.ToObject(File.ReadAllText(file))!;
        var all = about["alone"]!.Count + about["clans"]!.Items.Sum(static clan => clan!["members"]!.Count);
        RunUntil(() => Server.Do(() => Server.Players.All.Count(Residents.IsOne)) == all);
    }

    /// <summary>Asks until there is an answer to something else.</summary>
    private void Await(Member player, string path, System.Func<bool> isThere) =>
        RunUntil(() =>
        {
            if (isThere())
                return true;

            player.Do(path, """{"last_cached_id_msg":0,"list_id_msg":[]}""");
            return false;
        });
}
