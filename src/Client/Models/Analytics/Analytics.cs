namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Platform;

/// <summary>Keeps counts in the log of this device. Some models use it without a logger of their own.</summary>
public static class Analytics
{
    public static void LogEvent(string name, IReadOnlyList<KeyValuePair<string, string>> parameters) =>
        Log.Info($"[Analytics] {name} {string.Join(", ", parameters.Select(static p => $"{p.Key}={p.Value}"))}");

    public static void LogRevenue(string key, double revenue, string currency, string? transactionId) =>
        Log.Info($"[Analytics] {key} {revenue} {currency} {transactionId}");

    /// <summary>Tells something that holds for all of the player's events from now on.</summary>
    public static void SetUserProperty(string name, string value) => Log.Info($"[Analytics] {name} is {value}");
}
