namespace Vorn.Tiel.Model;

using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>Where a card or rune to choose from lies among the player's items.</summary>
public sealed class ItemMetaDCard : IUpdatableFromJson
{
    private int inventoryId;

    public int InventoryId => inventoryId;

    public void UpdateFromJson(JsonData? json) => json?.TryGetInt("id_inventory", ref inventoryId);
}
