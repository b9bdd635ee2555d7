namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.ApiServerResponseMap;

/// <summary>Offers that end soon, by shop and slot.</summary>
public sealed partial class RMShopPopup : AssociatedList<RMShopPopup.Data, int, int>;

/// <summary>Products of events that the player has bought.</summary>
public sealed partial class RMEventPurchase : AssociatedList<RMEventPurchase.Data, int>;

/// <summary>What happened while the player was away, until somebody has told the player.</summary>
public sealed partial class RMOfflineEvent : NkList<RMOfflineEvent.Event>
{
    public enum EOfflineEvent
    {
        ClanChangeMemberGrade = 201,
        ClanBanned = 202,
        ClanRequestJoinAccepted = 203,
        ClanRequestJoinRejected = 204,
        UserLevelUp = 901,
        CardRequest = 902,
        ClanInvite = 903,
        FriendInvite = 904,
        FriendAcceptInvite = 905,
        FriendRemove = 906,
    }

    public void Flush() => Clear();
}
