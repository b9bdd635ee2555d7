namespace Vorn.Tiel.Http;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;

/// <summary>Tries a number of times more, then ends the game.</summary>
public sealed class CountRetryHandler(int retryCount, float retryDelaySeconds) : IRetryHandler
{
    public async Task<ERetryResult> CanRetry(HttpRequest request, int requestCount, CancellationToken token)
    {
        if (requestCount >= retryCount)
            return ERetryResult.ShutDown;

        await Task.Delay(TimeSpan.FromSeconds(retryDelaySeconds), ObservableSystem.DefaultTimeProvider, token);
        return ERetryResult.Retry;
    }
}
