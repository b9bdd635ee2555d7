namespace Vorn.Tiel;

using System;
using System.Runtime.CompilerServices;
using System.Threading;
using Vorn.Tiel.Platform;

/// <summary>What happens to an awaited tween when the wait is cancelled.</summary>
public enum TweenCancelBehaviour
{
    /// <summary>It ends where it is.</summary>
    Kill = 0,

    /// <summary>It ends after its completion was told.</summary>
    KillWithCompleteCallback = 1,

    /// <summary>It jumps to its end.</summary>
    Complete = 2,
}

public static class TweenAwaiterHelper
{
    /// <summary>Makes a running tween awaitable; one that isn't playing counts as over.</summary>
    public static TweenAwaiter ToAwaiter(
        this Tween tween,
        CancellationToken cancellationToken = default,
        TweenCancelBehaviour behaviour = TweenCancelBehaviour.Kill
    ) => new(tween, cancellationToken, behaviour);
}

/// <summary>Waits for the end of a tween. Takes the tween's one kill callback.</summary>
public readonly struct TweenAwaiter(Tween tween, CancellationToken cancellationToken, TweenCancelBehaviour behaviour)
    : ICriticalNotifyCompletion
{
    public bool IsCompleted => !tween.IsPlaying;

    public TweenAwaiter GetAwaiter() => this;

    public void GetResult() => cancellationToken.ThrowIfCancellationRequested();

    public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);

    public void UnsafeOnCompleted(Action continuation) => new Wait(tween, behaviour, continuation).Begin(cancellationToken);

    /// <summary>One pending wait.</summary>
    private sealed class Wait(Tween tween, TweenCancelBehaviour behaviour, Action continuation)
    {
        private CancellationTokenRegistration registration;
        private bool isOver;

        /// <summary>The tween hears first of its listener: a token that is cancelled already ends it at once.</summary>
        public void Begin(CancellationToken cancellationToken)
        {
            tween.OnKill(End);
            registration = cancellationToken.UnsafeRegister(static w => ((Wait)w!).Cancel(), this);
            if (isOver)
                registration.Dispose();
        }

        private void Cancel()
        {
            switch (behaviour)
            {
                case TweenCancelBehaviour.Kill:
                    tween.Kill();
                    break;
                case TweenCancelBehaviour.KillWithCompleteCallback:
                    tween.Kill(true);
                    break;
                case TweenCancelBehaviour.Complete:
                    tween.Complete();
                    break;
                default:
                    throw new ArgumentOutOfRangeException(nameof(behaviour), behaviour, "no such way to cancel a tween");
            }
        }

        private void End()
        {
            isOver = true;
            registration.Dispose();
            continuation();
        }
    }
}
