namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Threading;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;

/// <summary>What one client can't take from the others, however much it asks for.</summary>
public sealed class LimitTests : ServerTest
{
    [Fact]
    public void Nobody_hurries_or_halts_a_battle()
    {
        var player = Enter("one");
        var host = Run(player.Match());
        Run(player.Play(host, Meddle, endurance: 0));

        void Meddle()
        {
            player.Game.ChangeSpeed(2000);
            player.Game.CheatPauseGame(true);
            Assert.Equal((1000, 0), (player.Game.ExtGameData!.TickPerSec, player.Game.ExtGameData.GetSyncData().IsPaused));
            if (player.Game.GameData!.Tick > 2000)
                player.Game.RequestSurrender();
        }
    }

    public static readonly TheoryData<GameMode, Type, int> Noises = new()
    {
        { GameMode.pvp_random, typeof(EventSendEmoticon), Limits.GreetingsPerSecond },
        { GameMode.pvp_random, typeof(EventSendDialog), Limits.GreetingsPerSecond },
        { GameMode.inf_random, typeof(EventChangeFastMode), Limits.BattleRequestsPerSecond },
    };

    [Theory]
    [MemberData(nameof(Noises))]
    public void A_flood_of_requests_reaches_nobody_in_a_battle(GameMode mode, Type noise, int perSecond)
    {
        using var events = new HREventSystem();
        var heard = new Listener();
        events.RegisterEvent(noise, heard);
        var player = Enter("one");
        var host = Run(player.Match(mode));
        var (sent, begin) = (0, 0L);
        Run(player.Play(host, Shout, endurance: 0));
        var seconds = Clock.GetElapsedTime(begin).TotalSeconds;
        Assert.InRange(heard.Count, 1, (int)((1 + seconds) * perSecond)); // a second's worth may come at once
        Assert.True(sent > 2 * heard.Count);

        void Shout()
        {
            if (player.Game.GameData!.Tick > 2000)
            {
                player.Game.RequestSurrender();
                return;
            }

            if (sent == 0)
                begin = Clock.GetTimestamp();
            for (var i = 0; i < 20; i++, sent++)
                if (noise == typeof(EventSendEmoticon))
                    player.Game.RequestSendEmotion(1);
                else if (noise == typeof(EventSendDialog))
                    player.Game.RequestSendDialog(1);
                else
                    player.Game.RequestChangeFastMode(sent % 2);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Strangers_make_room_for_each_other_and_none_stays(bool isLobby)
    {
        var player = Enter("one");
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        var port = isLobby ? Server.Lobby.EndPoint : Server.Battles.EndPoint;
        var strangers = Enumerable.Range(0, Limits.Strangers + 5).Select(_ => Connect(port)).ToArray();
        Patience.WaitUntil(() => strangers.Count(IsOpen) == Limits.Strangers);

        Clock.Advance((int)Limits.StrangersPatience.TotalMilliseconds);
        Patience.WaitUntil(() => !strangers.Any(IsOpen));
        Assert.Equal(UserReportedState.OutGame, Server.Lobby.GetUserState(player.Id));
        foreach (var stranger in strangers)
            stranger.Dispose();

        static bool IsOpen(Socket socket) => !socket.Poll(0, SelectMode.SelectRead);
    }

    [Fact]
    public void Whoever_asks_and_does_not_read_is_let_go_before_the_answers_fill_the_memory()
    {
        using var stranger = Connect(Server.Battles.EndPoint);
        var ping = SendPacket.Create(CommonMsgType.Ping, new byte[60_000]).ToArray();
        var sent = 0L;
        Assert.Throws<SocketException>(() =>
        {
            for (; sent < 50_000_000; sent += ping.Length)
                stranger.Send(ping);
        });
    }

    [Fact]
    public void Nobody_keeps_the_tables_busy_by_asking_for_one_again_and_again()
    {
        var name = Ask("consts/getHashList", "{}")["data"]!["list_hash"]![0]!["name"]!.ToJson();
        Assert.Equal(0, Ask("consts/getTable", $$"""{"table":[{"name":{{name}}}]}""").GetInt("code"));
        Assert.Equal(ApiCode.NotPossible, Ask("consts/getTable", $$"""{"table":[{"name":{{name}}},{"name":{{name}}}]}""").GetInt("code"));
    }

    [Fact]
    public void What_clients_leave_with_the_server_does_not_grow_without_end()
    {
        var player = new Member(this, "one");
        var text = $"{{{new string(' ', 20_000)}}}";
        Assert.Equal([0, 0, 0, ApiCode.NotPossible], Enumerable.Range(0, 4).Select(Leave));
        Assert.Equal(0, Leave(0)); // in the place of what was there

        int Leave(int key) => player.Do("clientCache/set", $$"""{"list_client_cache":{"key {{key}}":"{{text}}"} }""").GetInt("code");
    }

    [Theory]
    [InlineData("mailbox", "{}", Limits.RequestsPerTenSeconds)]
    [InlineData("clan/writeBoard", """{"msg":"Buy!"}""", Limits.LinesPerTenSeconds)]
    [InlineData("clan/invite", """{"id_user":2}""", Limits.ApproachesPerMinute)]
    public void Whoever_does_not_stop_has_to_rest(string path, string body, int most)
    {
        var (elder, _) = (new Member(this, "elder"), new Member(this, "other"));
        Found(elder);
        var granted = 0;
        while (Ask() == 0)
            granted++;
        Assert.InRange(granted, most - 3, most); // to come takes some requests, too
        Clock.Advance(10_000);
        Assert.Equal(0, Ask());

        int Ask() => elder.Do(path, body).GetInt("code");
    }

    [Theory]
    [InlineData("friend/invite", "friend/remove", """{"target_tag":"","target_id_user":1}""")]
    [InlineData("clan/requestJoin", "clan/leave", """{"id_clan":1,"request_msg":""}""")]
    public void Many_strangers_reach_a_player_or_a_clan_no_more_often_than_one(string come, string go, string target)
    {
        Found(new Member(this, "one"));
        var reached = 0;
        foreach (var stranger in new[] { new Member(this, "other"), new Member(this, "third") })
            for (; stranger.Do(come, target).GetInt("code") == 0; reached++)
                stranger.Do(go, target);

        Assert.Equal(Limits.ApproachesPerMinute, reached);
    }

    [Fact]
    public void What_strangers_do_is_told_to_nobody_whose_friends_they_want_to_be()
    {
        var (player, stranger) = (new Member(this, "one"), new Member(this, "other"));
        using var chat = Run(Chat.Join(Server, player.Token));
        Run(chat.Expect("login_success"));
        var target = $$"""{"target_tag":"","target_id_user":{{player.Id}}}""";
        stranger.Do("friend/invite", target);
        Server.Lobby.TellFriends(stranger.Id);
        stranger.Do("friend/remove", target);

        List<string> told = [];
        while (!told.Contains("@delete"))
            told.AddRange(Run(chat.Expect("response_data")).GetValue("list_friend")?.Members.Keys ?? []);
        Assert.Equal(["@insert", "@delete"], told);
    }

    [Fact]
    public void Nobody_looks_up_more_players_than_there_can_be_friends()
    {
        var player = new Member(this, "one");
        Assert.Equal(0, LookUp(1000));
        Assert.Equal(HttpStatusCode.BadRequest, Assert.Throws<HttpRequestException>(() => LookUp(Limits.Tokens)).StatusCode);

        int LookUp(int count) =>
            player
                .Do("open/user/getOnlineStatus", $$"""{"list_id_user":[{{string.Join(',', Enumerable.Range(1, count))}}]}""")
                .GetInt("code");
    }

    [Fact]
    public void Members_say_only_emoticons_that_they_have()
    {
        var member = new Member(this, "one");
        Found(member);
        Assert.Equal(
            [0, ApiCode.NotPossible],
            new[] { 1, 9999 }.Select(id => member.Do("clan/write-board-emote", $$"""{"msg":"{{id}}"}""").GetInt("code"))
        );
    }

    private static void Found(Member elder) =>
        elder.Do(
            "clan/createNewClan",
            """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}"""
        );

    [Fact]
    public void Of_each_invitation_one_waits()
    {
        var (elder, other) = (new Member(this, "elder"), new Member(this, "other"));
        Found(elder);
        for (var i = 0; i < 3; i++)
        {
            elder.Do("clan/invite", $$"""{"id_user":{{other.Id}}}""");
            elder.Do("friend/invite", $$"""{"target_tag":"","target_id_user":{{other.Id}}}""");
            elder.Do("friend/remove", $$"""{"target_id_user":{{other.Id}}}""");
        }

        Assert.Equal(2, other.Do("friend/info")["data"]!["nklist_offline_event"]!.Count);
    }

    private static Socket Connect(IPEndPoint port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { SendTimeout = 60_000 };
        socket.Connect(port);
        return socket;
    }

    private sealed class Listener : IHREventListener
    {
        public int Count { get; private set; }

        public void OnEvent(IHREvent hrEvent) { }

        public void OnMessageEvent(IMessage message) => Count++;
    }
}
