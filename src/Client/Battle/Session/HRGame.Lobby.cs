namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Asks the lobby for battles. It is refused while the session is in one.</summary>
public sealed partial class HRGame
{
    /// <summary>The line broke while a battle was being looked for.</summary>
    private const int LobbyLost = ActManager.Error_ActManagerCancelled;
    private static readonly TimeSpan LongestWayOfHost = TimeSpan.FromSeconds(10);

    /// <summary>The lobby's answer to the last invitation. It must have come before the lobby can be asked to forget it.</summary>
    private Task inviting = Task.CompletedTask;

    private HRLobbyClient Lobby => lobbyClient ?? throw new InvalidOperationException("This session has no lobby.");

    /// <summary>How an invitation to a battle ended.</summary>
    /// <param name="Success">Whether it was accepted. The host may be invalid all the same, when the lobby was lost.</param>
    /// <param name="Cancelled">Whether the lobby or the other player ended it, for this reason.</param>
    public readonly record struct RequestPrivateRoomResult(
        bool Success,
        bool Cancelled,
        PrivateRoomCancelReason CancelReason,
        HostInfo HostInfo
    )
    {
        public static RequestPrivateRoomResult CreateSuccess(HostInfo hostInfo) =>
            new(true, false, PrivateRoomCancelReason.ByRoomMaster, hostInfo);

        public static RequestPrivateRoomResult CreateCancelled(PrivateRoomCancelReason cancelReason) =>
            new(false, true, cancelReason, HostInfo.Error);

        public static RequestPrivateRoomResult CreateError() => new(false, false, PrivateRoomCancelReason.ByRoomMaster, HostInfo.Error);
    }

    /// <inheritdoc cref="HRLobbyClient.IsReady"/>
    public Observable<bool> IsLobbyReady => Lobby.IsReady;

    /// <inheritdoc cref="HRLobbyClient.ConnectNow"/>
    public Task ConnectToLobbyNow() => Lobby.ConnectNow();

    public Task WaitForLobbyClientLogin(CancellationToken token) => Lobby.WaitForLobbyClientLogin(token);

    /// <inheritdoc cref="HRLobbyClient.ActiveBattle"/>
    public HostInfo ActiveBattle => Lobby.ActiveBattle;

    /// <inheritdoc cref="HRLobbyClient.FindLostBattle"/>
    public Task<HostInfo> FindLostBattle(CancellationToken token) => Lobby.FindLostBattle(token);

    /// <summary>Finds an opponent. Ends cancelled if the lobby lets the player go, otherwise the host may be invalid.</summary>
    /// <param name="arguments">Up to two numbers that belong to the mode.</param>
    public Task<HostInfo> RequestMatching(GameMode gameMode, CancellationToken token, params int[] arguments)
    {
        HrLogger.d($"RequestMatching - {gameMode}");
        return RequestHost("RequestMatching", (-76066, -76067), Lobby.RequestMatchingObservable(gameMode, arguments), token);
    }

    /// <returns>Whether no battle will come any more.</returns>
    public Task<bool> RequestCancelMatching() => RequestCancel(Lobby.RequestCancelMatchingObservable());

    /// <summary>Invites another player to a battle and waits for them.</summary>
    public async Task<RequestPrivateRoomResult> RequestPrivateRoomEx(
        GameMode gameMode,
        int targetUserId,
        string requestMessage,
        CancellationToken token
    )
    {
        if (HasClient(-76068))
            return RequestPrivateRoomResult.CreateError();

        using var listening = new CompositeDisposable();
        var host = Lobby.CreateListeningHostInfo(listening);

        // The other one may refuse before the lobby has answered.
        var cancelled = new ReactiveProperty<RequestPrivateRoomResult?>(null);
        listening.Add(
            Lobby
                .OnPrivateRoomCancelledEvent.Where(room => room.TargetUserId == targetUserId)
                .Subscribe(room => cancelled.Value = RequestPrivateRoomResult.CreateCancelled(room.CancelReason))
        );
        HrLogger.d($"RequestPrivateRoomObservable - {gameMode}, {targetUserId}, {requestMessage}");
        var answer = Lobby.RequestPrivateRoomObservable(gameMode, targetUserId, requestMessage).FirstAsync(CancellationToken.None);
        inviting = answer;
        var code = await answer.WaitAsync(token);
        await HandleError(code);
        if (code < 0 || token.IsCancellationRequested)
        {
            HrLogger.e("-76069|RequestPrivateRoomObservable 요청 실패");
            return RequestPrivateRoomResult.CreateError();
        }

        var result = await host.ObserveHostInfo()
            .Select(RequestPrivateRoomResult.CreateSuccess)
            .Merge(cancelled.Where(result => result is not null).Select(result => result!.Value))
            .FirstAsync(token);
        if (result is { Success: true, HostInfo.Invalid: true })
            await HandleError(LobbyLost);
        return result;
    }

    /// <returns>Whether the invitation was taken back.</returns>
    public async Task<bool> RequestCancelPrivateRoom()
    {
        await Task.WhenAny(inviting);
        return await RequestCancel(Lobby.RequestCancelPrivateRoomObservable());
    }

    /// <summary>Accepts an invitation.</summary>
    public Task<HostInfo> RequestJoinRoom(int roomId, CancellationToken token)
    {
        HrLogger.d($"RequestJoinRoom - {roomId}");
        return RequestHost("RequestJoinRoom", (-76070, -76071), Lobby.RequestJoinRoomObservable(roomId), token);
    }

    /// <summary>Finds the host of a battle that still runs; it is invalid when there is none.</summary>
    public async Task<HostInfo> RequestReconnectHost(int battleId, CancellationToken token)
    {
        if (HasClient(-76072))
            return HostInfo.Error;

        var (code, host) = await Lobby.RequestReconnectHostObservable(battleId).FirstAsync(token);
        await HandleError(code);
        if (host.Invalid)
            HrLogger.e("-76073|재접 정보 획득 실패");
        return host;
    }

    private async Task<HostInfo> RequestHost(string name, (int Busy, int Refused) codes, Observable<int> request, CancellationToken token)
    {
        if (HasClient(codes.Busy))
            return HostInfo.Error;

        using var listening = new CompositeDisposable();
        var host = Lobby.CreateListeningHostInfo(listening);
        var code = LobbyLost;
        try
        {
            // Once asked, the lobby must answer before it can be asked to forget it.
            code = await request.FirstAsync(CancellationToken.None);
            token.ThrowIfCancellationRequested();
            await HandleError(code);
            if (code < 0)
            {
                HrLogger.e($"{codes.Refused}|{name} 요청 실패 {code}");
                return HostInfo.Error;
            }

            var found = await host.WaitForHostInfo(token);
            if (found.Invalid)
                await HandleError(LobbyLost);
            return found;
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
            if (await RequestCancelMatching())
                throw;
            if (code < 0)
                return HostInfo.Error;

            // An opponent was found first: whoever stayed away now would lose.
            var coming = host.WaitForHostInfo(CancellationToken.None);
            return await Task.WhenAny(coming, Task.Delay(LongestWayOfHost, time, CancellationToken.None)) == coming
                ? await coming
                : HostInfo.Error;
        }
    }

    private async Task<bool> RequestCancel(Observable<int> request)
    {
        var code = await request.FirstAsync();
        if (code != HRLobbyClient.TooLate)
            await HandleError(code);
        return code >= 0;
    }

    private bool HasClient(int logCode)
    {
        if (client is null)
            return false;

        HrLogger.e($"{logCode}|이미 존재하는 Client가 있음");
        return true;
    }

    private Task HandleError(int code) => errorCodeHandler?.HandleError(code, true) ?? Task.CompletedTask;
}
