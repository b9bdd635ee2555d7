namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>Events planned for a later tick. The host writes them into the record, so clients see them coming.</summary>
public sealed partial class GameData
{
    private readonly FastSortedList<int, ScheduleData> schedules = new();
    private readonly FastSortedList<long, ScheduleLocalData> localSchedules = new();
    private readonly Dictionary<(ScheduleType Type, int Usn), IScheduleHandler> scheduleHandlers = [];

    public ScheduleData? GetSchedules(int key) => schedules.GetValueOrDefault(key);

    /// <summary>Plans an event for one object. At equal ticks the one pushed first runs first.</summary>
    public void PushSchedule(int scheduleTick, int destUsn, ScheduleType scheduleType, IMessage message)
    {
        var usn = shared.GetNewUsn();
        var schedule = new ScheduleSyncData
        {
            ScheduleTick = scheduleTick,
            DestUsn = destUsn,
            ScheduleType = (int)scheduleType,
            EventType = (int)SyncDataUtils.TypeToEnum(message),
            EventData = message.ToByteString(),
        };
        data.Schedules.Add(usn, schedule);
        Enqueue(ScheduleLocalData.Create(usn, schedule, message));
    }

    /// <summary>Takes the earliest event that is due out of the queue.</summary>
    public ScheduleLocalData? PopSchedule(int currentTick)
    {
        if (localSchedules.Count == 0 || localSchedules.KeyAt(0) >= ScheduleLocalData.TimeToSortKey(currentTick + 1))
            return null;

        var schedule = localSchedules.ValueAt(0);
        localSchedules.RemoveAt(0);
        // A client's record follows when the host's difference says so.
        if (shared.HostMode)
            data.Schedules.Remove(schedule.Usn);

        return schedule;
    }

    /// <summary>Each object hears of the events addressed to its own serial.</summary>
    public void AddScheduleHandler(ScheduleType type, int usn, IScheduleHandler handler) => scheduleHandlers[(type, usn)] = handler;

    /// <summary>Does nothing if another object took over the serial, as happens when a merge replaces an object.</summary>
    public void RemoveScheduleHandler(ScheduleType type, int usn, IScheduleHandler handler)
    {
        if (scheduleHandlers.TryGetValue((type, usn), out var current) && current == handler)
            scheduleHandlers.Remove((type, usn));
    }

    /// <summary>Runs all events due by now, also those that other events push meanwhile. A failure ends only its own event.</summary>
    public void ProcessSchedule()
    {
        while (PopSchedule(shared.Tick) is { } schedule)
        {
            try
            {
                ProcessSchedule(schedule);
            }
            catch (Exception e)
            {
                LogScheduleFailure(e);
            }
        }
    }

    /// <summary>A planned event that fails ends only itself.</summary>
    internal static void LogScheduleFailure(Exception e)
    {
        var level =
            e is LogicException ? LogLevel.Debug
            : e is BaseException ? LogLevel.Warning
            : LogLevel.Error;
        HostLogger.LogException(e, $"ProcessSchedule failed\n{e}", level);
    }

    public void ProcessSchedule(ScheduleLocalData schedule)
    {
        if (scheduleHandlers.TryGetValue((schedule.ScheduleType, schedule.DestUsn), out var handler))
            handler.HandleSchedule(schedule);
    }

    private void Enqueue(ScheduleLocalData schedule) => localSchedules.Add(schedule.GetSortKey(), schedule);

    private void MergeSchedules(GameDiffData diff)
    {
        schedules.LockSort = true;
        foreach (var serial in diff.SchedulesInsert.Keys)
            schedules[serial] = new ScheduleData(serial, data.Schedules[serial]);
        schedules.LockSort = false;

        foreach (var serial in diff.SchedulesDelete)
        {
            if (schedules.ContainsKey(serial))
                schedules.Remove(serial);
        }

        foreach (var serial in diff.SchedulesInsert.Keys)
            Enqueue(ScheduleLocalData.Create(serial, data.Schedules[serial]));
    }
}
