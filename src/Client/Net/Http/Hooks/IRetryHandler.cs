namespace Vorn.Tiel.Http;

using System.Threading;
using System.Threading.Tasks;

/// <summary>What becomes of a request that failed.</summary>
public enum ERetryResult
{
    Retry = 0,

    /// <summary>The game ends and says why.</summary>
    ShutDown = 1,

    /// <summary>The game ends; the player knows why.</summary>
    ShutDownWithConfirmed = 2,

    /// <summary>The request ends as failed and the game goes on.</summary>
    DontShutDown = 3,
}

/// <summary>Decides whether a request that keeps failing is sent again. It may take its time, to wait or to ask the player.</summary>
public interface IRetryHandler
{
    /// <param name="request">The request that failed.</param>
    /// <param name="requestCount">Attempts beyond those that nobody is asked about; 0 after one that took long.</param>
    /// <param name="token">Cancelled when the answer is no longer wanted.</param>
    Task<ERetryResult> CanRetry(HttpRequest request, int requestCount, CancellationToken token);
}
