namespace Vorn.Tiel;

using System;
using R3;
using Vorn.Tiel.Platform;

/// <summary>
/// Work that a button starts and that never overlaps itself: until it has ended, the command can't be executed, so a double
/// tap sends one request.
/// </summary>
/// <param name="work">Starts the work; the stream's end, by completion or error, is the end of the work.</param>
public sealed class AsyncCommand(Func<Observable<Unit>> work) : IDisposable
{
    private readonly ReactiveProperty<bool> canExecute = new(true);

    /// <summary>Whether it is ready; buttons can be pressed exactly while it is.</summary>
    public ReadOnlyReactiveProperty<bool> CanExecute => canExecute;

    /// <summary>Starts the work, or does nothing while it runs.</summary>
    public void Execute()
    {
        if (canExecute.IsDisposed || !canExecute.Value)
            return;

        canExecute.Value = false;
        try
        {
            work().OnErrorResumeAsFailure().Subscribe(static _ => { }, End);
        }
        catch (Exception e)
        {
            End(Result.Failure(e));
        }
    }

    /// <summary>Takes no more orders. Work that runs goes on.</summary>
    public void Dispose() => canExecute.Dispose();

    private void End(Result result)
    {
        if (result.Exception is { } error and not OperationCanceledException)
            Log.Exception(error);
        if (!canExecute.IsDisposed)
            canExecute.Value = true;
    }
}
