namespace Vorn.CommonData;

using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;

/// <summary>
/// A cache file that holds a model or a value as JSON. The player has chosen what is in most of them, so there is a copy beside each. A damaged
/// file without one is logged and counts as none.
/// </summary>
public class JsonCacheFileReference : CacheFileReference
{
    public JsonCacheFileReference(string persistentFolder, int userId, string fileName)
        : base(persistentFolder, userId, fileName) { }

    public JsonCacheFileReference(string persistentFolder, string fileName)
        : base(persistentFolder, fileName) { }

    public string ToJson(object? value) => VornJsonMapper.ToJson(value);

    /// <summary>Saves a value; a text becomes a JSON string.</summary>
    public void Write(object? value) => base.Write(ToJson(value));

    public void Write(ISavableToJson model) => base.Write(ToJson(model.ToJsonData()));

    public void Write(ISavableToJsonString model) => base.Write(model.ToJsonString());

    /// <summary>Updates a model from the file, if there is one.</summary>
    public void ToObject(IUpdatableFromJson? model)
    {
        try
        {
            if (model is not null && Read() is { Length: > 0 } json)
                model.UpdateFromJson(VornJsonMapper.ToObject(json));
        }
        catch (System.Exception e)
        {
            LogDamage(e);
        }
    }

    /// <summary>The value in the file; none when the file is missing or damaged.</summary>
    public T? ToObject<T>()
    {
        try
        {
            return Read() is { Length: > 0 } json ? VornJsonMapper.ToObject<T>(json) : default;
        }
        catch (System.Exception e)
        {
            LogDamage(e);
            return default;
        }
    }

    protected override string? Get(string path) =>
        CopiedFile.Read(path, static text => text.Length > 0 && VornJsonMapper.ToObject(text) is not null ? text : null);

    protected override void Put(string path, string? data, bool waits)
    {
        if (data is null)
            CopiedFile.Delete(path, waits);
        else
            CopiedFile.Write(path, data, waits);
    }

    private void LogDamage(System.Exception e) => CommonLogger.Log(LogLevel.Error, $"The cache file {this} can't be used: {e}");
}
