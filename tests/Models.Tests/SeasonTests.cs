namespace Vorn.Tiel.Server;

using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;

/// <summary>Seasons and all that is won by being there.</summary>
public sealed class SeasonTests : ModelTest
{
    [Fact]
    public void A_season_ends_on_time_and_whoever_stood_in_a_league_begins_at_its_foot()
    {
        var model = Get<SeasonScheduleModel>();
        var (number, changes) = (model.SeasonId.CurrentValue, 0);
        using var watching = model.OnChangeSeason.Subscribe(_ => changes++);
        Change(player =>
        {
            (player.ThisSeason.Crown, player.ThisSeason.BandId, player.ThisSeason.CrownHighest) = (4000, 15, 4100);
            player.ThisSeason.BestSeasonCrownHighest = 4200;
        });
        Assert.Equal((4000, 15, 2), (model.Crown.CurrentValue, model.BandId.CurrentValue, model.League.CurrentValue));

        Wait(model.SeasonEndTime.CurrentValue - Now - 5);
        Assert.Equal((number, 28, 4), (model.SeasonId.CurrentValue, model.DayOfSeason.CurrentValue, model.Week.CurrentValue));
        Wait(5);
        RunUntil(() => changes > 0);
        Wait(60);
        Assert.Equal(
            (1, number + 1, 1, 3600, 4000),
            (changes, model.SeasonId.CurrentValue, model.DayOfSeason.CurrentValue, model.Crown.CurrentValue, model.PrevCrown.CurrentValue)
        );
        Assert.Equal(400, Make<ICrystalCrownModel, CrystalCrownModel>().CrystalCrown.CurrentValue);
        Change(player => Assert.Equal(4200, player.ThisSeason.BestSeasonCrownHighest));
    }

    [Fact]
    public void Souls_fill_the_tiers_of_the_pass_day_by_day_and_each_reward_is_taken_once()
    {
        Wait(Records.Get<RMSeasonSchedule>().NextDateLine - Now); // the first day of a season
        Ask(new RequestSeasonInfo());
        Change(player => player.ThisSeason.Soul = 123);
        var pass = Make<IDorozPassModel, DorozPassModel>();
        Assert.Equal((12, 1, true), (pass.UnLockedTier.CurrentValue, pass.LimitOrUnlockedTier.CurrentValue, pass.IsTimeLock.CurrentValue));
        Assert.Equal(Records.Get<RMSeasonSchedule>().StartDateLine + Day, pass.LockedTierStartTime);
        Assert.Equal(new DorozPassRewardSlotInfo(0, false), pass.CanReceiveSlotInfo.CurrentValue);
        Assert.NotEmpty(Run(pass.RequestReceive(0, false))!);
        Assert.NotEmpty(Run(pass.RequestReceive(1, false))!);
        Assert.Null(Run(pass.RequestReceive(2, false)));
        Assert.Null(Run(pass.RequestReceive(0, true)));

        Change(player => player.ThisSeason.Pass = true);
        Assert.Equal((12, 3, false), (pass.LimitOrUnlockedTier.CurrentValue, pass.CurSoul.CurrentValue, pass.IsTimeLock.CurrentValue));
        Assert.Equal(
            (24, new DorozPassRewardSlotInfo(0, true)),
            (pass.ExistRewardCount.CurrentValue, pass.CanReceiveSlotInfo.CurrentValue)
        );
        var first = Server.Content.Map.soul_reward[0, 0];
        Assert.Equal(first.pass_id_item, Run(pass.RequestReceive(0, true))!.Single().ItemId);
        while (pass.CanReceiveSlotInfo.CurrentValue is { IsValid: true } next)
            Assert.NotEmpty(Run(pass.RequestReceive(next.Tier, next.Pass))!);
        Assert.Equal(
            (12, 12, 0),
            (pass.PassReceivedTier.CurrentValue, pass.FreeReceivedTier.CurrentValue, pass.ExistRewardCount.CurrentValue)
        );

        Change(player => player.ThisSeason.Soul = 700); // far beyond the last tier
        Assert.Equal(pass.MaxSoulPerTier, DorozPassUtility.GetShownSouls(pass.CurSoul.CurrentValue, pass.IsTimeLock.CurrentValue));
    }

    [Fact]
    public void A_stage_of_the_level_pass_opens_the_rewards_of_the_levels_that_were_reached()
    {
        Change(player => player.User.Level = 8);
        var pass = Make<ILevelPassModel, LevelPassModel>();
        Assert.Equal((0, 7), (pass.ReceivableRewardCount.CurrentValue, pass.ReceivableRewardCountIfPurchase.CurrentValue));
        Assert.False(Run(pass.RequestReward(2)).Success);

        Change(player => new Belongings(player, Server.Content.Map, Now).Give(1105, 1).ToArray());
        Assert.Equal((5, 2), (pass.ReceivableRewardCount.CurrentValue, pass.ReceivableRewardCountIfPurchase.CurrentValue));
        foreach (var info in pass.GetRewardInfos(ELevelPassStage.Stage1))
        {
            Assert.Equal(EReceiveState.Receivable, info.ReceiveState.CurrentValue);
            Assert.NotEmpty(Run(pass.RequestReward(info.TcLevelPass.level)).Items!);
        }

        Assert.False(Run(pass.RequestReward(7)).Success);
        Assert.Equal((ELevelPassStage.Stage2, 0), (pass.GetProgressLevelPassStage(), pass.ReceivableRewardCount.CurrentValue));
        Assert.Equal(
            (2000, 100),
            (pass.GetPurchaseReward(ELevelPassStage.Stage1).ItemId, pass.GetPurchaseReward(ELevelPassStage.Stage1).ItemCount)
        );

        int[] outOfOrder = [1106, 1105];
        Change(player => outOfOrder.SelectMany(stage => new Belongings(player, Server.Content.Map, Now).Give(stage, 1)).ToArray());
        var stage = Server.GetPlayer(PlayerId).User.LevelPass;
        Assert.Equal((int)ELevelPassStage.Stage2, stage);
    }

    [Fact]
    public void A_login_pass_pays_once_on_each_of_the_games_days_until_it_ends()
    {
        var pass = Make<ILoginPass1Model, LoginPass1Model>();
        Assert.Equal((0, false), (pass.LeftTimeSec.CurrentValue, pass.IsReceivable.CurrentValue));

        Change(player => new Belongings(player, Server.Content.Map, Now).Give(1111, 1).ToArray());
        var days = 0;
        for (; pass.IsReceivable.CurrentValue; days++)
        {
            Assert.Equal(50, Run(pass.RequestReward()).Items!.Single().ItemCount);
            Assert.False(pass.IsReceivable.CurrentValue || Run(pass.RequestReward()).Success);
            Wait(Day);
        }

        Assert.Equal((30, 0), (days, pass.LeftTimeSec.CurrentValue));
    }

    [Fact]
    public void Who_was_asked_before_a_season_ended_pays_nothing_in_the_next()
    {
        Change(static player => (player.User.Level, player.Coin.Gem.Free) = (7, 5000));
        var late = Answer();
        Wait(Records.Get<RMSeasonSchedule>().NextDateLine - Now); // only the server knows
        Assert.All(late, request => Assert.True(IsRefused(request), request.ServerApi));
        Change(static player => Assert.Equal(5000, player.Coin.Gem.Free));
        Assert.All(Answer(), request => Assert.False(IsRefused(request), request.ServerApi));

        // What the player sees and says yes to.
        GameRequest[] Answer()
        {
            var (season, quests) = (Records.Get<RMSeasonSchedule>(), Records.Get<RMSeasonQuest>());
            var day = Records.Get<RMShopDaily>().KeyTimestamp.CurrentValue;
            return
            [
                new RequestSoulUnlock(season.Season, 1),
                new RequestSeasonQuestForceComplete(quests.UpdateTime.Value, true),
                new RequestSeasonQuestChange(quests.UpdateTime.Value, ""),
                new RequestShopPurchase((int)EShopId.ShopPass, 2, 1, quests.StartTime.Value, false, ""),
                new RequestShopBillingReserve((int)EShopId.ShopPass, 1, season.StartDateLine),
                new RequestShopPurchase((int)EShopId.ShopBox, 13, 1, day, false, ""), // with the lucky cards of the day
                new RequestShopDailyRefresh("an advert", day),
            ];
        }

        bool IsRefused(GameRequest request)
        {
            Ask(request);
            return request.IsError;
        }
    }

    [Fact]
    public void A_login_pass_is_sold_as_long_as_all_its_days_count()
    {
        var pass = Make<ILoginPass1Model, LoginPass1Model>();
        var product = pass.TcShopProduct!;
        var sold = 0;
        for (; sold < 10 && pass.MayExtend; sold++)
        {
            Assert.False(Reserve());
            Change(player => new Belongings(player, Server.Content.Map, Now).Give(product.id_item, 1).ToArray());
        }

        Assert.Equal((6, true), (sold, Reserve()));

        bool Reserve()
        {
            var request = new RequestShopBillingReserve(product.id_shop, product.slot, 0);
            Ask(request);
            return request.IsError;
        }
    }

    [Fact]
    public void Who_comes_every_day_gets_the_rewards_of_both_events()
    {
        var newbie = Make<IAttendanceEventModel, AttendanceEventModel>();
        var season = Make<ISeasonAttendanceEventModel, SeasonAttendanceEventModel>();
        Assert.True(newbie.TryGetAttendanceEventInfo(out _));
        for (var day = 1; newbie.Enable.CurrentValue; day++)
        {
            Assert.True(newbie.CanReceiveReward(day) && season.CanReceiveReward(day), $"Nothing on day {day}.");
            Assert.NotEmpty(Run(newbie.RequestAttend())!);
            Assert.NotEmpty(Run(season.RequestAttendanceReward())!);
            Assert.True(newbie.ReceivedRewardToday.CurrentValue && !season.CanReceiveReward(day + 1));
            Assert.Null(Run(newbie.RequestAttend()));
            Wait(Day - 600); // a little earlier every day
        }

        Assert.Equal((7, 7), (newbie.RewardIndex.CurrentValue, season.Index.CurrentValue));
    }
}
