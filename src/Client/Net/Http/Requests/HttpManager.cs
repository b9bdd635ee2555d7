namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Sends requests one after the other, in the order in which they came.</summary>
/// <remarks>
/// A request that can't be brought to an end ends the game: no other is sent until the next start. Whoever waits for one that is never
/// sent hears that it failed.
/// </remarks>
public sealed class HttpManager
{
    private readonly HttpRequestWorker worker = new();
    private readonly Queue<HttpRequest> waiting = new();
    private HttpRequest? sending;
    private INetworkIndicator? networkIndicator;
    private CancellationTokenSource? running;
    private bool isServing;

    /// <summary>Each thread with a stage has its own.</summary>
    [field: ThreadStatic]
    public static HttpManager Instance => field ??= new HttpManager();

    public bool IsWorking { get; private set; }

    /// <summary>The game has to begin anew, and lives on only until the player has read why. Nobody answers any more.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>Requests are on their way, or will be.</summary>
    public bool IsBusy => isServing && running is not null;

    /// <summary>There is no server, and nobody expects one: requests end unsent.</summary>
    public bool IsOffline { get; set; }

    public IShutDownHandler? ShutDownHandler { get; set; }

    public IErrorCodeHandler? ErrorCodeHandler { get; set; }

    /// <summary>Begins to send. Does nothing when it has begun already.</summary>
    public void Start(
        INetworkIndicator? networkIndicator,
        IRetryHandler? retryHandler,
        IShutDownHandler? shutDownHandler,
        IErrorCodeHandler? errorCodeHandler
    )
    {
        if (IsWorking)
            return;

        IsWorking = true;
        HasEnded = false;
        this.networkIndicator = networkIndicator;
        ShutDownHandler = shutDownHandler;
        ErrorCodeHandler = errorCodeHandler;
        worker.RetryHandler = retryHandler;
        running = new CancellationTokenSource();
    }

    /// <summary>Ends all requests, the one under way included.</summary>
    public void Stop()
    {
        Log.Debug("HttpManager - Stop");
        IsWorking = false;
        HasEnded = false;
        isServing = false;
        Clear();
        if (sending is { State: ERequestState.Doing })
            sending.Drop();

        sending = null;
        running?.Cancel();
        running = null;
    }

    /// <summary>The same for good: the services that ask must begin anew, too.</summary>
    public void End()
    {
        Stop();
        HasEnded = true;
    }

    /// <summary>Ends the requests that were not sent yet.</summary>
    public void Clear()
    {
        while (waiting.TryDequeue(out var request))
            request.Drop();
    }

    public void AddRequest(HttpRequest request)
    {
        if (running is null)
        {
            if (!IsWorking && !IsOffline)
                Log.Warning("HttpManager doesn't start yet");

            request.Drop();
            return;
        }

        waiting.Enqueue(request);
        ShowWhoWaits();
        if (!isServing)
            Serve(running.Token).FireAndForget();
    }

    /// <summary>Sends a copy of what is sent and received to this logger, secrets masked.</summary>
    public void AddHttpLogger(IHttpLogger logger) => worker.Logger = logger;

    /// <summary>Sends what waits, one request a frame at most.</summary>
    private async Task Serve(CancellationToken token)
    {
        isServing = true;
        do
        {
            await Stage.Current.NextFrame();
            if (token.IsCancellationRequested)
                return;

            if (!waiting.TryDequeue(out sending))
            {
                isServing = false;
                return;
            }
        } while (await Send(sending, token));
    }

    /// <summary>A player who waits sees it, also while the game asks for something by itself first.</summary>
    private void ShowWhoWaits()
    {
        if (
            sending is { State: ERequestState.Doing, ShowIndicator: false }
            && waiting.FirstOrDefault(static r => r.ShowIndicator) is { } next
        )
            networkIndicator?.Lock(true, next.LockInput).FireAndForget();
    }

    /// <summary>False when no further request may follow.</summary>
    private async Task<bool> Send(HttpRequest request, CancellationToken token)
    {
        var mayGoOn = false;
        try
        {
            var answer = worker.RequestAsync(request, networkIndicator, token);
            ShowWhoWaits();
            mayGoOn = await answer;
        }
        catch (Exception) when (token.IsCancellationRequested)
        {
            // Stopped: the callers know already.
        }
        catch (Exception)
        {
            // The worker has logged it.
            request.Drop();
        }

        if (token.IsCancellationRequested)
            return false;

        sending = null;
        if (mayGoOn)
            return true;

        running = null;
        Clear();
        if (ShutDownHandler is { } handler)
            await handler.DoShutDownWithDefaultMessage();

        return false;
    }
}
