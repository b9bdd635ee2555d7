namespace Vorn.ApiServerResponseMap;

using System.Collections;
using System.Collections.Generic;
using Vorn.CommonData.Json;
using Vorn.Tiel;
using Vorn.Tiel.Platform;

/// <summary>A list without keys: every update replaces it whole.</summary>
public abstract class NkList<T> : ApiResponseObject, IEnumerable<T>
    where T : class, IUpdatableFromJson, new()
{
    private readonly ReactiveList<T> container = [];

    public IReadOnlyReactiveList<T> Collection => container;

    public IEnumerator<T> GetEnumerator() => container.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected void Add(T item) => container.Add(item);

    protected void Clear() => container.Clear();

    protected override void OnUpdateFromJson(JsonData? json)
    {
        if (json is { IsArray: false })
        {
            Log.Error($"-76007|NkList 에 적합하지 않은 Json 타입이 들어왔다.|{GetType().Name} - {json.ToJson()}");
            return;
        }

        Clear();
        foreach (var element in json?.Items ?? [])
        {
            var item = new T();
            item.UpdateFromJson(element);
            Add(item);
        }
    }

    protected override void OnChangeUser() => Clear();

    protected override void OnDispose() => container.Dispose();
}
