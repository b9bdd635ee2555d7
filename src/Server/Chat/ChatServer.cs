namespace Vorn.Tiel.Server;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Net.WebSockets;
using System.Threading.Tasks;
using Vorn.CommonData.Json;

/// <summary>Tells players at once what others did: who of their clan is there, and what was written on its board.</summary>
internal sealed class ChatServer(GameServer server) : IDisposable
{
    public const string Namespace = "/chat";
    private const string ClanRoom = "clan@ch_";

    private readonly ConcurrentDictionary<ChatSession, string> rooms = [];

    public void Dispose()
    {
        NoteLeave(GetPlayers());
        foreach (var session in rooms.Keys)
            session.Close();
    }

    /// <summary>Talks to a client until it leaves.</summary>
    public async Task Serve(WebSocket socket)
    {
        var session = new ChatSession(socket);
        var requests = new Allowance(Limits.LineRequestsPerSecond, TimeProvider.System);
        using var place = server.Places.Take(this, TimeProvider.System, session.Close, Limits.StrangersPatience);
        rooms[session] = "";
        try
        {
            await session.Run(Take).ConfigureAwait(false);
        }
        finally
        {
            _ = rooms.TryRemove(session, out var room);
            if (!FindSessions(session.IdUser).Any()) // otherwise they came anew
            {
                TellRoom(room!, "disconnect", session);
                NoteLeave([session.IdUser]);
            }
        }

        void Take(JsonData message)
        {
            if (requests.Take())
                Answer(session, message);
            if (session.Caller is not { } caller || place.IdUser > 0)
                return;

            place.GiveTo(caller);
            place.Expect();
        }
    }

    /// <summary>Ends a player's lines: all, or those before the newest.</summary>
    public void Close(int idUser, ChatSession? except = null)
    {
        foreach (var session in FindSessions(idUser).Where(session => session != except))
            session.Close();
    }

    /// <summary>A player belongs to another clan, or to none if that is 0.</summary>
    public void Move(Player player, int idClan)
    {
        foreach (var session in FindSessions(player.Id))
            Enter(session, idClan);
        if (server.Residents?.IsAwake(player) != true)
            return;

        var room = GetRoom(idClan); // computer players are there without a line
        foreach (var member in FindRoom(room))
            member.Send("s_chat_event", "room_join", ChatSession.Describe(player.Id, player.Nick, room));
    }

    /// <summary>Says that something waits for a player.</summary>
    /// <param name="about">More about it, if there is more to say.</param>
    public void Notify(int idUser, string what, JsonData? about = null)
    {
        about ??= new JsonData(JsonType.Object);
        about["request"] = what;
        foreach (var session in FindSessions(idUser))
            session.Send("s_logic_event", "notice_event", about);
    }

    /// <summary>Who is there.</summary>
    public IEnumerable<int> GetPlayers() => rooms.Keys.Select(session => session.IdUser).Where(id => id > 0).Distinct();

    /// <summary>Changes records of one player, if they are there.</summary>
    public void TellPlayer(int idUser, JsonData records)
    {
        foreach (var session in FindSessions(idUser))
            session.Send("s_sync_event", "response_data", records);
    }

    /// <summary>Changes records of all members of a clan who are there.</summary>
    /// <param name="except">Who knows already, if anybody does.</param>
    public void Tell(int idClan, int except, JsonData records)
    {
        foreach (var session in FindRoom(GetRoom(idClan)).Where(session => session.IdUser != except))
            session.Send("s_sync_event", "response_data", records);
    }

    /// <summary>From now on, the clan counts how long they are away, and expects them in no battle.</summary>
    private void NoteLeave(IEnumerable<int> players)
    {
        try
        {
            server.Do(() =>
            {
                foreach (var player in players.Select(server.Players.Find).OfType<Player>())
                {
                    player.Notes.LoginTime = server.GetTime();
                    server.ClanBattles.Decline(player);
                }
            });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Then it counts from when they came.
        }
    }

    private static string GetRoom(int idClan) => idClan > 0 ? string.Create(CultureInfo.InvariantCulture, $"{ClanRoom}{idClan}") : "";

    private IEnumerable<ChatSession> FindSessions(int idUser) => rooms.Keys.Where(session => session.IdUser == idUser);

    private IEnumerable<ChatSession> FindRoom(string room) =>
        room.Length == 0 ? [] : rooms.Where(pair => pair.Value == room).Select(pair => pair.Key);

    private IEnumerable<int> FindResidents(ChatSession session) =>
        server.Residents is { } residents
            ? server.Do(() =>
                server.Clans.Find(server.GetPlayer(session.IdUser).User.ClanId) is { } clan
                    ? residents.GetAwake(clan).Select(resident => resident.Id).ToArray()
                    : []
            )
            : [];

    private void Answer(ChatSession session, JsonData message)
    {
        switch (GetText(message, "type"))
        {
            case "login":
                _ = server.Do(() => LogIn(session, GetText(message.GetValue("data"), "session_token")));
                break;
            case "user_list" when rooms[session] is { Length: > 0 } room:
                session.Send(
                    "s_chat_event",
                    "online_user_list",
                    new JsonData
                    {
                        ["room"] = room,
                        ["user_list"] = string.Join(
                            ';',
                            FindRoom(room).Select(member => member.IdUser).Concat(FindResidents(session)).Distinct()
                        ),
                    }
                );
                break;
        }
    }

    /// <summary>Empty when a client sends something else.</summary>
    private static string GetText(JsonData? message, string name) =>
        message?.GetValue(name) is { IsString: true } text ? text.GetString() : "";

    private bool LogIn(ChatSession session, string sessionToken)
    {
        if (server.FindSession(sessionToken) is not { } player)
        {
            session.Send("s_net_event", "login_fail", new JsonData { ["reason"] = "session" });
            return false;
        }

        (session.Caller, session.Nick) = (server.Acquaintances.Meet(player, sessionToken), player.Nick);
        Close(player.Id, except: session);
        session.Send("s_net_event", "login_success", session.Describe(""));
        Enter(session, player.User.ClanId);
        if (player.Notes.Cards.Count > 0)
            Notify(player.Id, "guarantee"); // a client forgets what it hasn't fetched when it ends
        return true;
    }

    private void Enter(ChatSession session, int idClan)
    {
        var (old, room) = (rooms[session], GetRoom(idClan));
        if (old == room)
            return;

        // The others only hear that the member isn't there: for a client, whoever leaves takes it out of the room too.
        rooms[session] = room;
        TellRoom(old, "disconnect", session);
        if (old.Length > 0)
            session.Send("s_chat_event", "room_leave", session.Describe(old));
        TellRoom(room, "room_join", session);
    }

    private void TellRoom(string room, string what, ChatSession session)
    {
        foreach (var member in FindRoom(room))
            member.Send("s_chat_event", what, session.Describe(room));
    }
}
