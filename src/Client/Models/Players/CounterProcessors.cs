namespace Vorn.Tiel.Model;

using System;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Counts the player's day from 0 again when a new one begins, without waiting for the server's next word.</summary>
public sealed class LocalDailyCounterProcessor : ModelBase
{
    public LocalDailyCounterProcessor(ITimeModel timeModel, ServerResponseMap responseMap)
    {
        var counter = responseMap.Get<RMLocalDailyCounter>();
        counter.ResetAt(timeModel.UserDayStartTimestamp, counter.Reset).AddToModel(this);
    }
}

/// <summary>The same for the game's week.</summary>
public sealed class WeeklyCounterProcessor : ModelBase
{
    public WeeklyCounterProcessor(ITimeModel timeModel, ServerResponseMap responseMap)
    {
        var counter = responseMap.Get<RMWeeklyCounter>();
        counter.ResetAt(timeModel.GameWeekStartTimestamp, counter.Reset).AddToModel(this);
    }
}

internal static class CounterExtension
{
    /// <summary>What the server has sent first counts for the time that runs.</summary>
    public static IDisposable ResetAt(this ApiResponseObject counter, Observable<int> start, Action reset) =>
        counter.OnInitComplete.SelectMany(_ => start.Skip(1)).Subscribe(_ => reset());
}
