namespace Vorn.Tiel.Server;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Threading;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.SyncData.Data;

/// <summary>Brings players together: with each other, or with a computer player if nobody else comes.</summary>
internal sealed partial class LobbyServer : IDisposable
{
    /// <summary>A client says every 15 seconds at least that it is there.</summary>
    private static readonly TimeSpan SilenceLimit = TimeSpan.FromSeconds(40);

    private readonly GameServer server;
    private readonly BattleServer battles;
    private readonly ServerOptions options;

    /// <summary>Whoever holds it may ask the game server, never the other way round.</summary>
    private readonly Lock gate = new();
    private readonly ConcurrentDictionary<int, LobbySession> sessions = new();
    private readonly Dictionary<LobbySession, Search> waiting = [];

    /// <summary>Players whose battle is being prepared.</summary>
    private readonly HashSet<int> beginning = [];
    private readonly FrameListener listener;
    private readonly ITimer watch;

    public LobbyServer(GameServer server, BattleServer battles, ServerOptions options)
    {
        (this.server, this.battles, this.options) = (server, battles, options);
        listener = new FrameListener(
            Path.Join(options.Folder, "lobby.port"),
            server.Places,
            options.Time,
            link => new LobbySession(link, this, options.Time)
        );
        watch = options.Time.CreateTimer(_ => CloseSilent(), null, SilenceLimit / 4, SilenceLimit / 4);
    }

    public IPEndPoint EndPoint => listener.EndPoint;

    public void Dispose()
    {
        watch.Dispose();
        listener.Dispose();
        lock (gate)
            foreach (var session in sessions.Values)
                session.Close();
    }

    /// <summary>What a player is doing, as friends see it.</summary>
    public UserReportedState GetUserState(int idUser) =>
        sessions.TryGetValue(idUser, out var session) ? session.UserState
        : server.Residents is { } residents && server.Players.Find(idUser) is { } player && Residents.IsOne(player)
            ? residents.GetState(player)
        : UserReportedState.Offline;

    public void LogIn(LobbySession session, string sessionToken)
    {
        var crown = 0;
        var found = server.Do(() =>
        {
            var player = server.FindSession(sessionToken);
            crown = player?.Crown ?? 0;
            return player is null ? default(Caller?) : server.Acquaintances.Meet(player, sessionToken);
        });
        if (found is not { IdUser: var idUser } caller)
        {
            session.Refuse();
            return;
        }

        lock (gate)
        {
            if (sessions.TryRemove(idUser, out var old))
            {
                old.Close();
                RefuseInvitations(idUser);
            }

            sessions[idUser] = session;
            session.Welcome(
                caller,
                new LobbySyncData
                {
                    IdUser = idUser,
                    Crown = crown,
                    ClientState = (int)(beginning.Contains(idUser) ? ClientState.HostConnecting : ClientState.None),
                    HostData = battles.FindOf(idUser) is { } battle ? GetHost(battle, idUser) : new AssignedHostSyncData(),
                }
            );
        }
    }

    /// <summary>Ends a player's line.</summary>
    public void Close(int idUser)
    {
        if (sessions.TryGetValue(idUser, out var session))
            session.Close();
    }

    public void Leave(LobbySession session)
    {
        lock (gate)
        {
            waiting.Remove(session);
            CloseRoomsOf(session, PrivateRoomCancelReason.RoomMasterDisconnected);
            if (!sessions.TryRemove(new(session.IdUser, session)))
                return;

            RefuseInvitations(session.IdUser);
        }

        TellFriends(session.IdUser);
    }

    /// <summary>Friends see at once where a player is now.</summary>
    public void TellFriends(int idUser) => server.Do(() => new Friends(server, server.GetPlayer(idUser)).Tell());

    /// <summary>Looks for an opponent or partner; the battle's host is told later.</summary>
    public IMessage Match(LobbySession session, MatchKind kind)
    {
        lock (gate)
        {
            if (IsBusy(session))
                return Fail(ApiCode.AlreadyBusy);
            if (!kind.IsOpen || !server.Do(() => new Admission(server, server.GetPlayer(session.IdUser)).Allows(kind.Mode)))
                return Fail(ApiCode.NoSuchMode);

            if (waiting.FirstOrDefault(other => other.Value.Kind == kind).Key is { } partner)
            {
                waiting.Remove(partner);
                Begin(kind.Mode, partner, session);
                return new PacketSuccess();
            }

            var search = new Search(kind);
            waiting.Add(session, search);
            session.Update(data => data.ClientState = (int)ClientState.Matching);
            _ = AwaitPartner(session, search);
            return new PacketSuccess();
        }
    }

    /// <summary>Refused when the battle is there already: its host is on the way.</summary>
    public IMessage CancelMatching(LobbySession session)
    {
        lock (gate)
        {
            if (!waiting.Remove(session))
                return Fail(ApiCode.NotWaiting);

            session.Update(data => data.ClientState = (int)ClientState.None);
            return new PacketSuccess();
        }
    }

    /// <summary>Finds the way back into a battle.</summary>
    public IMessage FindHost(LobbySession session, int idBattle)
    {
        if (battles.FindOf(session.IdUser) is not { } battle || battle.ServiceId != idBattle)
            return Fail(ApiCode.NoSuchBattle);

        var host = GetHost(battle, session.IdUser);
        return new PacketHostConnectInfo
        {
            IdBattle = host.IdBattle,
            LoginToken = host.LoginToken,
            EndPoint = host.PublicAddr,
        };
    }

    /// <summary>Brings an inviter word of whom they have invited.</summary>
    public void Relay(LobbySession sender, int receiver, IMessage message)
    {
        lock (gate)
            if (
                rooms.Values.Any(room => (room.IdMaster, room.Target) == (receiver, sender.IdUser))
                && sessions.TryGetValue(receiver, out var session)
            )
                session.Relay(sender.IdUser, message);
    }

    /// <summary>Lets the players of a battle look for the next one.</summary>
    public void OnBattleEnd(HostedBattle battle)
    {
        lock (gate)
        {
            foreach (var player in battle.Players)
            {
                if (sessions.TryGetValue(player.Id, out var session))
                    session.Update(data => (data.HostData, data.ClientState) = (new AssignedHostSyncData(), (int)ClientState.None));
            }
        }
    }

    /// <summary>One time that somebody looks for others; the next time is another.</summary>
    private sealed class Search(MatchKind kind)
    {
        public MatchKind Kind => kind;
    }

    private static PacketFailInfo Fail(int code) => new() { ErrorCode = code };

    /// <summary>Sends a computer player when nobody else comes; at once where nobody else is there who could.</summary>
    private async Task AwaitPartner(LobbySession session, Search search)
    {
        if (sessions.Count > 1)
            await Task.Delay(options.MatchPatience, options.Time).ConfigureAwait(false);
        lock (gate)
        {
            // Somebody else came, or the player has thought better of it, and perhaps searches anew.
            if (waiting.GetValueOrDefault(session) != search)
                return;

            waiting.Remove(session);
            Begin(search.Kind.Mode, session, null);
        }
    }

    private bool IsBusy(LobbySession session) =>
        waiting.ContainsKey(session) || beginning.Contains(session.IdUser) || battles.FindOf(session.IdUser) is not null;

    /// <summary>Prepares a battle while the lobby goes on. Until it is there, its players find no other.</summary>
    /// <param name="second">None for a computer player.</param>
    /// <param name="resident">Which one, if it is one who lives here.</param>
    private void Begin(GameMode mode, LobbySession first, LobbySession? second, int? resident = null)
    {
        LobbySession[] players = second is null ? [first] : [first, second];
        beginning.UnionWith(players.Select(player => player.IdUser));
        _ = Task.Run(() => Begin(mode, players, resident));
    }

    private void Begin(GameMode mode, LobbySession[] players, int? resident)
    {
        try
        {
            var second = players.ElementAtOrDefault(1)?.IdUser ?? resident;
            var (one, other) = server.Do(() => server.PrepareBattle(mode, players[0].IdUser, second));
            var battle = battles.Start(mode, one, other);
            if (mode.HasTag_Clan())
                server.Do(() => server.ClanBattles.Report(battle, EClanMessageType.BattleStart));
            Tell(players, player => player.Assign(GetHost(battle, player.IdUser)));
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"No battle could begin.\n{e}");
            Tell(
                players,
                player =>
                {
                    player.Update(data => data.ClientState = (int)ClientState.None);
                    player.Command(new CommandMatchingCancelled { ErrorCode = ApiCode.NoSuchBattle });
                }
            );
        }
    }

    /// <summary>Says what has come of a battle. Whose line broke meanwhile may have come anew.</summary>
    private void Tell(LobbySession[] players, Action<LobbySession> tell)
    {
        lock (gate)
        {
            beginning.ExceptWith(players.Select(player => player.IdUser));
            foreach (var player in players)
                tell(sessions.GetValueOrDefault(player.IdUser, player));
        }
    }

    private AssignedHostSyncData GetHost(HostedBattle battle, int idUser) =>
        new()
        {
            PublicAddr = battles.EndPoint.ToString(),
            LoginToken = battle.GetToken(idUser),
            IdBattle = battle.ServiceId,
            GameMode = (int)battle.Mode,
        };

    private void CloseSilent()
    {
        lock (gate)
            foreach (var session in sessions.Values.Where(session => session.IsSilent(SilenceLimit)))
                session.Close();
    }
}
