namespace Vorn.Tiel.Host.Replay;

using System;
using System.Globalization;
using System.Linq;
using System.Text;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>The replay as text that a person can read: the header, both states, the history, then two lines for each packet.</summary>
public sealed partial class ClientReplayData
{
    /// <summary>Stands for the tick of a packet that was not applied.</summary>
    private const int Pending = -1;

    public static string ToText(ClientReplaySyncData record)
    {
        var text = new StringBuilder();
        text.AppendLine(
            CultureInfo.InvariantCulture,
            $"{record.Version},{record.ClientMainHash},{record.HostMainHash},{record.HostRevision},{record.ClientRevision},{record.ClientName},{record.IdUser},{record.EndTick}"
        );
        text.AppendLine(record.InitData?.ToString()).AppendLine(record.InitExtData?.ToString());
        foreach (var entry in record.ProcessTickHistory)
            text.Append(CultureInfo.InvariantCulture, $"{entry.ProcessTick},{entry.RealTick};");
        text.AppendLine();
        foreach (var packet in record.Packets)
            AppendPacket(text, packet.ProcessTick, packet);
        foreach (var packet in record.PendingPackets)
            AppendPacket(text, Pending, packet);
        return text.ToString();
    }

    public static ClientReplaySyncData? FromText(string text)
    {
        var lines = ReplayFile.ToLines(text);
        var header = lines[0].Split(',');
        if (!CheckVersion(IntegerOf(header[0])))
            return null;

        // A client's name may hold commas.
        var record = new ClientReplaySyncData
        {
            Version = ReplayVersion,
            ClientMainHash = header[1],
            HostMainHash = header[2],
            HostRevision = IntegerOf(header[3]),
            ClientRevision = IntegerOf(header[4]),
            ClientName = string.Join(',', header[5..^2]),
            IdUser = IntegerOf(header[^2]),
            EndTick = IntegerOf(header[^1]),
            InitData = GameSyncData.Parser.ParseJson(lines[1]),
            InitExtData = ExtGameSyncData.Parser.ParseJson(lines[2]),
        };
        foreach (var entry in lines[3].Split(';').Select(entry => entry.Split(',')).Where(entry => entry.Length == 2))
            record.ProcessTickHistory.Add(
                new ClientReplayProcessTickSyncData { ProcessTick = IntegerOf(entry[0]), RealTick = IntegerOf(entry[1]) }
            );
        for (var i = 4; i + 1 < lines.Length; i += 2)
            AddPacket(record, lines[i].Split(','), lines[i + 1]);
        return record;
    }

    private static void AppendPacket(StringBuilder text, int processTick, ClientReplayPacketSyncData packet)
    {
        var type = (HostMsgType)packet.Type;
        text.AppendLine(
            CultureInfo.InvariantCulture,
            $"{processTick},{packet.SenderId},{type},{packet.SentTick},{packet.RecvSn},{packet.RecvLogicTick},{packet.RecvRealTick}"
        );
        text.AppendLine((SyncDataUtils.Create(type, packet.Data) ?? throw new HostException($"{type} is no message.", -75068)).ToString());
    }

    private static void AddPacket(ClientReplaySyncData record, string[] header, string message)
    {
        var processTick = IntegerOf(header[0]);
        var type = Enum.Parse<HostMsgType>(header[2]);
        var packet = new ClientReplayPacketSyncData
        {
            ProcessTick = Math.Max(0, processTick),
            SenderId = IntegerOf(header[1]),
            Type = (int)type,
            SentTick = IntegerOf(header[3]),
            RecvSn = IntegerOf(header[4]),
            RecvLogicTick = IntegerOf(header[5]),
            RecvRealTick = IntegerOf(header[6]),
            Data = (SyncDataUtils.Create(type, message) ?? throw new HostException("ClientReplayData Load 실패", -75068)).ToByteString(),
        };
        (processTick < 0 ? record.PendingPackets : record.Packets).Add(packet);
    }

    private static int IntegerOf(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
