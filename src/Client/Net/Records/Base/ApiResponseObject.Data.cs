namespace Vorn.ApiServerResponseMap;

using Vorn.CommonData.Json;

/// <summary>A record that is one object of another class.</summary>
public abstract class ApiResponseObject<T> : ApiResponseObject
    where T : class, IUpdatableFromJson, new()
{
    public T Data { get; } = new();

    protected override void OnUpdateFromJson(JsonData? json)
    {
        if (CheckParsableJsonObjectType(json))
            Data.UpdateFromJson(json);
    }

    protected override void OnDispose() { }
}
