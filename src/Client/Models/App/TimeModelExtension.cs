namespace Vorn.Tiel.Model;

using System;
using R3;

public static class TimeModelExtension
{
    /// <summary>Seconds until a time that may still change, at once and whenever one has passed; 0 from then on.</summary>
    public static Observable<int> ObserveSecondsUntil(this ITimeModel timeModel, Observable<int> time) =>
        time.CombineLatest(timeModel.CurServerTimeStampObservable, static (end, now) => Math.Max(end - now, 0)).DistinctUntilChanged();

    /// <summary>Once, when that time has come.</summary>
    public static Observable<bool> ObserveEnd(this ITimeModel timeModel, Observable<int> time) =>
        timeModel.ObserveSecondsUntil(time).Where(static seconds => seconds < 1).Select(static _ => true).Take(1);
}
