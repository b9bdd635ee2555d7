namespace Vorn.Tiel.Http;

using System;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData;
using Vorn.Tiel.Platform;

/// <summary>Brings one request to its end: sends it, tries again when that fails, and asks what to do when it keeps failing.</summary>
/// <remarks>The system checks the servers' certificates.</remarks>
internal sealed class HttpRequestWorker
{
    /// <summary>The longest answer, all tables, is a megabyte.</summary>
    private const int MostBytes = 8 * 1024 * 1024;

    private static readonly HttpClient Client = new(
        new SocketsHttpHandler
        {
            AllowAutoRedirect = false,
            UseCookies = false,
            AutomaticDecompression = DecompressionMethods.GZip,
            Proxy = new OutsideProxy(),
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8, // device names are in any script
        }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan, // each attempt has its own
        MaxResponseContentBufferSize = MostBytes, // unpacked
    };

    /// <summary>Serves requests that have no handler of their own.</summary>
    public IRetryHandler? RetryHandler { get; set; }

    public IHttpLogger? Logger { get; set; }

    /// <summary>True when the next request may follow, false when the game has to end.</summary>
    public async Task<bool> RequestAsync(HttpRequest request, INetworkIndicator? networkIndicator, CancellationToken token)
    {
        if (networkIndicator is not null)
            await networkIndicator.Lock(request.ShowIndicator, request.LockInput);

        // A stop unlocks at once: when the wire lets go of the request, another session may have locked.
        using var whenStopped = token.Register(() => networkIndicator?.UnLock());
        try
        {
            return await Try(request, token);
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            Log.Error($"Web request Exception({request.Url})| Web request Exception({request.Url})\n{HttpLog.Mask(e.ToString())}");
            throw;
        }
        finally
        {
            if (!token.IsCancellationRequested)
                networkIndicator?.UnLock();
        }
    }

    private async Task<bool> Try(HttpRequest request, CancellationToken token)
    {
        var retryHandler = request.RetryHandler ?? RetryHandler;
        for (var attempts = 1; ; attempts++)
        {
            request.OnBeforeSend();
            var start = WakingTime.Shared.GetTimestamp();
            var answer = await Send(request, token);
            if (answer.Error is null)
                return await Handle(request, answer.Text, token);

            HttpLog.Failure(request, answer);
            request.IsAnswered = answer.Status is > 0 and not (502 or 503 or 504);
            var elapsed = WakingTime.Shared.GetElapsedTime(start).TotalMilliseconds;
            var setting = HttpSetting.Instance;
            var isSilent = attempts <= setting.SilentRetryCount && elapsed < setting.SkipSilentRetryIfOverResponseTimeMSec;
            if (isSilent)
            {
                var pause = TimeSpan.FromMilliseconds(attempts * setting.SilentRetryBreakTimeMSec);
                await Task.Delay(pause, ObservableSystem.DefaultTimeProvider, token);
            }
            else if (retryHandler is not null)
            {
                // Whoever waited that long is asked at once, each time as if it were the first.
                if (elapsed > setting.SkipSilentRetryIfOverResponseTimeMSec)
                    attempts = setting.SilentRetryCount;

                var result = await retryHandler.CanRetry(request, attempts - setting.SilentRetryCount, token);
                if (result != ERetryResult.Retry)
                    return End(request, result);
            }

            request.OnError(answer.Status, answer.IsNetworkError, !answer.IsNetworkError, answer.Error);
            if (retryHandler is null && !isSilent)
                return End(request, ERetryResult.ShutDown);
        }
    }

    private static bool End(HttpRequest request, ERetryResult result)
    {
        switch (result)
        {
            case ERetryResult.ShutDown or ERetryResult.ShutDownWithConfirmed:
                request.OnShutdown(result == ERetryResult.ShutDownWithConfirmed);
                return false;
            case ERetryResult.DontShutDown:
                request.OnCompleteWithError();
                return true;
            default:
                throw new ArgumentOutOfRangeException(nameof(result), result, "A retry handler gave no known answer.");
        }
    }

    private async Task<bool> Handle(HttpRequest request, string text, CancellationToken token)
    {
        switch (await request.OnHandleResponse(text, token))
        {
            case EResponseResult.OK:
                HttpLog.Answer(request, text, Logger);
                request.OnComplete();
                return true;
            case EResponseResult.Failed:
                request.OnShutdown(true);
                return false;
            case var result:
                throw new ArgumentOutOfRangeException(nameof(request), result, "A request gave no known result.");
        }
    }

    private async Task<HttpAnswer> Send(HttpRequest request, CancellationToken token)
    {
        using var message = CreateWebRequest(request);
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(TimeSpan.FromSeconds(request.RequestTimeoutSec));
        HttpAnswer answer;
        try
        {
            using var response = await Client.SendAsync(message, limit.Token);
            var text = await response.Content.ReadAsStringAsync(limit.Token);
            var error = response.IsSuccessStatusCode ? null : $"{(int)response.StatusCode} {response.ReasonPhrase}";
            answer = new HttpAnswer((long)response.StatusCode, text, error, IsNetworkError: false);
        }
        catch (OperationCanceledException) when (!token.IsCancellationRequested)
        {
            answer = new HttpAnswer(0, "", "Request timeout", IsNetworkError: true);
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidDataException or InvalidOperationException)
        {
            // The last two: what came can't be unpacked, or is in no known script.
            answer = new HttpAnswer(0, "", e.Message, IsNetworkError: true);
        }

        token.ThrowIfCancellationRequested();
        return answer;
    }

    private HttpRequestMessage CreateWebRequest(HttpRequest request)
    {
        var message = new HttpRequestMessage(HttpMethod.Post, request.Url);
        foreach (var (name, value) in request.Header)
        {
            if (name.Length > 0 && value.Length > 0)
                message.Headers.TryAddWithoutValidation(name, value);
        }

        var body = request.GetRequestBody();
        HttpLog.Request(request, body, Logger);
        message.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        message.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        return message;
    }
}

/// <summary>What came of one attempt. Without an error the text is the server's answer.</summary>
internal readonly record struct HttpAnswer(long Status, string Text, string? Error, bool IsNetworkError);
