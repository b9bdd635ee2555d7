namespace Vorn.Tiel.Host.GameData;

using Google.Protobuf;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A planned event as the views see it. It is inserted and deleted, never changed.</summary>
public sealed class ScheduleData(int key, ScheduleSyncData data)
{
    /// <summary>The schedule's serial.</summary>
    public int Usn { get; } = key;

    public int ScheduleTick => data.ScheduleTick;
    public int DestUsn => data.DestUsn;
    public int EventType => data.EventType;
    public ByteString EventData => data.EventData;
}
