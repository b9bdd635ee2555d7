namespace Vorn.Tiel.Host.Replay;

using System;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The replay as a record and as a file.</summary>
public sealed partial class ClientReplayData
{
    private const string ExtensionPrefix = ".crpl_";

    public static string ToExtension(SaveFormatType saveType) => ReplayFile.ToExtension(ExtensionPrefix, saveType);

    public static SaveFormatType ToSaveType(string extension) => ReplayFile.ToSaveType(ExtensionPrefix, extension);

    /// <returns>The path of the file; none when the client never got a battle or never stepped.</returns>
    public string? Save(string fileName, SaveFormatType saveType)
    {
        if (EndTick >= 1 && initData != null && initExtData != null)
            return ReplayFile.Save(fileName, ExtensionPrefix, saveType, ToFile);

        HostLogger.Log(
            LogLevel.Error,
            EndTick < 1 ? "Replay의 EndTick 이 지정되지 않음" : "Replay의 InitData|InitExtData 가 지정되지 않음"
        );
        return null;
    }

    /// <summary>None, and a log line that says why, for a file that can't be played.</summary>
    public static ClientReplayData? Load(string filePath, SaveFormatType saveType) =>
        ReplayFile.Load(filePath, ExtensionPrefix, saveType, FromFile);

    public static ClientReplaySyncData ToSyncData(ClientReplayData replayData)
    {
        var record = new ClientReplaySyncData
        {
            Version = ReplayVersion,
            ClientMainHash = replayData.SavedClientMainHash,
            HostMainHash = replayData.SavedHostMainHash,
            HostRevision = replayData.SavedHostRevision,
            ClientRevision = replayData.SavedClientRevision,
            ClientName = replayData.SavedClientName,
            IdUser = replayData.idUser,
            InitData = replayData.GetInitData(),
            InitExtData = replayData.GetInitExtData(),
            EndTick = replayData.EndTick,
        };
        foreach (var (processTick, packet, debugInfo) in replayData.processPackets)
            record.Packets.Add(ToSyncData(processTick, packet, debugInfo));
        foreach (var (packet, debugInfo) in replayData.pendingPackets.OrderBy(pending => pending.Value.Sn))
            record.PendingPackets.Add(ToSyncData(0, packet, debugInfo));
        foreach (var (processTick, realTick) in replayData.processTickHistory)
            record.ProcessTickHistory.Add(new ClientReplayProcessTickSyncData { ProcessTick = processTick, RealTick = realTick });
        return record;
    }

    /// <summary>None for a replay of another version.</summary>
    public static ClientReplayData? FromSyncData(ClientReplaySyncData record)
    {
        if (!CheckVersion(record.Version))
            return null;

        var replayData = new ClientReplayData(record.IdUser)
        {
            SavedClientMainHash = record.ClientMainHash,
            SavedHostMainHash = record.HostMainHash,
            SavedHostRevision = record.HostRevision,
            SavedClientRevision = record.ClientRevision,
            SavedClientName = record.ClientName,
            EndTick = record.EndTick,
            initData = ReplayFile.CheckInitData(record.InitData).Clone(),
            initExtData = record.InitExtData?.Clone() ?? throw new HostException("The file holds no battle service.", -75068),
        };
        foreach (var packet in record.Packets)
            replayData.OnProcessPacket(packet.ProcessTick, ToPacket(packet), ToDebugInfo(packet));
        foreach (var packet in record.PendingPackets)
            replayData.OnRecvPacket(ToPacket(packet), ToDebugInfo(packet));
        foreach (var entry in record.ProcessTickHistory)
            replayData.OnProcess(entry.ProcessTick, entry.RealTick);
        return replayData;
    }

    public override string ToString() => ToText(ToSyncData(this));

    private static bool CheckVersion(int version)
    {
        if (version == ReplayVersion)
            return true;

        HostLogger.Log(LogLevel.Error, $"Replay Version 이 다름 ({version}/{ReplayVersion})");
        return false;
    }

    private static ClientReplayPacketSyncData ToSyncData(int processTick, HostPacket packet, DebugInfo? debugInfo) =>
        new()
        {
            ProcessTick = processTick,
            SenderId = packet.SenderId,
            SentTick = packet.SentTick,
            RecvSn = debugInfo?.Sn ?? 0,
            RecvLogicTick = debugInfo?.RecvLogicTick ?? 0,
            RecvRealTick = debugInfo?.RecvRealTick ?? 0,
            Type = (int)packet.Type,
            Data = packet.Data,
        };

    private static HostPacket ToPacket(ClientReplayPacketSyncData record) =>
        new(record.SenderId, record.SentTick, (HostMsgType)record.Type, record.Data);

    private static DebugInfo ToDebugInfo(ClientReplayPacketSyncData record) =>
        new(record.RecvSn, record.RecvLogicTick, record.RecvRealTick);

    private byte[] ToFile(SaveFormatType saveType) =>
        saveType switch
        {
            SaveFormatType.Bin => ToSyncData(this).ToByteArray(),
            SaveFormatType.Base64 => ReplayFile.ToBytes(Convert.ToBase64String(ToSyncData(this).ToByteArray())),
            SaveFormatType.Json => ReplayFile.ToBytes(ToSyncData(this).ToString()),
            _ => ReplayFile.ToBytes(ToString()),
        };

    private static ClientReplayData? FromFile(SaveFormatType saveType, byte[] content) =>
        saveType switch
        {
            SaveFormatType.Bin => FromSyncData(ClientReplaySyncData.Parser.ParseFrom(content)),
            SaveFormatType.Base64 => FromFile(SaveFormatType.Bin, Convert.FromBase64String(ReplayFile.ToText(content))),
            SaveFormatType.Json => FromSyncData(ClientReplaySyncData.Parser.ParseJson(ReplayFile.ToText(content))),
            SaveFormatType.Text => FromText(ReplayFile.ToText(content)) is { } record ? FromSyncData(record) : null,
            _ => null,
        };
}
