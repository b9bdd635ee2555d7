namespace Vorn.Tiel.Api;

using System;
using Vorn.CommonData.Json;

/// <summary>Reads the values of a request, whatever the caller made of it.</summary>
internal readonly struct ApiBody(JsonData? json)
{
    public int GetInt(string key) => GetJson(key) is { IsInt: true } value ? value.GetInt() : 0;

    public string? GetText(string key) => GetJson(key) is { IsString: true } value ? value.GetString() : null;

    public JsonData? GetJson(string key) => json?.GetValue(key);

    /// <summary>The member of that exact name, or the first one.</summary>
    public T GetByName<T>(string key)
        where T : struct, Enum => GetText(key) is { } name && Enum.IsDefined(typeof(T), name) ? Enum.Parse<T>(name) : default;

    /// <summary>The member of that number, or the first one.</summary>
    public T GetByNumber<T>(string key)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), GetInt(key)) is var value && Enum.IsDefined(value) ? value : default;

    public T? GetObject<T>(string key)
        where T : class
    {
        try
        {
            return GetJson(key) is { } value ? VornJsonMapper.ToObject<T>(value.ToJson()) : null;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            return null;
        }
    }
}
