namespace Vorn.Tiel.Server;

using System.IO;
using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What the modes bring besides their battles.</summary>
public sealed class ModeTests : ModelTest
{
    [Fact]
    public void The_race_track_rewards_each_score_once_and_in_order()
    {
        Change(player => player.RaceTrack.Score = 1800);
        var track = Make<IRaceTrackModel, RaceTrackModel>();
        var tiers = track.RewardTierInfos.CurrentValue!;
        Assert.Equal(
            [EReceiveState.Receivable, EReceiveState.ReceivableLater, EReceiveState.ReceivableLater, EReceiveState.CanNotReceivable],
            tiers.Take(4).Select(tier => tier.ReceiveState.CurrentValue)
        );
        Assert.Equal(200, Run(track.RequestReceive(tiers[0]))!.Single().ItemCount);
        Assert.Null(Run(track.RequestReceive(tiers[3])));
        Assert.Equal([EReceiveState.Received, EReceiveState.Receivable], tiers.Take(2).Select(tier => tier.ReceiveState.CurrentValue));
    }

    [Fact]
    public void A_clans_reward_waits_when_the_week_is_over()
    {
        Ask(new RequestCreateNewClan("Hares", 3, EClanJoinMethod.Everybody, 0, ""));
        Wait(7 * Day);
        Ask(new RequestUserGetInfo([]));
        Change(player => new ClanRaces(Server).Count(player, 300));
        var clan = Make<IRaceTrackClanModel, RaceTrackClanModel>();
        using var check = new RaceTrackClanRewardCheckModel(clan, Get<ITimeModel>());
        var ranking = Make<IRaceTrackClanRankingModel, RaceTrackClanRankingModel>();
        Assert.Equal((1, 300), (Run(ranking.RequestRank()).MyClanRank, Run(ranking.RequestRank()).RankClanInfos![0].RaceTrackScore.Value));
        Assert.False(Run(clan.RequestReward()).Success);

        var week = clan.KeyTimestamp.CurrentValue;
        Wait(week + 7 * Day + 120 - Now);
        RunUntil(() => clan.RewardState.CurrentValue == RacetrackClanRewardState.Ready);
        Ask(new RequestUserGetInfo([]));
        var reward = Run(clan.RequestReward());
        Assert.Equal((true, week, 1), (reward.Success, reward.KeyTimestamp, reward.Rank));
        Assert.NotEmpty(reward.Rewards!);
        Assert.Equal(RacetrackClanRewardState.Done, clan.RewardState.CurrentValue);
        Assert.Equal((week, 1), (Run(ranking.RequestPrevRank()).KeyTimestamp, Run(ranking.RequestPrevRank()).MyClanRank));

        Ask(new RequestClanLeave()); // what was open comes by mail
        Assert.Equal(RacetrackClanRewardState.None, clan.RewardState.CurrentValue);
    }

    [Fact]
    public void A_race_of_some_days_ranks_its_racers_and_pays_when_the_next_one_runs()
    {
        using var preferences = new Preferences(Path.Join(Folder, "preferences.json"));
        var time = Get<ITimeModel>();
        using var race = new ShortTermRaceModel(
            Get<Vorn.Table.TableFacade>(),
            Records,
            Get<ISeasonModel>(),
            Get<IUserInfo>(),
            time,
            preferences
        );
        Run(race.RequestShortInfo(true));
        while (race.State.CurrentValue != EShortTermRaceState.Started)
            Wait(race.RemainingTime.CurrentValue);
        Assert.True(race.IsNewRace());
        race.ConfirmNewRaceNotice();
        Assert.False(race.IsNewRace());

        Change(player => player.Notes.Race.CondVal = 1_000_000);
        Assert.True(Run(race.RequestGroupInfo()));
        Assert.Equal((1, 1_000_000, true), (race.MyRank.CurrentValue, race.MissionVal, race.GroupUsers.First().MyUser));
        Assert.Equal(default, Run(race.TryGetPrevRaceReward()));

        Wait(race.RemainingTime.CurrentValue);
        Assert.Equal(EShortTermRaceState.Ready, race.State.CurrentValue);
        Assert.InRange(race.RemainingTime.CurrentValue, 3500, 3600);
        Wait(60);
        RunUntil(() => race.ExistPrevRaceReward.CurrentValue);
        Wait(3600);
        Assert.Equal((EShortTermRaceState.Started, true), (race.State.CurrentValue, race.IsNewRace()));
        var result = Run(race.TryGetPrevRaceReward());
        Assert.Equal((1, 1_000_000, 3), (result.Rank, result.CondVal, result.Rewards!.Count));
        Assert.Equal(default, Run(race.TryGetPrevRaceReward()));

        // An answer about the race that has just ended: the next one is asked for.
        race.UpdateFromJson(new JsonData { ["short_term_race_timestamp"] = Now - 3 * Day, ["next_short_term_race_timestamp"] = Now });
        Wait(60);
        RunUntil(() => race.RemainingTime.CurrentValue > Day);
    }

    [Fact]
    public void Crowns_are_rewarded_along_the_way()
    {
        var arena = Make<IArenaModel, ArenaModel>();
        Change(player => (player.ThisSeason.CrownHighest, player.ThisSeason.BandId) = (260, 3));
        Assert.Equal(
            (4, 70, 350),
            (
                arena.ReceivableRewardCount.CurrentValue,
                arena.ReceivableReward.CurrentValue!.crown,
                arena.ObjectiveReward.CurrentValue!.crown
            )
        );
        Assert.Null(Run(arena.RequestReceive(350)));
        while (arena.ReceivableReward.CurrentValue is { } reward)
            Assert.NotEmpty(Run(arena.RequestReceive(reward.crown))!);
        Assert.Equal(0, arena.ReceivableRewardCount.CurrentValue);
    }

    [Fact]
    public void The_infinite_mode_pays_for_each_wave_once_and_once_a_day()
    {
        var achievements = Make<IInfAchievementModel, InfAchievementModel>();
        Assert.False(achievements.ExistInfFirstReward() || achievements.CanInfDailyReward());
        Change(player =>
        {
            player.Quest.InfFirstWave = 12;
            player.Quest.InfDailyWave = 50;
        });
        Assert.True(achievements.ExistInfFirstReward() && achievements.CanInfDailyReward());
        Assert.Equal(50, Run(achievements.RequestInfFirst(5))!.Single().ItemCount);
        Assert.Null(Run(achievements.RequestInfFirst(20)));
        Assert.Equal([5], achievements.FirstRewardWaves);
        Assert.Single(Run(achievements.RequestInfDaily())!);
        Assert.Null(Run(achievements.RequestInfDaily()));
        Assert.True(achievements.IsAlreadyInfDailyRewarded() && !achievements.CanInfDailyReward());

        Wait(Get<ITimeModel>().GetNextUserDayStartTimestamp() - Now);
        RunUntil(() => !achievements.IsAlreadyInfDailyRewarded());
    }

    [Fact]
    public void The_first_victories_of_a_day_in_the_tug_of_war_bring_something_each()
    {
        var mode = Make<IPushGameModeModel, PushGameModeModel>();
        Change(player => player.DailyCounter.PushRandomWinCount = 2);
        Assert.Equal(
            [PushGameModeRewardSlotState.Receivable, PushGameModeRewardSlotState.Unlock, PushGameModeRewardSlotState.Lock],
            GetStates()
        );
        Assert.Equal([1, 1, 0], Enumerable.Range(0, 3).Select(slot => Run(mode.GetRewardModel(slot).RequestGetReward())?.Count ?? 0));
        Assert.Equal(
            [PushGameModeRewardSlotState.Received, PushGameModeRewardSlotState.Received, PushGameModeRewardSlotState.Lock],
            GetStates()
        );

        PushGameModeRewardSlotState[] GetStates() =>
            [.. Enumerable.Range(0, 3).Select(slot => mode.GetRewardModel(slot).State.CurrentValue)];
    }

    [Fact]
    public void Challenges_are_entered_while_they_run()
    {
        Wait(Get<SeasonScheduleModel>().SeasonStartTime.CurrentValue + 10 * Day - Now);
        var model = Make<ChallengeModel>();
        Assert.Equal(3, model.ChallengeInfos.Select(static info => info.ScheduleState.CurrentValue).Distinct().Count());
        foreach (var info in model.ChallengeInfos)
            Assert.Equal(info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress, Run(model.RequestJoin(info)));

        // and nobody pays for another try when they are over
        var over = model.ChallengeInfos.First(static info => info.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress);
        Change(player =>
            (player.Coin.Gem.Free, player.Challenges[(over.Id, over.Level, over.Season)].Losses) = (1000, over.TcChallenge.end_losses)
        );
        while (over.ScheduleState.CurrentValue == ChallengeInfo.EScheduleState.InProgress)
            Wait(Day);
        Assert.False(Run(model.RequestRetry(over)));
    }

    [Fact]
    public void A_challenge_is_entered_lost_tried_again_and_won()
    {
        Change(player => (player.User.Level, player.Coin.Gem.Free) = (8, 1000));
        var model = Make<ChallengeModel>();
        Assert.True(model.Opened.CurrentValue);
        var info = model.ChallengeInfos.First(one => !one.IsNoFailType);
        Assert.Equal(ChallengeInfo.EJoinState.NotJoined, info.JoinState.CurrentValue);
        Assert.True(Run(model.RequestJoin(info)));
        Assert.False(Run(model.RequestJoin(info)));
        Assert.Equal(ChallengeInfo.EJoinState.Joined, info.JoinState.CurrentValue);

        var way = (info.Id, info.Level, info.Season);
        Change(player => player.Challenges[way].Losses = info.TcChallenge.end_losses);
        Assert.Equal(ChallengeInfo.EJoinState.JoinedAndFailed, info.JoinState.CurrentValue);
        Assert.True(Run(model.RequestRetry(info)));
        Assert.Equal(ChallengeInfo.EJoinState.Joined, info.JoinState.CurrentValue);

        Change(player => (player.Challenges[way].Wins, player.Challenges[way].LastIdBattle) = (info.Rewards.Count, 77));
        Assert.Same(info, model.FindInfoFromBattleId(77));
        for (var wins = 1; info.ExistReceivableReward.CurrentValue; wins++)
            Assert.NotEmpty(Run(model.RequestReward(info, wins))!);
        Assert.Null(Run(model.RequestReward(info, 1)));
        Assert.Equal(ChallengeInfo.EJoinState.Complete, info.JoinState.CurrentValue);
    }

    [Fact]
    public void Both_players_of_a_challenge_have_the_levels_that_its_page_shows()
    {
        _ = Make<IPresetModel, PresetModel>();
        var decks = Make<ChallengeDeckSettingPresenterModelFactory>();
        foreach (var info in Make<ChallengeModel>().ChallengeInfos)
        {
            var page = decks.Create(info);
            var (one, other) = Server.Do(() => Server.PrepareBattle(System.Enum.Parse<GameMode>(info.TcChallenge.game_mode), 1, null));
            foreach (var player in new[] { one, other })
            {
                var cards = player.Deck.Slots.Append(player.Deck.Tower).Select(slot => page.AllCards.First(card => card.Id == slot.IdCard));
                Assert.Equal(cards.Select(card => card.Level.Value), player.Deck.Slots.Append(player.Deck.Tower).Select(slot => slot.Lv));
                Assert.Equal(
                    cards
                        .SelectMany(page.GetRunes)
                        .Where(rune => rune.Level.Value > 0)
                        .Select(rune => (rune.RuneId, rune.Level.Value))
                        .Order(),
                    player.Runes.Select(rune => (rune.id_rune, rune.lv)).Order()
                );
            }
        }
    }
}
