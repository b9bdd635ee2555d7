namespace Vorn.Tiel.Server;

using System;
using System.IO;
using System.Linq;
using System.Net.WebSockets;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Players who have to do with each other, each as their client's records see it.</summary>
public sealed class ClanTests : ServerTest
{
    private const string Club =
        """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":3,"join_limit":0,"clan_banner":"","clan_notice":""}""";

    [Fact]
    public void A_clan_hears_who_has_come_to_the_leagues()
    {
        var master = new Member(this, "master");
        master.Do("clan/createNewClan", Club);
        foreach (var crowns in (int[])[3500, 100, 100, 3400])
            Server.Do(() => new Crowns(Server, Server.GetPlayer(1)).Change(crowns));
        master.Records.Get<RMClanMessageList>().SetCanInsert(id => id == 1);
        master.Do("clan/readBoard", """{"last_cached_id_msg":0,"list_id_msg":[]}""");
        Assert.Equal(
            [EClanMessageType.Create, EClanMessageType.EnterLeague, EClanMessageType.EnterMaxLeague],
            master.Records.Get<RMClanMessageList>().Select(message => message.MessageType)
        );
    }

    [Fact]
    public void A_clan_is_founded_found_joined_talked_in_and_handed_over()
    {
        var (master, other) = (new Member(this, "master"), new Member(this, "other"));
        master.Clan.DonatePoint.Value = 600; // of a clan they were in before
        Assert.Equal(0, master.Do("clan/createNewClan", Club).GetInt("code"));
        Assert.Equal(0, master.Clan.DonatePoint.Value);
        Assert.Equal((1, "Hedgehogs"), (master.Records.Get<RMUser>().ClanId.CurrentValue, master.Clan.ClanName.CurrentValue));

        Assert.Equal(
            "Hedgehogs",
            other.Do("clan/searchClan", """{"clan_name":"hedge"}""")["extra_data"]!["nklist_clan"]![0]!["clan_name"]!.GetString()
        );
        other.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Assert.Equal(ApiCode.NotPossible, other.Do("clan/acceptRequestJoin", """{"id_user":2}""").GetInt("code"));
        master.Do("clan/getStandbyMemberInfo");
        Assert.Equal([2], master.Records.Get<RMClanStandbyMemberList>().Container.Keys);
        master.Do("clan/acceptRequestJoin", """{"id_user":2}""");
        Assert.Equal((2, 0), (master.Clan.MemberCount.CurrentValue, master.Records.Get<RMClanStandbyMemberList>().Container.Count));

        // The other one hears of it with whatever they ask next.
        Assert.Equal(
            (int)EOfflineEvent.ClanRequestJoinAccepted,
            other.Do("quest/info")["data"]!["nklist_offline_event"]![0]!.GetInt("type")
        );
        Assert.Equal((1, 2), (other.Records.Get<RMUser>().ClanId.CurrentValue, other.Clan.MemberCount.CurrentValue));
        Assert.Null(other.Do("quest/info")["data"]!.GetValue("nklist_offline_event"));

        master.Do("clan/writeBoard", """{"msg":"Hello!"}""");
        other.Records.Get<RMClanMessageList>().SetCanInsert(id => id == 1);
        other.Do("clan/readBoard", """{"last_cached_id_msg":0,"list_id_msg":[]}""");
        Assert.Equal(
            [EClanMessageType.Create, EClanMessageType.Join, EClanMessageType.Chatting],
            other.Records.Get<RMClanMessageList>().Select(message => message.MessageType)
        );

        master.Do("clan/send-mail", """{"title":"Race","msg":"Today!\nEverybody!"}""");
        var mail = Assert.Single(master.Records.Get<RMMailBox>().Container.Values);
        Assert.Equal(("Today!\nEverybody!", "Hedgehogs"), (mail.CustomText, mail.GetMetaData<MetaSimpleUser>()!.ClanName));
        Assert.Equal(ApiCode.NotPossible, master.Do("mailbox/receive", $$"""{"id_mail":{{mail.MailId}}}""").GetInt("code")); // nothing is in it

        master.Do("clan/leave");
        Assert.Equal((0, false), (master.Records.Get<RMUser>().ClanId.CurrentValue, master.Clan.IsValid));
        other.Do("clan/getEgoClanInfo");
        Assert.Equal(EClanMemberGrade.Master, other.Records.Get<RMClanMemberList>().Container[2].MemberGrade.CurrentValue);
        other.Do("clan/leave");
        Assert.Equal(0, master.Do("clan/showRecommendClan")["extra_data"]!["nklist_clan"]!.Count);
    }

    [Fact]
    public void A_clan_goes_to_whoever_is_next_in_rank_and_only_elders_send_others_away()
    {
        var (master, second, third) = (new Member(this, "master"), new Member(this, "second"), new Member(this, "third"));
        master.Do("clan/createNewClan", Club.Replace("\"join_method\":3", "\"join_method\":0"));
        foreach (var member in (Member[])[second, third])
        {
            Clock.Advance(3_600_000);
            member.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        }

        Assert.Equal(ApiCode.NotPossible, second.Do("clan/banMember", $$"""{"id_user":{{third.Id}}}""").GetInt("code"));
        master.Do("clan/changeMemberGrade", $$"""{"id_user":{{second.Id}},"grade":{{(int)EClanMemberGrade.Elder}}}""");
        Assert.Equal(ApiCode.NotPossible, second.Do("clan/banMember", $$"""{"id_user":{{master.Id}}}""").GetInt("code"));
        master.Do("clan/leave");
        Server.Do(() => Assert.Equal(EClanMemberGrade.Master, Server.Clans.Find(1)!.GetGrade(second.Id)));
    }

    [Fact]
    public void Nobody_gets_into_a_second_clan()
    {
        var (master, rival, other) = (new Member(this, "master"), new Member(this, "rival"), new Member(this, "other"));
        master.Do("clan/createNewClan", Club);
        rival.Do("clan/createNewClan", Club.Replace("\"join_method\":3", "\"join_method\":0").Replace("Hedgehogs", "Hares"));
        other.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        other.Do("clan/requestJoin", """{"id_clan":2,"request_msg":""}""");
        Assert.Equal(ApiCode.NotPossible, master.Do("clan/acceptRequestJoin", $$"""{"id_user":{{other.Id}}}""").GetInt("code"));
        Server.Do(() => Assert.Equal([1, 2], Server.Clans.All.Select(static clan => clan.Members.Count)));
    }

    [Fact]
    public void Members_give_each_other_cards_and_gold()
    {
        var (asker, giver) = (new Member(this, "asker"), new Member(this, "giver"));
        asker.Do("clan/createNewClan", Club.Replace("\"join_method\":3", "\"join_method\":0"));
        giver.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Clock.Advance(4 * 3600 * 1000);
        const int idCard = 11001;
        asker.Change(player => player.User.Level = 5);
        giver.Change(player => (player.Cards[idCard].Count, player.ThisSeason.Pass) = (9, true));

        asker.Do("clan/card/request", $$"""{"id_card":{{idCard}}}""");
        Assert.Equal(ApiCode.NotPossible, asker.Do("clan/card/request", $$"""{"id_card":{{idCard}}}""").GetInt("code"));
        var request = Assert.Single(asker.Records.Get<RMClanRequestList>().Container.Values);
        var donate = $$"""{"req_sn":{{request.RequestId}}}""";
        Assert.Equal(ApiCode.NotPossible, asker.Do("clan/card/donate", donate).GetInt("code"));

        // The first copy is the card itself, and beginners give none.
        giver.Change(player => (player.User.Level, player.Cards[idCard].Count) = (5, 1));
        Assert.Equal(ApiCode.NotEnough, giver.Do("clan/card/donate", donate).GetInt("code"));
        giver.Change(player => (player.User.Level, player.Cards[idCard].Count) = (1, 9));
        Assert.Equal(ApiCode.NotPossible, giver.Do("clan/card/donate", donate).GetInt("code"));
        giver.Change(player => player.User.Level = 5);
        var before = giver.Records.Get<RMUser>().Gold.CurrentValue;
        var given = 0;
        while (giver.Do("clan/card/donate", donate).GetInt("code") == 0)
            given++;
        Assert.InRange(given, 1, 8);
        giver.Change(player => Assert.Equal(9 - given, player.Cards[idCard].Count));
        Assert.True(giver.Records.Get<RMUser>().Gold.CurrentValue > before);
        Assert.Equal(given, giver.Records.Get<RMClanRequestList>().Container[request.RequestId].MyResponseCount.CurrentValue);

        // Whoever wasn't there then hears of it when they come.
        using var chat = Run(Chat.Join(Server, asker.Token));
        Assert.Equal("guarantee", Run(chat.Expect("notice_event"))["request"]!.GetString());
        var had = asker.Records.Get<RMCard>().GetValue(idCard).Count.CurrentValue;
        asker.Do("guarantee/check");
        asker.Do("guarantee/check");
        Assert.Equal(had + given, asker.Records.Get<RMCard>().GetValue(idCard).Count.CurrentValue);

        // A season's pass brings gold for everybody.
        giver.Do("clan/getEgoClanInfo");
        asker.Do("clan/req-info", """{"list_req_sn":[1,2]}""");
        before = asker.Records.Get<RMUser>().Gold.CurrentValue;
        asker.Do("clan/reward/pass-gold-gift", """{"req_sn":2}""");
        Assert.Equal(ApiCode.NotPossible, asker.Do("clan/reward/pass-gold-gift", """{"req_sn":2}""").GetInt("code"));
        Assert.Equal(before + 200, asker.Records.Get<RMUser>().Gold.CurrentValue);

        // The client counts how many were taken, to say when there are no more.
        Assert.Equal((1, 0), (CountGifts(asker), CountGifts(giver)));

        // Nobody gives to somebody who is gone. What those have given stays.
        asker.Do("clan/leave");
        Assert.Equal([2], Server.Do(() => Server.Clans.Find(1)!.Requests.Where(IsOpen).Select(static open => open.RequestId).ToArray()));
        bool IsOpen(ClanRequestRecord open) => open.ExpireTime >= Server.GetTime();
        static int CountGifts(Member member) => member.Records.Get<RMSeason>().GetValue(1).PassGift;
    }

    [Fact]
    public void Members_see_each_other_in_the_chat_and_what_is_written_there()
    {
        var (master, other) = (new Member(this, "master"), new Member(this, "other"));
        master.Do("clan/createNewClan", Club.Replace("\"join_method\":3", "\"join_method\":0"));
        using var here = Run(Chat.Join(Server, master.Token));
        Run(here.Expect("login_success"));
        Run(here.Expect("room_join"));

        using var there = Run(Chat.Join(Server, other.Token));
        Run(there.Expect("login_success"));
        other.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Assert.Equal(2, Run(here.Expect("room_join")).GetInt("id_user"));
        Assert.Equal("clan@ch_1", Run(there.Expect("room_join"))["room"]!.GetString());
        Run(there.Say("user_list", new JsonData { ["room"] = "clan@ch_1" }));
        Assert.Equal([1, 2], Run(there.Expect("online_user_list"))["user_list"]!.GetString().Split(';').Select(int.Parse).Order());

        master.Do("clan/writeBoard", """{"msg":"Hello!"}""");
        other.Records.Get<RMClanMessageList>().SetCanInsert(id => id == 1);
        other.Records.UpdateFromJson(Run(there.Expect("response_data")));
        Assert.Equal("Hello!", Assert.Single(other.Records.Get<RMClanMessageList>()).Message);

        master.Do("clan/banMember", """{"id_user":2}""");
        Run(there.Expect("room_leave"));
        Assert.Equal(2, Run(here.Expect("disconnect")).GetInt("id_user"));
    }

    [Fact]
    public void Whoever_ends_the_server_with_their_window_was_there_until_then()
    {
        var owner = new Member(this, "owner");
        using var chat = Run(Chat.Join(Server, owner.Token));
        Run(chat.Expect("login_success"));
        owner.Change(player => player.Notes.LoginTime -= 7200);
        Server.Dispose();
        Server = StartServer();
        Assert.InRange(Server.Do(() => Server.GetPlayer(owner.Id).Notes.LoginTime), Server.GetTime() - 100, Server.GetTime());
    }

    [Fact]
    public void Pages_of_a_browser_and_strangers_are_kept_out_of_the_chat()
    {
        using var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader("Origin", "http://example.org");
        Assert.Throws<WebSocketException>(() =>
            Run(socket.ConnectAsync(new Uri(Chat.GetAddress(Server)), TestContext.Current.CancellationToken))
        );

        using var stranger = Run(Chat.Join(Server, "1.made-up"));
        Run(stranger.Expect("login_fail"));
    }

    [Fact]
    public void The_best_are_ranked_and_whoever_gave_up_begins_anew()
    {
        var (first, second) = (new Member(this, "first"), new Member(this, "second"));
        first.Change(player => player.ThisSeason.Crown = 50);
        second.Change(player => player.ThisSeason.Crown = 70);
        var ranks = first.Do("season/ranking/crown", """{"prev":0}""")["extra_data"]!["ranking_crown"]!;
        Assert.Equal((2, 50), (ranks.GetInt("my_rank"), ranks.GetInt("my_crown")));
        Assert.Equal([2, 1], ranks["top100"]!.Items.Select(row => row!.GetInt("id_user")));

        Befriend(first.Id, second.Id);
        second.Do("friend/info");
        second.Do("clan/createNewClan", Club);
        second.Do("user/deactivate");
        Server.Do(() => Assert.Equal((0, true), (Server.GetPlayer(first.Id).Friends.Count, Server.Clans.Find(1)!.IsOver)));
        Assert.Equal(ApiCode.NoSession, second.Do("user/getInfo").GetInt("code"));
        Assert.Equal(1, first.Do("season/ranking/crown", """{"prev":0}""")["extra_data"]!["ranking_crown"]!["top100"]!.Count);
        Assert.Equal(3, new Member(this, "second").Id);
    }

    [Fact]
    public void No_clan_waits_for_a_player_who_is_gone()
    {
        var (founder, guest) = (new Member(this, "founder"), new Member(this, "guest"));
        founder.Do("clan/createNewClan", Club);
        guest.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Assert.Single(Server.Do(() => Server.Clans.Find(1)!.Applicants.ToArray()));
        guest.Do("user/deactivate");
        Assert.Empty(Server.Do(() => Server.Clans.Find(1)!.Applicants.ToArray()));
    }

    [Fact]
    public void What_was_written_for_two_players_is_finished_after_a_crash()
    {
        var (one, other) = (new Member(this, "one"), new Member(this, "other"));
        var path = Path.Join(Folder, "players", "1.json");
        var (old, rich) = (File.ReadAllText(path), "");
        one.Change(player => player.User.Gold = 77);
        rich = File.ReadAllText(path);
        File.WriteAllText(path, old);

        // The server died after it had written both down together, and before it had put them in their places.
        Server.Dispose();
        File.WriteAllText(Path.Join(Folder, "unfinished.json"), new JsonData { ["players/1.json"] = rich }.ToJson());
        Server = StartServer();
        Assert.Equal(77, one.Do("user/getInfo")["data"]!["user"]!.GetInt("gold"));
        Assert.False(File.Exists(Path.Join(Folder, "unfinished.json")));

        one.Do("friend/invite", $$"""{"target_tag":"","target_id_user":{{other.Id}}}""");
        Assert.Equal(1, other.Do("friend/info")["data"]!["nklist_offline_event"]!.Count);
        Assert.Equal(["@load"], other.Do("user/getInfo")["data"]!["list_friend"]!.Members.Keys);
        Assert.Equal([0, ApiCode.NotPossible], Enumerable.Range(0, 2).Select(_ => Remove())); // strangers aren't told of each other
        other.Change(static player => Assert.Empty(player.Friends));

        int Remove() => one.Do("friend/remove", $$"""{"target_id_user":{{other.Id}}}""").GetInt("code");
    }
}
