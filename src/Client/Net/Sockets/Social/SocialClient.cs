namespace Vorn.Tiel.ClientNetwork.Social;

using System;
using System.Collections.Generic;
using System.Threading;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.PacketData.Utils;

/// <summary>The player's clan and friends as the lobby tells of them, and what changes about them.</summary>
/// <remarks>Events come on the lobby's thread and with the held records: whoever uses those elsewhere copies them.</remarks>
public sealed class SocialClient
{
    private readonly Lock lockObj = new();
    private readonly SocialClanSyncData clanData = new();
    private readonly Dictionary<int, SocialFriendSyncData> friendsData = [];
    private int idUser;

    public event Action<SocialClanSyncData>? OnClanInit;
    public event Action<SocialClanSyncData, SocialClanDiffData>? OnClanUpdate;

    /// <summary>The clan is no more; the record still names it.</summary>
    public event Action<SocialClanSyncData>? OnClanUnregistered;
    public event Action<SocialFriendSyncData>? OnFriendInit;
    public event Action<SocialFriendSyncData, SocialFriendDiffData>? OnFriendUpdate;
    public event Action<SocialFriendSyncData>? OnFriendAdd;
    public event Action<int>? OnFriendRemove;

    /// <summary>Whether all that comes is logged.</summary>
    public static bool DebugFlag { get; set; }

    public static LogLevel DebugLogLevel { get; set; } = LogLevel.Warning;

    /// <summary>Says whose clan and friends these are.</summary>
    public void Register(int idUser) => this.idUser = idUser;

    /// <summary>Takes a message in. One that can't be used is logged and changes nothing further.</summary>
    public void OnRecv(IMessage? message, SocialPacketType type)
    {
        if (DebugFlag)
            CommonLogger.Log(DebugLogLevel, $"SocialClient.OnRecv({idUser}): {type}, {message}");
        if (type == SocialPacketType.Invalid)
            type = SocialPacketUtils.TypeToEnum(message);

        try
        {
            lock (lockObj)
                OnRecvMessage(message, type);
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"OnRecvMessage failed. ({type}, {message})\n{e}", LogLevel.Error);
        }
    }

    private void OnRecvMessage(IMessage? message, SocialPacketType type)
    {
        switch (message)
        {
            case SocialInitClanData clan:
                SocialPacketUtils.CopyFrom(clanData, clan.InitData);
                OnClanInit?.Invoke(clanData);
                break;
            case SocialUpdateClanData clan when clan.IdClan != clanData.IdClan:
                LogError($"mismatch id_clan. (id_user: {idUser}, {clanData.IdClan} / {clan.IdClan})");
                break;
            case SocialUpdateClanData clan:
                SocialPacketUtils.MergeDiff(clanData, clan.DiffData);
                OnClanUpdate?.Invoke(clanData, clan.DiffData);
                break;
            case SocialClanUnregistered clan:
                if (clan.IdClan != clanData.IdClan)
                    return;

                OnClanUnregistered?.Invoke(clanData);
                clanData.IdClan = 0;
                break;
            case SocialInitFriendsData friends:
                InitFriends(friends);
                break;
            case SocialInitFriendData friend:
                OnFriendInit?.Invoke(Keep(friend.FriendData));
                break;
            case SocialAddFriendData friend:
                OnFriendAdd?.Invoke(Keep(friend.FriendData));
                break;
            case SocialUpdateFriendData friend:
                if (!friendsData.TryGetValue(friend.IdUser, out var held))
                    return;

                SocialPacketUtils.MergeDiff(held, friend.DiffData);
                OnFriendUpdate?.Invoke(held, friend.DiffData);
                break;
            case SocialRemoveFriendData friend:
                friendsData.Remove(friend.IdUser);
                OnFriendRemove?.Invoke(friend.IdUser);
                break;
            default:
                LogError($"invalid message type. ({idUser}, {type}, {message})");
                break;
        }
    }

    private void InitFriends(SocialInitFriendsData friends)
    {
        if (friends.IdUser != idUser)
        {
            LogError($"mismatch id_user ({idUser} / {friends.IdUser})");
            return;
        }

        friendsData.Clear();
        foreach (var friend in friends.FriendsData)
            Keep(friend);
        foreach (var friend in friends.FriendsData)
            OnFriendInit?.Invoke(friendsData[friend.IdUser]);
    }

    private SocialFriendSyncData Keep(SocialFriendSyncData friend) => friendsData[friend.IdUser] = friend.Clone();

    private static void LogError(string message) => CommonLogger.Log(LogLevel.Error, message);
}
