namespace Vorn.Tiel;

using System;
using R3;
using Vorn.Tiel.Http;

public static class Timer
{
    /// <summary>
    /// The seconds that are left, on every frame in real time, until they would fall below 0. The time runs from this call on,
    /// whenever somebody subscribes, and also while the machine sleeps.
    /// </summary>
    /// <param name="clock">The servers', unless given.</param>
    public static Observable<float> TimerUntil(int remainTime, TimeProvider? clock = null)
    {
        clock ??= ApiServerTime.Servers; // frames stand still while the machine sleeps
        var end = clock.GetUtcNow().AddSeconds(remainTime);
        return Observable.Create<float>(observer =>
        {
            var scheduler = SchedulerEx.MainThreadIgnoreTimeScale;
            var periods = new SerialDisposable();
            periods.Disposable = scheduler.Schedule(
                TimeSpan.Zero,
                () =>
                {
                    Tell();
                    if (!periods.IsDisposed)
                        periods.Disposable = scheduler.SchedulePeriodic(TimeSpan.FromSeconds(1), Tell);
                }
            );
            return periods;

            void Tell()
            {
                if (periods.IsDisposed)
                    return;

                var left = (float)(end - clock.GetUtcNow()).TotalSeconds;
                if (left >= 0)
                {
                    observer.OnNext(left);
                    return;
                }

                periods.Dispose();
                observer.OnCompleted();
            }
        });
    }
}
