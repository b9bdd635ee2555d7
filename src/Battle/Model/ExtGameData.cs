namespace Vorn.Tiel.Host.GameData;

using System;
using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>The battle service's state beside the battle. Turns passing time into the battle's current tick.</summary>
public sealed class ExtGameData
{
    private readonly ExtGameSyncData data;
    private readonly TimeProvider time;
    private int resetTick;
    private long resetTimestamp;

    public ExtGameData(ExtGameSyncData data, TimeProvider time)
    {
        this.data = data;
        this.time = time;
        ResetTick(data.Tick);
    }

    public ExtGameData(ByteString bytes, TimeProvider time)
        : this(ExtGameSyncData.Parser.ParseFrom(bytes), time) { }

    public delegate void SyncedDelegate(ExtGameData data, ExtGameDiffData diff);

    public event SyncedDelegate? OnSynced;

    public GameState GameState => (GameState)data.GameState;
    public int Winner => data.Winner;

    /// <summary>Who gave up; 0 for nobody.</summary>
    public int Surrender => data.Surrender;
    public int GameFinished => data.GameFinished;
    public int Tick => data.Tick;
    public int TickPerSec => data.TickPerSec;
    public int PauseTick => data.PauseTick;

    public ExtGameSyncData GetSyncData() => data;

    public void Merge(ExtGameDiffData? diff)
    {
        if (diff == null)
            return;

        SyncDataUtils.MergeDiff(data, diff);
        ResetTick(data.Tick);
        OnSynced?.Invoke(this, diff);
    }

    /// <summary>Takes over how the battle went on, but neither pauses nor speed: a replay has a clock of its own.</summary>
    public void MergeWithoutClock(ExtGameDiffData diff)
    {
        (diff.Tick, diff.TickPerSec, diff.IsPaused, diff.PauseTick) = (0, 0, 0, 0);
        SyncDataUtils.MergeDiff(data, diff);
        OnSynced?.Invoke(this, diff);
    }

    /// <summary>From now on, time counts from this tick.</summary>
    public void ResetTick(int tick)
    {
        resetTick = tick;
        resetTimestamp = time.GetTimestamp();
    }

    public int GetCurrentTick()
    {
        var elapsed = time.GetElapsedTime(resetTimestamp).TotalMilliseconds;
        var current = resetTick + (int)(elapsed * data.TickPerSec / 1000);
        return IsPaused(current) ? data.PauseTick : current;
    }

    public bool IsPaused(int currentTick) => data.IsPaused != 0 && (currentTick == 0 || data.PauseTick <= currentTick);
}
