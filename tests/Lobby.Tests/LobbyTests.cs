namespace Vorn.Tiel.Server;

using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;

public sealed class LobbyTests : ServerTest
{
    [Fact]
    public void A_player_can_stop_looking_for_an_opponent_and_look_again()
    {
        var (player, other) = (Enter("one"), Enter("other"));
        foreach (var visitor in new[] { player, other })
            Run(visitor.Game.WaitForLobbyClientLogin(CancellationToken.None));
        using var patience = new CancellationTokenSource();
        var looking = player.Game.RequestMatching(GameMode.pvp_random, patience.Token);
        RunUntil(() => Stage.Time.FrameCount % 10 == 0);
        patience.Cancel();
        RunUntil(() => looking.IsCompleted);
        Assert.True(looking.IsCanceled);

        var host = Run(player.Match());
        Assert.False(host.Invalid);
        Assert.True(Run(player.Match()).Invalid); // one battle at a time
        Assert.Equal(host.BattleId, Ask("user/getInfo", "{}", player.Token)["extra_data"]!["battle_info"]!.GetInt("id_battle"));
        Assert.Equal(host, Run(player.Game.RequestReconnectHost(host.BattleId, CancellationToken.None)));
    }

    [Fact]
    public void Whoever_gives_up_when_an_opponent_is_found_still_gets_to_the_battle()
    {
        var (first, late) = (Enter("one"), Enter("two"));
        Run(late.Game.WaitForLobbyClientLogin(CancellationToken.None));
        var looking = first.Match();
        Task<HostInfo> found;
        do
        {
            found = late.Game.RequestMatching(GameMode.pvp_random, new CancellationToken(true));
            RunUntil(() => found.IsCompleted);
        } while (found.IsCanceled); // before the first one has asked
        var host = Run(found);
        Assert.False(host.Invalid);
        Assert.Equal(host.BattleId, Run(looking).BattleId);
    }

    [Fact]
    public void Whoever_loses_the_line_while_their_battle_begins_finds_it_with_the_next_one()
    {
        var player = Enter("one");
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        var (one, other) = Server.Do(() => Server.PrepareBattle(GameMode.pvp_random, player.Id, null));
        var battle = Server.Battles.Start(GameMode.pvp_random, one, other);
        Server.Lobby.Close(player.Id);
        Assert.Equal(battle.ServiceId, Run(Search()).BattleId);

        async Task<HostInfo> Search()
        {
            Assert.True((await player.Game.RequestMatching(GameMode.pvp_random, CancellationToken.None)).Invalid);
            return await player.Game.FindLostBattle(CancellationToken.None);
        }
    }

    [Fact]
    public void Whose_battle_is_gone_with_its_server_is_told_so_by_the_next_one()
    {
        var player = Enter("one");
        var host = Run(player.Match());
        Run(player.Game.StartGameAndWaitForDataInit(host, player.Id, false));
        List<int> told = [];
        using var listening = player.Game.OnClientError.Subscribe(told.Add);

        Server.Dispose();
        player.Game.StopGame(false);
        Assert.False(Run(player.Game.Reconnect()));

        Directory.Delete(Path.Join(Folder, "battles"), true);
        Server = StartServer();
        Run(player.Game.Reconnect());
        RunUntil(() => told.Count > 0);
        Assert.Equal([ApiCode.NoSuchBattle], told);
    }

    [Fact]
    public void Whoever_searches_for_two_battles_at_once_finds_one()
    {
        var (greedy, second, third) = (Enter("one"), Enter("two"), Enter("three"));
        foreach (var player in new[] { greedy, second, third })
            Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Assert.Equal([0, 0], new[] { Search(second, GameMode.pvp_random), Search(third, GameMode.inf_random) }.Select(task => Run(task)));

        Task<int>[] answers = [Search(greedy, GameMode.pvp_random), Search(greedy, GameMode.inf_random)];
        Assert.Equal(0, Run(answers[0]));
        Assert.NotEqual(0, Run(answers[1])); // says the lobby, or the client if it has heard of the battle already
    }

    private static Task<int> Search(Visitor player, GameMode mode) =>
        player.Lobby.RequestMatchingObservable(mode).FirstAsync(CancellationToken.None);

    [Fact]
    public void Whoever_searches_anew_waits_anew_for_people()
    {
        var (player, other) = (Enter("one"), Enter("other"));
        foreach (var visitor in new[] { player, other })
            Run(visitor.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Run(Search(player, GameMode.pvp_random));
        Clock.Advance(2500);
        Run(player.Lobby.RequestCancelMatchingObservable().FirstAsync(CancellationToken.None));
        var begin = Clock.GetTimestamp();
        Run(Search(player, GameMode.pvp_random));
        RunUntil(() => Clock.GetElapsedTime(begin).TotalSeconds > 2);
        Assert.Null(Server.Battles.FindOf(player.Id));
        RunUntil(() => Server.Battles.FindOf(player.Id) is not null);
    }

    [Fact]
    public void An_invitation_ends_with_the_game_of_whoever_was_invited()
    {
        var (host, guest) = EnterFriends();
        var waiting = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "Play?", CancellationToken.None);
        RunUntil(() => guest.Lobby.LastReceivedEvent is not null);
        guest.Lobby.Dispose();
        Assert.Equal(PrivateRoomCancelReason.TargetNotAvailable, Run(waiting).CancelReason);
    }

    [Fact]
    public void Strangers_invite_nobody()
    {
        var (host, guest) = EnterFriends();
        Server.Do(() => Server.GetPlayer(host.Id).Friends.Clear());
        Assert.False(Run(host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "Play?", CancellationToken.None)).Success);
        Assert.Null(guest.Lobby.LastReceivedEvent);
    }

    [Fact]
    public void Friends_invite_each_other_refuse_and_accept()
    {
        var (host, guest) = EnterFriends();

        var first = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "Play?", CancellationToken.None);
        RunUntil(() => guest.Lobby.LastReceivedEvent is not null);
        var invitation = guest.Lobby.LastReceivedEvent!;
        Assert.Equal(
            (host.Id, "Tiel1", "Play?", 11001),
            (invitation.UserId, invitation.NickName, invitation.Message, invitation.Preset.D01)
        );
        guest.Lobby.RequestRejectRoomInvitation(invitation.RoomId, PrivateRoomCancelReason.RejectByTargetUser);
        Assert.Equal(PrivateRoomCancelReason.RejectByTargetUser, Run(first).CancelReason);

        var isReady = false;
        using var ready = host.Lobby.OnReadyRoomEvent.Subscribe(told => isReady = told is { Nick: "Eva", Pass: true });
        var second = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "Now?", CancellationToken.None);
        RunUntil(() => guest.Lobby.LastReceivedEvent!.Message == "Now?");
        guest.Lobby.RequestReadyRoom(guest.Lobby.LastReceivedEvent!.RoomId, host.Id, guest.Id, "Eva", 11001, true);
        RunUntil(() => isReady);
        var joining = Run(guest.Game.RequestJoinRoom(guest.Lobby.LastReceivedEvent!.RoomId, CancellationToken.None));
        Assert.Equal(joining.BattleId, Run(second).HostInfo.BattleId);

        var absent = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, 99, "", CancellationToken.None);
        Assert.False(Run(absent).Success);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Friends_who_invite_each_other_at_once_play(bool refusesFirst)
    {
        var (host, guest) = EnterFriends();

        var first = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "", CancellationToken.None);
        RunUntil(() => guest.Lobby.LastReceivedEvent is not null);
        if (refusesFirst)
            guest.Lobby.RequestRejectRoomInvitation(guest.Lobby.LastReceivedEvent!.RoomId, PrivateRoomCancelReason.TargetNotAvailable);
        var second = guest.Game.RequestPrivateRoomEx(GameMode.pvp_friend, host.Id, "", CancellationToken.None);
        Assert.Equal(Run(first).HostInfo.BattleId, Run(second).HostInfo.BattleId);
    }

    [Fact]
    public void An_invitation_is_taken_back_only_when_the_lobby_has_heard_of_it()
    {
        var (host, guest) = EnterFriends();
        ConcurrentQueue<string> faults = [];
        CommonLogger.SetLogger(
            (level, message) =>
            {
                if (level >= LogLevel.Error)
                    faults.Enqueue(message);
            },
            null
        );

        using var patience = new CancellationTokenSource();
        var waiting = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "Play?", patience.Token);
        Assert.True(Run(host.Game.RequestCancelPrivateRoom()));
        patience.Cancel();
        RunUntil(() => waiting.IsCompleted);
        CommonLogger.SetLogger(null, null);
        Assert.Empty(faults);
    }

    [Fact]
    public void Whoever_asks_the_clan_for_a_battle_gets_one_with_a_member()
    {
        var (host, guest, stranger) = (Enter("one"), Enter("other"), Enter("stranger"));
        foreach (var player in new[] { host, guest, stranger })
            Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Ask(
            "clan/createNewClan",
            """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""",
            host.Token
        );
        Ask("clan/requestJoin", """{"id_clan":1,"request_msg":""}""", guest.Token);

        var asked = 0;
        var waiting = host.Game.RequestPrivateRoomEx(GameMode.pvp_clan, 0, "Who dares?", CancellationToken.None);
        RunUntil(() => ReadBoard()[^1].GetInt("msg_type") == (int)EClanMessageType.Battle);
        var request = ReadRequest();
        Assert.Equal(("Who dares?", "pvp_clan"), (ReadBoard()[^1]["msg"]!.GetString(), request["game_mode"]!.GetString()));
        Assert.True(Run(stranger.Game.RequestJoinRoom(request.GetInt("id_room"), CancellationToken.None)).Invalid);
        var joining = Run(guest.Game.RequestJoinRoom(request.GetInt("id_room"), CancellationToken.None));
        Assert.Equal(joining.BattleId, Run(waiting).HostInfo.BattleId);
        Assert.Null(ReadRequest());
        RunUntil(() => ReadBoard()[^1].GetInt("msg_type") == (int)EClanMessageType.BattleEnd);

        JsonData[] ReadBoard() =>
            [
                .. Ask("clan/readBoard", """{"last_cached_id_msg":0,"list_id_msg":[]}""", guest.Token, ++asked)["data"]!["list_clan_msg"]![
                    "@insert"
                ]!.Items.Select(row => row!),
            ];

        JsonData ReadRequest() =>
            Ask("clan/req-info", """{"list_req_sn":[1]}""", guest.Token, ++asked)["data"]!["list_clan_req"]![
                "@load"
            ]!.Items.FirstOrDefault()!;
    }

    private (Visitor, Visitor) EnterFriends()
    {
        var (one, other) = (Enter("one"), Enter("other"));
        Befriend(one.Id, other.Id);
        Run(one.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Run(other.Game.WaitForLobbyClientLogin(CancellationToken.None));
        return (one, other);
    }

    [Fact]
    public void The_lobby_is_found_again_after_it_was_gone()
    {
        var player = Enter("one");
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        player.Lobby.CheatInduceDisconnect();
        RunUntil(() => player.Lobby.LobbyClientState == LobbyClientState.Disconnect);
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));

        var port = Server.Port;
        Server.Dispose();
        RunUntil(() => player.Lobby.LobbyClientState == LobbyClientState.Disconnect);
        Server = new GameServer(new ServerOptions(Folder) { Port = port, Time = Clock });
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
    }
}
