namespace Vorn.Tiel.Platform;

using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;
using System.Threading;

/// <summary>Brings the rest of awaited work back to the thread that draws, once a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Run, object? State)> queue = new();
    private readonly int threadId = global::System.Environment.CurrentManagedThreadId;

    public bool IsCurrent => global::System.Environment.CurrentManagedThreadId == threadId;

    public override void Post(SendOrPostCallback d, object? state) => queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }

        ExceptionDispatchInfo? failure = null;
        using var done = new ManualResetEventSlim();
        queue.Enqueue(
            (
                s =>
                {
                    try
                    {
                        d(s);
                    }
                    catch (global::System.Exception e)
                    {
                        failure = ExceptionDispatchInfo.Capture(e);
                    }
                    done.Set();
                },
                state
            )
        );
        done.Wait();
        failure?.Throw(); // it is the sender's
    }

    /// <summary>Runs what was posted until now; what this work posts itself waits for the next frame.</summary>
    internal void Run()
    {
        for (var count = queue.Count; count > 0 && queue.TryDequeue(out var work); count--)
        {
            try
            {
                work.Run(work.State);
            }
            catch (global::System.Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
