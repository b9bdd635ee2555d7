namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What players win against or through others, without a battle of their own.</summary>
public sealed class RaceTests : ServerTest
{
    private const int Hour = 3600 * 1000;
    private const string Club =
        """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}""";

    [Fact]
    public void Whoever_does_most_in_a_race_of_days_is_rewarded_once_when_it_is_over()
    {
        var (first, second) = (new Member(this, "first"), new Member(this, "second"));
        var race = first.Do("shortTermRace/extraInfo")["extra_data"]!;
        Advance(race.GetInt("short_term_race_timestamp") + 3600 - Server.GetTime());
        first.Do("shortTermRace/fullInfo");
        second.Do("quest/info");

        var mission = first.Records.Get<RMShortTermRaceMission>().MissionId.CurrentValue;
        var tables = Server.Content.Map;
        Compete(first, 1_000_000);
        Compete(second, 500_000);
        first.Do("shortTermRace/info");
        var racers = first.Records.Get<RMShortTermRace>().Container;
        Assert.Equal((1_000_000, 500_000), (racers[first.Id].CondVal.CurrentValue, racers[second.Id].CondVal.CurrentValue));
        Assert.InRange(racers.Count, 10, 30);
        Assert.Equal(2, second.Do("shortTermRace/extraInfo")["extra_data"]!.GetInt("my_rank"));
        Assert.Equal(ApiCode.NoRace, first.Do("shortTermRace/reward").GetInt("code"));

        Advance(race.GetInt("next_short_term_race_timestamp") - Server.GetTime());
        Assert.Equal(1, second.Do("shortTermRace/extraInfo")["extra_data"]!.GetInt("prev_short_term_race_reward"));
        var won = second.Do("shortTermRace/reward")["extra_data"]!;
        Assert.Equal((2, mission), (won.GetInt("prev_short_term_race_rank"), won.GetInt("prev_short_term_race_id_mission")));
        Assert.Equal(3, won["nklist_obtain"]!.Count);
        Assert.Equal(ApiCode.RaceRewardTaken, second.Do("shortTermRace/reward").GetInt("code"));

        void Compete(Member member, int count) =>
            member.Change(player =>
                new Progress(player, tables, Server.GetTime()).Add(
                    Progress.GetKey(tables.short_term_race_mission[mission].cond_key, tables.short_term_race_mission[mission].ref_value),
                    count
                )
            );
    }

    [Fact]
    public void Whoever_comes_back_two_races_later_has_the_rank_of_that_time()
    {
        var (first, away) = (new Member(this, "first"), new Member(this, "away"));
        first.Do("shortTermRace/info");
        away.Do("shortTermRace/info");
        away.Change(static player => player.Notes.Race.CondVal = 1_000_000);
        for (var race = 0; race < 3; race++)
        {
            first.Change(static player => player.Notes.Race.CondVal = 2_000_000);
            Advance(3 * 24 * 3600);
            first.Do("shortTermRace/info");
        }

        Assert.Equal(2, away.Do("shortTermRace/reward")["extra_data"]!.GetInt("prev_short_term_race_rank"));
    }

    [Fact]
    public void The_clan_that_covers_most_in_a_week_rewards_all_who_belong_to_it_when_the_week_ends()
    {
        var (runner, mate, rival) = (new Member(this, "runner"), new Member(this, "mate"), new Member(this, "rival"));
        Found(runner, "Hares");
        Found(rival, "Snails");
        mate.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Advance(7 * 24 * 3600);
        foreach (var (member, score) in new[] { (runner, 300), (rival, 200) })
        {
            member.Do("quest/info");
            member.Change(player => new ClanRaces(Server).Count(player, score));
        }

        var ranking = rival.Do("clan/racetrack/rank")["extra_data"]!;
        Assert.Equal(2, ranking.GetInt("my_clan_racetrack_rank"));
        Assert.Equal([300, 200], ranking["nklist_clan_racetrack_rank"]!.Items.Select(clan => clan!.GetInt("score")));
        Assert.Equal(ApiCode.NotPossible, mate.Do("clan/racetrack/reward").GetInt("code"));
        var (late, tooLate) = (new Member(this, "late"), new Member(this, "too late"));
        late.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");

        Advance(7 * 24 * 3600);
        runner.Do("quest/info");
        runner.Change(player => new ClanRaces(Server).Count(player, 5)); // the next race has begun
        tooLate.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        Assert.Equal(0, late.Do("clan/racetrack/reward").GetInt("code"));
        Assert.Equal(ApiCode.NotPossible, tooLate.Do("clan/racetrack/reward").GetInt("code"));
        Assert.Equal(RacetrackClanRewardState.Ready, GetState());
        Assert.Equal(1, mate.Do("clan/racetrack/reward")["extra_data"]!.GetInt("prev_clan_racetrack_rank"));
        Assert.Equal(RacetrackClanRewardState.Done, GetState());
        Assert.Equal(1, mate.Do("clan/racetrack/prevRank")["extra_data"]!.GetInt("prev_my_clan_racetrack_rank"));

        RacetrackClanRewardState GetState() =>
            (RacetrackClanRewardState)mate.Do("clan/racetrack/checkReward")["extra_data"]!.GetInt("prev_clan_racetrack_reward");
        void Found(Member member, string name) => member.Do("clan/createNewClan", Club.Replace("Hedgehogs", name));
    }

    [Fact]
    public void Players_are_rewarded_for_those_whom_they_invited_step_by_step()
    {
        var (host, guest) = (new Member(this, "host"), new Member(this, "guest"));
        var tag = host.Records.Get<RMUser>().UserPublicId;
        Assert.Equal(ApiCode.NotPossible, guest.Do("invite/setHost", $$"""{"host_tag":"{{tag}}"}""").GetInt("code"));
        guest.Change(player => player.Lessons.Clear()); // only new players have been invited by somebody
        Assert.Equal(0, guest.Do("invite/setHost", $$"""{"host_tag":"{{tag}}"}""").GetInt("code"));
        Assert.Equal(ApiCode.NotPossible, guest.Do("invite/setHost", $$"""{"host_tag":"{{tag}}"}""").GetInt("code"));
        guest.Change(player => new Invitations(Server, player).Arrive());
        Assert.Equal(ApiCode.NotPossible, host.Do("invite/reward", """{"entry_cnt":3}""").GetInt("code"));
        Assert.Equal(0, host.Do("invite/reward", """{"entry_cnt":1}""").GetInt("code"));
        Assert.Equal(ApiCode.NotPossible, host.Do("invite/reward", """{"entry_cnt":1}""").GetInt("code"));

        guest.Change(player => player.Best.CrownHighest = 100_000);
        guest.Do("user/getInfo");
        guest.Do("user/getInfo");
        Assert.Equal(3, guest.Records.Get<RMMailBox>().Container.Count);
        var profile = host.Do("invite/profile", $$"""{"list_id_user":[{{guest.Id}},{{host.Id}}]}""");
        Assert.Equal("Tiel2", Assert.Single(profile["extra_data"]!["nklist_simple_profile"]!.Items)!["nick"]!.GetString());
        Assert.Equal(ApiCode.NotPossible, Take(6));
        Assert.Equal((0, 0, 0), (Take(3), Take(6), Take(10)));
        Assert.Equal(ApiCode.NotPossible, Take(10));

        int Take(int idBand) => host.Do("invite/hostReward", $$"""{"entry_id_user":{{guest.Id}},"id_band":{{idBand}}}""").GetInt("code");
    }

    [Fact]
    public void Coupons_support_boxes_and_reminders_are_good_once()
    {
        var player = new Member(this, "one");
        Assert.Equal(ApiCode.NoSuchCoupon, player.Do("coupon/use", """{"id_coupon":"free gems"}""").GetInt("code"));
        Assert.Equal(0, player.Do("coupon/use", """{"id_coupon":" welcome "}""").GetInt("code"));
        Assert.Equal(ApiCode.NotPossible, player.Do("coupon/use", """{"id_coupon":"WELCOME"}""").GetInt("code"));
        var letters = player.Records.Get<RMMailBox>().Container.Keys.ToArray();
        Assert.Equal(2, letters.Length); // a letter holds one thing
        foreach (var mail in letters)
            Assert.Equal(1, player.Do("mailbox/receive", $$"""{"id_mail":{{mail}}}""")["extra_data"]!["nklist_obtain"]!.Count);

        Assert.Equal(ApiCode.NotPossible, player.Do("user/support-box").GetInt("code"));
        Assert.Equal((1, 1), (Lose(7), Lose(8))); // the first was left lying
        Assert.Equal(
            (0, ApiCode.NotPossible),
            (player.Do("user/support-box").GetInt("code"), player.Do("user/support-box").GetInt("code"))
        );
        Assert.Equal(0, Lose(9));

        Assert.Equal(ApiCode.NotPossible, Remind()); // nobody needs one on their first day
        Clock.Advance(24 * Hour);
        Assert.Equal((0, ApiCode.NotPossible), (Remind(), Remind()));
        Clock.Advance(24 * Hour);
        Assert.Equal(0, Remind());

        int Remind() => player.Do("invite/remindReward").GetInt("code");
        int Lose(int idBattle)
        {
            player.Change(one =>
            {
                one.Notes.Battle.BattleId = idBattle;
                one.Battles[idBattle].GameMode = "pvp_random";
            });
            return player.Do("battle/result", $$"""{"id_battle":{{idBattle}}}""")["extra_data"]!.GetInt("daily_support_box");
        }
    }

    [Fact]
    public void A_clan_shares_in_the_crowns_of_its_members_once()
    {
        var (star, mate, stranger) = (new Member(this, "star"), new Member(this, "mate"), new Member(this, "stranger"));
        star.Do("clan/createNewClan", Club);
        mate.Do("clan/requestJoin", """{"id_clan":1,"request_msg":""}""");
        foreach (var member in new[] { mate, stranger })
            KeepRecord(member);

        Assert.Equal(ApiCode.NotPossible, Take(stranger).GetInt("code"));
        Assert.Equal(150, Take(mate)["data"]!["diff"]!["coin"]!["gem"]!.GetInt("free"));
        Assert.Contains(7000, mate.Records.Get<RMSeason>().GetValue(1).AlreadyGetRewardCrownRecords);
        Assert.Equal(ApiCode.NotPossible, Take(mate).GetInt("code"));

        for (var week = 0; week < 4; week++)
            Clock.Advance(7 * 24 * Hour);
        mate.Do("season/info");
        KeepRecord(mate);
        Assert.Equal(0, Take(mate).GetInt("code")); // a new season has records of its own

        static JsonData Take(Member member) => member.Do("clan/crownRecord/reward", """{"crown":7000}""");

        void KeepRecord(Member member) =>
            member.Change(player =>
                player.CrownRecords.Put(
                    new()
                    {
                        Season = player.Season,
                        Crown = 7000,
                        UserId = star.Id,
                        ClanId = 1,
                        UpdateTimeU = Server.GetTime(),
                    }
                )
            );
    }

    [Fact]
    public void Partners_are_reported_once_and_within_a_day()
    {
        var (player, partner) = (new Member(this, "one"), new Member(this, "other"));
        player.Change(one =>
        {
            foreach (var (id, mode) in new[] { (7, "inf_random"), (8, "pvp_random"), (9, "inf_random") })
                one.Battles[id] = new()
                {
                    GameMode = mode,
                    PlayerId1 = partner.Id,
                    EndTime = Server.GetTime(),
                };
            one.Battles[9].EndTime -= 86_400;
        });
        Assert.Equal((0, ApiCode.NotPossible, ApiCode.NotPossible, ApiCode.NotPossible), (Report(7), Report(7), Report(8), Report(9)));
        partner.Change(one => Assert.Equal(1, one.Notes.Accusations));

        int Report(int idBattle) => player.Do("battle/accusation", $$"""{"id_battle":{{idBattle}}}""").GetInt("code");
    }

    [Fact]
    public void Whoever_has_played_much_side_by_side_must_prove_to_be_a_person()
    {
        var player = new Member(this, "one");
        Assert.False(player.Do("battle/security/check")["extra_data"]!.Contains("security_number"));
        player.Change(one => one.Notes.Done.InfPlay = 30);
        var number = player.Do("battle/security/check")["extra_data"]!.GetInt("security_number");
        Assert.Equal(ApiCode.NotPossible, Answer(HumanProof.Create(number, "somebody else")));
        Assert.Equal(0, Answer(HumanProof.Create(number, player.Token)));
        Assert.False(player.Do("battle/security/check")["extra_data"]!.Contains("security_number"));

        int Answer(string proof) => player.Do("battle/security/answer", $$"""{"security":"{{proof}}"}""").GetInt("code");
    }

    private void Advance(int seconds)
    {
        for (; seconds > 0; seconds -= 1_000_000)
            Clock.Advance(System.Math.Min(seconds, 1_000_000) * 1000);
    }
}
