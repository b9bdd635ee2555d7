namespace Vorn.Tiel.ApiServerResponseMap;

using System.Linq;
using R3;
using Vorn.ApiServerResponseMap;

public static class ServerResponseMapObservable
{
    /// <summary>Tells once that all these records have had their first update, at once when they have had it already.</summary>
    public static Observable<Unit> OnInitComplete(params ApiResponseObject[] records) =>
        Observable
            .CombineLatest(records.Select(record => record.InitComplete))
            .Where(static all => all.All(isComplete => isComplete))
            .AsUnitObservable()
            .Take(1);
}
