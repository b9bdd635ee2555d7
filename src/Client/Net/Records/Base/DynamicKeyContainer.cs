namespace Vorn.ApiServerResponseMap;

using Vorn.CommonData.Json;
using Vorn.Tiel;
using Vorn.Tiel.Platform;

/// <summary>Values under keys that only their readers know. An update adds and replaces, but never removes.</summary>
public abstract class DynamicKeyContainer : ApiResponseObject
{
    private readonly ReactiveDictionary<string, JsonData?> container = new();

    public IReadOnlyReactiveDictionary<string, JsonData?> Container => container;

    public JsonData? GetValue(string key) => container.TryGetValue(key, out var value) ? value : null;

    protected override void OnUpdateFromJson(JsonData? json)
    {
        if (IsNothing(json))
            return;

        if (!json.IsObject)
        {
            Log.Error($"-76005|DynamicKeyContainer 에 적합하지 않은 Json 타입이 들어왔다.|{GetType().Name} - {json.ToJson()}");
            return;
        }

        foreach (var (key, value) in json.Members)
            container[key] = value;
    }

    protected override void OnChangeUser() => container.Clear();

    protected override void OnDispose() => container.Dispose();
}
