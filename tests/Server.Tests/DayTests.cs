namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Lockstep;

/// <summary>What players do between battles, as a client's records see it.</summary>
public sealed class DayTests : ServerTest
{
    private const int Day = 86_400_000;
    private const string Guest = """{"id_platform":80,"id_platform_account":"guest of this test"}""";
    private readonly ServerResponseMap records;
    private string token;
    private int serialNumber;

    public DayTests()
    {
        records = new ServerResponseMap(new RecordCache(Folder, "0123456789abcdef"));
        token = Ask("login", Guest)["extra_data"]!["session_token"]!.GetString();
        Do("user/getInfo");
    }

    [Fact]
    public void The_first_answer_brings_every_record_and_a_day_to_live_through()
    {
        var sent = Do("user/getInfo")["data"]!.Members.Keys;
        Assert.Empty(records.DataKeys.Except(sent));
        var quest = records.Get<RMQuest>();
        Assert.True(quest.GetQuestSlotInfos()[0].QuestId.CurrentValue > 0);
        var (day, shop) = (quest.UpdateQuestTimeU.CurrentValue, records.Get<RMShopDaily>().KeyTimestamp.CurrentValue);

        Clock.Advance(Day);
        Do("quest/info");
        Assert.Equal(
            (day + 86_400, shop + 86_400),
            (quest.UpdateQuestTimeU.CurrentValue, records.Get<RMShopDaily>().KeyTimestamp.CurrentValue)
        );
        Wait(40);
        var season = records.Get<RMSeasonSchedule>().Season;
        Do("season/info");
        Assert.True(records.Get<RMSeasonSchedule>().Season > season);
        Assert.NotNull(records.Get<RMSeason>().GetValueOrDefault(records.Get<RMSeasonSchedule>().Season));
    }

    [Fact]
    public void Boxes_unlock_faster_for_a_day_after_every_new_band_and_for_those_who_begin_a_season_in_a_league()
    {
        Change(300);
        var end = Server.GetTime() + 86_400;
        Change(-200);
        Change(200); // not again where one has been
        Assert.Equal(end, GetEnd());
        Change(7000);
        Assert.Equal(end + 86_400, GetEnd());

        Wait(28);
        Do("user/getInfo");
        Assert.Equal(Server.GetTime() + 86_400, GetEnd());

        void Change(int crowns) => Server.Do(() => new Crowns(Server, Server.GetPlayer(1)).Change(crowns));
        int GetEnd() => Server.Do(() => Server.GetPlayer(1).LastTimestamp.BuffUnlockBoxTimeU);
    }

    [Fact]
    public void Whoever_was_away_for_two_weeks_is_welcomed_with_a_week_of_presents()
    {
        LogIn(13);
        Assert.Equal(0, records.Get<RMAttendance>().ComebackRewardGroupId.CurrentValue);
        LogIn(14);
        for (var day = 1; day <= 7; day++)
        {
            Assert.Single(Do("attendance/comebackReward")["extra_data"]!["nklist_obtain"]!.Items);
            Assert.Equal(ApiCode.NotPossible, Do("attendance/comebackReward").GetInt("code"));
            Clock.Advance(Day);
        }

        Assert.Equal(ApiCode.NotPossible, Do("attendance/comebackReward").GetInt("code"));

        void LogIn(int daysLater)
        {
            Clock.Advance(daysLater * Day);
            token = Ask("login", Guest)["extra_data"]!["session_token"]!.GetString();
            Do("user/getInfo");
        }
    }

    [Fact]
    public void A_box_is_won_unlocked_in_time_or_for_gems_and_opened_once()
    {
        Change(player =>
        {
            foreach (var slot in new[] { 1, 2 })
                (player.VBox.Boxes[slot].Id, player.VBox.Boxes[slot].ArenaRewardId) = (1010101, 1);
            player.ThisSeason.Pass = true;
        });
        var (gold, gems) = (records.Get<RMUser>().Gold.CurrentValue, GetGems());
        Assert.Equal(ApiCode.NotPossible, Do("vbox/open", """{"slot":1,"use_gem":0}""").GetInt("code"));
        Do("vbox/unlock", """{"slot":1}""");
        Do("vbox/unlock", """{"slot":2}""");
        Assert.Equal((1, 2), (records.Get<RMVBox>().UnlockSlot.CurrentValue, records.Get<RMVBox>().UnlockSlotNext.CurrentValue));

        Clock.Advance(3 * 3600 * 1000);
        Do("vbox/info");
        Assert.Equal(
            (2, EVBoxState.Unlocked),
            (records.Get<RMVBox>().UnlockSlot.CurrentValue, records.Get<RMVBox>().GetVBoxModel(1).BoxState.CurrentValue)
        );
        var won = Do("vbox/open", """{"slot":1,"use_gem":0}""")["extra_data"]!["nklist_obtain"]!;
        Assert.Equal(
            records.Get<RMUser>().Gold.CurrentValue - gold,
            won.Items.Single(item => item!.GetInt("id_item") == 1000)!.GetInt("cnt")
        );
        Assert.Equal(ApiCode.NotPossible, Do("vbox/open", """{"slot":1,"use_gem":0}""").GetInt("code"));

        Do("vbox/open", """{"slot":2,"use_gem":1}""");
        Assert.Equal(gems - 24, GetGems());
        Assert.All(records.Get<RMVBox>().GetVBoxModels(), box => Assert.Equal(EVBoxState.Empty, box.BoxState.CurrentValue));
    }

    [Fact]
    public void A_contract_box_holds_no_legendary_card_but_the_one_it_is_about()
    {
        var tables = Server.Content.Map;
        ObtainedRecord[] contents = [];
        Change(player =>
        {
            var belongings = new Belongings(player, tables, Server.GetTime());
            contents = [.. Enumerable.Range(0, 200).SelectMany(_ => belongings.OpenBox(1210101))];
        });
        var legendary = contents.Select(item => item.ItemId).Where(id => tables.card.GetValue(id, false)?.grade == 4);
        Assert.Single(legendary.Distinct());
    }

    [Fact]
    public void Cards_rise_for_copies_and_gold_and_decks_hold_what_the_player_has()
    {
        Assert.Equal(ApiCode.NotEnough, Do("card/upgrade", """{"id_card":11001}""").GetInt("code"));
        Change(player => player.Cards[11001].Count = 3);
        Do("card/upgrade", """{"id_card":11001}""");
        var card = records.Get<RMCard>().GetValue(11001);
        Assert.Equal(
            (2, 1, 980, 6),
            (
                card.Level.CurrentValue,
                card.Count.CurrentValue,
                records.Get<RMUser>().Gold.CurrentValue,
                records.Get<RMUser>().Exp.CurrentValue
            )
        );

        Assert.Equal(ApiCode.NotPossible, Sync("11020"));
        Assert.Equal(ApiCode.NotPossible, Sync("11002"));
        Change(player => player.Cards[11020].Level = 1);
        Assert.Equal(0, Sync("11020"));
        Assert.Equal(11020, records.Get<RMPreset>().GetValue(2).D01);

        int Sync(string idCard) =>
            Do("preset/sync", """{"preset_sync":{"id_preset":2,"preset":{"p|2":{"d01":ID}}}}""".Replace("ID", idCard)).GetInt("code");
    }

    [Theory]
    [InlineData(GameMode.raid_random_01)]
    [InlineData(GameMode.raid_friend_01)]
    [InlineData(GameMode.raid_clan_01)]
    public void The_box_of_a_raid_opens_at_once_and_shows_what_the_player_got(GameMode mode)
    {
        Change(player =>
        {
            player.Raid.Token = 2;
            foreach (var card in player.Cards.Values)
                card.Level = 15;
        });
        var gold = Server.Do(() => Server.GetPlayer(1).User.Gold);
        var (one, other) = Server.Do(() => Server.PrepareBattle(mode, 1, null));
        var battle = HostedBattle.Create(1, mode, one, other, Clock, new Random(1));
        HostBattle.Play(battle.Host, _ => "AlphaD", 1);
        Assert.InRange(battle.Host.Result!.RaidPhase, 1, 3);
        Assert.True(Server.Do(() => new BattleResults(Server, battle).Record()));

        var answer = Do("battle/result", """{"id_battle":1}""");
        Assert.Equal(0, answer["data"]!["diff"]!["user"]!.GetInt("gold")); // or it would fly to its counter before the box opens
        var shown = answer["extra_data"]!["nklist_obtain"]!.Items;
        Assert.Contains(shown, item => Server.Content.Map.card.GetValue(item!.GetInt("id_item"), false) is not null);
        Assert.Equal(records.Get<RMUser>().Gold.CurrentValue - gold, shown.Single(item => item!.GetInt("id_item") == 1000)!.GetInt("cnt"));
        Assert.Equal(
            Server.Do(() => Server.GetPlayer(1).Cards.Values.Sum(card => card.Count)),
            records.Get<RMCard>().Container.Values.Sum(card => card.Count.CurrentValue)
        );
    }

    [Fact]
    public void Whoever_is_offered_raids_also_wins_tokens_for_them_however_new_they_are()
    {
        Change(player =>
        {
            foreach (var card in player.Cards.Values)
                card.Level = 15;
        });
        var (level, held) = Server.Do(() => (Server.GetPlayer(1).User.Level, Server.GetPlayer(1).Raid.Token));
        var (one, other) = Server.Do(() => Server.PrepareBattle(GameMode.inf_random, 1, null));
        var battle = HostedBattle.Create(1, GameMode.inf_random, one, other, Clock, new Random(1));
        HostBattle.Play(battle.Host, _ => "AlphaD", 1);
        Assert.True(Server.Do(() => new BattleResults(Server, battle).Record()));
        Assert.Equal(1, level);
        Assert.True(Server.Do(() => Server.GetPlayer(1).Raid.Token) > held);
    }

    [Fact]
    public void Every_reward_waits_until_it_is_earned_and_is_given_once()
    {
        var quest = records.Get<RMQuest>().GetQuestSlotInfos()[0].QuestId.CurrentValue;
        (string Path, string Body, Action<Player>? Earn)[] rewards =
        [
            ("season/settle", """{"season":1}""", _ => Wait(28)),
            ("crown/reward", """{"crown":70}""", static player => player.ThisSeason.CrownHighest = 70),
            ("soul/reward", """{"tier":1,"pass":0}""", static player => (player.ThisSeason.TierFree, player.ThisSeason.Soul) = (0, 10)),
            ("soul/reward", """{"tier":0,"pass":1}""", static player => player.ThisSeason.Pass = true),
            ("quest/reward", $$"""{"id_quest":{{quest}}}""", static player => player.Quest.Slots[1].CondVal = 1_000_000),
            ("quest/gift", """{"slot":2}""", static player => player.Quest.DailyGift.GiftIndex = 1),
            ("quest/box", "{}", static player => player.Quest.PointBox.Point = 2 * player.Quest.PointBox.RequiredPoint - 1),
            ("quest/infFirst", """{"wave":5}""", static player => player.Quest.InfFirstWave = 5),
            ("challenge/reward", """{"id_challenge":1,"level":1,"wins":1}""", static player => player.Challenges[(1, 1, 2)].Wins = 1),
            ("battle/racetrack/reward", """{"score":500}""", static player => player.RaceTrack.Score = 500),
            ("battle/pushRandom/reward", "{}", static player => player.DailyCounter.PushRandomWinCount = 1),
            ("user/support-box", "{}", static player => (player.Notes.SupportBox.BattleId, player.Notes.SupportBox.Taken) = (7, false)),
            ("user/loginPass", "{}", player => (player.User.LoginPassTimeU, player.User.LoginPass) = (Server.GetTime(), 30)),
            (
                "mailbox/receive",
                """{"id_mail":99}""",
                player =>
                {
                    player.Notes.LastMailId = 98;
                    Server.Post.Send(player, 1, [new() { ItemId = 1000, Count = 5 }]);
                }
            ),
            ("shop/purchase", """{"id_shop":10,"slot":1,"cnt":1}""", null), // for money only
            ("shop/billing/complete", """{"order_id":"x"}""", null),
        ];
        var wrong = rewards.Where(reward =>
            GetCodes(reward.Path, reward.Body, reward.Earn) is not (ApiCode.NotPossible, 0, ApiCode.NotPossible)
        );
        Assert.Empty(wrong.Select(static reward => reward.Path));
        Change(static player => Assert.Equal(player.Quest.PointBox.RequiredPoint - 1, player.Quest.PointBox.Point));

        (int Before, int Then, int Again) GetCodes(string path, string body, Action<Player>? earn)
        {
            var before = Do(path, body).GetInt("code");
            if (earn is null)
                return (before, 0, before);

            Change(earn);
            return (before, Do(path, body).GetInt("code"), Do(path, body).GetInt("code"));
        }
    }

    [Fact]
    public void What_money_buys_is_there_at_once()
    {
        Do(
            "clan/createNewClan",
            """{"clan_name":"Hedgehogs","clan_mark":3,"join_method":0,"join_limit":0,"clan_banner":"","clan_notice":""}"""
        );
        var tickets = records.Get<RMGameTicketList>().GetValue("inf").Ticket;
        var (held, earned) = (tickets.CurrentValue, GetGems());
        Buy(40, 1, records.Get<RMSeasonSchedule>().StartDateLine);
        var group = Server.Content.Map.game_mode_group["inf"];
        Assert.Equal(held + group.ticket_cnt_pass - group.ticket_cnt_basis, tickets.CurrentValue);
        Assert.Equal(1, Server.Do(() => Server.Clans.Find(1)!.GetGoldGifts(1).Count())); // the clan's part

        Buy(10, 2, 0);
        Assert.Equal((earned, 500), (GetGems(), records.Get<RMCoin>().gem.paid.CurrentValue));

        // Tickets that gems have brought outlast the day.
        Change(static player => player.FindTicket("inf")!.Ticket = 1);
        Do("game-ticket/charge", """{"game_mode_group":"inf"}""");
        Clock.Advance(Day);
        Do("quest/info");
        Assert.Equal(2 * group.ticket_cnt_pass - 1, tickets.CurrentValue);

        void Buy(int idShop, int slot, int since)
        {
            var order = Do("shop/billing/reserve", $$"""{"id_shop":{{idShop}},"slot":{{slot}},"key_timestamp":{{since}}}""")["extra_data"]!;
            var body = new JsonData { ["order_id"] = order["order_id"]!.GetString() }.ToJson();
            Do("shop/billing/pay", body);
            Assert.Equal(0, Do("shop/billing/complete", body).GetInt("code"));
        }
    }

    [Fact]
    public void All_that_can_be_had_is_known_to_the_client()
    {
        var tables = Server.Content.Map;
        foreach (var item in tables.item.Where(row => row.category is not ("cash" or "none")))
        {
            ObtainedRecord[] told = [];
            Change(player => told = [.. new Belongings(player, tables, Server.GetTime()).Give(item.id_item, 1)]);
            Assert.True(told.Length > 0, $"{item.category} {item.id_item} gave nothing.");
        }

        // The client refuses what it doesn't understand.
        Assert.Equal(0, Do("user/getInfo").GetInt("code"));
        Assert.Equal(tables.item.Count(row => row.category == "card"), records.Get<RMCard>().Count());
    }

    public override void Dispose()
    {
        records.Dispose();
        base.Dispose();
    }

    private void Wait(int days)
    {
        for (; days > 0; days--)
            Clock.Advance(Day);
    }

    private int GetGems() => records.Get<RMCoin>().gem.free.CurrentValue;

    /// <summary>Sends a request and takes the answer in as the game does.</summary>
    private JsonData Do(string path, string body = "{}")
    {
        var answer = Ask(path, body, token, ++serialNumber);
        records.UpdateFromJson(answer["data"]);
        return answer;
    }

    private void Change(Action<Player> change) =>
        Server.Do(() =>
        {
            change(Server.GetPlayer(1));
            return 0;
        });
}
