namespace Vorn.Tiel.Model;

/// <summary>What the store sells for money.</summary>
/// <param name="PriceAmountMicros">The amount in millionths.</param>
/// <param name="PriceWithCurrency">As the player sees it, with tags for signs.</param>
public sealed record PortalProduct(
    string ProductId,
    string Type,
    string Price,
    double PriceAmount,
    long PriceAmountMicros,
    string CurrencyCode,
    string PriceWithCurrency,
    string Title,
    string Description
);

public enum EPortalPurchaseResult
{
    Success = 0,
    Cancelled = 1,
    Failed = 2,
}

/// <summary>How a purchase ended.</summary>
/// <param name="Product">What was bought, after a success.</param>
/// <param name="ErrorCode">The store's, after a failure.</param>
public sealed record PortalPurchase(
    EPortalPurchaseResult Result,
    PortalProduct? Product = null,
    int ErrorCode = 0,
    string ErrorMessage = ""
);
