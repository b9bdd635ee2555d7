namespace Vorn.Tiel.Platform;

using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using System.Threading;

/// <summary>Brings what follows an <c>await</c>, and whatever other threads post, back to the thread that draws.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _posted = new();
    private readonly Thread _thread = Thread.CurrentThread;

    /// <summary>Makes the calling thread the main thread.</summary>
    public static MainThread Install()
    {
        var main = new MainThread();
        SetSynchronizationContext(main);
        return main;
    }

    public bool IsCurrent => Thread.CurrentThread == _thread;

    public override void Post(SendOrPostCallback d, object? state) => _posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }

        ExceptionDispatchInfo? failure = null;
        using var done = new ManualResetEventSlim();
        Post(
            _ =>
            {
                try
                {
                    d(state);
                }
                catch (System.Exception e)
                {
                    failure = ExceptionDispatchInfo.Capture(e);
                }
                done.Set();
            },
            null
        );
        done.Wait();
        failure?.Throw();
    }

    /// <summary>
    /// Once per frame: does what was posted so far; what that posts waits for the next frame. A failure is thrown, and the rest stays
    /// for the next call.
    /// </summary>
    public void Run()
    {
        for (int count = _posted.Count; count > 0 && _posted.TryDequeue(out var next); count--)
            next.Callback(next.State);
    }
}
