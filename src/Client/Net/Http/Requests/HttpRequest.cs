namespace Vorn.Tiel.Http;

using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>One call to the game's servers: built, awaited once, read and dropped. Calls are sent one at a time.</summary>
public abstract class HttpRequest
{
    /// <summary>The code of a call that got no answer.</summary>
    public const int NoCode = -91000;

    private bool isDropped;

    /// <summary>The number that the last answer carried. The server knows by it which answer the client has seen.</summary>
    public static int SerialNumber { get; set; }

    /// <summary>The address below which <see cref="ServerApi"/> lies.</summary>
    public virtual string? ServerAddress { get; set; }

    public abstract string ServerApi { get; }

    public string Url => ApiServerAddress.Join(ServerAddress, ServerApi);

    public virtual ECustomFlag Flag { get; set; }

    /// <summary>Decides what happens after failed attempts; none leaves it to the application's handler.</summary>
    public virtual IRetryHandler? RetryHandler { get; set; }

    /// <summary>Time for each attempt.</summary>
    public int RequestTimeoutSec { get; set; } = 15;

    /// <summary>Sent with each attempt, as they are at that moment.</summary>
    public virtual IReadOnlyDictionary<string, string> Header => StaticHttpHeaders.Headers;

    public bool ShowIndicator => !Flag.HasFlag(ECustomFlag.HideIndicator);

    public bool LockInput => !Flag.HasFlag(ECustomFlag.DontBlockInput);

    public bool HandleOnError => !Flag.HasFlag(ECustomFlag.DontHandleError);

    public bool DontShutDown => Flag.HasFlag(ECustomFlag.DontShutDown);

    public bool LogFullResponse => !Flag.HasFlag(ECustomFlag.DontLogResponseBody);

    /// <summary>What the server answered, see <see cref="NetworkErrorCode"/>.</summary>
    public int Code { get; private set; } = NoCode;

    /// <summary>The last attempt failed although the server has answered. Gateways answer also for servers that don't.</summary>
    public bool IsAnswered { get; internal set; }

    /// <summary>The server refused, or it couldn't be reached.</summary>
    public bool IsError { get; private set; }

    public ERequestState State { get; private set; }

    /// <summary>The player knows already that the game has to end.</summary>
    public bool ShutdownUserConfirmed { get; private set; }

    /// <summary>Sends the request when its turn comes, and ends in the frame after it has ended, whatever came of it.</summary>
    public async Task OnRequest()
    {
        var manager = HttpManager.Instance;
        manager.AddRequest(this);
        do
        {
            await Stage.Current.NextFrame();
        } while (State == ERequestState.Doing);

        if (isDropped)
            return;

        if (State == ERequestState.Shutdown && !DontShutDown)
            await ShutDown(manager);
        else if (HandleOnError)
            await TellPlayer();
    }

    /// <summary>Tells the player what the server's answer means to them, if there is anything to tell.</summary>
    public async Task TellPlayer()
    {
        if (!isDropped && HttpManager.Instance.ErrorCodeHandler is { } handler)
            await handler.HandleError(Code, true);
    }

    /// <summary>The text to send.</summary>
    public abstract string GetRequestBody();

    /// <summary>Runs before each attempt.</summary>
    public abstract void OnBeforeSend();

    /// <summary>Reads an answer that arrived whole.</summary>
    public abstract ValueTask<EResponseResult> OnHandleResponse(string response, CancellationToken token);

    /// <summary>Runs after a failed attempt that is followed by another, and after the last one when nobody could be asked.</summary>
    public virtual void OnError(long responseCode, bool isNetworkError, bool isHttpError, string error) { }

    public virtual void OnComplete() => State = ERequestState.Complete;

    public virtual void OnShutdown(bool userConfirmed)
    {
        State = ERequestState.Shutdown;
        ShutdownUserConfirmed = userConfirmed;
        IsError = true;
    }

    /// <summary>Ends the request as failed, without ending the game.</summary>
    public void OnCompleteWithError()
    {
        State = ERequestState.Complete;
        IsError = true;
    }

    /// <summary>Ends a request that nobody serves any more. Its caller hears of the failure, the player doesn't.</summary>
    internal void Drop()
    {
        isDropped = true;
        OnCompleteWithError();
    }

    protected void SetCode(int code)
    {
        Code = code;
        IsError = NetworkErrorCode.IsError(code);
    }

    private async Task ShutDown(HttpManager manager)
    {
        if (manager.ShutDownHandler is not { } handler)
        {
            manager.Stop();
            throw new InvalidOperationException("packet is shutdown");
        }

        if (ShutdownUserConfirmed)
            await handler.DoShutDownWithNoMessage();
        else
            await handler.DoShutDownWithDefaultMessage();
    }
}
