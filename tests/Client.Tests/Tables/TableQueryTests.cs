namespace Vorn.Tiel.Table;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Utility;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Masteries = global::TableExtension.TableMasteryUtility;
using MasteryKey = global::TableExtension.EMasteryBuffKey;

public sealed class TableQueryTests : StageTest
{
    private readonly TableFacade tables = new(new TableSetting("", "0123456789abcdef"), null!);

    private T Get<T>()
        where T : class, ITable => tables.GetTableMap().GetTable<T>();

    [Fact]
    public void Crowns_lead_up_a_ladder_of_arenas_and_leagues()
    {
        var bands = Get<TableBand>();
        foreach (var (id, crown, league) in new[] { (0, 0, 0), (1, 0, 0), (2, 100, 0), (3, 300, 1) })
            bands.Insert(
                new tc_band
                {
                    id_band = id,
                    crown = crown,
                    league = league,
                    arena = id,
                }
            );

        Assert.Equal([null, 1, 2, 3], new[] { -1, 0, 299, 300 }.Select(crown => bands.GetBandFromCrown(crown)?.id_band));
        Assert.Equal(((100, 300), (0, 0)), (bands.GetBandCrownRange(2), bands.GetBandCrownRange(3)));
        Assert.Equal((300, int.MaxValue, 3), (bands.GetNextBandCrown(2), bands.GetNextBandCrown(3), bands.GetMinBandOfLeague()));
        Assert.Null(tables.GetBandTextSetter(4));
    }

    [Fact]
    public void Values_that_are_missing_or_none_have_a_default()
    {
        var common = Get<TableCommon>();
        foreach (var (key, value) in new[] { ("n", "42"), ("real", "12.5"), ("list", "1;x;3"), ("item", "1001,5"), ("items", "1001,5,6") })
            common.Insert(new tc_common { k = key, v = value });

        Assert.Equal([42, 7, 7], new[] { "n", "real", "none" }.Select(key => tables.GetIntValueOrDefault(key, 7)));
        Assert.Equal(12.5f, common.GetFloatValueOrDefault("real", 0));
        Assert.Equal([1, 0, 3], tables.GetIntValues("list"));
        Assert.Equal((1001, 5), (common.GetItemInfo("item").ItemId, common.GetItemInfo("item").ItemCount));
        Assert.True(common.GetItemInfo("items").IsEmpty);
        Assert.Equal(["Error: -76460|not found tc_common. (key : none)"], Logged(() => Assert.Equal([0], tables.GetIntValues("none"))));
    }

    [Fact]
    public void Experience_is_measured_from_level_to_level()
    {
        foreach (var (level, exp) in new[] { (1, 0), (2, 100), (3, 300) })
            Get<TableExp>().Insert(new tc_exp { level = level, exp = exp });

        Assert.Equal(new global::TableExtension.ExpLevelInfo(false, 0.5f, 100, 200, 2), tables.GetExpLevelInfo(200));
        Assert.Equal(new global::TableExtension.ExpLevelInfo(true, 1, 0, int.MaxValue, 3), tables.GetExpLevelInfo(300));
    }

    [Fact]
    public void A_season_without_rewards_of_its_own_has_the_usual_ones()
    {
        var rewards = Get<TableRacetrackReward>();
        foreach (var (season, score) in new[] { (0, 200), (4, 200), (0, 100), (5, 100) })
            rewards.Insert(new tc_racetrack_reward { season = season, score = score });

        Assert.Equal([(0, 100), (4, 200)], rewards.GetValuesOrDefault(4).Select(static row => (row.season, row.score)));
        Assert.Equal((4, 0), (rewards.GetValueOrDefault(4, 200)!.season, rewards.GetValueOrDefault(6, 200)!.season));
    }

    [Theory]
    [InlineData(MasteryKey.add_atk_proj, 1250, "12.5%")]
    [InlineData(MasteryKey.reduce_skill_mana, 5, "0.05%")]
    [InlineData(MasteryKey.add_10_mana_per_n_sec, 2500, "2.5")]
    [InlineData(MasteryKey.add_mana_on_start, 3, "3")]
    [InlineData(MasteryKey.free_skill_on_first, 1, "")]
    public void A_masterys_amount_reads_as_its_text_needs_it(MasteryKey key, int value, string text) =>
        Assert.Equal(text, Masteries.GetValueText(key, value));

    [Fact]
    public void Random_masteries_spend_points_line_by_line()
    {
        for (var slot = 1; slot <= 18; slot++)
            Get<TableMastery>().Insert(new tc_mastery { slot = slot, line = (slot + 1) / 2 });

        int[] Spend(int points) => [.. Get<TableMastery>().GetRandomMasteries(points).Select(static m => m.Points)];
        Assert.Equal([3, 1, 1], Spend(5));
        Assert.Equal([3, 1, 3, 1, 0], Spend(8));
        Assert.Equal([3, 1, 3, 1, 3, 1, 3, 1, 4], Spend(20));
    }

    [Fact]
    public void Rewards_and_sets_are_followed_to_what_is_in_them_but_not_round_in_circles()
    {
        void Item(int id, string category, int value = 0) =>
            Get<TableItem>()
                .Insert(
                    new tc_item
                    {
                        id_item = id,
                        category = category,
                        cvalue = value,
                    }
                );
        void Contains(int set, int index, int item, int count) =>
            Get<TableItemSet>()
                .Insert(
                    new tc_item_set
                    {
                        id_item_set = set,
                        index = index,
                        id_item = item,
                        cnt = count,
                    }
                );

        Item(1, "gold");
        Item(2, "gem");
        Item(10, "reward", 10);
        Item(11, "reward", 11);
        Get<TableReward>()
            .Insert(
                new tc_reward
                {
                    id_reward = 10,
                    id_item_01 = 1,
                    id_item_13 = 2,
                }
            );
        Get<TableReward>().Insert(new tc_reward { id_reward = 11, id_item_01 = 11 });
        Assert.Equal((1, 2, 0), (tables.GetRealItemId(10, 1), tables.GetRealItemId(10, 13), tables.GetRealItemId(10, 14)));
        Assert.Contains("-76306", Logged(() => Assert.Equal(0, tables.GetRealItemId(11, 1))).Single());
        Assert.Equal("Icon_Gold_Mini", tables.GetMiniItemIconRid(10));

        foreach (var set in new[] { 20, 21, 22, 23 })
            Item(set, "item_set");
        Contains(20, 1, 1, 100);
        Contains(20, 2, 21, 1);
        Contains(21, 1, 1, 50);
        Contains(22, 1, 22, 1);
        Contains(22, 2, 2, 7);
        Contains(23, 1, 1, 5);
        Contains(23, 2, 2, 5);
        Assert.Equal((EItemCategory.gold, 150), (tables.GetRealItemCategory(20), tables.GetItemCountOfItemSet(20)));
        Assert.Contains("-76299", Logged(() => Assert.Equal(35, tables.GetItemCountOfItemSet(22))).Single());
        Assert.Contains("-76300", Logged(() => Assert.Equal(EItemCategory.item_set, tables.GetRealItemCategory(23))).Single());
        Assert.Empty(Logged(() => Assert.Equal(EItemCategory.item_set, tables.GetRealItemCategory(23, mayBeMixed: true))));
    }

    [Fact]
    public void A_package_lists_what_may_be_in_it()
    {
        List<(int, int, int)>? Read(string json) =>
            new tc_shop_product { meta_inspect = json }
                .GetMetaInspectItems()
                ?.ConvertAll(static item => (item.ItemId, item.MinCount, item.MaxCount));

        Assert.Equal([(7, 1, 3), (8, 0, 0)], Read("""{"list_item":[{"id_item":7,"cnt_min":1,"cnt_max":3},{"id_item":8}]}"""));
        Assert.Null(Read("""{"list_item":[]}"""));
        Assert.Null(Read("[1]"));
        Assert.Single(Logged(() => Assert.Null(Read("""{"list_item":[{"id_item":"x"}]}"""))));
        Assert.Single(Logged(() => Assert.Null(Read("{"))));
    }

    [Fact]
    public void Models_wait_for_the_tables_and_are_told_at_once_when_those_are_there()
    {
        var map = tables.GetTableMap();
        var all = map.GetTableNames().Select(map.GetTableByName).ToList();
        using var waiting = tables.OnLoadComplete().Subscribe(loaded => Say($"all {loaded.Count == all.Count}"), _ => Say("end"));
        using var single = Get<TableExp>().OnInitComplete().Subscribe(table => Say(table.Name!));
        foreach (var table in all)
            table.IsLoaded = true;
        Step(0.1, 0.1);
        Assert.Equal(["all True", "end", "exp"], Calls);

        Get<TableExp>().IsLoaded = false;
        Step(0.1);
        Get<TableExp>().IsLoaded = true;
        tables.OnLoadComplete().Subscribe(_ => Say("at once"));
        Assert.Equal("at once", Calls[^1]);
        Step(0.1);
        Assert.Equal("exp", Calls[^1]);
    }

    [Fact]
    public void A_step_of_the_guide_ends_with_its_last_sequence()
    {
        foreach (var seq in new[] { 5, 2 })
            Get<TableQuestGuide>()
                .Insert(
                    new tc_quest_guide
                    {
                        step = 1,
                        seq = seq,
                        cond_goal = seq * 10,
                    }
                );

        Assert.Equal(
            (2, 5, 50),
            (tables.GetTotalSequenceCountOfQuestGuide(1), tables.GetLastSequenceOfQuestGuide(1), tables.GetSequenceGoalOfQuestGuide(1, 5))
        );
        Assert.True(tables.IsLastSequence(1, 5));
        Assert.Equal(
            2,
            Logged(() => Assert.Equal((-1, -1), (tables.GetLastSequenceOfQuestGuide(2), tables.GetSequenceGoalOfQuestGuide(1, 3)))).Count
        );
    }

    /// <summary>Whatever the tables hold can be named and shown.</summary>
    [Fact]
    public void Every_item_of_the_game_has_a_name_and_a_picture()
    {
        ContentTables.Fill(tables.GetTableMap());
        var lines = Logged(() =>
        {
            foreach (var item in Get<TableItem>())
            {
                Assert.False(string.IsNullOrEmpty(tables.GetItemNameSid(item.id_item)), $"item {item.id_item} has no name");
                Assert.False(string.IsNullOrEmpty(tables.GetItemIconRid(item.id_item)), $"item {item.id_item} has no picture");
                Assert.False(string.IsNullOrEmpty(tables.GetMiniItemIconRid(item.id_item)), $"item {item.id_item} has no small picture");
            }
        });
        Assert.Empty(lines);
        foreach (var mode in Enum.GetValues<GameMode>().Where(static m => m != GameMode.invalid && !m.HasTag(GameModeTag.test)))
            Assert.NotEqual("", tables.GetGameModeSid(mode));
        Assert.Equal(15, new CardUpgradeChecker(tables).GetMaxLevel(11001));
    }
}
