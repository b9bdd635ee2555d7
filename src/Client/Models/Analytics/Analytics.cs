namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Platform;

/// <summary>Where counts go to. Some models use it without a logger of their own.</summary>
public interface IAnalyticsService
{
    void LogEvent(string name, IReadOnlyList<KeyValuePair<string, string>> parameters);

    void LogRevenue(string key, double revenue, string currency, string? transactionId);

    /// <summary>Tells something that holds for all of the player's events from now on.</summary>
    void SetUserProperty(string name, string value);
}

public static class Analytics
{
    public static IAnalyticsService Service { get; set; } = new AnalyticsLog();

    /// <summary>Keeps the counts in the log of this device.</summary>
    private sealed class AnalyticsLog : IAnalyticsService
    {
        public void LogEvent(string name, IReadOnlyList<KeyValuePair<string, string>> parameters) =>
            Log.Info($"[Analytics] {name} {string.Join(", ", parameters.Select(static p => $"{p.Key}={p.Value}"))}");

        public void LogRevenue(string key, double revenue, string currency, string? transactionId) =>
            Log.Info($"[Analytics] {key} {revenue} {currency} {transactionId}");

        public void SetUserProperty(string name, string value) => Log.Info($"[Analytics] {name} is {value}");
    }
}
