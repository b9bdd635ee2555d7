namespace Vorn.Tiel;

using System;
using R3;
using Vorn.Tiel.Platform;

public static class Timer
{
    /// <summary>
    /// The seconds that are left, on every frame in real time, until they would fall below 0. The time runs from this call on,
    /// whenever somebody subscribes.
    /// </summary>
    public static Observable<float> TimerUntil(int remainTime)
    {
        var time = Stage.Current.Time;
        double startTimerTime = time.RealNow;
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

                float left = (float)(startTimerTime - time.RealNow + remainTime);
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
