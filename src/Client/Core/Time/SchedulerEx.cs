namespace Vorn.Tiel;

using System;
using System.Runtime.CompilerServices;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Runs work on the main thread in real time, whatever the speed of the game. Any thread may give it work.</summary>
/// <remarks>Delayed and periodic actions also run on every frame until then: countdowns are drawn from them.</remarks>
public static class SchedulerEx
{
    private static readonly ConditionalWeakTable<Stage, IgnoreTimeScaleMainThreadScheduler> Schedulers = [];

    /// <summary>The scheduler of this thread's stage; other threads take it along from there.</summary>
    public static IgnoreTimeScaleMainThreadScheduler MainThreadIgnoreTimeScale =>
        Schedulers.GetValue(Stage.Current, static stage => new IgnoreTimeScaleMainThreadScheduler(stage));

    /// <summary>Keeps scheduled work from running. It is asked when the work's turn comes.</summary>
    public sealed class Handle : IDisposable
    {
        private volatile bool isDisposed;

        public bool IsDisposed => isDisposed;

        public void Dispose() => isDisposed = true;
    }

    public sealed class IgnoreTimeScaleMainThreadScheduler
    {
        private readonly Stage stage;

        internal IgnoreTimeScaleMainThreadScheduler(Stage stage) => this.stage = stage;

        public DateTimeOffset Now => stage.TimeProvider.GetUtcNow();

        /// <summary>Runs an action once, at the next update.</summary>
        public Handle Schedule(Action action)
        {
            var handle = new Handle();
            ScheduleQueueing(handle, action, static a => a());
            return handle;
        }

        /// <summary>Runs an action now and on every frame until the time is up. Without a time it runs once, on the next frame.</summary>
        public Handle Schedule(TimeSpan dueTime, Action action) => Start(dueTime, action, false);

        /// <inheritdoc cref="Schedule(TimeSpan, Action)"/>
        public Handle Schedule(DateTimeOffset dueTime, Action action) => Schedule(dueTime - Now, action);

        /// <summary>Runs an action now and on every frame, and once more whenever a period is over.</summary>
        public Handle SchedulePeriodic(TimeSpan period, Action action) => Start(period, action, true);

        /// <summary>Hands a value to an action at the next update, unless that was cancelled.</summary>
        public void ScheduleQueueing<T>(Handle cancel, T state, Action<T> action) =>
            stage.MainThread.Post(
                static work =>
                {
                    var (cancel, state, action) = ((Handle, T, Action<T>))work!;
                    if (!cancel.IsDisposed)
                        action(state);
                },
                (cancel, state, action)
            );

        private Handle Start(TimeSpan time, Action action, bool isPeriodic)
        {
            var handle = new Handle();
            var routine = new Routine(stage, time > TimeSpan.Zero ? (float)time.TotalSeconds : 0, action, handle, isPeriodic);
            if (stage.MainThread.IsCurrent)
                routine.Begin();
            else
                ScheduleQueueing(handle, routine, static r => r.Begin());
            return handle;
        }
    }

    /// <summary>Work that goes on from frame to frame.</summary>
    private sealed class Routine(Stage stage, float seconds, Action action, Handle handle, bool isPeriodic) : IFrameRunnerWorkItem
    {
        private float elapsed;
        private long frame;
        private double time;

        public void Begin()
        {
            (frame, time) = (stage.Time.FrameCount, stage.Time.RealNow);
            if (seconds > 0)
                Run();
            stage.FrameProvider.Register(this);
        }

        public bool MoveNext(long frameCount)
        {
            if (handle.IsDisposed)
                return false;
            if (stage.Time.FrameCount == frame)
                return true;

            elapsed += (float)(stage.Time.RealNow - time);
            time = stage.Time.RealNow;
            var isDue = seconds > 0 && elapsed >= seconds;
            if (isDue && isPeriodic)
            {
                elapsed -= seconds;
                Run();
            }

            Run();
            return isPeriodic || (seconds > 0 && !isDue);
        }

        private void Run()
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                ObservableSystem.GetUnhandledExceptionHandler().Invoke(e);
            }
        }
    }
}
