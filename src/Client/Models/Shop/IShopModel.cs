namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>One shop: what it offers at the moment, and how that is bought.</summary>
public interface IShopModel
{
    /// <summary>Whether the shop is shown at all.</summary>
    ReadOnlyReactiveProperty<bool> IsOpen { get; }

    /// <returns>What the player got, and what an event added; none of both when nothing was bought.</returns>
    Task<(List<ItemInfo>? Obtained, List<ItemInfo>? Bonus)> PurchaseProduct(int slot, int count);

    IReadOnlyReactiveList<IShopProductModel> ProductModels { get; }

    /// <summary>Whether there is something that the player hasn't seen.</summary>
    ReadOnlyReactiveProperty<bool> ExistNewlyProduct { get; }

    /// <summary>The shop offers other products now.</summary>
    Observable<Unit> OnResetProducts { get; }

    /// <summary>The player has seen this one.</summary>
    void ConfirmProduct(IShopProductModel productModel);
}
