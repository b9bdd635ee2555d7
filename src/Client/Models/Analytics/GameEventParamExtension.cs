namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>The beginning of something whose length is counted.</summary>
public readonly record struct BeginEventInfo(float StartTime, EGameEventKey GameEventKey);

public static class GameEventParamExtension
{
    /// <summary>Says one thing more, or says it anew.</summary>
    [return: NotNullIfNotNull(nameof(parameters))]
    public static List<KeyValuePair<string, string>>? AddKeyValue(
        this List<KeyValuePair<string, string>>? parameters,
        string key,
        string value
    )
    {
        if (parameters is null || key.Length == 0)
            return parameters;

        var pair = KeyValuePair.Create(key, value);
        var known = parameters.FindIndex(p => p.Key == key);
        if (known < 0)
            parameters.Add(pair);
        else
            parameters[known] = pair;
        return parameters;
    }

    public static BeginEventInfo BeginEvent(this IGameEventLogger? _, EGameEventKey key) => new((float)Stage.Current.Time.RealNow, key);

    /// <summary>Counts how long it took. What never began isn't counted.</summary>
    public static void EndEvent(this IGameEventLogger? logger, BeginEventInfo info)
    {
        if (logger is null || info.GameEventKey == 0)
            return;

        var seconds = (float)Stage.Current.Time.RealNow - info.StartTime;
        logger.LogEvent(
            info.GameEventKey,
            logger.MakeDefaultParam().AddKeyValue("time", StringUtility.FloatToRangeString(seconds, 1, 2, 20))
        );
    }
}
