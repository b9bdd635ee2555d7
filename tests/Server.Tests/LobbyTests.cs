namespace Vorn.Tiel.Server;

using System.Threading;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.HostRender.System.Client;

public sealed class LobbyTests : ServerTest
{
    [Fact]
    public void A_player_can_stop_looking_for_an_opponent_and_look_again()
    {
        var player = Enter("one");
        Run(player.Game.WaitForLobbyClientLogin(CancellationToken.None));
        using var patience = new CancellationTokenSource();
        var looking = player.Game.RequestMatching(GameMode.pvp_random, patience.Token);
        RunUntil(() => Stage.Time.FrameCount % 10 == 0);
        patience.Cancel();
        RunUntil(() => looking.IsCompleted);
        Assert.True(looking.IsCanceled);

        var host = Run(player.Match());
        Assert.False(host.Invalid);
        Assert.True(Run(player.Match()).Invalid); // one battle at a time
        Assert.Equal(host, Run(player.Game.RequestReconnectHost(host.BattleId, CancellationToken.None)));
    }

    [Fact]
    public void Friends_invite_each_other_refuse_and_accept()
    {
        var (host, guest) = (Enter("one"), Enter("other"));
        Run(host.Game.WaitForLobbyClientLogin(CancellationToken.None));
        Run(guest.Game.WaitForLobbyClientLogin(CancellationToken.None));

        var first = host.Game.RequestPrivateRoomEx(GameMode.pvp_friend, guest.Id, "Play?", CancellationToken.None);
        RunUntil(() => guest.Lobby.LastReceivedEvent is not null);
        var invitation = guest.Lobby.LastReceivedEvent!;
        Assert.Equal(
            (host.Id, "Player1", "Play?", 11001),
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
