namespace Vorn.ApiServerResponseMap;

using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>Entries whose keys are the names of their members: "p|7", or "p|7|3" with two keys. An update adds and changes, but never removes.</summary>
public abstract class AssociatedList : ApiResponseObject
{
    protected const char KeySeparator = '|';
    protected const string KeyPrefix = "p|";

    private readonly Subject<Unit> onUpdate = new();

    protected AssociatedList(RecordFile? file = null)
        : base(file) { }

    /// <summary>Tells once for each set of changes.</summary>
    public Observable<Unit> OnUpdate => onUpdate;

    protected abstract void UpdateOrAdd(JsonData? value, string[] keys);

    protected override void OnUpdateFromJson(JsonData? json)
    {
        if (IsNothing(json))
            return;

        if (!json.IsObject)
        {
            Log.Error($"-76003|AssociatedList 에 적합하지 않은 Json 타입이 들어왔다.|{GetType().Name} - {json.ToJson()}");
            return;
        }

        var hasChanged = false;
        foreach (var (name, value) in json.Members)
        {
            if (!name.StartsWith(KeyPrefix, global::System.StringComparison.Ordinal))
            {
                Log.Error($"-76004|AssociatedList 의 키가 올바른 포맷이 아님.|required:{KeyPrefix}, current:{name}");
                continue;
            }

            UpdateOrAdd(value, name[KeyPrefix.Length..].Split(KeySeparator));
            hasChanged = true;
        }

        if (hasChanged)
            onUpdate.OnNext(Unit.Default);
    }

    protected override void OnDispose() => onUpdate.Dispose();
}
