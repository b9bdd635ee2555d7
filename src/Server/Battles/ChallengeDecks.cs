namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Rules;

/// <summary>In a challenge everyone's cards, runes and masteries are at its levels, whatever they own.</summary>
internal static class ChallengeDecks
{
    /// <summary>Lays out the deck with which a challenge is played. Whoever has one keeps its cards.</summary>
    public static void LayOut(Player player, GameMode mode, PublishedContent content)
    {
        var idPreset = mode.GetAttr_Int(GameModeAttr.id_preset);
        if (!content.PresetDecks.TryGetValue(idPreset, out var cards))
            return;

        var (deck, isNew) = (player.Decks[idPreset], !player.Decks.Contains(idPreset));
        if (isNew)
        {
            player.Decks[idPreset] = player.Decks[1];
            deck.Tower = cards.GetInt("tower");
            for (var place = 1; place <= DeckRecord.UnitCount; place++)
                deck.Units[place] = cards.GetInt($"d{place:00}");
        }

        var own = isNew ? [] : Enumerable.Range(1, DeckRecord.MasteryCount).Select(slot => (slot, deck.Masteries[slot])).ToArray();
        if (FindChallenge(mode, content.Map) is { } challenge && Spend(own, challenge, content.Map) is var points && points != own)
            foreach (var (slot, count) in points)
                deck.Masteries[slot] = count;
    }

    /// <summary>The same for decks from earlier days, which had the points of the player's own.</summary>
    public static void LayOutAgain(Player player, PublishedContent content)
    {
        foreach (var mode in Enum.GetValues<GameMode>().Where(mode => player.Decks.Contains(mode.GetAttr_Int(GameModeAttr.id_preset))))
            LayOut(player, mode, content);
    }

    public static BattlePlayer Level(BattlePlayer player, GameMode mode, TableMap tables)
    {
        if (FindChallenge(mode, tables) is not { } challenge)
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
        return player with { Deck = deck, Runes = [.. runes], Masteries = Spend(player.Masteries, challenge, tables) };

        DeckServerData.DeckSlot Change(DeckServerData.DeckSlot slot) =>
            slot with
            {
                Lv = tables.card_lv.GetChallengeLevel(challenge, tables.card[slot.IdCard].grade, slot.IdCard == lent),
            };
    }

    private static tc_challenge? FindChallenge(GameMode mode, TableMap tables) =>
        mode.HasTag_Challenge() ? tables.challenge.FirstOrDefault(row => row.game_mode == mode.ToString()) : null;

    /// <summary>Everybody has all points of the challenge.</summary>
    private static IReadOnlyCollection<(int IdMastery, int Points)> Spend(
        IReadOnlyCollection<(int IdMastery, int Points)> spent,
        tc_challenge challenge,
        TableMap tables
    ) => spent.Sum(static mastery => mastery.Points) == challenge.mastery_pt_cap ? spent : Spend(challenge.mastery_pt_cap, tables);

    /// <summary>Each line of masteries gets its price, one point after the other.</summary>
    public static IReadOnlyCollection<(int IdMastery, int Points)> Spend(int left, TableMap tables)
    {
        var points = tables.mastery.ToDictionary(static row => row.slot, static _ => 0);
        foreach (var line in tables.mastery.GroupBy(static row => row.line, static row => row.slot).OrderBy(static line => line.Key))
        {
            var price = Math.Min(left, PresetSync.PointsForMasteryLine.ElementAtOrDefault(line.Key - 1) is > 0 and var all ? all : left);
            for (var point = 0; point < price; point++)
                points[line.ElementAt(point % line.Count())]++;
            left -= price;
        }

        return [.. points.Select(static mastery => (mastery.Key, mastery.Value))];
    }
}
