namespace Vorn.Tiel.HostRender.System.Client;

using global::System.Threading;
using global::System.Threading.Tasks;
using R3;

/// <summary>Waits for the host that the lobby assigns to one request.</summary>
public sealed class ListeningHostInfo
{
    private readonly ReactiveProperty<bool> received = new(false);

    /// <summary>Becomes true once.</summary>
    public ReadOnlyReactiveProperty<bool> Received => received;

    public HostInfo HostInfo { get; private set; } = HostInfo.Empty;

    public void SetHostInfo(HostInfo info)
    {
        HostInfo = info;
        received.Value = true;
    }

    public Task<HostInfo> WaitForHostInfo(CancellationToken token) => ObserveHostInfo().FirstAsync(token);

    /// <summary>Gives the host once, as it is when it becomes known.</summary>
    public Observable<HostInfo> ObserveHostInfo() => received.Where(isReceived => isReceived).Take(1).Select(_ => HostInfo);
}
