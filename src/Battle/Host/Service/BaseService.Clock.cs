namespace Vorn.Tiel.Host.Service;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Begin and end of the battle, pauses and speed.</summary>
public abstract partial class BaseService
{
    /// <summary>A pause begins where no client has been yet.</summary>
    public const int PauseDelayTick = 200;

    private int initTick;
    private long initTime;
    private int tickPerSec = NormalTickPerSec;
    private volatile bool isPaused;
    private long pauseBeginTime;
    private double stoppageTime;

    /// <summary>The tick that the battle should have reached by now.</summary>
    public int GetCurrentTick()
    {
        if (!run || ExtData.GameState == GameState.Waiting)
            return 0;
        if (ExtData.GameState != GameState.Playing)
            return GetLastLogicTick();

        var elapsed = time.GetElapsedTime(initTime).TotalMilliseconds - stoppageTime;
        var tick = initTick + (int)(elapsed / 1000 * tickPerSec);
        return ExtData.IsPaused(tick) ? ExtData.PauseTick : tick;
    }

    public void Pause() => asyncJobs.Enqueue(DoPause);

    public void Resume() => asyncJobs.Enqueue(DoResume);

    public void ChangePlaySpeed(int tickPerSec) => asyncJobs.Enqueue(() => DoChangePlaySpeed(tickPerSec));

    /// <summary>All players are ready.</summary>
    protected void StartPlaying()
    {
        if (ExtData.GameState != GameState.Waiting)
            return;

        OnBeginGame();
        Host.OnEndGame += OnEndGame;
    }

    protected virtual void OnBeginGame()
    {
        ExtData.GetSyncData().GameState = (int)GameState.Playing;
        ResetTime(Host.LastLogicTick, true);
        SyncExt();
    }

    protected virtual void OnEndGame(HostResult result)
    {
        var state = ExtData.GetSyncData();
        state.Winner = result.WinnerIdUser;
        state.Surrender = result.SurrenderIdUser;
        state.GameState = (int)GameState.End;
        SyncExt();
    }

    /// <param name="tick">Where the clock goes on from now.</param>
    /// <param name="resetStoppageTime">Forgets how long pauses were; one that still lasts begins anew.</param>
    protected void ResetTime(int tick, bool resetStoppageTime)
    {
        initTick = tick;
        initTime = time.GetTimestamp();
        if (resetStoppageTime)
            (stoppageTime, pauseBeginTime) = (0, initTime);
    }

    protected virtual void ProcessServiceControl(RequestMessage message)
    {
        switch (message.Message)
        {
            case RequestHostChangeSpeed speed:
                ChangePlaySpeed(speed.TickPerSec);
                break;
            case RequestHostPause:
                Pause();
                break;
            case RequestHostResume:
                Resume();
                break;
        }

        HostLogger.Log(LogLevel.Info, $"Host 컨트롤[{ServiceId}]: {message.Type} {message.Message}");
    }

    private void DoPause()
    {
        if (!run || isPaused)
            return;

        HostLogger.Log(LogLevel.Debug, $"Service[{ServiceId}] Pause");
        pauseBeginTime = time.GetTimestamp();
        isPaused = true;
        ExtData.GetSyncData().IsPaused = 1;
        ExtData.GetSyncData().PauseTick = GetLastLogicTick() + PauseDelayTick;
        SyncExt();
    }

    private void DoResume()
    {
        if (!run || !isPaused)
            return;

        HostLogger.Log(LogLevel.Debug, $"Service[{ServiceId}] Resume");
        stoppageTime += time.GetElapsedTime(pauseBeginTime).TotalMilliseconds;
        isPaused = false;
        ExtData.GetSyncData().IsPaused = 0;
        SyncExt();
    }

    private void DoChangePlaySpeed(int newTickPerSec)
    {
        if (!run || newTickPerSec <= 0)
            return;

        HostLogger.Log(LogLevel.Debug, FormattableString.Invariant($"Service[{ServiceId}] ChangePlaySpeed: x{newTickPerSec / 1000f:F2}"));
        // Not where it should stand by now: clients go on from the last step, too.
        ResetTime(GetLastLogicTick(), true);
        tickPerSec = newTickPerSec;
        ExtData.GetSyncData().TickPerSec = newTickPerSec;
        SyncExt();
    }
}
