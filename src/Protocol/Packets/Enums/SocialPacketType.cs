namespace Vorn.Tiel.CommonPacket.Enum;

/// <summary>The number by which a message about friends and clans travels. Messages are numbered in the ordinal order of their names.</summary>
public enum SocialPacketType : byte
{
    Invalid = 0,
    SocialAddFriendData = 1,
    SocialClanDiffData = 2,
    SocialClanMemberDiffData = 3,
    SocialClanMemberSyncData = 4,
    SocialClanSyncData = 5,
    SocialClanUnregistered = 6,
    SocialFriendDiffData = 7,
    SocialFriendSyncData = 8,
    SocialInitClanData = 9,
    SocialInitFriendData = 10,
    SocialInitFriendsData = 11,
    SocialInitUserData = 12,
    SocialRemoveFriendData = 13,
    SocialRestoreSlaveData = 14,
    SocialSlaveUserData = 15,
    SocialUpdateClanData = 16,
    SocialUpdateFriendData = 17,
    SocialUpdateUserData = 18,
    SocialUpdateUserState = 19,
    SocialUserDiffData = 20,
    SocialUserLogin = 21,
    SocialUserLogout = 22,
    SocialUserPublicDiffData = 23,
    SocialUserPublicSyncData = 24,
    SocialUserRegistered = 25,
    SocialUserSyncData = 26,
    SocialUserUnregistered = 27,
}
