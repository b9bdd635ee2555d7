namespace Vorn.Tiel.ClientNetwork.Lobby;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.Utils;

/// <content>What is asked of the lobby. Each answer reaches its handler, also when it is that the connection has ended.</content>
public partial class LobbyClient
{
    private const string PingsMissing = "ping 체크가 완료되지 않았음";

    public void ReportUserState(UserReportedState state) => Send(SendPacket.Create(LobbyMsgType.ReportUserState, [(byte)state]));

    public void ActRequestMatching(GameMode gameMode, int arg1, int arg2, ActHandler handler)
    {
        if (!pingChecker.Initialized)
        {
            ActManager.ProcessFailed(handler, -75281, PingsMissing);
            return;
        }

        Request(
            LobbyMsgType.ActRequestMatching,
            handler,
            body =>
            {
                PacketUtils.Write(body, (byte)gameMode);
                PacketUtils.Write(body, arg1);
                PacketUtils.Write(body, arg2);
                PacketUtils.Write(body, pingChecker.ToPacket());
            }
        );
    }

    public void ActRequestCancelMatching(ActHandler handler) => Request(LobbyMsgType.ActRequestCancelMatching, handler);

    /// <param name="gameMode">What will be played.</param>
    /// <param name="arg1">In modes between friends, whom to invite.</param>
    /// <param name="argS1">A word to the one who is invited.</param>
    /// <param name="handler">Hears whether the room was opened.</param>
    public void ActRequestPrivateRoom(GameMode gameMode, int arg1, string argS1, ActHandler handler)
    {
        if (!pingChecker.Initialized)
        {
            ActManager.ProcessFailed(handler, -75289, PingsMissing);
            return;
        }

        var isFriend = gameMode.HasTag_Friend();
        var room = new PacketPrivateRoomReqInfo
        {
            GameMode = (int)gameMode,
            Arg1 = isFriend ? 0 : arg1,
            TargetIdUser = isFriend ? arg1 : 0,
            ArgS1 = argS1,
            Pings = pingChecker.ToPacket(),
        };
        Request(LobbyMsgType.ActRequestPrivateRoom, handler, body => PacketUtils.Write(body, room));
    }

    public void ActRequestCancelPrivateRoom(ActHandler handler) => Request(LobbyMsgType.ActRequestCancelPrivateRoom, handler);

    public void ActRequestReconnectHost(int battleId, ActHandler handler) =>
        Request(LobbyMsgType.ActRequestReconnectHost, handler, body => PacketUtils.Write(body, battleId));

    public void ActRequestJoinRoom(int roomId, ActHandler handler)
    {
        if (!pingChecker.Initialized)
        {
            ActManager.ProcessFailed(handler, -75290, PingsMissing);
            return;
        }

        Request(
            LobbyMsgType.ActRequestJoinRoom,
            handler,
            body =>
            {
                PacketUtils.Write(body, roomId);
                PacketUtils.Write(body, pingChecker.ToPacket());
            }
        );
    }

    /// <summary>Has a message brought to another player.</summary>
    public void SendToUser(int targetUserId, IMessage message)
    {
        var body = new List<byte>();
        PacketUtils.Write(body, targetUserId);
        PacketUtils.Write(body, message);
        Send(SendPacket.Create(LobbyMsgType.SendToUser, [.. body]));
    }

    public void RejectRoomInvitation(int roomId, byte reason) =>
        Send(SendPacket.Create(LobbyMsgType.RejectRoomInvitation, [.. PacketUtils.ToBytes(roomId), reason]));

    private void Request(LobbyMsgType type, ActHandler handler, Action<List<byte>>? write = null)
    {
        var body = new List<byte>();
        write?.Invoke(body);
        var act = actManager.GetNewToken();
        PacketUtils.Write(body, act);
        actManager.AddCallback(act, handler);

        // The connection may have ended before the handler waited for that.
        if (!Send(SendPacket.Create(type, [.. body])))
            actManager.Clear(ActManager.Error_ActManagerCancelled, "clear");
    }
}
