namespace Vorn.Tiel.Settings;

using System;
using System.IO;
using Vorn.CommonData.Json;

/// <summary>Values that can be changed without compiling: one JSON file in content/settings for each class that holds some.</summary>
public static class SettingsAsset
{
    public static T Load<T>(string name)
        where T : class
    {
        var path = Path.Join(AppContext.BaseDirectory, "content", "settings", $"{name}.json");
        try
        {
            return VornJsonMapper.ToObject<T>(File.ReadAllText(path)) ?? throw new JsonException("The file is empty");
        }
        catch (Exception e) when (e is JsonException or ArgumentException or IOException)
        {
            throw new InvalidDataException($"{path}: {e.Message}", e);
        }
    }
}
