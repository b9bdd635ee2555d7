namespace Vorn.Tiel.Host.GameData;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>A planned event in the queue, with its message parsed: what the handlers get when it is due.</summary>
public sealed class ScheduleLocalData
{
    public required int Usn { get; init; }
    public required int ScheduleTick { get; init; }

    /// <summary>Serial of the object that it is meant for.</summary>
    public required int DestUsn { get; init; }

    public required ScheduleType ScheduleType { get; init; }
    public required HostMsgType EventType { get; init; }
    public required IMessage EventObj { get; init; }

    /// <param name="usn">The schedule's serial.</param>
    /// <param name="data">Its record.</param>
    /// <param name="message">The payload, if somebody has it already parsed.</param>
    public static ScheduleLocalData Create(int usn, ScheduleSyncData data, IMessage? message = null) =>
        new()
        {
            Usn = usn,
            ScheduleTick = data.ScheduleTick,
            DestUsn = data.DestUsn,
            ScheduleType = (ScheduleType)data.ScheduleType,
            EventType = (HostMsgType)data.EventType,
            EventObj =
                message
                ?? SyncDataUtils.Create((HostMsgType)data.EventType, data.EventData)
                ?? throw new HostException($"No message of type {data.EventType}", -75025),
        };

    /// <summary>The lowest key of a tick; everything due earlier has a lower one.</summary>
    public static long TimeToSortKey(int tick) => (long)tick << 32;

    /// <summary>Orders by due tick, then by serial.</summary>
    public long GetSortKey() => TimeToSortKey(ScheduleTick) + Usn;
}
