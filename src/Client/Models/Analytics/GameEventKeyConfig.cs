namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>The names under which events are counted. What has none isn't.</summary>
public sealed class GameEventKeyConfig
{
    public Dictionary<string, string> Names { get; set; } = [];

    public string? GetName(EGameEventKey key) => Names.GetValueOrDefault(key.ToString());
}
