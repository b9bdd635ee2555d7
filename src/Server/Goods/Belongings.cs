namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <summary>What a player owns: pays with it and adds what they win. What is added is told as a list, for the client to show.</summary>
internal sealed partial class Belongings(Player player, TableMap tables, int now)
{
    /// <summary>What comes in place of an emoticon or a battlefield that the player has.</summary>
    private const int GemsForSecond = 100;

    /// <summary>The arena that the player's crowns have reached.</summary>
    public int Arena => tables.FindArena(player.Crown);

    public int GetCount(int idItem) =>
        GetCategory(idItem) switch
        {
            EItemCategory.gem => player.Coin.Gem.Free + player.Coin.Gem.Paid,
            EItemCategory.joker => player.Inventory.FirstOrDefault(item => item.IdItem == idItem)?.Cnt ?? 0,
            var category when FindPurse(category) is { } purse => purse.Held,
            _ => 0,
        };

    /// <returns>Not if the player has less; then nothing is taken.</returns>
    public bool Pay(int idItem, int count)
    {
        if (count < 0 || GetCount(idItem) < count)
            return false;
        if (count == 0)
            return true;

        switch (GetCategory(idItem))
        {
            case EItemCategory.gem:
                var free = Math.Min(count, player.Coin.Gem.Free);
                player.Coin.Gem.Free -= free;
                player.Coin.Gem.Paid -= count - free;
                return true;
            case EItemCategory.joker:
                AddToInventory(idItem, -count);
                return true;
            case var category:
                var purse = FindPurse(category)!.Value;
                purse.Set(purse.Held - count);
                return true;
        }
    }

    /// <summary>Adds an item, whatever it stands for.</summary>
    /// <returns>What it turned out to be.</returns>
    public IEnumerable<ObtainedRecord> Give(int idItem, int count)
    {
        if (idItem == 0 || count < 1)
            return [];

        var item = tables.item[idItem];
        switch (GetCategory(idItem))
        {
            case EItemCategory.item_set:
                return
                [
                    .. tables
                        .item_set.Where(row => row.id_item_set == idItem)
                        .ToArray()
                        .SelectMany(row => Give(row.id_item, row.cnt * count)),
                ];
            case EItemCategory.shop_item_set:
                return
                [
                    .. tables
                        .shop_item_set.Where(row => row.id_shop_item_set == idItem)
                        .ToArray()
                        .SelectMany(row => Give(row.id_item, row.cnt * count)),
                ];
            case EItemCategory.reward:
                return Give(GetReward(item.cvalue), count);
            case EItemCategory.box:
                return [.. Enumerable.Range(0, count).Select(_ => Contain(idItem, OpenBox(idItem)))];
            case EItemCategory.rcard:
                var rcard = tables.rcard[idItem];
                return [Contain(idItem, Give(Pick(GetCards(rcard.grade, Arena)), rcard.cnt * count))];
            case EItemCategory.rrune:
                var rrune = tables.rrune[idItem];
                return [Contain(idItem, Give(Pick(GetRunes(rrune.type)), rrune.cnt * count))];
            case EItemCategory.item_gacha:
                var pool = tables.pool_item.Where(row => row.tag == tables.item_gacha[idItem].tag).Select(row => row.id_item);
                return [Contain(idItem, Give(Pick([.. pool]), count))];
            case EItemCategory.dcard or EItemCategory.drune or EItemCategory.rdcard or EItemCategory.rdrune:
                return [.. Enumerable.Range(0, count).Select(_ => Offer(idItem))];
            case EItemCategory.emote when player.Emoticons.Any(emoticon => emoticon.EmoticonId == idItem):
            case EItemCategory.battle_skin when player.BattleSkins.Any(skin => skin.BattleSkinId == idItem):
                return Give(Item.Gem, GemsForSecond);
            default:
                Add(item, count);
                return [Tell(idItem, count)];
        }
    }

    /// <summary>The item that a reward is worth where the player is.</summary>
    public int GetReward(int idReward) => tables.reward.GetItem(idReward, Arena);

    private static ObtainedRecord Tell(int idItem, int count) => new() { ItemId = idItem, Count = count };

    private static ObtainedRecord Contain(int idItem, IEnumerable<ObtainedRecord> contents) =>
        new()
        {
            ItemId = idItem,
            Count = 1,
            Contents = [.. contents],
        };

    private int Pick(IReadOnlyList<int> ids) => ids[player.Random.Next(ids.Count)];
}
