namespace Vorn.Tiel.Server;

using System;
using System.IO;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Lockstep;

/// <summary>When a player's days, weeks and seasons begin, and what begins with them.</summary>
public sealed class CalendarTests : ServerTest
{
    private const int Hour = 3600;
    private const int Day = 24 * Hour;

    [Theory]
    [InlineData(9)]
    [InlineData(-8)]
    [InlineData(13.75)]
    public void A_day_begins_at_the_players_midnight_and_weeks_and_seasons_with_everything_to_win_again(double zone)
    {
        Zone = zone;
        var player = new Member(this, "one");
        player.Change(static one => (one.FindTicket("inf")!.Ticket, one.Quest.DailyGift.GiftIndex) = (1, 3));
        Wait((int)((36 - zone) % 24 * Hour) - 60); // it is noon in Greenwich
        Assert.Equal((1, 3), Look());
        Wait(120);
        Assert.Equal((5, 0), Look());

        player.Change(static one => (one.RaceTrack.Score, one.RaceTrack.ScoreReward) = (500, 500));
        Wait(7 * Day);
        player.Do("quest/info");
        player.Change(static one => Assert.Equal((0, 0), (one.RaceTrack.Score, one.RaceTrack.ScoreReward)));

        player.Change(static one => one.EventBursts[1] = 5);
        Wait(28 * Day);
        player.Do("season/info");
        Assert.Equal(0, player.Records.Get<RMSeasonCounter>().GetValue("event_burst:1")!.GetInt());

        (int, int) Look()
        {
            player.Do("quest/info");
            return Server.Do(() =>
                (Server.GetPlayer(player.Id).FindTicket("inf")!.Ticket, Server.GetPlayer(player.Id).Quest.DailyGift.GiftIndex)
            );
        }
    }

    [Fact]
    public void Nobody_lives_through_more_days_by_changing_their_clock_and_travellers_arrive()
    {
        var player = new Member(this, "one");
        var days = 0;
        for (var hour = 0; hour < 28 * 24; hour++, Wait(Hour))
        {
            var east = 23 - (12 + hour) % 24; // where it is an hour before midnight
            Zone = east > 14 ? east - 24 : east;
            if (player.Do("quest/gift", """{"slot":1}""").GetInt("code") == 0)
                days++;
        }

        Assert.InRange(days, 28, 28 + 5);

        // The days begin while others tell the player something, not with a request.
        Zone = 9;
        for (var hour = 0; hour < 8 * 24; hour++, Wait(Hour))
        {
            player.Change(one => new Calendar(Server, one).Refresh());
            player.Do("quest/info");
        }

        player.Change(static one => Assert.Equal(9 * Hour, one.User.TimeZoneOffsetSecond));
    }

    [Fact]
    public void Whoever_looks_in_once_a_day_gets_all_presents_of_a_calendar()
    {
        Zone = 1;
        var player = new Member(this, "one");
        Wait(25 * Hour / 2); // half past one at night, where the player is
        player.Change(one => new Belongings(one, Server.Content.Map, Server.GetTime()).Give(1111, 1));
        var presents = 0;
        for (var day = 0; day < 40; day++, Wait(day % 2 == 1 ? 46 * Hour : 2 * Hour)) // early and late by turns
            if (player.Do("user/loginPass").GetInt("code") == 0)
                presents++;
        Assert.Equal(30, presents);
    }

    [Fact]
    public void A_clock_that_was_ahead_once_keeps_nobody_from_the_present()
    {
        var player = new Member(this, "one");
        player.Change(static one => (one.ThisSeason.Pass, one.ThisSeason.Crown) = (true, 500));
        var before = Look();
        Server.SkipTime(400 * Day);
        Assert.NotEqual(before, Look());
        player.Do("shop/daily/refresh", """{"ad_unit":"x","key_timestamp":0}""");
        player.Change(static one => (one.VBox.UnlockSlot, one.VBox.UnlockTimeU) = (1, one.Quest.UpdateQuestTimeU + 2 * Day));

        Server.Dispose();
        foreach (var file in Directory.GetFiles(Folder, "skipped*"))
            File.Delete(file);
        Server = StartServer();
        Assert.Equal(before, Look());
        player.Change(one => Assert.InRange(one.VBox.UnlockTimeU, 0, Server.GetTime() + 2 * Day));
        var goods = player.Records.Get<RMShopDaily>().KeyTimestamp.CurrentValue;
        Wait(Day);
        player.Do("user/getInfo");
        Assert.NotEqual(goods, player.Records.Get<RMShopDaily>().KeyTimestamp.CurrentValue);

        (int, int, bool) Look()
        {
            player.Do("user/getInfo");
            var season = player.Records.Get<RMSeasonSchedule>().Season;
            return (season, player.Records.Get<RMSeason>().GetValue(season).Crown, player.Records.Get<RMSeason>().GetValue(season).Pass);
        }
    }

    [Fact]
    public void A_battle_over_the_end_of_a_day_or_a_season_counts_for_the_next()
    {
        var player = new Member(this, "one");
        player.Change(static one =>
        {
            one.ThisSeason.Crown = 4000;
            foreach (var card in one.Cards.Values)
                card.Level = 15;
        });
        var (quest, schedule) = (player.Records.Get<RMQuest>(), player.Records.Get<RMSeasonSchedule>());

        var day = quest.UpdateQuestTimeU.CurrentValue;
        Play(GameMode.inf_random, Day);
        Assert.Equal(day + Day, quest.UpdateQuestTimeU.CurrentValue);
        Assert.True(quest.InfDailyWave.CurrentValue > 0);
        Assert.Equal(4, player.Records.Get<RMGameTicketList>().GetValue("inf").Ticket.CurrentValue);

        var season = schedule.Season;
        var gain = Play(GameMode.pvp_random, schedule.NextDateLine - Server.GetTime())["season"]!.GetInt("crown");
        Assert.Equal(season + 1, schedule.Season);
        Assert.NotEqual(0, gain);
        Assert.Equal(3600 + gain, player.Records.Get<RMSeason>().GetValue(season + 1).Crown);

        // But a challenge ends with its season: what was begun in that still belongs to it.
        player.Change(static one => one.Challenges[(1, 1, one.Season)].LastIdBattle = 1);
        Play(GameMode.challenge_lock_card_01, schedule.NextDateLine - Server.GetTime());
        player.Change(one =>
        {
            var way = one.Challenges[(1, 1, season + 1)];
            Assert.Equal((1, way.Wins), (way.Wins + way.Losses, way.WinsReward)); // the prize comes at once
            Assert.False(one.Challenges[(1, 1, season + 2)].Exists);
        });

        JsonData Play(GameMode mode, int seconds)
        {
            var (one, other) = Server.Do(() => Server.PrepareBattle(mode, player.Id, null));
            var battle = HostedBattle.Create((int)mode, mode, one, other, Clock, new Random(1));
            HostBattle.Play(battle.Host, _ => "AlphaD", 1);
            Wait(seconds);
            Assert.True(Server.Do(() => new BattleResults(Server, battle).Record()));
            return player.Do("battle/result", $$"""{"id_battle":{{(int)mode}}}""")["data"]!["diff"]!;
        }
    }

    private void Wait(int seconds)
    {
        for (; seconds > 0; seconds -= Day)
            Clock.Advance(Math.Min(seconds, Day) * 1000);
    }
}
