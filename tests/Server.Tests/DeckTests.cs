namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.ServerData;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Model;

/// <summary>The client's own models on the one side, the battle on the other.</summary>
public sealed class DeckTests : ServerTest
{
    private const int Day = 86_400;
    private readonly TableFacade tables = new(new TableSetting("", "0123456789abcdef"), null!);
    private readonly ServerResponseMap records;
    private readonly PresetModel presets;
    private readonly Visitor player;

    public DeckTests()
    {
        ContentTables.Fill(tables.GetTableMap());
        records = new ServerResponseMap(new RecordCache(Folder, "0123456789abcdef"));
        ResponseMapAccessor.ResponseMap = records;
        presets = new PresetModel(records, tables, new UserInfo(records, tables));
        player = Enter("Eva");
        Give(13001, 11002);
        Change(p => (p.User.Level, p.Cards[11002].Level, p.Cards[11002].Count) = (5, 7, 1));
        Run(new RequestUserGetInfo([]).RequestDone());
    }

    [Fact]
    public void In_a_challenge_a_beginner_and_a_veteran_bring_the_same()
    {
        var veteran = Enter("Hans");
        Server.Do(() =>
        {
            var (one, other) = (Server.GetPlayer(player.Id), Server.GetPlayer(veteran.Id));
            (one.User.Level, other.User.Level) = (11, 50);
            foreach (
                var (slot, points) in (ReadOnlySpan<(int, int)>)
                    [(1, 3), (4, 1), (9, 3), (10, 1), (13, 3), (16, 1), (19, 3), (22, 1), (25, 33)]
            )
                other.Decks[1].Masteries[slot] = points;
            foreach (var card in other.Cards.Values)
                card.Level = 15;

            // A deck of earlier days has the points of the player's own.
            var old = GameMode.challenge_lock_card_02.GetAttr_Int(GameModeAttr.id_preset);
            ChallengeDecks.LayOut(other, GameMode.challenge_lock_card_02, Server.Content);
            for (var slot = 1; slot <= DeckRecord.MasteryCount; slot++)
                other.Decks[old].Masteries[slot] = other.Decks[1].Masteries[slot];

            Assert.Empty(
                Server.Content.Map.challenge.Where(row => Bring(one, row) != Bring(other, row)).Select(static row => row.game_mode)
            );
        });

        string Bring(Player owner, tc_challenge challenge)
        {
            var mode = GameModeExtension.ToEnum(challenge.game_mode);
            ChallengeDecks.LayOut(owner, mode, Server.Content);
            var (brought, _) = Server.PrepareBattle(mode, owner.Id, null);
            Assert.Equal(challenge.mastery_pt_cap, brought.Masteries.Sum(static mastery => mastery.Points)); // the deck's page asks for all
            return (brought with { User = new UserServerData { Nick = "" } })
                .CreateRecord(mode.ToRuleType(), GameDataParam.Create(mode), TeamType.Team01, new Random(1))
                .ToString();
        }
    }

    [Fact]
    public void What_players_have_put_together_is_what_they_fight_with()
    {
        var booster = Server.Content.Map.card_booster_season.First(static row => row.season == 1);
        var boosted = booster.id_card_1;
        Give(boosted);
        Run(new RequestUserGetInfo([]).RequestDone());
        presets.RequestChangePresetId(2);
        presets.RequestChangeDeckUnit(2, 4, boosted);
        presets.GetMasteryAccessor(2)!.SetMasteries([(1, 3), (5, 1)], 4);
        Run(presets.RequestSync());

        var runes = new RuneManager(
            tables,
            records,
            new ServerCacheModel(records, Platform.UserFolder.Open(Folder)),
            presets,
            new GameCoinModel(records)
        );
        Give(3005, 3006);
        Run(new RequestUserGetInfo([]).RequestDone());
        Assert.Equal(ERuneUpgradeResult.Success, Run(runes.GetRunes(11002)[0].Upgrade()));

        var battle = Server.PrepareBattle(GameMode.pvp_random, player.Id, null).First;
        Assert.Equal([11001, 11002, 11003, 11004, boosted], battle.Deck.Slots.Select(slot => slot.IdCard));
        Assert.Equal([(1, 3), (5, 1)], battle.Masteries.Where(mastery => mastery.Points > 0));
        Assert.Equal(
            [(runes.GetRunes(11002)[0].RuneId, 1)],
            battle.Runes.Where(rune => rune.id_rune == 3005).Select(rune => (rune.id_rune, rune.lv))
        );

        // Some days of a season lend levels to some cards.
        Clock.Advance(int.Max(0, records.Get<RMSeasonSchedule>().StartDateLine + 4 * Day - Server.GetTime()) * 1000);
        battle = Server.PrepareBattle(GameMode.pvp_random, player.Id, null).First;
        Assert.Equal(booster.card_lv, battle.Deck.Slots[4].Lv);
        Assert.Contains(battle.Runes, rune => rune.lv == booster.rune_lv && Server.Content.Map.rune[rune.id_rune].id_card == boosted);
        Change(p => p.Cards[boosted].Level = booster.card_lv + 1);
        Assert.Equal(booster.card_lv + 1, Server.PrepareBattle(GameMode.pvp_random, player.Id, null).First.Deck.Slots[4].Lv);
    }

    [Fact]
    public void Nobody_pays_for_levels_of_a_rune_that_does_not_grow()
    {
        const int pike = 13003;
        var rune = Server.Content.Map.rune.Single(static row => row is { id_card: pike, type: 4 });
        Give(pike, rune.id_rune);
        Change(p => (p.Cards[pike].Level, p.Runes[rune.id_rune].Level, p.Runes[rune.id_rune].Count, p.User.Gold) = (13, 1, 99, 99_999));
        var upgrade = new RequestRuneUpgrade(rune.id_rune);
        Assert.False(Run(upgrade.RequestDone()));
        Assert.Equal(1, new InfoRuneModel(rune.id_rune, 1, false, tables).MaxLevel.CurrentValue);
    }

    [Fact]
    public void Whoever_begins_meets_no_cards_of_later_arenas_or_seasons()
    {
        for (var battle = 0; battle < 20; battle++)
        {
            var rival = Server.PrepareBattle(GameMode.pvp_random, player.Id, null).Second.Deck;
            Assert.All(
                rival.Slots.Append(rival.Tower).Select(slot => Server.Content.Map.card[slot.IdCard]),
                static card => Assert.True(card is { arena: <= 1, season: 1, hide: 0 }, $"{card.id_card}")
            );
        }
    }

    [Theory]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"m01":3,"m04":1,"m07":1}}}""")] // five points on level 5
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"m01":2,"m04":1}}}""")] // the first line isn't full
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"m01":4}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"m01":4,"m02":-1}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"d01":0}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"d01":11002}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"d01":14001}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"tower":11001}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"nklist_rune":1}}}""")]
    [InlineData("""{"id_preset":1,"preset":{"p|1":{"d01":13001},"p|01":{"d02":13001}}}""")]
    [InlineData("""{"id_preset":9,"preset":{}}""")]
    public void Nobody_plays_with_what_they_have_not_got(string sync)
    {
        var before = Ask("user/getInfo", "{}", player.Token)["data"]!["preset"]!.ToJson();
        Assert.Equal(ApiCode.NotPossible, Ask("preset/sync", $$"""{"preset_sync":{{sync}}}""", player.Token).GetInt("code"));
        Assert.Equal(before, Ask("user/getInfo", "{}", player.Token)["data"]!["preset"]!.ToJson());
    }

    [Fact]
    public void Jokers_fill_up_to_the_next_level_and_spare_copies_go_when_there_is_none()
    {
        var next = Server.Content.Map.card_lv[1, 2].req_card;
        Change(p => _ = new Belongings(p, Server.Content.Map, 0).Give(1201, 100).ToArray());
        Run(new RequestUserGetInfo([]).RequestDone());
        var (jokers, exchanger, card) = (new JokerCardModel(records, tables), new CardExchanger(), presets.GetCardInfo(11001));
        Assert.False(Run(exchanger.RequestExchangeJokerToCard(11001, next + 1)));
        Assert.True(Run(exchanger.RequestExchangeJokerToCard(11001, next)));
        Assert.Equal((next, 100 - next), (card.Count.Value, jokers.GetCount(Table.ECardGrade.Common).CurrentValue));

        Change(p => p.Cards[11001].Count = 150);
        Assert.Equal(0, Run(exchanger.RequestExchangeToOnyx(11001)));
        Change(p => p.Cards[11001].Level = 15);
        Assert.Equal(10, Run(exchanger.RequestExchangeToOnyx(11001)));
        Assert.Equal((50, 10), (card.Count.Value, records.Get<RMUser>().Onyx.CurrentValue));
    }

    public override void Dispose()
    {
        presets.Dispose();
        base.Dispose();
        records.Dispose();
    }

    private void Give(params int[] items) =>
        Change(p =>
        {
            foreach (var item in items)
                _ = new Belongings(p, Server.Content.Map, Server.GetTime()).Give(item, 1).ToArray();
        });

    private void Change(System.Action<Player> change) =>
        Server.Do(() =>
        {
            change(Server.GetPlayer(player.Id));
            return 0;
        });
}
