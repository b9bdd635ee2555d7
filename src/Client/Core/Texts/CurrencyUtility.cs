namespace Vorn.Tiel.Texts;

using System.Collections.Frozen;
using System.Collections.Generic;

/// <summary>Signs of currencies, for stores that only tell a price and a code.</summary>
public static class CurrencyUtility
{
    private static readonly FrozenDictionary<string, string> CurrencySymbols = new Dictionary<string, string>
    {
        ["AUD"] = "A$",
        ["BRL"] = "R$",
        ["CAD"] = "CA$",
        ["CHF"] = "CHF",
        ["CNY"] = "¥",
        ["CZK"] = "Kč",
        ["DKK"] = "kr.",
        ["EUR"] = "€",
        ["GBP"] = "£",
        ["HKD"] = "HK$",
        ["HUF"] = "Ft",
        ["IDR"] = "Rp",
        ["ILS"] = "₪",
        ["INR"] = "₹",
        ["JPY"] = "¥",
        ["KRW"] = "₩",
        ["MXN"] = "MX$",
        ["MYR"] = "RM",
        ["NOK"] = "kr",
        ["NZD"] = "NZ$",
        ["PHP"] = "₱",
        ["PLN"] = "zł",
        ["RUB"] = "₽",
        ["SEK"] = "kr",
        ["SGD"] = "S$",
        ["THB"] = "฿",
        ["TRY"] = "₺",
        ["TWD"] = "NT$",
        ["UAH"] = "₴",
        ["USD"] = "$",
        ["VND"] = "₫",
        ["ZAR"] = "R",
    }.ToFrozenDictionary();

    /// <summary>The sign of an ISO 4217 code; none for currencies that the game isn't sold in.</summary>
    public static string? GetCurrencySymbol(string isoCurrencyCode) => CurrencySymbols.GetValueOrDefault(isoCurrencyCode);
}
