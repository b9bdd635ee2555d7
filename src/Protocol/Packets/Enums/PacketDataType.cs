namespace Vorn.Tiel.CommonPacket.Enum;

/// <summary>The number by which a message of the lobby travels. Messages are numbered in the ordinal order of their names.</summary>
public enum PacketDataType : byte
{
    Invalid = 0,
    PacketFailInfo = 1,
    PacketHostConnectInfo = 2,
    PacketHostInfo = 3,
    PacketMatchingReqInfo = 4,
    PacketPingList = 5,
    PacketPrepareHostInfo = 6,
    PacketPrivateRoom = 7,
    PacketPrivateRoomCancelled = 8,
    PacketPrivateRoomInvitationCancelReady = 9,
    PacketPrivateRoomInvitationReady = 10,
    PacketPrivateRoomJoinReqInfo = 11,
    PacketPrivateRoomRejectInvitation = 12,
    PacketPrivateRoomReqInfo = 13,
    PacketRuneInfo = 14,
    PacketSimpleUserInfo = 15,
    PacketSuccess = 16,
    PacketUserCrown = 17,
    PacketWrapper = 18,
    RedisEventDuplicateLogin = 19,
    RedisEventRelayToUser = 20,
    RedisEventSocialAddFriend = 21,
    RedisEventSocialRemoveFriend = 22,
    RedisPublishMessage = 23,
}
