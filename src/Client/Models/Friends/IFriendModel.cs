namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

public enum EFriendResult
{
    Success = 0,

    /// <summary>One of the two has as many friends as anybody can have.</summary>
    MaxFriend = 1,
    AlreadyFriend = 2,

    /// <summary>The other has asked first.</summary>
    InvitorToMe = 3,
    ErrorInviteSelf = 4,
    AnyError = 5,
}

/// <summary>Whether a friend can pay for a raid.</summary>
public enum EFriendInsufficientRaidTokenState
{
    UnKnown = 0,
    Insufficient = 1,
    Sufficient = 2,
}

/// <summary>The player's friends, and who wants to be one.</summary>
public interface IFriendModel
{
    /// <summary>Who has asked and wasn't looked at yet.</summary>
    IReadOnlyReactiveList<int> NewInviteUserIds { get; }

    /// <summary>Friends not looked at yet.</summary>
    IReadOnlyReactiveList<int> NewFriendUserIds { get; }

    Observable<IFriendDataModel> OnFriendAdded();

    Observable<IFriendDataModel> OnInviteAdded();

    Observable<int> OnFriendRemoved();

    Observable<int> OnInviteRemoved();

    /// <summary>The whole list was replaced.</summary>
    Observable<Unit> OnResetFriends();

    ReadOnlyReactiveProperty<int> FriendCount { get; }

    /// <summary>Asks the server first. None when that fails.</summary>
    Task<IEnumerable<IFriendDataModel>?> GetFriends();

    /// <summary>The user in whatever relation to the player; none without one.</summary>
    IFriendDataModel? GetFriend(int userId);

    /// <summary>Who has asked the player.</summary>
    Task<IEnumerable<IFriendDataModel>> GetInvitations();

    int GetFriendCount();

    Task<EFriendResult> RequestFriendInvite(int userId);

    Task<EFriendResult> RequestFriendInvite(string tag);

    Task<EFriendResult> RequestFriendAccept(int userId);

    Task<bool> RequestFriendReject(int userId);

    Task<bool> RequestFriendDelete(int userId);

    void RequestFriendFavorite(int userId, bool on);

    /// <summary>Whether the player may have another friend.</summary>
    bool CanInvite();

    bool IsFriend(int userId);

    bool IsFriend(string tag);

    bool IsUserThatInviteToMe(int userId);

    bool IsUserThatInviteToMe(string tag);

    EFriendConnectState GetFriendConnectionState(int userId);

    /// <summary>The player has looked at all who asked.</summary>
    void ReadInvite();

    /// <summary>The player has looked at all new friends.</summary>
    void ReadNewFriend();

    void ReadNewFriend(int userId);

    ReadOnlyReactiveProperty<EFriendInsufficientRaidTokenState> GetInsufficientRaidTokenState(int userId);

    void SetIfInsufficientRaidTokenState(int userId, EFriendInsufficientRaidTokenState state);
}
