namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>Which battles that members ask for are ready to begin.</summary>
public sealed class RMClanCache : ApiResponseObject
{
    private readonly Subject<IReadOnlyList<int>> onChangedBattleReady = new();
    private readonly List<int> readyIds = [];
    private string? matchReady;

    /// <summary>The ids of the ready requests whenever they change. The first update always tells them.</summary>
    public Observable<IReadOnlyList<int>> OnChangedBattleReady => onChangedBattleReady;

    public bool IsBattleRequestReady(int requestId) => readyIds.Contains(requestId);

    protected override void OnUpdateFromJson(JsonData? json)
    {
        var ready = "";
        json?.TryGetString("match_ready", ref ready);
        if (ready == matchReady)
            return;

        matchReady = ready;
        readyIds.Clear();
        readyIds.AddRange(IdText.Read(ready));
        onChangedBattleReady.OnNext(readyIds);
    }

    protected override void OnChangeUser() => OnUpdateFromJson(null);

    protected override void OnDispose() => onChangedBattleReady.Dispose();
}
