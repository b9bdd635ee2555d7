namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using static Vorn.Tiel.Model.CardInfoExtension;

public sealed class CardTests : ModelTest
{
    private const int SeasonStart = 1_700_000_000;
    private readonly string folder = Directory.CreateTempSubdirectory("tiel-").FullName;
    private readonly PresetModel presets;
    private readonly RuneManager runes;
    private readonly SeasonScheduleModel season;

    public CardTests()
    {
        presets = new PresetModel(Records, Tables, new UserInfo(Records, Tables));
        season = new SeasonScheduleModel(Records, Tables, Time);
        var cache = new ServerCacheModel(Records, UserFolder.Open(folder));
        runes = new RuneManager(Tables, Records, cache, presets, new GameCoinModel(Records));
        Tell(
            """
            {"user":{"id_user":7,"level":13,"id_preset":1,"gold":499,"emote":"1;2"},"coin":{"gem":{"free":0,"paid":0}},
            "card":{"p|11001":{"lv":2,"cnt":5},"p|11002":{"lv":1,"cnt":0}},"preset":{},"rune":{"p|3001":{"id_card":11001,"lv":1,"cnt":2}},
            "season_schedule":{"season":1,"start_dateline":START,"next_dateline":END},"season":{"p|1":{"id_band":1}},
            "list_emote":{"@load":[{"id_emote":1},{"id_emote":2}]},"list_item":{"@load":[{"id_inventory":1,"id_item":1204,"cnt":3}]}}
            """.Replace("START", $"{SeasonStart}").Replace("END", $"{SeasonStart + 28 * 86400}")
        );
        Step();
    }

    public override void Dispose()
    {
        runes.Dispose();
        season.Dispose();
        presets.Dispose();
        base.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Runes_that_can_be_upgraded_have_a_badge_from_the_beginning()
    {
        using var config = new RuneConfig(Tables);
        using var badge = new CountUpgradableRune(Records, runes);
        Assert.Equal(1, badge.Value.CurrentValue);
        Tell("""{"card":{},"rune":{"p|3002":{"id_card":11001,"lv":0,"cnt":9}}}""");
        Assert.Equal((true, 1), (runes.GetRune(3002)!.IsLocked.CurrentValue, badge.Value.CurrentValue));
        Tell("""{"card":{"p|11001":{"lv":3}}}""");
        Assert.Equal(2, badge.Value.CurrentValue);
    }

    [Fact]
    public void A_rune_says_what_it_still_takes()
    {
        var first = runes.GetRune(3001)!;
        Assert.Equal(
            (500, 600, 2, 500),
            (
                first.BuffValue.CurrentValue,
                first.NextLevelBuffValue.CurrentValue,
                first.RequiredCount.CurrentValue,
                first.RequiredGold.CurrentValue
            )
        );
        Assert.True(first.UpgradeAvailable.CurrentValue);
        Assert.Equal(ERuneUpgradeResult.NotEnoughGold, Run(first.Upgrade()));
        Tell("""{"user":{"gold":500}}""");
        Assert.Equal(ERuneUpgradeResult.Success, Run(first.Upgrade()));
        Tell("""{"rune":{"p|3001":{"lv":5,"cnt":100},"p|3002":{"id_card":11001,"lv":0,"cnt":1}}}""");
        Assert.Equal((0, false), (first.NextLevelBuffValue.CurrentValue, first.UpgradeAvailable.CurrentValue));
        Assert.Equal(ERuneUpgradeResult.MaxLevel, Run(first.Upgrade()));

        var second = runes.GetRune(3002)!;
        Assert.Equal([3002], runes.NewlyAcquiredRuneIds);
        Assert.Equal(ERuneUpgradeResult.IsLocked, Run(second.Upgrade()));
        Tell("""{"card":{"p|11001":{"lv":3}},"rune":{}}""");
        Assert.Equal((false, false), (second.IsLocked.CurrentValue, runes.IsNewRune(3002)));

        var other = runes.GetRunes(14002)[0];
        Assert.Equal(ERuneUpgradeResult.NotOwnedCard, Run(other.Upgrade()));
        Tell("""{"card":{"p|14002":{"lv":9,"cnt":0}}}""");
        Assert.True(other.OwnedCard.CurrentValue && !other.IsLocked.CurrentValue);
        Assert.Equal([2, 0, 0, 0], InfoRuneModel.GetRunesFake(11001, 1, Tables, 2, 3).Select(static rune => rune.Level.Value));
        Assert.Equal(
            [900, 0],
            new[] { 4, 5 }.Select(level => new InfoRuneModel(3001, level, false, Tables).NextLevelBuffValue.CurrentValue)
        );
    }

    [Fact]
    public void Cards_are_filtered_by_what_is_ticked_and_sorted_to_the_last_difference()
    {
        Assert.Equal(3071, (int)EFilter.None.ToLogicFilter());
        Assert.Equal(3056, (int)EFilter.Champion.ToLogicFilter());
        Assert.Equal(132, (int)(EFilter.Epic | EFilter.Buffer).ToLogicFilter());

        var table = Tables.GetTable<TableCard>();
        CardInfo[] cards = [.. new[] { 14002, 11002, 12001, 11001, 13001 }.Select(presets.GetCardInfo)];
        Assert.Equal([11001, 11002], Filter(EFilter.Common));
        Assert.Equal([11001], Filter(EFilter.UpgradeAvailable));
        Assert.Equal([14002, 13001, 12001, 11001, 11002], cards.Sort(table, ESortType.HighLevel).Select(static card => card.Id));

        IEnumerable<int> Filter(EFilter filter) =>
            cards.Filter(table, filter.ToLogicFilter(), presets, runes).Sort(table, ESortType.LowGrade).Select(static card => card.Id);
    }

    [Fact]
    public void A_booster_lends_levels_for_its_days()
    {
        using var booster = new CardBoosterModel(Tables, presets, season, Time);
        var row = Tables.GetTable<TableCardBoosterSeason>().First(row => row.season == 1);
        var card = presets.GetCardInfo(row.id_card_1);
        SetTime(SeasonStart + row.offset_day_begin * 86400 - 1);
        Assert.False(booster.Available.CurrentValue);
        SetTime(SeasonStart + row.offset_day_begin * 86400);
        Assert.Equal((row.card_lv, row.rune_lv), (card.BoosterLevel.Value, runes.GetRunes(card.Id)[0].BoosterLevel.CurrentValue));
        Assert.True(booster.Contains([card]));
        Assert.False(booster.AllInDeck([card]));
        var places = new[] { row.id_card_1, row.id_card_2, row.id_card_3, row.id_card_4 }.SelectMany(runes.GetRunes);
        Assert.All(places, static place => Assert.Equal(place.RuneId > 0, place.BoosterLevel.CurrentValue > 0));

        SetTime(booster.EndTime.CurrentValue);
        Assert.Equal((0, 0), (card.BoosterLevel.Value, booster.LeftTime.CurrentValue));
        Assert.False(booster.Contains([card]));
    }

    [Fact]
    public void An_exchange_that_failed_is_tried_again_but_never_one_that_was_done()
    {
        using var exchanger = new CardExchanger();
        Answer("card/exchangeToOnyx", code: -5);
        Assert.Equal(0, Run(exchanger.RequestExchangeToOnyx(11001)));
        Assert.Equal(5, Asked.Count());
        Answer("card/exchangeToOnyx", code: 20166);
        Assert.Equal(0, Run(exchanger.RequestExchangeToOnyx(11001)));
        Assert.Equal(6, Asked.Count());
        Answer("card/exchangeToOnyx", """{"diff":{"user":{"onyx":12}}}""");
        Assert.Equal(12, Run(exchanger.RequestExchangeToOnyx(11001)));

        using var jokers = new JokerCardModel(Records, Tables);
        Assert.Equal(3, jokers.GetCount(Table.ECardGrade.Legendary).CurrentValue);
        Tell("""{"list_item":{"@update":[{"id_inventory":1,"cnt":1}]}}""");
        Assert.Equal(1, jokers.GetCount(Table.ECardGrade.Legendary).CurrentValue);
    }

    [Fact]
    public void What_the_player_sees_while_it_is_being_saved_is_saved_next()
    {
        Cache.ReadChallengeIds.AddId(1);
        Cache.Request();
        Cache.ReadChallengeIds.AddId(2);
        Cache.Request();
        RunUntil(() => Asked.Count() == 2);
        Assert.Contains("1,2", Asked.Last());
    }

    [Fact]
    public void New_emoticons_take_free_places_one_after_the_other()
    {
        using var manager = new EmoticonManager(Tables, Records, season);
        Answer("emote/sync", """{"user":{"emote":"1;2;3"}}""");
        Tell("""{"list_emote":{"@insert":[{"id_emote":3},{"id_emote":4}]}}""");
        RunUntil(() => Asked.Count() == 2);
        Assert.Equal(["""emote/sync {"emote_sync":"1;2;3"}""", """emote/sync {"emote_sync":"1;2;3;4"}"""], Asked);
        Answer("emote/sync", """{"user":{"emote":"1;2;3;4"}}""");
        RunUntil(() => !manager.GetOwnedEmoticonIdsWithoutEquip().Any());
    }

    [Fact]
    public void An_emoticon_takes_a_free_place_or_that_of_another_and_the_server_hears_of_it_in_the_end()
    {
        using var controller = new EmoticonEquipController(Records);
        List<string> heard = [];
        controller.OnEquipComplete.Subscribe(pair => heard.Add($"{pair.EquipId} for {pair.TargetId}"));
        controller.OnEquipCancel.Subscribe(id => heard.Add($"not {id}"));
        Assert.True(Run(controller.SyncEquipEmoticons()));
        Equip(5, 0);
        Equip(6, 2);
        Equip(7, null);
        controller.CancelEquip();
        Assert.Equal(["not 0", "5 for 0", "not 0", "6 for 2", "not 0", "not 7"], heard);

        Answer("emote/sync", code: -5);
        Assert.False(Run(controller.SyncEquipEmoticons()));
        Answer("emote/sync", """{"user":{"emote":"1;6;5"}}""");
        Assert.True(Run(controller.SyncEquipEmoticons()));
        Assert.Equal(Enumerable.Repeat("""emote/sync {"emote_sync":"1;6;5"}""", 4), Asked);
        Assert.False(controller.IsUpdated());

        // Meanwhile a new one has taken a place that the player has filled.
        foreach (var id in Enumerable.Range(7, 5))
            Equip(id, 0);
        Tell("""{"user":{"emote":"1;6;5;12"}}""");
        Assert.Equal([1, 6, 5, 7, 8, 9, 10, 11], controller.EquipEmoticons);

        void Equip(int id, int? target)
        {
            var start = controller.StartEquip(id);
            RunUntil(() => start.IsCompleted);
            if (target != null)
                controller.FinishEquip(target.Value);
        }
    }

    [Fact]
    public void A_card_is_described_as_battles_reckon_it()
    {
        Host.ConstTable.Tables.Replace((TableMap)Tables.GetTableMap());
        using var manager = new AttributePresenterModelManager(Tables);
        var models = manager.GetModels(11001, 10, runes.GetRunes(11001));
        var damage = models.First(static model => model.AttributeType == EAttributeType.atk_proj);
        var withRune = damage.Value.CurrentValue;
        Assert.True(damage.NextLevelValue.CurrentValue > withRune);
        Tell("""{"rune":{"p|3001":{"lv":5}}}""");
        Assert.True(damage.Value.CurrentValue > withRune);

        // A beam's first hit grows with the last.
        var beam = manager
            .GetModels(12001, 10, runes.GetRunes(12001))
            .First(static model => model.AttributeType == EAttributeType.atk_dmg_up);
        var firstHit = beam.Extra1;
        Tell("""{"rune":{"p|3044":{"lv":5}}}""");
        Assert.True(beam.Extra1 > firstHit);

        manager.UpdateByMaxLevel(true);
        Assert.Equal(damage.GetValue(1, 1), damage.Value.CurrentValue);
        manager.UpdateByMaxLevel(false);
        Assert.True(damage.GetValue(5, 7) > damage.GetValue(1, 1));

        Assert.Equal(110.25, AttributeCalculator.Calculate(100, EAttributeCalcType.Compound, 500, 3), 3);
        Assert.Equal(86, AttributeCalculator.Calculate(100, EAttributeCalcType.Subtract, 7, 3));
    }
}
