namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Rules;

/// <summary>In a challenge everyone's cards and runes are at its levels, whatever they own.</summary>
internal static class ChallengeDecks
{
    public static BattlePlayer Level(BattlePlayer player, GameMode mode, TableMap tables)
    {
        if (!mode.HasTag_Challenge() || tables.challenge.FirstOrDefault(row => row.game_mode == mode.ToString()) is not { } challenge)
            return player;

        var lent = mode.GetAttr_Int(GameModeAttr.lock_card);
        var deck = new DeckServerData { Tower = Change(player.Deck.Tower) };
        deck.Slots.AddRange(player.Deck.Slots.Select(Change));
        var runes =
            from rune in tables.rune
            where deck.Slots.Append(deck.Tower).Any(slot => slot.IdCard == rune.id_card)
            let level = challenge.GetRuneLevel(rune, rune.id_card == lent)
            where level > 0
            select new RuneServerData(rune.id_rune, level);
        return player with { Deck = deck, Runes = [.. runes] };

        DeckServerData.DeckSlot Change(DeckServerData.DeckSlot slot) =>
            slot with
            {
                Lv = tables.card_lv.GetChallengeLevel(challenge, tables.card[slot.IdCard].grade, slot.IdCard == lent),
            };
    }
}
