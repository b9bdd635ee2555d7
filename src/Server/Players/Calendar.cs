namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Brings a player's records to the current day, week and season. Whoever was away for long finds one new day, not many.</summary>
internal sealed partial class Calendar(GameServer server, Player player)
{
    public const int Day = 86400;

    /// <summary>Quests that a player has at a time.</summary>
    public const int QuestSlots = 3;

    private const int Week = 7 * Day;
    private const int Season = 28 * Day;

    private readonly TableMap tables = server.Content.Map;
    private readonly int now = server.GetTime();
    private readonly Leftovers? leftovers = Leftovers.Find(server, player);

    /// <summary>When the first season of this server began, and with it the first week.</summary>
    private readonly int beginning = server.Beginning;

    /// <summary>When the day of the game began, the same for all players.</summary>
    public int GlobalDay => now - Modulo(now - beginning, Day);

    /// <inheritdoc cref="Player.GetDay"/>
    public int LocalDay => player.GetDay(now);

    /// <inheritdoc cref="LocalDay"/>
    public DayOfWeek LocalDayOfWeek => DateTimeOffset.FromUnixTimeSeconds((long)now + player.User.TimeZoneOffsetSecond).DayOfWeek;

    /// <summary>The crowns with which the first league begins.</summary>
    public static int GetLeague(TableMap tables) => tables.band.Where(row => row.league > 0).Min(row => row.crown);

    /// <summary>When the period began in which purchases are counted.</summary>
    public int GetPeriod(string counterType) =>
        counterType switch
        {
            "daily" => LocalDay,
            "weekly" => now - Modulo(now - beginning, Week),
            "monthly" => GetMonth(),
            "season" => player.SeasonSchedule.StartDateLine,
            _ => 0,
        };

    /// <summary>Which season runs, or ran, at a time.</summary>
    public int GetSeason(int time) => Math.Max(0, time - beginning) / Season + 1;

    /// <param name="timeZoneOffset">Where the player says they are, in seconds from UTC; none if they don't.</param>
    public void Refresh(int? timeZoneOffset = null)
    {
        TurnBack();
        FollowClock(timeZoneOffset);
        if (player.Season != CurrentSeason)
            BeginSeason(CurrentSeason);
        if (player.Raid.WeekStartTimeU != now - Modulo(now - beginning, Week))
            BeginWeek();
        if (player.Notes.GlobalDay != GlobalDay)
            BeginGlobalDay();
        if (player.Quest.UpdateQuestTimeU != LocalDay)
            BeginLocalDay();
        if (
            player.QuestGuide.SeqRewardTimeU == 0
            && player.QuestGuide.CondKey != GetGuideKey(player.QuestGuide.Step, player.QuestGuide.Seq)
        )
            BeginGuideQuest(player.QuestGuide.Step, player.QuestGuide.Seq); // the guide asks for something else since the last update
        new Shops(player, tables, this, now).Refresh();
    }

    /// <summary>Draws quests for the places that the player's level has opened since they were last filled.</summary>
    public void FillQuests()
    {
        var levels = tables.common.GetInts("quest_slot_req_level");
        for (var slot = 1; slot <= QuestSlots; slot++)
            if (player.Quest.Slots[slot].QuestId == 0 && player.User.Level >= levels.ElementAtOrDefault(slot - 1))
                DrawQuest(slot);
    }

    /// <summary>Puts a new quest into a place.</summary>
    public void DrawQuest(int slot)
    {
        var others = Enumerable.Range(1, QuestSlots).Select(other => player.Quest.Slots[other].QuestId).ToHashSet();
        var possible = tables.quest.Where(row => !others.Contains(row.id_quest)).ToArray();
        var quest = possible[player.Random.Next(possible.Length)];
        var place = player.Quest.Slots[slot];
        (place.QuestId, place.CondKey) = (quest.id_quest, Progress.GetKey(quest.cond_key, quest.ref_value));
        (place.CondVal, place.RewardTimeU) = (0, 0);
        new Progress(player, tables, now).Review();
    }

    /// <summary>Begins the quest that leads to a tier; none after the last.</summary>
    public void DrawSeasonQuest(int tier)
    {
        var season = player.SeasonQuest;
        var done = season.History.Quests.Take(tier - 1).ToArray();
        var possible = tables
            .season_quest.GetOfSeason(player.Season, row => row.season)
            .Where(row => !done.Contains((row.quest_group, row.quest_index)))
            .ToArray();

        // The easy ones come first.
        possible = Array.FindAll(possible, row => row.quest_group == possible.Min(other => other.quest_group));
        var quest = possible.Length == 0 ? null : possible[player.Random.Next(possible.Length)];

        season.History.Quests = quest is null ? done : [.. done, (quest.quest_group, quest.quest_index)];
        season.QuestGroup = quest?.quest_group ?? 0;
        season.QuestIndex = quest?.quest_index ?? 0;
        season.CondKey = quest is null ? "" : Progress.GetKey(quest.cond_key, quest.ref_value);
        season.CondVal = 0;
        season.UpdateTime = now;
        new Progress(player, tables, now).Review();
    }

    public void BeginGuideQuest(int step, int seq)
    {
        if (seq == 1)
            player.QuestGuide.StepRewardTimeU = 0;
        player.QuestGuide.Step = step;
        player.QuestGuide.Seq = seq;
        player.QuestGuide.CondKey = GetGuideKey(step, seq);
        player.QuestGuide.CondVal = 0;
        player.QuestGuide.SeqRewardTimeU = 0;
        new Progress(player, tables, now).Review();
    }

    /// <summary>What a quest of the guide counts; empty if there is no such quest.</summary>
    private string GetGuideKey(int step, int seq) =>
        tables.quest_guide.GetValue((step, seq), false) is { } quest ? Progress.GetKey(quest.cond_key, quest.ref_value) : "";

    private int GetMonth()
    {
        var today = DateTimeOffset.FromUnixTimeSeconds(now);
        return (int)new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
    }

    internal static int Modulo(int value, int divisor) => ((value % divisor) + divisor) % divisor;

    private int CurrentSeason => GetSeason(now);

    private void BeginSeason(int number)
    {
        var start = beginning + (number - 1) * Season;
        var (last, crown) = (player.Season, player.Crown);
        if (last > 0)
            leftovers?.HandOverSeason();
        player.SeasonSchedule.Season = number;
        player.SeasonSchedule.StartDateLine = start;
        player.SeasonSchedule.NextDateLine = start + Season;
        player.SeasonSchedule.DayOfSeason = (now - start) / Day + 1;
        player.SeasonSchedule.Now = now;

        player.CrownRecords.Clear();
        if (last > 0 && player.Seasons.Contains(number))
            ReturnToSeason(crown);
        else
            EnterSeason(last, crown);

        player.SeasonAttendance.Season = number;
        (player.SeasonAttendance.Index, player.SeasonAttendance.RewardTimeU) = (0, 0);
        player.SeasonAttendance.LastRewardTimeU = 0;
        player.SeasonAttendance.CreateTimeU = now;
        foreach (var index in player.EventBursts.Keys)
            player.EventBursts[index] = 0;
        if (player.QuestGuide.CondKey.Length == 0)
            BeginGuideQuest(1, 1);
    }

    /// <summary>Whoever stood in a league begins at its foot. Crowns beyond it turn into crystal.</summary>
    private void EnterSeason(int last, int crown)
    {
        var (before, league) = (player.Seasons[last], GetLeague(tables));
        player.User.CrystalCrown += Math.Max(0, crown - league);
        player.Best.CrystalCrown += Math.Max(0, crown - league);
        player.Seasons[player.Season] = new SeasonRecord
        {
            Crown = Math.Min(crown, league),
            BandId = tables.band.FindBand(Math.Min(crown, league))!.id_band,
            CrownHighest = Math.Min(crown, league),
            CrownReward = 0,
            PrevCrown = crown,
            PrevCrownHighest = before.CrownHighest,
            LastRank = 0,
            BestSeasonCrown = 0,
            BestSeasonCrownHighest = Math.Max(before.BestSeasonCrownHighest, before.CrownHighest),
            BestSeasonRank = 0,
            Pass = false,
            PassPlus = false,
            PassGift = 0,
            Strike = 0,
            Soul = 0,
            TierFree = -1, // the first tier waits to be taken
            TierPass = -1,
            Settle = false,
            PendingCrown = 0,
            Meta = new SeasonRewardsRecord { PrevRankUserIds = [], CrownRecords = [] },
        };
        if (last == 0)
            player.Seasons.Remove(0); // what new players begin with
        if (crown >= league)
            player.HastenBoxes(now, tables.common.GetInt("box_unlock_buff_sec_per_band"));
    }

    private void BeginWeek()
    {
        var start = now - Modulo(now - beginning, Week);
        if (player.Raid.WeekStartTimeU > 0)
            leftovers?.HandOverWeek(start);
        player.Raid.WeekStartTimeU = start;
        player.Raid.WeeklyPlayCount = 0;
        player.Raid.RaidId = 1 + (start - beginning) / Week % tables.raid.RowCount;
        player.RaceTrack.KeyTimestamp = start;

        // The first tier waits to be taken, the second for its quest.
        player.SeasonQuest.Season = player.Season;
        player.SeasonQuest.StartTime = start;
        player.SeasonQuest.EndTime = start + Week;
        (player.SeasonQuest.FreeTier, player.SeasonQuest.PassTier, player.SeasonQuest.Pass) = (-1, -1, false);
        DrawSeasonQuest(1);
        (player.RaceTrack.Score, player.RaceTrack.ScoreReward) = (0, 0);
        var counter = player.WeeklyCounter;
        (counter.RaidToken, counter.RaceTrackScore, counter.RaceTrackScoreReward) = (0, 0, 0);
    }

    private void BeginGlobalDay()
    {
        player.Notes.GlobalDay = GlobalDay;
        leftovers?.HandOverChallenges(player.Season);
        player.SeasonSchedule.DayOfSeason = (now - player.SeasonSchedule.StartDateLine) / Day + 1;
        player.SeasonSchedule.Now = now;
    }

    private void BeginLocalDay()
    {
        leftovers?.HandOverDay();
        server.Post.TidyUp(player);
        player.Quest.UpdateQuestTimeU = LocalDay;
        for (var slot = 1; slot <= QuestSlots; slot++)
            if (player.Quest.Slots[slot].RewardTimeU > 0)
                DrawQuest(slot);
        FillQuests();

        foreach (var (place, gift) in tables.gift.Take(QuestSlots).Index())
            player.Quest.DailyGift.GiftIds[place + 1] = gift.id_gift;
        (player.Quest.DailyGift.GiftIndex, player.Quest.DailyGift.GiftRewardTimeU) = (0, 0);
        player.Quest.PointBox.Id = tables.common.GetInt("quest_box_id_reward");
        player.Quest.PointBox.RequiredPoint = tables.common.GetInt("quest_box_req_pt");

        player.Quest.InfDailyArena = new Belongings(player, tables, now).Arena;
        (player.Quest.InfDailyWave, player.Quest.InfDailyReward, player.Quest.InfDailyRewardTimeU) = (0, false, 0);
        var counter = player.LocalDailyCounter;
        (counter.ChangeQuestCount, counter.ChangeQuestByAdCount, counter.SeasonQuestChangeCount) = (0, 0, 0);
        (counter.GameTicketAdChargeCount, counter.GameTicketCostChargeCount) = (0, 0);
        (counter.CardDonatePoint, counter.RefreshDailyPkgCount) = (0, 0);
        (player.DailyCounter.PushRandomWinCount, player.DailyCounter.PushRandomRewardCount) = (0, 0);
        foreach (var group in tables.game_mode_group.Where(row => row.ticket_cnt_basis > 0))
            player.GameTickets.Put(
                new TicketRecord
                {
                    GameModeGroup = group.game_mode_group,
                    Ticket = player.GetMostTickets(group) + (player.FindTicket(group.game_mode_group)?.Bought ?? 0),
                    NextUpdateTime = LocalDay + Day,
                }
            );
    }
}
