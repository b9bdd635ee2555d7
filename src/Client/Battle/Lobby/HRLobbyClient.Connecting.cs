namespace Vorn.Tiel.HostRender.System.Client;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using global::System.Threading;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <content>The way to the lobby: asked for, found, and tried again and again.</content>
public sealed partial class HRLobbyClient
{
    /// <summary>Longest wait between two attempts, in seconds.</summary>
    private const int MaxAwaitSec = 30;

    private readonly List<string> serverAddr = [];
    private CancellationTokenSource? connectToken;

    /// <summary>Ends the wait before the next attempt.</summary>
    private TaskCompletionSource impatience = new();

    /// <summary>The attempt under way, or the next one.</summary>
    private TaskCompletionSource attempt = new();
    private string lastSuccessLobbyServerAddress = "";
    private int awaitSec;

    /// <summary>Whether each attempt asks anew where the lobby is. In a battle it makes do with what it knows.</summary>
    private bool requestLobbyServerAddr = true;

    /// <summary>Tries again at once, for a player who waits for it. Ends with the attempt.</summary>
    public Task ConnectNow()
    {
        // It took the call and says nothing.
        if (LobbyClientState == Client.LobbyClientState.Connect)
            lobbyClientObserver?.Disconnect();
        impatience.TrySetResult();
        return attempt.Task;
    }

    /// <summary>Tries until there is a connection or it isn't wanted any more. Each wait is a second longer than the one before.</summary>
    private async Task Connect()
    {
        if (LobbyClientState is Client.LobbyClientState.Connect or Client.LobbyClientState.Login)
        {
            HrLogger.w("already connected..");
            return;
        }

        connectToken?.Cancel();
        connectToken = new CancellationTokenSource();
        var token = connectToken.Token;
        try
        {
            bool isConnected;
            do
            {
                HrLogger.d($"connect with await time : {awaitSec}");
                await Pause(token);
                if (!this.MayAsk())
                    return;

                isConnected = await Try(token);
                awaitSec = Math.Min(MaxAwaitSec, awaitSec + 1);
            } while (!isConnected);
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
            HrLogger.w("-76084|connect lobby 캔슬");
        }
    }

    private async Task Pause(CancellationToken token)
    {
        impatience = new TaskCompletionSource();
        await Task.WhenAny(Task.Delay(TimeSpan.FromSeconds(awaitSec), ObservableSystem.DefaultTimeProvider, token), impatience.Task);
        token.ThrowIfCancellationRequested();
    }

    /// <summary>A failure of any kind doesn't end the attempts: without the lobby nobody can play.</summary>
    private async Task<bool> Try(CancellationToken token)
    {
        try
        {
            return await Connect(token);
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            Log.Exception(e);
            return false;
        }
        finally
        {
            attempt.SetResult();
            attempt = new TaskCompletionSource();
        }
    }

    /// <summary>Asks each lobby server once, first the one that answered last.</summary>
    private async Task<bool> Connect(CancellationToken token)
    {
        var observer = lobbyClientObserver!;
        if ((serverAddr.Count == 0 || requestLobbyServerAddr) && !await GetLobbyServerAddr(token))
        {
            HrLogger.e("-76100|failed to get lobby server address");
            return false;
        }

        foreach (var address in serverAddr.OrderByDescending(address => address == lastSuccessLobbyServerAddress).ToArray())
        {
            if (LobbyClientObserver.GetEndPoint(address) is not { } endPoint)
                continue;

            HrLogger.d($"connect lobby 시도 : {endPoint}");
            var isConnected = await observer.Connect(endPoint);
            if (token.IsCancellationRequested)
            {
                // It came too late: another connection may be there, or none may be wanted.
                if (observer != lobbyClientObserver)
                    observer.Disconnect();
                token.ThrowIfCancellationRequested();
            }

            breadcrumbLogger?.Log($"HRLobbyClient - connect lobby {endPoint} - {(isConnected ? "success" : "failed")}");
            if (!isConnected)
                continue;

            lastSuccessLobbyServerAddress = address;
            HrLogger.d("connect lobby 성공");
            return true;
        }

        HrLogger.e("-76101|connect lobby 실패");
        return false;
    }

    private async Task<bool> GetLobbyServerAddr(CancellationToken token)
    {
        var request = new RequestLobbyServerAddr();
        await request.Request();
        token.ThrowIfCancellationRequested();
        serverAddr.Clear();
        if (!request.IsError)
        {
            var addresses = request.ExtraData!["nklist_lobby_addr"]!;
            serverAddr.AddRange(addresses.Items.Select(address => address!.GetString()));
        }
        else if (errorCodeHandler.IsFatal(request.Code))
        {
            OnReceiveError(request.Code);
            token.ThrowIfCancellationRequested();
        }

        return serverAddr.Count > 0;
    }
}
