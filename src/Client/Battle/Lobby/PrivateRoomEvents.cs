namespace Vorn.Tiel.HostRender.System.Client;

using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;

/// <summary>An invitation to a battle between two players who know each other.</summary>
/// <param name="UserId">Who invites.</param>
/// <param name="RoomId">The room where they wait.</param>
/// <param name="CardId">The card that stands for them.</param>
/// <param name="NickName">Their name.</param>
/// <param name="PassSeason">The season of their pass.</param>
/// <param name="GameMode">What will be played.</param>
/// <param name="CreateTime">When they opened the room, by the server's clock.</param>
/// <param name="Message">What they say to it.</param>
/// <param name="Preset">What they will play with.</param>
public sealed record PrivateRoomJoinRequestInfoEvent(
    int UserId,
    int RoomId,
    int CardId,
    string NickName,
    int PassSeason,
    GameMode GameMode,
    int CreateTime,
    string Message,
    BattlePresetInfo Preset
)
{
    public PrivateRoomJoinRequestInfoEvent(PacketPrivateRoomJoinReqInfo packet)
        : this(
            packet.RequestUser.IdUser,
            packet.IdRoom,
            packet.RequestUser.IdCard,
            packet.RequestUser.Nick,
            packet.RequestUser.PassSeason,
            (GameMode)packet.GameMode,
            packet.CreateTimeU,
            packet.RequestMsg,
            new BattlePresetInfo(packet.RequestUser)
        ) { }
}

/// <summary>A private room ended before its battle.</summary>
public sealed record PrivateRoomCancelledEvent(int RoomId, int MasterUserId, int TargetUserId, PrivateRoomCancelReason CancelReason);

/// <summary>The invited player is ready.</summary>
public sealed record PrivateRoomReadyEvent(int UserId, string Nick, int CardId, bool Pass);
