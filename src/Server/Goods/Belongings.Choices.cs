namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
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
        if (FindOffer(idInventory) is not { Meta.BoxId: > 0 } offer)
            return false;

        player.Inventory.Drop(offer);
        foreach (var card in offer.Meta.Cards)
        {
            var isPreferred = choices.TryGetValue($"{card.ItemId}", out var choice) && choice > 0;
            Give(isPreferred ? card.ItemId : offer.Meta.Others[card.ItemId], card.Count);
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
            case EItemCategory.rdcard:
                return (offer.Meta.CardIds, offer.Meta.Count);
            case EItemCategory.rdrune:
                return (offer.Meta.RuneIds, offer.Meta.Count);
            default:
                return ([], 0);
        }
    }

    private ObtainedRecord Offer(int idItem)
    {
        var choices = new ChoicesRecord { InventoryId = GetNewInventoryId() };
        switch (GetCategory(idItem))
        {
            case EItemCategory.rdcard:
                var rdcard = tables.rdcard[idItem];
                (choices.CardIds, choices.Count) = (DrawPool(GetCards(rdcard.grade, Arena)), rdcard.cnt);
                break;
            case EItemCategory.rdrune:
                var rdrune = tables.rdrune[idItem];
                (choices.RuneIds, choices.Count) = (DrawPool(GetRunes(rdrune.type)), rdrune.cnt);
                break;
        }

        return Offer(idItem, choices);
    }

    private int[] DrawPool(int[] ids)
    {
        player.Random.Shuffle(ids);
        return [.. ids.Take(PoolSize)];
    }
}
