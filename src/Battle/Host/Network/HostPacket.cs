namespace Vorn.Tiel.Host.Network;

using Google.Protobuf;
using Vorn.CommonData.Enum;

/// <summary>All that travels between a battle's clients and its service.</summary>
/// <param name="SenderId">The user, or 0 for the service.</param>
/// <param name="SentTick">The sender's tick.</param>
/// <param name="Type">Which message it is.</param>
/// <param name="Data">The message.</param>
public sealed record HostPacket(int SenderId, int SentTick, HostMsgType Type, ByteString Data);
