namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Table;

/// <content>Items of which the player chooses what they become. They lie in the inventory until then.</content>
internal sealed partial class Belongings
{
    private const int PoolSize = 5;

    /// <summary>Takes a choice.</summary>
    /// <returns>Not if this wasn't offered.</returns>
    public bool Choose(int idInventory, int idItem)
    {
        if (FindOffer(idInventory) is not { } offer)
            return false;

        var (choices, count) = GetChoices(offer);
        if (!choices.Contains(idItem))
            return false;

        player.Inventory.Drop(offer);
        Give(idItem, count);
        return true;
    }

    /// <summary>Takes the choices of a box: of each pair one card.</summary>
    /// <param name="choices">1 for each card that was preferred to the one offered against it.</param>
    public bool ChooseDraft(int idInventory, IReadOnlyDictionary<string, int> choices)
    {
        if (FindOffer(idInventory) is not { Meta: { } meta } offer || meta.GetValue("draft_cards") is not { } pairs)
            return false;

        player.Inventory.Drop(offer);
        foreach (var card in meta["nklist_card"]!.Items)
        {
            var id = card!.GetInt("id_item");
            var isPreferred = choices.TryGetValue($"{id}", out var choice) && choice > 0;
            Give(isPreferred ? id : pairs.GetInt($"{id}"), card!.GetInt("cnt"));
        }

        return true;
    }

    private ItemRecord? FindOffer(int idInventory) =>
        player.Inventory.FirstOrDefault(item => item.IdInventory == idInventory && item.Cnt > 0);

    private (IReadOnlyList<int> Choices, int Count) GetChoices(ItemRecord offer)
    {
        var idItem = offer.IdItem;
        switch (GetCategory(idItem))
        {
            case EItemCategory.dcard:
                var dcard = tables.dcard[idItem];
                return ([dcard.id_item_1, dcard.id_item_2], dcard.cnt);
            case EItemCategory.drune:
                var drune = tables.drune[idItem];
                return ([drune.id_item_1, drune.id_item_2], drune.cnt);
            case EItemCategory.rdcard or EItemCategory.rdrune:
                var meta = offer.Meta!;
                return ([.. meta[$"{GetCategory(idItem)}"]!.Items.Select(id => id!.GetInt())], meta.GetInt("cnt"));
            default:
                return ([], 0);
        }
    }

    private JsonData Offer(int idItem)
    {
        var idInventory = GetNewInventoryId();
        var meta = new JsonData { ["id_inventory"] = idInventory };
        switch (GetCategory(idItem))
        {
            case EItemCategory.rdcard:
                var rdcard = tables.rdcard[idItem];
                AddPool("rdcard", GetCards(rdcard.grade, Arena), rdcard.cnt);
                break;
            case EItemCategory.rdrune:
                var rdrune = tables.rdrune[idItem];
                AddPool("rdrune", GetRunes(rdrune.type), rdrune.cnt);
                break;
        }

        PutIntoInventory(idInventory, idItem, 1, meta);
        var told = Tell(idItem, 1);
        told["meta"] = RecordPlace.Copy(meta);
        return told;

        void AddPool(string name, int[] ids, int count)
        {
            System.Random.Shared.Shuffle(ids);
            meta[name] = new JsonData(JsonType.Array);
            foreach (var id in ids.Take(PoolSize))
                meta[name]!.Add(id);
            meta["cnt"] = count;
        }
    }
}
