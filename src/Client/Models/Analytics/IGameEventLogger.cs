namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>Counts what players do. It never gets in the way of what it counts.</summary>
public interface IGameEventLogger
{
    void LogEvent(EGameEventKey key);

    void LogEvent(EGameEventKey key, List<KeyValuePair<string, string>> parameters);

    /// <summary>How far the player is, as a new list; empty before the login.</summary>
    List<KeyValuePair<string, string>> MakeDefaultParam();

    /// <param name="keyName">Without one nothing is counted.</param>
    /// <param name="revenue">In dollars.</param>
    void LogPurchaseEvent(string keyName, double revenue, string? transactionId);
}
