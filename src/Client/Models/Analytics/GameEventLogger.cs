namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Globalization;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IGameEventLogger"/>
public sealed class GameEventLogger(GameEventKeyConfig gameEventKeyConfig, IUserInfo? userInfo = null, ISeasonModel? seasonModel = null)
    : IGameEventLogger
{
    /// <summary>Nothing in the shop costs more; what says so is wrong.</summary>
    private const double MaxRevenue = 101;

    public void LogEvent(EGameEventKey key) => LogEvent(key, []);

    public void LogEvent(EGameEventKey key, List<KeyValuePair<string, string>> parameters)
    {
        if (gameEventKeyConfig.GetName(key) is { Length: > 0 } name)
            Guard(() => Analytics.LogEvent(name, parameters));
    }

    public List<KeyValuePair<string, string>> MakeDefaultParam() =>
        userInfo is { InitComplete.CurrentValue: true }
            ? [new("level", Write(userInfo.Level.CurrentValue)), new("bandId", Write(seasonModel?.BandId.CurrentValue ?? 0))]
            : [];

    public void LogPurchaseEvent(string keyName, double revenue, string? transactionId)
    {
        if (keyName.Length == 0)
            return;

        if (revenue > MaxRevenue)
            Log.Error($"-76479|{revenue.ToString(CultureInfo.InvariantCulture)} is too much for {keyName}");
        else
            Guard(() => Analytics.LogRevenue(keyName, revenue, "USD", transactionId));
    }

    private static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static void Guard(Action send)
    {
        try
        {
            send();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
