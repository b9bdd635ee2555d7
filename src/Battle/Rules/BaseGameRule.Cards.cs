namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using System.Runtime.InteropServices;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Which card a summon brings. The first ones come from a shuffled pack, so that the whole deck shows up early.</summary>
public abstract partial class BaseGameRule
{
    private readonly Dictionary<int, Queue<int>> startCardPacks = [];

    /// <summary>Every slot several times, shuffled at the price of one draw.</summary>
    public static Queue<int> CreateStartCardPack(ManagedRandom random, IReadOnlyList<int> availableSlots)
    {
        var pack = new List<int>(availableSlots.Count * ConstCommon.early_summon_pool);
        for (var i = 0; i < ConstCommon.early_summon_pool; i++)
            pack.AddRange(availableSlots);
        CollectionsMarshal.AsSpan(pack).Shuffle(random);
        return new Queue<int>(pack);
    }

    public Queue<int>? GetStartCardPack(int idUser) => startCardPacks.GetValueOrDefault(idUser);

    /// <summary>The next card of the pack, and random ones once it is used up.</summary>
    public int GetRandomCard(PlayerData player, int star, ManagedRandom? random = null, int excludeUsn = 0)
    {
        random ??= HostRandom;
        var slot =
            startCardPacks.TryGetValue(player.IdUser, out var pack) && pack.TryDequeue(out var index)
                ? player.Deck.GetSlotByIndex(index)!
                : player.Deck.SelectRandomSlot(random);
        return GetSummonCard(player, slot.IdCard, star, random, excludeUsn);
    }

    /// <summary>Any card of the deck but one. The pack stays as it is.</summary>
    public int GetRandomCardExcept(PlayerData player, int star, int excludeCardId, ManagedRandom? random = null, int excludeUsn = 0)
    {
        random ??= HostRandom;
        var slot = player.Deck.SelectRandomSlot(random, excludeCardId);
        return GetSummonCard(player, slot.IdCard, star, random, excludeUsn);
    }

    /// <summary>Whether a card has a rune in a player's world, and its value.</summary>
    protected virtual bool FindRune(WorldData world, RuneBuffKey runeBuffKey, int idCard, out int runeValue) =>
        world.CardRunes.GetRuneValue(null, idCard, runeBuffKey, out runeValue);

    private static int GetSummonCard(PlayerData player, int idCard, int star, ManagedRandom random, int excludeUsn) =>
        GameRuleHelper.GetSummonCard(player, player.Deck, player.World.Board, idCard, star, random, excludeUsn);

    private void CreateStartCardPack(PlayerData player)
    {
        var slots = new List<int>();
        for (var i = DeckData.SlotIndexMin; i <= DeckData.SlotIndexMax; i++)
        {
            if (player.Deck.GetSlotByIndex(i) is { } slot && slot.IdCard != ConstCommon.blank_id_card)
                slots.Add(i);
        }

        startCardPacks[player.IdUser] = CreateStartCardPack(HostRandom, slots);
    }
}
