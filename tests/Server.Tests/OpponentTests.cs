namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.ServerData;

public sealed class OpponentTests
{
    private readonly PublishedContent content = new("");

    [Fact]
    public void Computer_players_bring_a_tower_and_five_units_that_their_arena_knows()
    {
        Assert.All(
            content.OpponentDecks,
            set =>
            {
                var known = content.Map.FindCards(set.Arena, 1).ToDictionary(card => card.id_card, card => (CardType)card.type);
                Assert.Equal(CardType.Tower, known[set.Deck.Tower.IdCard]);
                Assert.Equal(5, set.Deck.Slots.Where(slot => known[slot.IdCard] == CardType.Unit).Distinct().Count());
            }
        );
    }

    [Theory]
    [InlineData(GameMode.pvp_random, 0, 12)] // the first one is a level behind
    [InlineData(GameMode.pvp_random, 9, 9)]
    [InlineData(GameMode.push_random, 9, 9)]
    [InlineData(GameMode.pvp_random, 17, 15)]
    [InlineData(GameMode.inf_random, 9, 13)] // a partner is as far as the player
    public void Whoever_raises_cards_meets_no_stronger_rivals(GameMode mode, int known, int level)
    {
        var deck = new DeckServerData { Tower = new(21001, 13) };
        deck.Slots.AddRange(Enumerable.Repeat(new DeckServerData.DeckSlot(11001, 13), 5));
        var player = new BattlePlayer(new UserServerData { Nick = "", SeasonCrown = 200 }, deck) { Masteries = [(1, 1)] };

        var other = Opponents.Create(player, mode, known, content, new Random(1));

        Assert.All(other.Deck.Slots, slot => Assert.Equal(level, slot.Lv));
        Assert.Equal(known > 15, other.Runes.Count > 0); // they go on where cards end
        Assert.Equal(!mode.HasTag_Pvp(), other.Masteries == player.Masteries);
    }

    [Fact]
    public void Victories_bring_stronger_rivals_and_defeats_weaker_ones()
    {
        var results = new[] { true, true, true, true, false, false };
        var levels = new List<int> { 1 };
        foreach (var (i, hasWon) in results.Index())
            levels.Add(Opponents.Follow(levels[^1], hasWon, results.Take(i).Reverse()));

        Assert.Equal([1, 2, 3, 5, 7, 6, 5], levels); // a series makes them change faster
    }

    [Fact]
    public void Rivals_bring_decks_of_no_later_league_and_none_of_the_last_three_comes_again()
    {
        var random = new Random(1);
        foreach (var band in content.Map.band)
        {
            var user = new UserServerData { Nick = "", SeasonCrown = band.crown };
            var player = new BattlePlayer(user, Opponents.Level(content.OpponentDecks[0].Deck, 15, content.Map));
            var met = new List<ProfileRecord>();
            for (var i = 0; i < 20; i++)
            {
                var rival = Opponents.Create(player, GameMode.pvp_random, 15, content, random, [.. met.Take(3)]);
                Assert.Contains(
                    content.OpponentDecks,
                    set => set.League <= band.league && GetCards(set.Deck).SequenceEqual(GetCards(rival.Deck))
                );
                var next = rival.Describe();
                Assert.DoesNotContain(next.Preset.Units[1], met.Take(3).Select(static one => one.Preset.Units[1]));
                met.Insert(0, next);
            }
        }

        static IEnumerable<int> GetCards(DeckServerData deck) => deck.Slots.Append(deck.Tower).Select(static card => card.IdCard);
    }
}
