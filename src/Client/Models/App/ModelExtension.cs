namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>What many models wait for.</summary>
public static class ModelExtension
{
    /// <summary>
    /// Once, when the servers' clock has reached a time, or at once when it has passed. However far away that is; a device that slept then
    /// hears of it when it wakes up.
    /// </summary>
    public static Observable<Unit> At(this ITimeModel timeModel, int time) =>
        timeModel
            .CurServerTimeStampObservable.Where(now => now >= time && timeModel.GetServerUnixTimestamp() >= time) // an answer may set the clock back
            .Take(1)
            .AsUnitObservable();

    /// <summary>The seconds that are left until a time, each once. It ends with 0, at once when that time has passed.</summary>
    public static Observable<int> SecondsUntil(this ITimeModel timeModel, int time) =>
        timeModel.CurServerTimeStampObservable.Select(now => Math.Max(time - now, 0)).TakeUntil(static left => left == 0);

    /// <summary>Once, when all tables are loaded and the server has told of the records; at once if both is so.</summary>
    public static Observable<Unit> OnReady(this TableFacade tableFacade, params ApiResponseObject[] records)
    {
        var ready = tableFacade.OnLoadComplete().AsUnitObservable();
        foreach (var record in records)
            ready = ready.SelectMany(_ => record.OnInitComplete);
        return ready;
    }
}
