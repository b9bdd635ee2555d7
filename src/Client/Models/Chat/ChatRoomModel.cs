namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;

/// <summary>Knows who is in which room of the chat.</summary>
public interface IChatRoomModel
{
    /// <summary>Somebody came or went. Others may say so too.</summary>
    Subject<Unit> OnRoomUserChanged { get; }

    IReadOnlyCollection<int> GetRoomUsers(string room);

    ReadOnlyReactiveProperty<int> GetRoomUserCounts(string room);
}

/// <inheritdoc cref="IChatRoomModel"/>
public sealed class ChatRoomModel : ModelBase, IChatRoomModel
{
    private readonly Dictionary<string, RoomInfo> roomInfos = [];

    public ChatRoomModel(IChatRoomEventObservable events)
    {
        events.OnRoomJoinObservable.Subscribe(Join).AddToModel(this);
        events.OnRoomLeaveObservable.Merge(events.OnRoomDisconnectObservable).Subscribe(Leave).AddToModel(this);
        events.OnUpdateRoomOnlineListObservable.Subscribe(Replace).AddToModel(this);
    }

    public Subject<Unit> OnRoomUserChanged { get; } = new();

    public IReadOnlyCollection<int> GetRoomUsers(string room) => roomInfos.TryGetValue(room, out var info) ? info.UserIds : [];

    public ReadOnlyReactiveProperty<int> GetRoomUserCounts(string room) => GetRoom(room).Count;

    private RoomInfo GetRoom(string room)
    {
        if (!roomInfos.TryGetValue(room, out var info))
            roomInfos.Add(room, info = new RoomInfo());
        return info;
    }

    private void Join(ChatRoomUser user)
    {
        var room = GetRoom(user.Room);
        room.UserIds.Add(user.UserId);
        Tell(room);
    }

    private void Leave(ChatRoomUser user)
    {
        roomInfos.TryGetValue(user.Room, out var room);
        room?.UserIds.Remove(user.UserId);
        Tell(room);
    }

    private void Replace(ChatRoomUsers users)
    {
        var room = GetRoom(users.Room);
        room.UserIds.Clear();
        room.Count.Value = 0; // so that a list of as many others is a change, too
        room.UserIds.UnionWith(users.UserIds);
        Tell(room);
    }

    private void Tell(RoomInfo? room)
    {
        room?.Count.Value = room.UserIds.Count;
        OnRoomUserChanged.OnNext(Unit.Default);
    }

    private sealed class RoomInfo
    {
        public HashSet<int> UserIds { get; } = [];

        public ReactiveProperty<int> Count { get; } = new();
    }
}
