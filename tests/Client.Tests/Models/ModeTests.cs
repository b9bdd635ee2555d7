namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;

/// <summary>What depends on the hour, the day and the week.</summary>
public sealed class ModeTests : ModelTest
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;
    private readonly SeasonScheduleModel season;

    public ModeTests() => season = new SeasonScheduleModel(Records, Tables, Time);

    public override void Dispose()
    {
        season.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_raid_for_quick_matches_is_drawn_on_its_days_and_is_the_same_for_all()
    {
        Set("raid_quick_matching_day", "x;7;3");
        Tell("""{"raid":{"raid_token":1}}""");
        using var raids = new RaidModel(Tables, Records, Cache, season, Time);
        SetTime(Time.GetGameDayOfWeekStartTimestamp(0) + 100); // a Sunday
        Assert.Equal((true, Day - 100), (raids.EnableQuickMatch(), raids.QuickMatchTimeU.CurrentValue));
        Assert.InRange(raids.QuickMatchingRaidId.CurrentValue, 1, Tables.GetTableMap().GetTable<Vorn.Table.TableRaid>().RowCount);
        using var other = new RaidModel(Tables, Records, Cache, season, Time);
        Assert.Equal(raids.QuickMatchingRaidId.CurrentValue, other.QuickMatchingRaidId.CurrentValue);

        SetTime(Time.NextGameDayStartTimestamp.CurrentValue);
        Assert.Equal(
            (false, 0, 2 * Day),
            (raids.EnableQuickMatch(), raids.QuickMatchingRaidId.CurrentValue, raids.QuickMatchTimeU.CurrentValue)
        );
    }

    [Fact]
    public void Only_the_first_raids_of_a_week_bring_something()
    {
        var start = Now;
        Tell($$"""{"raid":{"weekly_play_cnt":2,"week_start_time_u":{{start}} } }""");
        using var raids = new RaidModel(Tables, Records, Cache, season, Time);
        Assert.Equal((false, false), Play(2));
        Assert.Equal((true, false), Play(3));
        Assert.Equal((true, true), Play(4));
        Assert.Equal(start + 7 * Day, raids.ResetPlayCountTimeU.CurrentValue);
        SetTime(start + 7 * Day);
        Assert.False(raids.IsOverWeeklyMaxPlayCount.CurrentValue);

        (bool, bool) Play(int count)
        {
            Tell($$"""{"raid":{"weekly_play_cnt":{{count}} } }""");
            return (raids.IsOverWeeklyMaxPlayCount.CurrentValue, raids.IsOverWeeklyMaxPlayCountBeforeBattleResult);
        }
    }

    [Theory]
    [InlineData("20;22,12;14", 11, false, 1)]
    [InlineData("20;22,12;14", 12, true, 2)]
    [InlineData("20;22,12;14", 14, false, 6)]
    [InlineData("20;22,12;14", 22, false, 14)]
    [InlineData("0;24", 21, true, 0)] // it doesn't end with the day
    public void The_tug_of_war_opens_at_its_hours(string hours, int hour, bool isOpen, int hoursLeft)
    {
        Set("push_open_time", hours);
        Tell($$"""{"last_timestamp":{"push_surrender_penalty":{{Time.NextGameDayStartTimestamp.CurrentValue + hour * Hour + 100}} } }""");
        using var mode = new PushGameModeModel(Tables, Records, new UserInfo(Records, Tables), season, Time);
        SetTime(Time.NextGameDayStartTimestamp.CurrentValue + hour * Hour);
        Assert.Equal((isOpen, hoursLeft * Hour), (mode.Opened.CurrentValue, mode.RemainingTime.CurrentValue));
        Assert.Equal((true, 100), (mode.Locked.CurrentValue, mode.SurrenderLockRemainingTime.CurrentValue));
        Assert.Throws<ArgumentOutOfRangeException>(() => mode.GetRewardModel(3));
    }

    [Fact]
    public void Challenges_follow_the_days_of_the_season()
    {
        var start = Now;
        using var model = new ChallengeModel(Records, Cache, Tables, new UserInfo(Records, Tables), season, Time);
        Tell(
            $$"""{"season":{"p|999":{} },"season_schedule":{"season":999,"start_dateline":{{start}},"next_dateline":{{start + 28 * Day}} } }"""
        );
        var info = model.ChallengeInfos.First(one => one.TcChallengeSeason.offset_day_begin == 7);
        Assert.Equal((0, 999), (info.TcChallengeSeason.season, info.Season));
        Assert.Equal(
            [
                (ChallengeInfo.EScheduleState.Scheduled, 1),
                (ChallengeInfo.EScheduleState.InProgress, 7 * Day),
                (ChallengeInfo.EScheduleState.InProgress, 0),
                (ChallengeInfo.EScheduleState.Ended, 0),
            ],
            new[] { 7 * Day - 1, 7 * Day, 14 * Day, 14 * Day + 1 }.Select(second =>
            {
                SetTime(start + second);
                return (info.ScheduleState.CurrentValue, info.LeftTime.CurrentValue);
            })
        );
    }

    [Fact]
    public void Challenges_are_news_until_somebody_looks_who_may_play_them()
    {
        using var model = new ChallengeModel(Records, Cache, Tables, new UserInfo(Records, Tables), season, Time);
        using var pages = new NavigationOutGameModel(ENavigationType.Battle);
        using var news = new ChallengeContentOpenNotiModel(Cache, model, pages);
        pages.SetSelectType(ENavigationType.Challenge);
        Assert.False(news.Noti.CurrentValue);
        Tell("""{"user":{"level":8}}""");
        Assert.True(news.Noti.CurrentValue);
        pages.SetSelectType(ENavigationType.Battle);
        pages.SetSelectType(ENavigationType.Challenge);
        Assert.False(news.Noti.CurrentValue);
    }

    private void Set(string key, string value) => Tables.GetTableMap().GetTable<Vorn.Table.TableCommon>()[key].v = value;
}
