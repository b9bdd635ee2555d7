namespace Vorn.Tiel.ApiServerResponseMap;

using System;

/// <summary>Game modes that share their tickets.</summary>
public enum EGameModeGroup
{
    undefined = 0,
    pvp = 1,
    inf = 2,
    challenge = 3,
    raid = 4,
}

public static class GameModeGroupExtension
{
    /// <summary>The group of exactly that name; undefined for any other text.</summary>
    public static EGameModeGroup GetGameModeGroup(string? name) =>
        Enum.IsDefined(typeof(EGameModeGroup), name ?? "") ? Enum.Parse<EGameModeGroup>(name!) : EGameModeGroup.undefined;
}
