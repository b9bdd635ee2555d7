namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>What depends on the season's calendar.</summary>
public sealed class SeasonModelTests : ModelTest, ISystemMessage
{
    private const int Day = 86_400;
    private readonly SeasonScheduleModel season;
    private readonly int start;
    private readonly List<object> told = [];

    public SeasonModelTests()
    {
        season = new SeasonScheduleModel(Records, Tables, Time);
        start = Now;
        Tell(
            $$"""{"season":{"p|7":{} },"season_schedule":{"season":7,"start_dateline":{{start}},"next_dateline":{{start + 28 * Day}} } }"""
        );
    }

    public override void Dispose()
    {
        season.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(5, 5)]
    [InlineData(10, null)]
    [InlineData(28 * Day - 10, null)]
    [InlineData(28 * Day - 5, 15)]
    [InlineData(28 * Day + 3, 7)]
    public void No_battle_begins_around_the_change_of_seasons(int second, int? wait)
    {
        SetTime(start + second);
        Assert.Equal(wait is null, new SeasonMaintenanceProcessor(season, Time, this).CanPlayBattle());
        Assert.Equal(wait is null ? [] : [wait], told);
    }

    [Fact]
    public void A_locked_battlefield_leads_to_the_tier_of_the_pass_that_brings_it()
    {
        var skin = Tables.GetTable<TableBattleSkin>()[5002];
        var target = new ContentsOutGameBattleFieldSkinPresenter.DorozPassForceScrollToBattleSkinId(Tables, season, skin.id_battle_skin);
        Assert.Equal(("dorozpass", true, 20), (skin.content_key, target.TryGetTier(out var tier), tier));
    }

    [Fact]
    public void On_some_days_battles_bring_more()
    {
        using var burst = new EventBurstModel(Tables, Records, season, Time);
        Tell("""{"season_counter":{"event_burst:1":2}}""");
        Assert.Equal([0, 1, 1, 0], new[] { 14 * Day - 1, 14 * Day, 21 * Day, 21 * Day + 1 }.Select(At));
        Assert.Equal((2, 0), (burst.Count.CurrentValue, burst.LeftTimeSec.CurrentValue));
        SetTime(start + 20 * Day);
        Tell("""{"season_counter":{"event_burst:1":3}}""");
        Assert.Equal((3, Day), (burst.Count.CurrentValue, burst.LeftTimeSec.CurrentValue));

        int At(int second)
        {
            SetTime(start + second);
            return burst.CurrentEventBurstTable.CurrentValue?.index ?? 0;
        }
    }

    [Fact]
    public void A_ranking_is_fetched_anew_only_while_its_season_runs()
    {
        using var ranks = new RankModel(Records, Tables, season);
        Tell("""{"user":{"id_user":5,"nick":"Eva"}}""");
        Answer("season/ranking/crown", "{}", """{"ranking_crown":{"my_rank":3,"my_crown":70}}""");
        Assert.Null(Run(ranks.GetSeasonCrownRankModel(0)));
        foreach (var number in new[] { 7, 7, 6, 6 })
            Assert.Equal(3, Run(ranks.GetSeasonCrownRankModel(number))!.UserRank);
        Assert.Equal(["""{"prev":0}""", """{"prev":1}"""], Asked.Select(static request => request.Split(' ')[1]));

        SetTime(Now + 600);
        Answer("season/ranking/crown", code: -1);
        Assert.Null(Run(ranks.GetSeasonCrownRankModel(7)));
        Assert.NotNull(Run(ranks.GetSeasonCrownRankModel(6)));
        Assert.Equal(2 + 5, Asked.Count());
        Assert.Equal(
            ("Eva", 70, 3),
            (
                ranks.GetUserSeasonCrownRankItemModel(7)!.NickName,
                ranks.GetUserSeasonCrownRankItemModel(7)!.Crown,
                ranks.GetUserSeasonCrownRankItemModel(7)!.Rank
            )
        );

        // The one that was fetched while its season ran isn't how that ended.
        Tell($$"""{"season_schedule":{"season":8,"start_dateline":{{Now}},"next_dateline":{{Now + 28 * Day}} } }""");
        Answer("season/ranking/crown", "{}", """{"ranking_crown":{"my_rank":9,"my_crown":80}}""");
        Assert.Equal(9, Run(ranks.GetSeasonCrownRankModel(7))!.UserRank);
    }

    [Fact]
    public void The_last_record_of_crowns_counts_until_the_season_is_over()
    {
        using var crowns = new CrownRecordModel(Records, Cache, season, Tables);
        Tell("""{"list_crown_record":{"@load":[]}}""");
        Tell("""{"list_crown_record":{"@insert":[{"season":7,"crown":6000,"id_user":5,"id_battle":90,"update_time_u":100}]}}""");
        Tell("""{"list_crown_record":{"@insert":[{"season":7,"crown":7000,"id_user":5,"id_battle":100,"update_time_u":200}]}}""");
        Assert.Equal(
            [ECrownRecordType.First7000, ECrownRecordType.First6000, ECrownRecordType.First7000, ECrownRecordType.Normal],
            [crowns.GetCrownRecord(5), crowns.GetCrownRecord(5, 100), crowns.GetCrownRecord(5, 101), crowns.GetCrownRecord(6)]
        );
        Assert.True(crowns.ExistUnreadRecord.CurrentValue);
        crowns.ReadCurCrownRecord();
        Assert.False(crowns.ExistUnreadRecord.CurrentValue);

        season.CheatRaiseOnChangeSeason();
        Assert.Empty(crowns.CrownRecordInfos);
    }

    void ISystemMessage.ShowMessage(string sid) => throw new NotSupportedException();

    void ISystemMessage.ShowMessageFormat(string sid, params object[] args) => told.AddRange(args);

    void ISystemMessage.ShowMessageCustom(TextSetter.Setter setter) => throw new NotSupportedException();
}
