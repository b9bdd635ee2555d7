namespace Vorn.Tiel.Host.Service;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// Runs a battle for its clients: turns passing time into steps of the host, their packets into requests, and sends everybody
/// what changed. Other threads only post: jobs, clients that come and go, and packets.
/// </summary>
public abstract partial class BaseService
{
    public const int StopTimeout_ms = 5000;

    private const int DefaultUpdatePerSec = 10;
    private const int NormalTickPerSec = 1000;

    private readonly TimeProvider time;
    private readonly ConcurrentQueue<Action> asyncJobs = new();
    private readonly List<int> playerIdUsers;
    private readonly HashSet<int> waitingIdUsers;
    private CancellationTokenSource stopping = new();
    private volatile bool run;
    private Task task = Task.CompletedTask;

    protected BaseService(int serviceId, Host host, int hostUpdatePerSec, TimeProvider time)
    {
        this.time = time;
        ServiceId = serviceId;
        Host = host;
        HostUpdatePerSec = hostUpdatePerSec < 1 ? DefaultUpdatePerSec : hostUpdatePerSec;
        ExtData = new ExtGameData(
            new ExtGameSyncData
            {
                IdBattle = serviceId,
                GameState = (int)GameState.Waiting,
                TickPerSec = NormalTickPerSec,
            },
            time
        );
        OldExtData = ExtData.GetSyncData().Clone();
        playerIdUsers = [.. host.GetGameData().GetPlayerEnumerable().ToArray().Select(player => player.IdUser)];
        waitingIdUsers = [.. playerIdUsers];
        ResetTime(0, false);
        host.DoSendMessage += SendMessage;
        host.OnError += OnHostError;
    }

    public int ServiceId { get; }

    protected Host Host { get; }
    protected int HostUpdatePerSec { get; }

    /// <summary>The service's own state, and as the clients know it.</summary>
    protected ExtGameData ExtData { get; }
    protected ExtGameSyncData OldExtData { get; }

    /// <summary>In logs and names of replays.</summary>
    public abstract string GetServiceName();

    public Task GetTask() => task;

    public bool IsPlayer(int idUser) => playerIdUsers.Contains(idUser);

    /// <returns>Whether it was not running.</returns>
    public bool Start()
    {
        if (run)
            return false;

        run = true;
        stopping = new CancellationTokenSource();
        ResetTime(0, false);
        HostLogger.Log(LogLevel.Debug, $"Service Start. [{GetServiceName()}]");
        task = Task.Run(Loop);
        return true;
    }

    /// <returns>Whether it was running.</returns>
    public bool Stop()
    {
        if (!run)
            return false;

        run = false;
        stopping.Cancel();
        Wait(StopTimeout_ms);
        HostLogger.Log(LogLevel.Debug, $"Service Stop. [{GetServiceName()}]");
        OnStop();
        return true;
    }

    /// <summary>Waits for the end of the loop and reports the failure that ended it.</summary>
    public void Wait(int timeoutMs)
    {
        try
        {
            task.Wait(timeoutMs);
        }
        catch (AggregateException e)
        {
            var inner = string.Concat(e.InnerExceptions.Select(failure => $"\n - inner exception\n{failure}"));
            HostLogger.Log(LogLevel.Error, $"task exception. (service_id: {ServiceId}){inner}");
        }
    }

    /// <summary>One pass: who came and went, what they ask, and the steps that are due.</summary>
    public void ProcessPass(int currentTick)
    {
        UpdateClients();
        Process(currentTick);
        // Pauses and other speeds begin where the host stands. Behind its clock, that is where clients have been already.
        if (asyncJobs.TryDequeue(out var job))
            job();
    }

    protected virtual void OnStop() { }

    protected virtual int GetLastLogicTick() => Host.LastLogicTick;

    protected virtual void Process(int currentTick)
    {
        ProcessPacket(currentTick);
        if (ExtData.IsPaused(Host.LastLogicTick))
            return;

        for (var tick = Host.LastLogicTick + GameData.StepTick; tick <= currentTick; tick += GameData.StepTick)
        {
            Host.Process(tick);
            Sync(Host.LastLogicTick);
            // The battle may end before its time.
            if (Host.Result != null)
                break;
        }
    }

    private async Task Loop()
    {
        while (run)
        {
            var begin = time.GetTimestamp();
            ProcessPass(GetCurrentTick());
            var wait = 1000 / HostUpdatePerSec - (int)time.GetElapsedTime(begin).TotalMilliseconds;
            if (wait > 0)
                await Task.Delay(TimeSpan.FromMilliseconds(wait), time, stopping.Token)
                    .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }
}
