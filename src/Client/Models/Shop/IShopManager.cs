namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>All shops of the tables. There are none before the tables are loaded.</summary>
public interface IShopManager
{
    /// <summary>By their ids.</summary>
    IReadOnlyReactiveDictionary<int, ShopModel> ShopModels { get; }

    IShopModel? GetShopModel(int shopId);

    /// <returns>None also for a shop of another kind.</returns>
    T? GetShopModel<T>(int shopId)
        where T : ShopModel;

    /// <summary>The player has left the shop page, and has seen what was there.</summary>
    void Confirm();

    /// <summary>Those that sell by a season's plan and are open to the player's arena, in their order.</summary>
    IEnumerable<IShopModel> GetScheduledShopModels();

    /// <inheritdoc cref="GetScheduledShopModels()"/>
    IEnumerable<IShopModel> GetScheduledShopModels(int category);
}
