namespace Vorn.Tiel.Host.Replay;

using System;
using System.Globalization;
using System.Text;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>The replay as a file.</summary>
public sealed partial class HostReplayData
{
    private const string ExtensionPrefix = ".hrpl_";

    public static string ToExtension(SaveFormatType saveType) => ReplayFile.ToExtension(ExtensionPrefix, saveType);

    public static SaveFormatType ToSaveType(string extension) => ReplayFile.ToSaveType(ExtensionPrefix, extension);

    /// <returns>The path of the file; none when the battle has no end yet.</returns>
    public string? Save(string fileName, SaveFormatType saveType)
    {
        if (EndTick >= 1)
            return ReplayFile.Save(fileName, ExtensionPrefix, saveType, ToFile);

        HostLogger.Log(LogLevel.Error, "Replay의 EndTick 이 지정되지 않음");
        return null;
    }

    /// <summary>None, and a log line that says why, for a file that can't be played.</summary>
    public static HostReplayData? Load(string filePath, SaveFormatType saveType) =>
        ReplayFile.Load(filePath, ExtensionPrefix, saveType, FromFile);

    public string ToBase64String() => Convert.ToBase64String(ToCompressedSyncData(this).ToByteArray());

    public static HostReplayData? FromBase64String(string text) => FromFile(SaveFormatType.Bin, Convert.FromBase64String(text));

    public override string ToString() => ToText(ToSyncData(this));

    /// <summary>Two lines for the header and the beginning, then two for each request.</summary>
    public static string ToText(HostReplaySyncData record)
    {
        var text = new StringBuilder();
        text.AppendLine(record.BaseData.ToString()).AppendLine(record.InitData.ToString());
        foreach (var request in record.Requests)
        {
            var type = (HostMsgType)request.Type;
            text.AppendLine(
                CultureInfo.InvariantCulture,
                $"{request.ProcessTick},{request.SenderId},{request.RecvTick},{request.SenderDelay},{type}"
            );
            text.AppendLine((SyncDataUtils.Create(type, request.Message) ?? throw NoMessage(type)).ToString());
        }

        return text.ToString();
    }

    public static HostReplaySyncData? FromText(string text)
    {
        var lines = ReplayFile.ToLines(text);
        var record = new HostReplaySyncData { BaseData = HostReplayBaseSyncData.Parser.ParseJson(lines[0]) };
        if (record.BaseData.Version != ReplayVersion)
        {
            HostLogger.Log(LogLevel.Error, $"Replay Version 이 다름 ({record.BaseData.Version}/{ReplayVersion})");
            return null;
        }

        record.InitData = GameSyncData.Parser.ParseJson(lines[1]);
        for (var i = 2; i + 1 < lines.Length; i += 2)
        {
            var header = lines[i].Split(',');
            var type = Enum.Parse<HostMsgType>(header[4]);
            record.Requests.Add(
                new HostReplayRequestSyncData
                {
                    ProcessTick = IntegerOf(header[0]),
                    SenderId = IntegerOf(header[1]),
                    RecvTick = IntegerOf(header[2]),
                    SenderDelay = IntegerOf(header[3]),
                    Type = (int)type,
                    Message = (SyncDataUtils.Create(type, lines[i + 1]) ?? throw NoMessage(type)).ToByteString(),
                }
            );
        }

        return record;
    }

    private byte[] ToFile(SaveFormatType saveType) =>
        saveType switch
        {
            SaveFormatType.Bin => ToCompressedSyncData(this).ToByteArray(),
            SaveFormatType.Base64 => ReplayFile.ToBytes(ToBase64String()),
            SaveFormatType.Json => ReplayFile.ToBytes(ToSyncData(this).ToString()),
            _ => ReplayFile.ToBytes(ToString()),
        };

    private static HostReplayData? FromFile(SaveFormatType saveType, byte[] content) =>
        saveType switch
        {
            SaveFormatType.Bin => FromCompressedSyncData(HostReplayCompressedSyncData.Parser.ParseFrom(content)),
            SaveFormatType.Base64 => FromBase64String(ReplayFile.ToText(content)),
            SaveFormatType.Json => FromSyncData(HostReplaySyncData.Parser.ParseJson(ReplayFile.ToText(content))),
            SaveFormatType.Text => FromText(ReplayFile.ToText(content)) is { } record ? FromSyncData(record) : null,
            _ => null,
        };

    private static int IntegerOf(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
