namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Rules;

/// <summary>For some days of a season, a few cards and their runes play on levels that are lent to them.</summary>
internal static class Boosters
{
    private const int SpecialRune = 4;

    public static BattlePlayer Lend(BattlePlayer player, SeasonSpan season, TableMap tables, int now)
    {
        if (tables.card_booster_season.FindCurrent(season, now) is not { } booster)
            return player;

        int[] cards = [booster.id_card_1, booster.id_card_2, booster.id_card_3, booster.id_card_4];
        var deck = new DeckServerData { Tower = Raise(player.Deck.Tower) };
        deck.Slots.AddRange(player.Deck.Slots.Select(Raise));
        var runes = player.Runes.ToDictionary(rune => rune.id_rune, rune => rune.lv);
        foreach (var card in deck.Slots.Append(deck.Tower).Select(slot => slot.IdCard).Intersect(cards))
        foreach (var rune in tables.rune.Where(row => row.id_card == card))
            runes[rune.id_rune] = Math.Max(
                runes.GetValueOrDefault(rune.id_rune),
                rune.type == SpecialRune ? booster.srune_lv : booster.rune_lv
            );
        return player with
        {
            Deck = deck,
            Runes = [.. runes.Where(rune => rune.Value > 0).Select(rune => new RuneServerData(rune.Key, rune.Value))],
        };

        DeckServerData.DeckSlot Raise(DeckServerData.DeckSlot slot) =>
            cards.Contains(slot.IdCard) ? slot with { Lv = Math.Max(slot.Lv, booster.card_lv) } : slot;
    }
}
