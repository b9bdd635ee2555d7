namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <summary>When to ask again for orders that were paid for and not delivered. It outlives scenes.</summary>
public static class InAppPurchaseTime
{
    private const int BreakSeconds = 60;

    /// <summary>The server hasn't heard from the store yet. That isn't an error, but the goods aren't there either.</summary>
    private const int NotYetCompleted = 65527;

    private static int player;

    /// <summary>In server time.</summary>
    public static int NextBillingInfoTime { get; private set; }

    public static void ReserveBillingInfoTime() => NextBillingInfoTime = ApiServerTime.GetServerUnixTimestamp() + BreakSeconds;

    /// <summary>There is nothing more to ask for.</summary>
    public static void ClearBillingInfoTime() => NextBillingInfoTime = int.MaxValue;

    /// <summary>Another player than before may have orders of their own.</summary>
    internal static void BeginFor(int userId)
    {
        if (userId != player)
            (player, NextBillingInfoTime) = (userId, 0);
    }

    /// <summary>Whether the goods of an order have come.</summary>
    internal static async Task<bool> RequestDelivered(this RequestShopBillingComplete request) =>
        await request.RequestDone() && request.Code != NotYetCompleted;
}
