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

    /// <summary>Until then, the store may still have to tell the server of the last purchase.</summary>
    private static int storeTime;

    /// <summary>In server time.</summary>
    public static int NextBillingInfoTime { get; private set; }

    public static void ReserveBillingInfoTime() => NextBillingInfoTime = ApiServerTime.GetServerUnixTimestamp() + BreakSeconds;

    /// <summary>There is nothing more to ask for, as far as the store has told.</summary>
    public static void ClearBillingInfoTime() =>
        NextBillingInfoTime = storeTime > ApiServerTime.GetServerUnixTimestamp() ? storeTime : int.MaxValue;

    /// <summary>The player has paid. The pause counts from now, however long the goods take.</summary>
    internal static void OnPaid() => storeTime = ApiServerTime.GetServerUnixTimestamp() + BreakSeconds;

    /// <summary>The goods of a purchase haven't come, perhaps because the game ends. The next main screen asks for them.</summary>
    internal static void AskAtNextEntry() => NextBillingInfoTime = 0;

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
