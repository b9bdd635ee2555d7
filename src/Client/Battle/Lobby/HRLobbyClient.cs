namespace Vorn.Tiel.HostRender.System.Client;

using global::System;
using global::System.Linq;
using global::System.Threading;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Keeps the player connected to the lobby from the login to the end of the session: finds the lobby, connects again whenever the line is
/// cut, and tells what the player does. The player sees nothing of it.
/// </summary>
public sealed partial class HRLobbyClient : ModelBase
{
    private readonly IErrorCodeHandler errorCodeHandler;
    private readonly IBreadcrumbLogger? breadcrumbLogger;
    private readonly PingChecker pingChecker;

    /// <summary>What is heard of the current connection.</summary>
    private readonly CompositeDisposable lobbyClientObserverDisposables = [];
    private readonly Subject<Unit> onReceiveDisconnected = new();
    private readonly Subject<HostInfo> onReceiveHostInfo = new();
    private readonly ReactiveProperty<LobbyClientState> state = new(Client.LobbyClientState.None);
    private ELobbyClientProcState procState;
    private LobbyClientObserver? lobbyClientObserver;

    public HRLobbyClient(
        IErrorCodeHandler errorCodeHandler,
        IUserStateModel userStateModel,
        IBreadcrumbLogger? breadcrumbLogger,
        PingChecker? pingChecker = null
    )
    {
        this.errorCodeHandler = errorCodeHandler;
        this.breadcrumbLogger = breadcrumbLogger;
        this.pingChecker = pingChecker ?? PingChecker.Instance;
        IsReady = state.Select(now => now == Client.LobbyClientState.Login).DistinctUntilChanged();
        Add(
            IsReady
                .CombineLatest(userStateModel.UserState, (login, user) => (login, user))
                .Where(now => now.login)
                .Subscribe(now => RequestReportUserState(now.user))
        );
        Add(userStateModel.UserState.Subscribe(user => requestLobbyServerAddr = user != UserReportedState.InGame));
    }

    public LobbyClientState LobbyClientState => state.CurrentValue;

    /// <summary>Whether the lobby would answer now: false from the first moment without it.</summary>
    public Observable<bool> IsReady { get; }

    /// <summary>Begins to connect, or goes on after a stop.</summary>
    /// <param name="sessionToken">Of the game server's session.</param>
    public void Start(string? sessionToken)
    {
        if (string.IsNullOrEmpty(sessionToken))
            return;

        if (procState == ELobbyClientProcState.Shutdown)
        {
            HrLogger.e("-76376|HRLobbyClient - 이미 셧다운된 HRLobbyClient 를 다시 Start 하려 함.");
            return;
        }

        SetProcState(ELobbyClientProcState.Running, "Start");
        if (lobbyClientObserver?.SessionToken != sessionToken)
            CreateClient(sessionToken);
        Connect().FireAndForget();
    }

    /// <param name="shutDown">Whether it is for good; otherwise it can start again.</param>
    public void Stop(bool shutDown)
    {
        Leave(shutDown);
        state.Value = Client.LobbyClientState.None;

        // Nobody will assign a host to those who wait for one.
        onReceiveDisconnected.OnNext(default);
    }

    /// <summary>Ends cancelled when the lobby is left.</summary>
    public async Task WaitForLobbyClientLogin(CancellationToken token)
    {
        // Whose request fails with the line hears of it before the state changes.
        while (LobbyClientState != Client.LobbyClientState.Login || lobbyClientObserver is { IsConnected: false })
        {
            if (lobbyClientObserver is null || procState != ELobbyClientProcState.Running)
            {
                HrLogger.d("HRLobbyClient - running 중이 아님. 로그인 상태를 기다릴 수 없음.");
                throw new OperationCanceledException();
            }

            await Stage.Current.NextFrame();
            token.ThrowIfCancellationRequested();
        }
    }

    /// <summary>Waits for the next host that the lobby assigns; when the line is cut first, for <see cref="HostInfo.Error"/>.</summary>
    public ListeningHostInfo CreateListeningHostInfo(CompositeDisposable disposables)
    {
        var listening = new ListeningHostInfo();
        if (lobbyClientObserver is null || procState != ELobbyClientProcState.Running)
        {
            HrLogger.e("HRLobbyClient - running 중이 아님. 호스트 정보 수신을 기다릴 수 없음.");
            listening.SetHostInfo(HostInfo.Error);
        }

        onReceiveHostInfo
            .Merge(onReceiveDisconnected.Select(_ => HostInfo.Error))
            .Take(1)
            .Subscribe(listening.SetHostInfo)
            .AddTo(disposables);
        return listening;
    }

    /// <summary>For developers: sends what no lobby understands, to see it cut the line.</summary>
    public void CheatInduceDisconnect() => lobbyClientObserver?.Send(new SendPacket(0, 0, [0, 0]));

    /// <summary>Nobody is told of it: whoever listens ends with the game.</summary>
    protected override void OnDispose()
    {
        Leave(true);
        lobbyClientObserverDisposables.Dispose();
        state.Dispose();
        onReceiveHostInfo.Dispose();
        onReceiveDisconnected.Dispose();
    }

    private void Leave(bool shutDown)
    {
        SetProcState(shutDown ? ELobbyClientProcState.Shutdown : ELobbyClientProcState.Stopped, shutDown ? "Shutdown" : "Stop");
        connectToken?.Cancel();
        DestroyClient();
    }

    private void SetProcState(ELobbyClientProcState newState, string name)
    {
        if (procState != newState)
            breadcrumbLogger?.Log($"HRLobbyClient - {name}");
        procState = newState;
    }

    private void CreateClient(string sessionToken)
    {
        DestroyClient();
        var created = new LobbyClientObserver(sessionToken, pingChecker);
        lobbyClientObserver = created;
        Listen(created.LobbyClientState, OnLobbyClientStateChanged);
        Listen(created.HostInfo, onReceiveHostInfo.OnNext);
        Listen(created.Error, OnReceiveError);
        ListenToRooms(created);
    }

    private void Listen<T>(Observable<T> source, Action<T> hear) => source.Subscribe(hear).AddTo(lobbyClientObserverDisposables);

    private void DestroyClient()
    {
        lobbyClientObserverDisposables.Clear();
        lobbyClientObserver?.Dispose();
        lobbyClientObserver = null;
    }

    private void OnLobbyClientStateChanged(LobbyClientState newState)
    {
        state.Value = newState;
        if (newState == Client.LobbyClientState.Login)
            awaitSec = 0;
        if (newState != Client.LobbyClientState.Disconnect)
            return;

        awaitSec = 2;
        breadcrumbLogger?.Log("HRLobbyClient - OnDisconnected");
        if (procState == ELobbyClientProcState.Running)
            Connect().FireAndForget();
        onReceiveDisconnected.OnNext(default);
    }

    private void OnReceiveError(int code)
    {
        if (errorCodeHandler.IsFatal(code))
            Stop(true);
        errorCodeHandler.HandleError(code, true).FireAndForget();
    }
}
