namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.CommonData.Json;

/// <summary>The client's side of the store: its prices, its purchases, and orders that were paid for but never delivered.</summary>
public interface IInAppPurchaseProcessor
{
    /// <summary>The price as the store writes it; none for a product that it doesn't list.</summary>
    string? GetPriceWithCurrencySymbol(string sku);

    bool IsInAppPurchaseItem(string sku);

    /// <param name="orderId">What the game server calls this purchase.</param>
    /// <param name="etc">Goes to the store as it is.</param>
    Task<InAppPurchaseResult> PurchaseAsync(string productId, string orderId, int userId, string etc);

    /// <summary>Delivers what earlier runs have left behind.</summary>
    Task ProcessVerifiedOrders();

    /// <summary>Delivers the orders that an answer's extra data names.</summary>
    /// <returns>False when the server refused one of them.</returns>
    Task<bool> HandleVerifiedOrders(JsonData? jsonExtraData);
}

public enum EInAppPurchaseState
{
    Pending = 0,
    Success = 1,
    Failed = 2,
    Cancel = 3,
}

/// <summary>How a purchase in the store has ended.</summary>
public sealed class InAppPurchaseResult
{
    /// <summary>The player has paid for the product before and never got it.</summary>
    public const int ErrorAlreadyExistPurchase = 405;

    public EInAppPurchaseState State { get; set; }

    public int ErrorCode { get; set; }

    public string ErrorMessage { get; set; } = "";

    public string ProductId { get; set; } = "";

    public string ProductName { get; set; } = "";
}
