namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;

/// <summary>The one road by which anything is bought: for coins, for an advert, for nothing, or in the store.</summary>
public interface IPurchaseModel
{
    /// <summary>Buys for gold or gems at a price that the table doesn't know.</summary>
    /// <param name="keyTimestamp">Which of the shop's offers the player has seen.</param>
    /// <param name="priceId">The item paid with.</param>
    /// <param name="sku">Not used.</param>
    /// <returns>What the player got; none when nothing was bought.</returns>
    Task<List<ItemInfo>?> PurchaseAsync(int shopId, int slot, int count, int keyTimestamp, int priceId, int price, string sku);

    /// <summary>Buys in the way that the price in the table asks for.</summary>
    /// <param name="keyTimestamp">Which of the shop's offers the player has seen.</param>
    /// <param name="free">It costs nothing this time.</param>
    /// <param name="adUnit">The advert that pays for it; empty without one.</param>
    /// <returns>What the player got, and what an event added; none of both when nothing was bought.</returns>
    Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseAsync(
        int shopId,
        int slot,
        int count,
        int keyTimestamp,
        bool free,
        string adUnit
    );
}
