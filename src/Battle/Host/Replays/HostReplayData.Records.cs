namespace Vorn.Tiel.Host.Replay;

using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>The replay as a record: plain, or with every request as what differs from the one before.</summary>
public sealed partial class HostReplayData
{
    public static HostReplaySyncData ToSyncData(HostReplayData replayData)
    {
        var record = new HostReplaySyncData
        {
            BaseData = new HostReplayBaseSyncData
            {
                Version = ReplayVersion,
                ClientMainHash = replayData.SavedClientMainHash,
                HostMainHash = replayData.SavedHostMainHash,
                HostRevision = replayData.SavedHostRevision,
                EndTick = replayData.EndTick,
                Wave = replayData.Wave,
                IdWinner = replayData.IdWinner,
                IdSurrender = replayData.IdSurrender,
            },
            InitData = replayData.GetInitData(),
        };
        foreach (var (processTick, request) in replayData.requests)
            record.Requests.Add(
                new HostReplayRequestSyncData
                {
                    ProcessTick = processTick,
                    SenderDelay = request.SenderDelay,
                    SenderId = request.SenderId,
                    RecvTick = request.RecvTick,
                    Type = (int)request.Type,
                    Message = request.Message.ToByteString(),
                }
            );

        return record;
    }

    /// <summary>None for a replay of another version.</summary>
    public static HostReplayData? FromSyncData(HostReplaySyncData record)
    {
        var header = record.BaseData ?? new HostReplayBaseSyncData();
        if (header.Version != ReplayVersion)
        {
            HostLogger.Log(
                LogLevel.Error,
                $"Replay Version 이 다름 ({header.Version}/{ReplayVersion}, id_battle: {record.InitData?.IdBattle ?? 0})"
            );
            return null;
        }

        var replayData = new HostReplayData(ReplayFile.CheckInitData(record.InitData))
        {
            SavedClientMainHash = header.ClientMainHash,
            SavedHostMainHash = header.HostMainHash,
            SavedHostRevision = header.HostRevision,
            EndTick = header.EndTick,
            Wave = header.Wave,
            IdWinner = header.IdWinner,
            IdSurrender = header.IdSurrender,
        };
        foreach (var request in record.Requests)
        {
            var type = (HostMsgType)request.Type;
            var message = SyncDataUtils.Create(type, request.Message) ?? throw NoMessage(type);
            replayData.AddRecvRequest(
                request.ProcessTick,
                new RequestMessage(request.SenderId, request.RecvTick, request.SenderDelay, type, message)
            );
        }

        return replayData;
    }

    public static HostReplayCompressedSyncData ToCompressedSyncData(HostReplayData replayData)
    {
        var plain = ToSyncData(replayData);
        var record = new HostReplayCompressedSyncData { BaseData = plain.BaseData, InitData = plain.InitData };
        var senders = new Dictionary<int, int>();
        var last = new HostReplayRequestSyncData();
        foreach (var request in plain.Requests)
        {
            if (senders.TryAdd(request.SenderId, senders.Count))
                record.SenderIds.Add(request.SenderId);
            record.Requests.Add(
                new HostReplayCompressedRequestSyncData
                {
                    ProcessDiffTick = request.ProcessTick - last.ProcessTick,
                    SenderDiffDelay = request.SenderDelay - last.SenderDelay,
                    SenderIdIndex = senders[request.SenderId],
                    RecvDiffTick = request.ProcessTick - request.RecvTick,
                    DiffType = request.Type - last.Type,
                    Message = request.Message,
                }
            );
            last = request;
        }

        return record;
    }

    public static HostReplayData? FromCompressedSyncData(HostReplayCompressedSyncData record)
    {
        var plain = new HostReplaySyncData { BaseData = record.BaseData, InitData = record.InitData };
        var last = new HostReplayRequestSyncData();
        foreach (var request in record.Requests)
        {
            var processTick = last.ProcessTick + request.ProcessDiffTick;
            last = new HostReplayRequestSyncData
            {
                ProcessTick = processTick,
                SenderDelay = last.SenderDelay + request.SenderDiffDelay,
                SenderId = record.SenderIds[request.SenderIdIndex],
                RecvTick = processTick - request.RecvDiffTick,
                Type = last.Type + request.DiffType,
                Message = request.Message,
            };
            plain.Requests.Add(last);
        }

        return FromSyncData(plain);
    }

    private static HostException NoMessage(HostMsgType type) => new($"{type} is no message.", -75068);
}
