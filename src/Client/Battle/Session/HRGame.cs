namespace Vorn.Tiel.HostRender.System;

using global::System;
using R3;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.Service;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// The battle session: starts, steps, watches and stops one battle at a time, wherever it runs. It lives as long as the
/// application; battles come and go through it.
/// </summary>
public sealed partial class HRGame : IDisposable
{
    private readonly IErrorCodeHandler? errorCodeHandler;
    private readonly TimeProvider time;
    private readonly HRLobbyClient? lobbyClient;
    private readonly IShutDownStateModel? shutDownStateModel;
    private readonly IGameEventLogger? gameEventLogger;

    /// <summary>Until the battle's first state has come.</summary>
    private readonly CompositeDisposable initDataDisposables = [];
    private readonly CompositeDisposable stopGameDisposables = [];
    private readonly Subject<RuleType> onDataInit = new();
    private readonly Subject<int> onDisconnected = new();
    private readonly Subject<int> onClientError = new();
    private IHRClient? client;
    private BaseService? service;

    /// <param name="errorCodeHandler">Tells the player of errors, before anyone else hears of them.</param>
    /// <param name="time">The clock of battles; the program's own unless given.</param>
    /// <param name="lobbyClient">Finds opponents. Without it there are only battles on this device.</param>
    /// <param name="shutDownStateModel">Ends the wait for a battle when the game begins anew.</param>
    /// <param name="gameEventLogger">Counts how long connections take.</param>
    public HRGame(
        IErrorCodeHandler? errorCodeHandler,
        TimeProvider? time = null,
        HRLobbyClient? lobbyClient = null,
        IShutDownStateModel? shutDownStateModel = null,
        IGameEventLogger? gameEventLogger = null
    )
    {
        this.errorCodeHandler = errorCodeHandler;
        this.time = time ?? WakingTime.Shared;
        this.lobbyClient = lobbyClient;
        this.shutDownStateModel = shutDownStateModel;
        this.gameEventLogger = gameEventLogger;
    }

    /// <summary>A battle's first state has come; <see cref="DataInit"/> is set already.</summary>
    public Observable<RuleType> OnDataInit => onDataInit;

    public Observable<int> OnDisconnected => onDisconnected;

    /// <summary>Errors of the battle, once the player has been told.</summary>
    public Observable<int> OnClientError => onClientError;

    public int PlayerUserId { get; internal set; }

    public GameMode GameMode { get; private set; }

    public RuleType RuleType { get; private set; }

    /// <summary>Whether the running battle's first state has come.</summary>
    public bool DataInit { get; private set; }

    public bool CanStartGame => client is not { Ready: true };

    public bool IsClientRunning => client != null;

    public bool IsConnected => client is { IsConnected: true };

    public bool CanFinishGame => client != null && (client.CanFinishGame || ExtGameData is { GameFinished: not 0 });

    /// <summary>The battle's model; none without a battle. Nobody may keep it past the battle's end.</summary>
    public GameData? GameData => client?.Client.GetGameData();

    public ExtGameData? ExtGameData => client?.Client.GetExtGameData();

    /// <summary>The rule by which the battle's model goes on. It also knows where cells and roads lie.</summary>
    public BaseGameRule? GameRule => client?.Client.GetGameRule();

    public PlayerData? GetPlayerData() => client?.Client.GetPlayerData();

    /// <summary>Gives battles their tables, once they are loaded.</summary>
    public void Initialize(TableFacade tableFacade)
    {
        var tableMap = (TableMap)tableFacade.GetTableMap();
        if (!string.IsNullOrEmpty(tableMap.Hash))
            (BaseReplayData.ClientMainHash, BaseReplayData.HostMainHash) = (tableMap.Hash, tableFacade.GenerateHostTableHash());

        // After another login there are others than before.
        if (!Tables.IsInUse(tableMap))
            Tables.Replace(tableMap);
    }

    /// <summary>
    /// Enters the battle to which a client leads. Until the battle's first state has come, the session itself takes in what comes;
    /// from then on the views' frames step the battle.
    /// </summary>
    public void Join(IHRClient joining)
    {
        if (client != null)
            throw new InvalidOperationException("The session is in a battle.");

        client = joining;
        joining.Client.OnDataInit += OnDataInitCallback;
        joining.OnDisconnected.Subscribe(_ => onDisconnected.OnNext(0)).AddTo(stopGameDisposables);
        joining.OnError.ObserveOn(Stage.Current.MainThread).Subscribe(code => OnError(code)).AddTo(stopGameDisposables);
        Observable.EveryUpdate().Subscribe(_ => Update(0)).AddTo(initDataDisposables);
    }

    /// <summary>The views are there: the battle that was prepared is being played.</summary>
    public void SetReady() => client?.SetReady();

    /// <summary>Steps the battle up to a tick of its clock.</summary>
    /// <returns>Whether it runs; not without a battle, nor while it is paused.</returns>
    public bool Update(int tick)
    {
        TargetTick = tick;
        if (client is null)
            return false;

        client.Client.Process(tick);
        DoWaitingDeeds();
        var isPaused = ExtGameData?.IsPaused(tick) == true;
        if (service?.GetTask().Exception is { } failure)
            foreach (var inner in failure.Flatten().InnerExceptions)
                HrLogger.e($"-76077|[service] exception : {inner}");

        Tick = tick;
        return !isPaused;
    }

    /// <summary>Leaves the battle.</summary>
    /// <param name="finish">Whether it is over for good. Otherwise it goes on where it runs, and can be joined again.</param>
    public void StopGame(bool finish)
    {
        DropClient();
        if (finish)
        {
            service?.Stop();
            service = null;
            replay = false;
            hostInfo = HostInfo.Empty;
            tickPerSec = NormalTickPerSec;
        }
    }

    public void SaveReplay() => client?.SaveReplay();

    public void SetLogSetting(bool logSendPacket, bool logReceivePacket, bool ignoreShowTickPacket)
    {
        if (client?.HostLogOption is { } option)
            (option.LogSendPacket, option.LogReceivePacket, option.IgnoreShowTickPacket) = (
                logSendPacket,
                logReceivePacket,
                ignoreShowTickPacket
            );
    }

    public void DisconnectFromHost() => client?.Disconnect();

    public bool IsClientConnectToHost() => IsConnected;

    /// <summary>The delay in ticks; -1 without a connection.</summary>
    public int LatencyToHost() => IsConnected ? client!.GetDelayTick() : -1;

    public int GetDelayTick() => client?.GetDelayTick() ?? 0;

    public void Dispose() => StopGame(true);

    private void DropClient()
    {
        DataInit = false;
        waitingDeeds.Clear();
        if (client?.Client is { } battle)
        {
            client = null;
            if (battle.IdUser > 0)
                service?.RemoveClient(battle.IdUser, null);
            battle.OnDataInit -= OnDataInitCallback;
            battle.Close();
        }

        initDataDisposables.Clear();
        stopGameDisposables.Clear();
    }

    /// <summary>Joins a battle in this process: what the client sends the service takes out, and the other way round.</summary>
    private void Join(IHRClient joining, BaseService service)
    {
        Join(joining);
        service.AddClient(joining.Client.CreateRemoteClientForLocalHost(), 0);
    }

    private void OnDataInitCallback()
    {
        HrLogger.d("OnDataInitCallback");
        var battle = client!.Client;
        (GameMode, RuleType) = (battle.GetGameData()!.GameMode, battle.GetGameData()!.RuleType);
        battle.OnDataInit -= OnDataInitCallback;
        initDataDisposables.Clear();
        if (service != null && client is ILocalClient local)
        {
            local.SetLocalService(service);
            if (tickPerSec != serviceTickPerSec)
                ChangeSpeed(tickPerSec);
        }

        DataInit = true;
        onDataInit.OnNext(RuleType);
    }

    private async void OnError(int errorCode)
    {
        try
        {
            if (errorCodeHandler != null)
                await errorCodeHandler.HandleError(errorCode, false);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        onClientError.OnNext(errorCode);
    }
}
