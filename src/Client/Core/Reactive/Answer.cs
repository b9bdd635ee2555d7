namespace Vorn.Tiel;

using System;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>
/// What a window answers whoever opened it. The opener hands it to the window and awaits it; answers that come earlier are
/// kept. A window that ends without one has answered "no".
/// </summary>
/// <param name="no">What counts as no: false, 0 or nothing unless given.</param>
public sealed class Answer<T>(T no = default!) : IObserver<T>
{
    // Whoever waits goes on later: the window that answers may still have to hide.
    private readonly TaskCompletionSource<T> first = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly TaskCompletionSource<T> last = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private T latest = no;

    /// <summary>The first answer, as soon as it is there. Awaiting the object itself is the same.</summary>
    public Task<T> First => first.Task;

    /// <summary>The last answer, once the window has no more to say.</summary>
    public Task<T> Last => last.Task;

    public TaskAwaiter<T> GetAwaiter() => First.GetAwaiter();

    public void OnNext(T value)
    {
        if (last.Task.IsCompleted)
            return;

        latest = value;
        first.TrySetResult(value);
    }

    public void OnError(Exception error)
    {
        Log.Exception(error);
        OnCompleted();
    }

    public void OnCompleted()
    {
        first.TrySetResult(latest);
        last.TrySetResult(latest);
    }
}
