namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading;
using global::System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>
/// Lets game time, and with it models and effects, run at another speed for a while. The battle itself has its own clock and
/// goes on as before.
/// </summary>
public sealed class TimeSpeedHandler : IDisposable
{
    /// <summary>In seconds of real time.</summary>
    public float duration;
    public bool enable;

    /// <summary>1 is normal speed.</summary>
    public float speed = 1;

    private CancellationTokenSource? cancel;

    public bool Enable => enable;

    /// <summary>Ends a change that runs and begins anew.</summary>
    public Task Start()
    {
        cancel?.Cancel();
        cancel = new CancellationTokenSource();
        return Start(cancel.Token);
    }

    /// <summary>Cancelled, it leaves the speed as it is: whoever cancels decides what follows.</summary>
    public async Task Start(CancellationToken token)
    {
        var stage = Stage.Current;
        stage.Time.Scale = speed;
        await Task.Delay(TimeSpan.FromSeconds(duration), stage.TimeProvider, token);
        stage.Time.Scale = 1;
    }

    public void Stop() => cancel?.Cancel();

    public void Dispose()
    {
        Stop();
        Stage.Current.Time.Scale = 1;
    }
}
