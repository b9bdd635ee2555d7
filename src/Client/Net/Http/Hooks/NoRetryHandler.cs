namespace Vorn.Tiel.Http;

using System.Threading;
using System.Threading.Tasks;

/// <summary>Gives the same answer to every failure, at once.</summary>
public sealed class NoRetryHandler(ERetryResult result) : IRetryHandler
{
    public static readonly NoRetryHandler NoRetryAndShutdown = new(ERetryResult.ShutDown);
    public static readonly NoRetryHandler NoRetryAndShutdownWithConfirmed = new(ERetryResult.ShutDownWithConfirmed);
    public static readonly NoRetryHandler NoRetryAndDontShutdown = new(ERetryResult.DontShutDown);

    public Task<ERetryResult> CanRetry(HttpRequest request, int requestCount, CancellationToken token) => Task.FromResult(result);
}
