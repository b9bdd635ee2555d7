namespace Vorn.Tiel.Model;

using R3;

/// <summary>Who comes into rooms of the chat and who goes.</summary>
public interface IChatRoomEventObservable
{
    Observable<ChatRoomUser> OnRoomJoinObservable { get; }

    Observable<ChatRoomUser> OnRoomLeaveObservable { get; }

    /// <summary>Somebody is still of the room, but away.</summary>
    Observable<ChatRoomUser> OnRoomDisconnectObservable { get; }

    /// <summary>All who are there.</summary>
    Observable<ChatRoomUsers> OnUpdateRoomOnlineListObservable { get; }
}
