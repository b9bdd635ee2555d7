namespace Vorn.Tiel.Server;

using System;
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
    [InlineData(GameMode.pvp_random, 0, 7)] // the first ones are behind
    [InlineData(GameMode.pvp_random, 3, 13)]
    [InlineData(GameMode.inf_random, 3, 8)] // a partner is as far as the player
    public void Opponents_in_duels_gain_levels_with_every_defeat(GameMode mode, int defeats, int level)
    {
        var deck = new DeckServerData { Tower = new(21001, 8) };
        deck.Slots.AddRange(Enumerable.Repeat(new DeckServerData.DeckSlot(11001, 8), 5));
        var player = new BattlePlayer(new UserServerData { Nick = "", SeasonCrown = 200 }, deck) { Masteries = [(1, 1)] };
        var lead = 0;
        for (var i = 0; i < defeats; i++)
            lead = Opponents.Follow(lead, won: true);

        var opponent = Opponents.Create(player, mode, lead, content, new Random(1));

        Assert.All(opponent.Deck.Slots, slot => Assert.Equal(level, slot.Lv));
        Assert.Equal(player.Masteries, opponent.Masteries);
    }
}
