namespace Vorn.Tiel.CommonPacket.SyncData.Utils;

using System.Diagnostics.CodeAnalysis;
using Google.Protobuf;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Exception;
using Vorn.Tiel.CommonPacket.PacketData.Utils;
using Vorn.Tiel.CommonPacket.SyncData.Data;

/// <summary>The lobby's record of a client: what changed since it was last sent, and which message travels under which number.</summary>
public static class SyncDataUtils
{
    private const int Changed = 1;

    private static readonly MessageNumbers<LobbySyncMsgType> Numbers = new(
        LobbyClientReflection.Descriptor,
        LobbyClientDiffReflection.Descriptor,
        LobbyCommandReflection.Descriptor
    );

    /// <inheritdoc cref="PacketDataUtils.Create"/>
    public static IMessage? Create(LobbySyncMsgType type, byte[] data) => Numbers.Create(type, data);

    public static LobbySyncMsgType TypeToEnum(IMessage message) => Numbers.Find(message.GetType());

    /// <summary>What turns one record into the other; none where they are equal.</summary>
    public static LobbyDiffData? GetDiff(LobbySyncData old, LobbySyncData now) =>
        old.Equals(now)
            ? null
            : new LobbyDiffData
            {
                Crown = now.Crown - old.Crown,
                ClientState = now.ClientState - old.ClientState,
                HostData = old.HostData.Equals(now.HostData) ? null : GetDiff(old.HostData, now.HostData),
            };

    public static void MergeDiff(LobbySyncData? data, LobbyDiffData? diff)
    {
        if (diff is null)
            return;

        ThrowIfEmpty(data);
        data.Crown += diff.Crown;
        data.ClientState += diff.ClientState;
        MergeDiff(data.HostData, diff.HostData);
    }

    public static void MergeDiff(AssignedHostSyncData? data, AssignedHostDiffData? diff)
    {
        if (diff is null)
            return;

        ThrowIfEmpty(data);
        if (diff.PublicAddrDirtyFlag == Changed)
            data.PublicAddr = diff.PublicAddr;
        data.LoginToken += diff.LoginToken;
        data.IdBattle += diff.IdBattle;
        data.GameMode += diff.GameMode;
    }

    private static AssignedHostDiffData GetDiff(AssignedHostSyncData old, AssignedHostSyncData now)
    {
        var isMoved = old.PublicAddr != now.PublicAddr;
        return new AssignedHostDiffData
        {
            PublicAddr = isMoved ? now.PublicAddr : "",
            PublicAddrDirtyFlag = isMoved ? Changed : 0,
            LoginToken = now.LoginToken - old.LoginToken,
            IdBattle = now.IdBattle - old.IdBattle,
            GameMode = now.GameMode - old.GameMode,
        };
    }

    private static void ThrowIfEmpty([NotNull] object? target)
    {
        if (target is null)
            throw new PacketException("empty target data", -75153);
    }
}
