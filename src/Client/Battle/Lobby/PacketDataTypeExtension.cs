namespace Vorn.Tiel.HostRender.System.Client;

using Google.Protobuf;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.PacketData.Data;

/// <summary>Reads how a request to the lobby ended.</summary>
public static class PacketDataTypeExtension
{
    public static bool IsSuccess(this PacketDataType type, IMessage? data) => type.GetErrorCode(data) >= 0;

    /// <summary>Below 0 for a failure.</summary>
    public static int GetErrorCode(this PacketDataType type, IMessage? data) =>
        type == PacketDataType.PacketFailInfo ? ((PacketFailInfo)data!).ErrorCode : 0;
}
