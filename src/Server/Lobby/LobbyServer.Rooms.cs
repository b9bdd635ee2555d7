namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.Rules;

/// <summary>Battles between players who know each other: one opens a room and waits there, the other comes or refuses.</summary>
internal sealed partial class LobbyServer
{
    /// <summary>How long an invitation stands.</summary>
    private static readonly TimeSpan RoomPatience = TimeSpan.FromMinutes(3);

    /// <summary>How long it takes at most until somebody who is busy inviting has done so.</summary>
    private static readonly TimeSpan RefusalPatience = TimeSpan.FromSeconds(2);

    private readonly Dictionary<int, Room> rooms = [];
    private int lastRoom;

    /// <param name="Master">Who waits there; none for somebody who lives here.</param>
    /// <param name="IdMaster">Their player.</param>
    /// <param name="Target">0 for a clan.</param>
    private sealed record Room(int Id, LobbySession? Master, int IdMaster, int Target, GameMode Mode);

    public IMessage OpenRoom(LobbySession master, PacketPrivateRoomReqInfo request)
    {
        var (mode, text) = ((GameMode)request.GameMode, PlayerTexts.Clean(request.ArgS1));
        lock (gate)
        {
            if (IsBusy(master) || rooms.Values.Any(room => room.Master == master))
                return Fail(ApiCode.AlreadyBusy);
            if (!mode.HasTag_Friend() && !mode.HasTag_Clan())
                return Fail(ApiCode.NoSuchMode);
            if (!server.Manners.MayApproach(master.IdUser))
                return Fail(ApiCode.TooManyTries);
            if (FindSameWish(master, mode, request.TargetIdUser) is { Master: { } friend } wish)
            {
                Remove(wish);
                master.Tell(GetEnd(wish, PrivateRoomCancelReason.ByRoomMaster));
                Begin(mode, friend, master);
                return new PacketSuccess();
            }

            var room = new Room(++lastRoom, master, master.IdUser, request.TargetIdUser, mode);
            if (mode.HasTag_Friend() && !Invite(room, text))
            {
                master.Tell(GetEnd(room, PrivateRoomCancelReason.TargetNotAvailable));
                return new PacketSuccess();
            }

            if (mode.HasTag_Clan() && !server.Do(() => server.ClanBattles.Ask(master.IdUser, mode, room.Id, text)))
                return Fail(ApiCode.NotPossible);

            rooms.Add(room.Id, room);
            master.Update(data => data.ClientState = (int)ClientState.WaitingRoom);
            server.Residents?.Notice(master.IdUser, room.Id, room.Target);
            return new PacketSuccess();
        }
    }

    /// <summary>Somebody who lives here comes, if the room is still open.</summary>
    public void SendResident(int idRoom, int idResident)
    {
        lock (gate)
        {
            if (!rooms.TryGetValue(idRoom, out var room) || room.Master is not { } master)
                return;

            Remove(room);
            Begin(room.Mode, master, null, idResident);
        }
    }

    /// <summary>Somebody who lives here invites a player, if they are free, and waits for a while.</summary>
    public void InviteTo(GameMode mode, int idResident, int idPlayer, string message)
    {
        Room room;
        lock (gate)
        {
            if (
                !sessions.TryGetValue(idPlayer, out var invited)
                || invited.UserState != UserReportedState.OutGame
                || waiting.ContainsKey(invited)
                || rooms.Values.Any(other => other.Target == idPlayer || other.Master == invited)
            )
                return;

            room = new Room(++lastRoom, null, idResident, idPlayer, mode);
            rooms.Add(room.Id, room);
            Tell(invited, room, message);
        }

        Task.Delay(RoomPatience, options.Time).ContinueWith(_ => Close(room), TaskScheduler.Default);
    }

    public IMessage JoinRoom(LobbySession session, int idRoom)
    {
        lock (gate)
        {
            if (!rooms.TryGetValue(idRoom, out var room) || room.Master == session || room.Target != 0 && room.Target != session.IdUser)
                return Fail(ApiCode.NotWaiting);
            if (IsBusy(session))
                return Fail(ApiCode.AlreadyBusy);
            if (room.Mode.HasTag_Clan() && !server.Do(() => server.ClanBattles.AreMates(session.IdUser, room.IdMaster)))
                return Fail(ApiCode.NotWaiting);

            Remove(room);
            if (room.Master is { } master)
                Begin(room.Mode, master, session);
            else
                Begin(room.Mode, session, null, room.IdMaster);
            return new PacketSuccess();
        }
    }

    public IMessage CancelRoom(LobbySession master)
    {
        lock (gate)
            return CloseRoomsOf(master, PrivateRoomCancelReason.ByRoomMaster) ? new PacketSuccess() : Fail(ApiCode.NotWaiting);
    }

    public void RejectRoom(LobbySession session, int idRoom, byte reason)
    {
        // Whoever is busy refuses at once, even if they are just inviting the same friend.
        if ((PrivateRoomCancelReason)reason == PrivateRoomCancelReason.TargetNotAvailable)
            Task.Delay(RefusalPatience, options.Time).ContinueWith(_ => Refuse(session, idRoom, reason), TaskScheduler.Default);
        else
            Refuse(session, idRoom, reason);
    }

    private void Refuse(LobbySession session, int idRoom, byte reason)
    {
        lock (gate)
        {
            if (!rooms.TryGetValue(idRoom, out var room) || room.Target != session.IdUser)
                return;

            Refuse(room, (PrivateRoomCancelReason)reason);

            // Whoever was busy has refused at once, and keeps the invitation until the room is gone.
            session.Tell(GetEnd(room, (PrivateRoomCancelReason)reason));
        }
    }

    /// <summary>Nobody waits for a friend whose game has ended, and with it the invitation.</summary>
    private void RefuseInvitations(int idUser)
    {
        foreach (var room in rooms.Values.Where(room => room.Target == idUser).ToArray())
            Refuse(room, PrivateRoomCancelReason.TargetNotAvailable);
    }

    private void Refuse(Room room, PrivateRoomCancelReason reason)
    {
        rooms.Remove(room.Id);
        room.Master?.Update(data => data.ClientState = (int)ClientState.None);
        room.Master?.Tell(GetEnd(room, reason));
    }

    /// <returns>Whether there were any.</returns>
    private bool CloseRoomsOf(LobbySession master, PrivateRoomCancelReason reason)
    {
        var closed = rooms.Values.Where(room => room.Master == master).ToArray();
        foreach (var room in closed)
        {
            Remove(room);
            master.Update(data => data.ClientState = (int)ClientState.None);
            if (sessions.TryGetValue(room.Target, out var invited))
                invited.Tell(GetEnd(room, reason));
        }

        return closed.Length > 0;
    }

    /// <summary>Where the friend waits for this very player, with the same battle in mind: then neither needs to answer.</summary>
    private Room? FindSameWish(LobbySession session, GameMode mode, int friend) =>
        rooms.Values.FirstOrDefault(room => (room.IdMaster, room.Target, room.Mode) == (friend, session.IdUser, mode));

    private void Remove(Room room)
    {
        rooms.Remove(room.Id);
        if (room.Mode.HasTag_Clan())
            server.Do(() => server.ClanBattles.Close(room.IdMaster, room.Id));
    }

    private static PacketPrivateRoomCancelled GetEnd(Room room, PrivateRoomCancelReason reason) =>
        new()
        {
            IdRoom = room.Id,
            MasterIdUser = room.IdMaster,
            TargetIdUser = room.Target,
            Reason = (int)reason,
        };

    /// <returns>Whether the other player is there and free, and no stranger.</returns>
    private bool Invite(Room room, string message)
    {
        if (
            server.Residents is { } residents
            && server.Do(() => server.Players.Find(room.Target) is { } player && residents.IsAwake(player))
        )
            return true;

        if (!sessions.TryGetValue(room.Target, out var invited) || invited.UserState == UserReportedState.InGame || invited == room.Master)
            return false;
        if (server.Do(() => server.GetPlayer(room.IdMaster).GetFriendState(room.Target)) != EFriendInviteState.Friend)
            return false;

        Tell(invited, room, message);
        return true;
    }

    private void Tell(LobbySession invited, Room room, string message) =>
        invited.Tell(
            new PacketPrivateRoomJoinReqInfo
            {
                IdRoom = room.Id,
                GameMode = (int)room.Mode,
                RequestUser = server.Do(() => server.GetPlayer(room.IdMaster).Introduce()),
                RequestMsg = message,
                CreateTimeU = server.GetTime(),
            }
        );

    private void Close(Room room)
    {
        lock (gate)
            if (rooms.Remove(room.Id) && sessions.TryGetValue(room.Target, out var invited))
                invited.Tell(GetEnd(room, PrivateRoomCancelReason.ByRoomMaster));
    }
}
