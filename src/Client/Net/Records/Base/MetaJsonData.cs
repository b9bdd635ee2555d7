namespace Vorn.ApiServerResponseMap;

using Vorn.CommonData.Json;

/// <summary>A document whose form depends on what it belongs to. It comes as an object, or as a text that holds one.</summary>
public class MetaJsonData : IUpdatableFromJson
{
    private string? text;

    public JsonData? JsonData { get; private set; }

    /// <summary>The document as text, as it came if it came as one.</summary>
    public string? JsonString => text ?? JsonData?.ToJson();

    public void UpdateFromJson(JsonData? json) => OnUpdateFromJson(json);

    public T ToObject<T>()
        where T : class, IUpdatableFromJson, new()
    {
        var data = new T();
        data.UpdateFromJson(JsonData);
        return data;
    }

    public void UpdateTo(IUpdatableFromJson? target) => target?.UpdateFromJson(JsonData);

    protected virtual void OnUpdateFromJson(JsonData? json)
    {
        if (json is { IsObject: false, IsString: false })
            throw new JsonException($"MetaJsonData - is invalid Type {json.ToJson()})");

        text = json is { IsString: true } ? json.GetString() : null;
        JsonData = text is null ? json : VornJsonMapper.ToObject(text);
    }
}

/// <summary>A document that is also read into a class.</summary>
public sealed class MetaData<T> : MetaJsonData
    where T : class, IUpdatableFromJson, new()
{
    public T Data { get; } = new();

    protected override void OnUpdateFromJson(JsonData? json)
    {
        base.OnUpdateFromJson(json);
        Data.UpdateFromJson(JsonData);
    }
}
