namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Utility;

/// <inheritdoc cref="IUsableObserver"/>
public sealed class HRUsableInfo : IUsableObserver, IDisposable
{
    private readonly List<UsableResponse> responses = [];

    public IEnumerable<int> UsedUsableIds =>
        responses.Where(static r => r.Result == UsableResult.Success).OrderBy(static r => r.Tick).Select(static r => r.UsableId);

    public void OnUsableResponse(int tick, int usableId, UsableType usableType, UsableResult usableResult, FactionType faction)
    {
        HrLogger.d($"on usable response - tick:{tick}, usable_id:{usableId}, usable_type:{usableType}, result:{usableResult}");
        responses.Add(new UsableResponse(tick, usableId, usableResult));
    }

    public void Dispose() => HrLogger.d("hr-usable-info : dispose");

    private readonly record struct UsableResponse(int Tick, int UsableId, UsableResult Result);
}
