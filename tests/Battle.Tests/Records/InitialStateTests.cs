namespace Vorn.Tiel.Host.Tests.Records;

using System;
using System.Collections.Generic;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;

public class InitialStateTests
{
    [Fact]
    public void Every_mode_starts_from_a_state_that_follows_from_its_seed()
    {
        foreach (var mode in Enum.GetValues<GameMode>().Skip(1))
        {
            var state = Create(mode, seed: 77);
            Assert.Equal(Create(mode, seed: 77).ToByteString(), state.ToByteString());
            Assert.Equal(state, GameSyncData.Parser.ParseFrom(state.ToByteArray()));

            Assert.Equal((int)mode, state.GameMode);
            Assert.Equal(mode.ToRuleType(), (RuleType)state.RuleType);
            Assert.Equal(mode == GameMode.test_single, state.Player02 == null);
            Assert.True(state.RoadDistance > 0);
            Assert.True(state.IdWaveSet > 0 || mode.HasTag_Raid(), mode.ToString());

            var random = new Random(77);
            foreach (var player in new[] { state.Player01, state.Player02 }.OfType<PlayerSyncData>())
            {
                var world = player.World;
                int[] seeds =
                [
                    player.RandomSeed,
                    player.Deck.RandomSeed,
                    world.Board.RandomSeed,
                    world.Board.PassiveBuffRandomSeed,
                    world.Road.RandomSeed,
                ];
                Assert.All(seeds, seed => Assert.Equal(random.Next(), seed));
                Assert.Equal(Enumerable.Range(0, 15), world.Board.Cells.Keys);
                Assert.Equal(Enumerable.Range(0, 5), player.Deck.Slots.Keys);
                Assert.True(world is { Mana: > 0, Tower: { Hp: > 0 } tower } && tower.Hp == tower.MaxHp);
            }
        }
    }

    [Fact]
    public void A_battle_has_its_own_copy_of_its_players()
    {
        var (player1, player2) = (CreatePlayer(GameMode.pvp_random, team: 1), CreatePlayer(GameMode.pvp_random, team: 2));
        var state = Factory.CreateGameData(RuleType.Pvp, player1, player2, GameDataParam.Create(GameMode.pvp_random), 1);
        var before = state.Clone();
        player1.World.Mana = player2.Deck.Slots[0].Lv = 99;

        Assert.Equal(before, state);
    }

    [Fact]
    public void No_battle_starts_without_a_mode() =>
        Assert.Throws<ArgumentOutOfRangeException>(() => GameDataParam.Create(GameMode.invalid));

    [Theory]
    [InlineData(GameMode.pvp_random, 0, 1)]
    [InlineData(GameMode.pvp_random, 4, 1)]
    [InlineData(GameMode.push_random, 5, 2)]
    [InlineData(GameMode.pvp_friend, 6, 2)]
    [InlineData(GameMode.pvp_random, 7, 3)]
    [InlineData(GameMode.challenge_lock_card_01, 1, 3)]
    [InlineData(GameMode.challenge_boss_rush_01, 1, 302)]
    [InlineData(GameMode.inf_hard_clan, 7, 102)]
    public void Waves_follow_the_better_players_band_unless_the_mode_sets_them(GameMode mode, int band, int expected)
    {
        var trophy = band == 0 ? -1 : Tables.Band.First(row => row.id_band == band).crown;
        Assert.Equal(expected, Create(mode, seed: 1, trophy).IdWaveSet);
    }

    [Fact]
    public void Bonuses_of_the_same_kind_add_up_and_faulty_ones_are_left_out()
    {
        var rune = Tables.Rune.First();
        var (idCard, buffKey, value) = ConstRune.Get(rune.id_rune, 1);
        var masteries = new MasteryServerData([(1, 2), (1, 3), (2, 0), (-1, 1), (3, 1)]);

        var player = CreatePlayer(
            GameMode.pvp_random,
            masteries: masteries,
            runes: [new(rune.id_rune, 1), new(-1, 1), new(rune.id_rune, 1)]
        );

        Assert.Equal(value * 2, Assert.Single(player.CardRunes).Value.Runes[(int)buffKey]);
        Assert.True(player.CardRunes.ContainsKey(idCard));
        Assert.Equal(5 * Tables.Mastery[1].amt, Assert.Single(player.Mastery).Value);
    }

    [Fact]
    public void A_deck_needs_five_cards_that_exist()
    {
        var cards = UnitCards().Take(5).ToList();
        Assert.Equal(5, Factory.CreateDeck(RuleType.Pvp, [.. cards, default]).Slots.Count);
        Assert.Equal(-75077, Assert.Throws<HostException>(() => Factory.CreateDeck(RuleType.Pvp, cards[1..])).Code);
        Assert.Equal(-75077, Assert.Throws<HostException>(() => Factory.CreateDeck(RuleType.Pvp, [.. cards[1..], default])).Code);
    }

    private static GameSyncData Create(GameMode mode, int seed, int trophy = 0)
    {
        var random = new Random(seed);
        var player1 = CreatePlayer(mode, team: 1, random: random);
        var player2 = mode.HasTag_SinglePlay() ? null : CreatePlayer(mode, trophy, team: 2, random: random);
        return Factory.CreateGameData(mode.ToRuleType(), player1, player2, GameDataParam.Create(mode), seed);
    }

    private static PlayerSyncData CreatePlayer(
        GameMode mode,
        int trophy = -1,
        int team = 1,
        MasteryServerData? masteries = null,
        IReadOnlyList<RuneServerData>? runes = null,
        Random? random = null
    )
    {
        var deck = new DeckServerData { Tower = Cards(CardType.Tower).First() };
        deck.Slots.AddRange(UnitCards().Take(5));
        var user = new UserServerData
        {
            IdUser = team * 10,
            Nick = "player",
            SeasonCrown = trophy,
        };
        return Factory.CreatePlayer(
            mode.ToRuleType(),
            user,
            masteries ?? new([]),
            deck,
            runes,
            GameDataParam.Create(mode),
            team,
            " ",
            random
        );
    }

    private static IEnumerable<DeckServerData.DeckSlot> UnitCards() => Cards(CardType.Unit);

    private static IEnumerable<DeckServerData.DeckSlot> Cards(CardType type) =>
        Tables.Card.Where(card => card.type == (int)type).Select(card => new DeckServerData.DeckSlot(card.id_card, 11));
}
