namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>
/// What a player has reached, won or paid for, and not taken until its time was over. It comes by mail. Whatever ends asks here before it
/// forgets what was open; what is handed over counts as taken, so that nothing comes twice.
/// </summary>
internal sealed class Leftovers
{
    private const int CrownLetter = 4;
    private const int Letter = 5;
    private const int ClanRaceLetter = 6;
    private const int ClanGiftLetter = 9;
    private const int ContestLetter = 10;

    private readonly GameServer server;
    private readonly Player player;

    private Leftovers(GameServer server, Player player) => (this.server, this.player) = (server, player);

    private TableMap Tables => server.Content.Map;

    private TableCommon Common => Tables.common;

    private int Now => server.GetTime();

    /// <summary>None for those who live here: nobody reads their mail.</summary>
    public static Leftovers? Find(GameServer server, Player player) => Residents.IsOne(player) ? null : new Leftovers(server, player);

    /// <summary>The season that the player has seen last is over.</summary>
    public void HandOverSeason()
    {
        Send(CrownLetter, TakeCrownRoad());
        Send(Letter, [.. TakePass(), .. TakeCalendar(), .. TakeChallenges(player.Season, isOver: true), .. TakeClanGems(isOver: true)]);
        Send(ClanGiftLetter, TakeClanGold());
    }

    /// <summary>The week that the player has seen last is over.</summary>
    /// <param name="week">The one that runs.</param>
    public void HandOverWeek(int week)
    {
        Send(Letter, [.. TakeSeasonQuests(), .. TakeRaceTrack(), .. TakeClanGems(isOver: false)]);

        // The reward of the last race can still be taken.
        SendClanRaces(week - 2 * ClanRaces.Week);
    }

    /// <summary>Some challenges may be over, with a day of the season, or while somebody played.</summary>
    public void HandOverChallenges(int season) => Send(Letter, TakeChallenges(season, isOver: season != player.Season));

    /// <summary>The player's own day is over.</summary>
    public void HandOverDay() => Send(Letter, [.. TakeTugOfWar(), .. TakeLoginPasses()]);

    /// <summary>The next contest takes the place of one whose prize still waits.</summary>
    public void HandOver(ShortTermRace race)
    {
        if (race.HasReward)
            Send(ContestLetter, race.TakeReward().Items);
    }

    /// <summary>The player is about to leave their clan.</summary>
    /// <param name="week">That of the race which runs.</param>
    public void HandOverClan(int week)
    {
        Send(Letter, TakeClanGems(isOver: true));
        Send(ClanGiftLetter, TakeClanGold());
        SendClanRaces(week - ClanRaces.Week);
    }

    private void Send(int template, IEnumerable<(int IdItem, int Count)> items) => server.Post.Leave(player, template, items);

    private IEnumerable<(int IdItem, int Count)> TakeCrownRoad()
    {
        var season = player.ThisSeason;
        var (from, to) = (season.CrownReward, season.CrownHighest);
        season.CrownReward = Math.Max(from, to);
        return Tables
            .crown_reward.MergeOfSeason(player.Season, static row => row.season, static row => row.crown)
            .Where(row => from < row.crown && row.crown <= to)
            .Select(static row => (row.id_item, row.cnt));
    }

    /// <summary>On the last day of a season all tiers are open.</summary>
    private IEnumerable<(int IdItem, int Count)> TakePass()
    {
        var season = player.ThisSeason;
        var reached = season.Soul / SeasonPass.SoulsPerTier;
        var free = Math.Min(reached, SeasonPass.MaxTier);
        var paid =
            season.PassPlus ? Math.Min(reached, SeasonPass.MaxPlusTier)
            : season.Pass ? free
            : -1;
        var (tierFree, tierPass) = (season.TierFree, season.TierPass);
        (season.TierFree, season.TierPass) = (Math.Max(tierFree, free), Math.Max(tierPass, paid));
        return
        [
            .. Find(tierFree, free).Select(static row => (row.free_id_item, row.free_cnt)),
            .. Find(tierPass, paid).Select(static row => (row.pass_id_item, row.pass_cnt)),
        ];

        IEnumerable<tc_soul_reward> Find(int taken, int last) =>
            GetNext(taken, last).Select(tier => Tables.soul_reward.FindOfSeason(player.Season, tier)).OfType<tc_soul_reward>();
    }

    /// <summary>The last present of the season's calendar, for whoever has all others.</summary>
    private IEnumerable<(int IdItem, int Count)> TakeCalendar()
    {
        var calendar = player.SeasonAttendance;
        if (
            Tables.season_attendance.GetValue(player.Season, false) is not { } season
            || calendar.LastRewardTimeU > 0
            || calendar.Index < Tables.season_attendance_reward.GetLastIndex(season)
        )
            return [];

        calendar.LastRewardTimeU = Now;
        return [(season.id_item, season.cnt)];
    }

    /// <param name="season">In which they were won.</param>
    /// <param name="isOver">Whether all challenges of the season are.</param>
    private List<(int IdItem, int Count)> TakeChallenges(int season, bool isOver)
    {
        var items = new List<(int, int)>();
        foreach (var challenge in Tables.challenge)
        {
            var (id, level) = (challenge.id_challenge, challenge.level);
            var way = player.Challenges[(id, level, season)];
            if (way.Wins <= way.WinsReward || !isOver && Tables.challenge_season.FindCurrent(id, player.SeasonSpan, Now + 1) is not null)
                continue;

            foreach (var wins in GetNext(way.WinsReward, way.Wins))
                if (Tables.challenge_reward.GetValue(id, level, wins, false) is { } reward)
                    items.Add((reward.id_item, reward.cnt));
            way.WinsReward = way.Wins;
        }

        return items;
    }

    private IEnumerable<(int IdItem, int Count)> TakeSeasonQuests()
    {
        if (!SeasonQuestTiers.AreOpen(player.User.Level))
            return [];

        var quests = player.SeasonQuest;
        var reached = new Progress(player, Tables, Now).SeasonQuestTier;
        var (free, paid) = (quests.FreeTier, quests.Pass ? quests.PassTier : reached);
        quests.FreeTier = Math.Max(free, reached);
        quests.PassTier = Math.Max(quests.PassTier, reached);
        return
        [
            .. Find(free).Select(static row => (row.free_id_item, row.free_cnt)),
            .. Find(paid).Select(static row => (row.pass_id_item, row.pass_cnt)),
        ];

        IEnumerable<tc_season_quest_reward> Find(int taken) =>
            GetNext(taken, reached)
                .Select(tier => Tables.season_quest_reward.FindOfSeason(quests.Season, tier))
                .OfType<tc_season_quest_reward>();
    }

    private IEnumerable<(int IdItem, int Count)> TakeRaceTrack()
    {
        var (from, to) = (player.RaceTrack.ScoreReward, player.RaceTrack.Score);
        player.RaceTrack.ScoreReward = Math.Max(from, to);
        return Tables
            .racetrack_reward.MergeOfSeason(player.SeasonQuest.Season, static row => row.season, static row => row.score)
            .Where(row => from < row.score && row.score <= to)
            .Select(static row => (row.id_item, row.cnt));
    }

    private IEnumerable<(int IdItem, int Count)> TakeTugOfWar()
    {
        var (from, to) = (player.DailyCounter.PushRandomRewardCount, player.DailyCounter.PushRandomWinCount);
        player.DailyCounter.PushRandomRewardCount = Math.Max(from, to);
        return GetNext(from, to).Select(win => (Common.GetInt($"push_win_{win}_reward"), 1));
    }

    /// <summary>Presents that were paid for, of a day on which the player was there.</summary>
    private IEnumerable<(int IdItem, int Count)> TakeLoginPasses()
    {
        var (user, last, day) = (player.User, player.LastTimestamp, player.Quest.UpdateQuestTimeU);
        if (AttendanceRules.IsPassDue(user.LoginPassTimeU, user.LoginPass, last.LoginPassReward, day))
        {
            last.LoginPassReward = day;
            yield return (Item.Gem, Common.GetInt("login_pass_daily_gem"));
        }

        if (AttendanceRules.IsPassDue(user.LoginPass2TimeU, user.LoginPass2, last.LoginPass2Reward, day))
        {
            last.LoginPass2Reward = day;
            yield return (Item.Gold, Common.GetInt("login_pass2_daily_gold"));
        }
    }

    /// <param name="isOver">Whether all offers are, also those that have time left.</param>
    private List<(int IdItem, int Count)> TakeClanGems(bool isOver)
    {
        var gems = new ClanGems(server, player);
        var open = gems.GetOfRecords().Concat(gems.GetOfRanks()).Where(gift => isOver || gift.End <= Now).ToList();
        foreach (var gift in open)
            gift.Take();
        return open.ConvertAll(static gift => (Item.Gem, gift.Gems));
    }

    /// <summary>What passes of members have brought to everybody.</summary>
    private IEnumerable<(int IdItem, int Count)> TakeClanGold()
    {
        if (server.Clans.FindOf(player) is not var (clan, member))
            yield break;

        var open = clan.GetGoldGifts(player.Season)
            .Where(gift => gift.Answers[player.Id] == 0 && member.ClanRegisterTime < gift.ExpireTime)
            .Take(Common.GetInt("clan_gold_obtain_limit") - player.ThisSeason.PassGift);
        foreach (var gift in open.ToArray())
        {
            gift.Answers[player.Id]++;
            gift.ResponseCount++;
            player.ThisSeason.PassGift++;
            yield return (Item.Gold, Common.GetInt("doroz_pass_benefit_clan_gold"));
        }
    }

    /// <summary>Those that the player has run in or could have taken when they were last here, and the last one.</summary>
    /// <param name="last">When the last race began whose reward is handed over.</param>
    private void SendClanRaces(int last)
    {
        var (races, seen) = (new ClanRaces(server), player.RaceTrack.KeyTimestamp);
        foreach (var week in (int[])[seen - ClanRaces.Week, seen, last])
            if (week > 0 && week <= last && races.GetReward(player, week) == RacetrackClanRewardState.Ready)
                Send(ClanRaceLetter, races.TakeReward(player, week).Items);
    }

    private static IEnumerable<int> GetNext(int taken, int last) => Enumerable.Range(taken + 1, Math.Max(0, last - taken));
}
