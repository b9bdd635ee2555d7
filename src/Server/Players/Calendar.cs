namespace Vorn.Tiel.Server;

using System;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Brings a player's records to the current day, week and season. Whoever was away for long finds one new day, not many.</summary>
/// <param name="player">Whose day it is.</param>
/// <param name="tables">The game's tables.</param>
/// <param name="now">The time.</param>
/// <param name="beginning">When the first season of this server began, and with it the first week.</param>
internal sealed class Calendar(Player player, TableMap tables, int now, int beginning)
{
    public const int Day = 86400;
    private const int Week = 7 * Day;
    private const int Season = 28 * Day;

    private const int QuestSlots = 3;
    private const int BoxQuestPoints = 10;

    private static readonly string[] LocalCounters =
    [
        "quest_change_cnt",
        "card_donate_pt",
        "game_ticket_ad_charge_cnt",
        "quest_change_ad_cnt",
        "season_quest_change_cnt",
        "shop_daily_pkg_refresh",
        "game_ticket_cost_charge_cnt",
    ];

    private Records Records => player.Records;

    /// <summary>When the day of the game began, the same for all players.</summary>
    public int GlobalDay => now - Modulo(now - beginning, Day);

    /// <summary>When the player's own day began: midnight where they are.</summary>
    public int LocalDay => now - Modulo(now + Records["user.tz_offset_sec"], Day);

    /// <summary>When the period began in which purchases are counted.</summary>
    public int GetPeriod(string counterType) =>
        counterType switch
        {
            "daily" => LocalDay,
            "weekly" => now - Modulo(now - beginning, Week),
            "monthly" => GetMonth(),
            "season" => Records["season_schedule.start_dateline"],
            _ => 0,
        };

    public void Refresh()
    {
        if (now >= Records["season_schedule.next_dateline"])
            BeginSeason();
        if (Records["raid.week_start_time_u"] != now - Modulo(now - beginning, Week))
            BeginWeek();
        if (player.Notes["global_day"] != GlobalDay)
            BeginGlobalDay();
        if (Records["quest.quest_update_time_u"] != LocalDay)
            BeginLocalDay();
        new Shops(player, tables, this, now).Refresh();
    }

    /// <summary>Draws quests for the places that the player's level has opened since they were last filled.</summary>
    public void FillQuests()
    {
        var levels = tables.common.GetInts("quest_slot_req_level");
        for (var slot = 1; slot <= QuestSlots; slot++)
            if (Records[$"quest.s{slot}_id_quest"] == 0 && Records["user.level"] >= levels.ElementAtOrDefault(slot - 1))
                DrawQuest(slot);
    }

    /// <summary>Puts a new quest into a place.</summary>
    public void DrawQuest(int slot)
    {
        var others = Enumerable.Range(1, QuestSlots).Select(other => Records[$"quest.s{other}_id_quest"]).ToHashSet();
        var possible = tables.quest.Where(row => !others.Contains(row.id_quest)).ToArray();
        var quest = possible[Random.Shared.Next(possible.Length)];
        Records[$"quest.s{slot}_id_quest"] = quest.id_quest;
        Records.Set($"quest.s{slot}_cond_key", Progress.GetKey(quest.cond_key, quest.ref_value));
        Records[$"quest.s{slot}_cond_val"] = 0;
        Records[$"quest.s{slot}_reward_time_u"] = 0;
        new Progress(player, tables, now).Review();
    }

    /// <summary>Begins the quest that leads to a tier; none after the last.</summary>
    public void DrawSeasonQuest(int tier)
    {
        var history = Records.Copy(Records.Find("season_quest.meta_history.quest_history")) ?? new JsonData(JsonType.Array);
        var done = history.Items.Select(pair => (pair![0]!.GetInt(), pair[1]!.GetInt())).Take(tier - 1).ToArray();
        var possible = tables
            .season_quest.GetOfSeason(player.Season, row => row.season)
            .Where(row => !done.Contains((row.quest_group, row.quest_index)))
            .ToArray();
        var quest = possible.Length == 0 ? null : possible[Random.Shared.Next(possible.Length)];

        history = new JsonData(JsonType.Array);
        foreach (var (group, index) in quest is null ? done : [.. done, (quest.quest_group, quest.quest_index)])
            history.Add(new JsonData { group, index });
        Records.Set("season_quest.meta_history", new JsonData { ["quest_history"] = history });
        Records["season_quest.quest_group"] = quest?.quest_group ?? 0;
        Records["season_quest.quest_index"] = quest?.quest_index ?? 0;
        Records.Set("season_quest.cond_key", quest is null ? "" : Progress.GetKey(quest.cond_key, quest.ref_value));
        Records["season_quest.cond_val"] = 0;
        Records["season_quest.update_time_u"] = now;
        new Progress(player, tables, now).Review();
    }

    public void BeginGuideQuest(int step, int seq)
    {
        if (seq == 1)
            Records["quest_guide.step_reward_time_u"] = 0;
        Records["quest_guide.step"] = step;
        Records["quest_guide.seq"] = seq;
        var quest = tables.quest_guide.GetValue((step, seq), false);
        Records.Set("quest_guide.cond_key", quest is null ? "" : Progress.GetKey(quest.cond_key, quest.ref_value));
        Records["quest_guide.cond_val"] = 0;
        Records["quest_guide.reward_time_u"] = 0;
        new Progress(player, tables, now).Review();
    }

    private int GetMonth()
    {
        var today = DateTimeOffset.FromUnixTimeSeconds(now);
        return (int)new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
    }

    private static int Modulo(int value, int divisor) => ((value % divisor) + divisor) % divisor;

    private void BeginSeason()
    {
        var number = Math.Max(0, now - beginning) / Season + 1;
        var start = beginning + (number - 1) * Season;
        var (last, crown) = (player.Season, player.Crown);
        var highest = Records[$"season.p|{last}.crown_highest"];
        Records["season_schedule.season"] = number;
        Records["season_schedule.start_dateline"] = start;
        Records["season_schedule.next_dateline"] = start + Season;
        Records["season_schedule.day_of_season"] = (now - start) / Day + 1;
        Records["season_schedule.now"] = now;

        // Whoever stood in a league begins at its foot. Crowns beyond it turn into crystal.
        var league = tables.band.Where(row => row.league > 0).Min(row => row.crown);
        var entry = Records.Copy(Records.Find($"season.p|{last}"))!;
        foreach (var name in entry.Members.Keys.ToArray())
            if (entry[name] is { IsInt: true })
                entry[name] = 0;
        Records["user.crystal_crown"] += Math.Max(0, crown - league);
        Records["user_record.crystal_crown"] += Math.Max(0, crown - league);
        Records.Set("list_crown_record", new JsonData { ["@load"] = new JsonData(JsonType.Array) });
        (entry["tier_free"], entry["tier_pass"]) = (-1, -1); // the first tier waits to be taken
        entry["crown"] = Math.Min(crown, league);
        entry["crown_highest"] = Math.Min(crown, league);
        entry["prev_crown"] = crown;
        entry["prev_crown_highest"] = highest;
        entry["id_band"] = tables.band.Where(row => row.crown <= Math.Min(crown, league)).MaxBy(row => row.crown)!.id_band;
        Records.Set($"season.p|{number}", entry);
        if (last == 0)
            Records.State["season"]!.Remove("p|0"); // what new players begin with

        Records["season_attendance.season"] = number;
        (Records["season_attendance.index"], Records["season_attendance.attendance_reward_time_u"]) = (0, 0);
        Records["season_attendance.attendance_end_time_u"] = 0;
        Records["season_attendance.create_time_u"] = now;
        if (Records.GetText("quest_guide.cond_key").Length == 0)
            BeginGuideQuest(1, 1);
    }

    private void BeginWeek()
    {
        var start = now - Modulo(now - beginning, Week);
        Records["raid.week_start_time_u"] = start;
        Records["raid.weekly_play_cnt"] = 0;
        Records["raid.id_raid"] = 1 + (start - beginning) / Week % tables.raid.RowCount;
        Records["racetrack.key_timestamp"] = start;

        // The first tier waits to be taken, the second for its quest.
        Records["season_quest.season"] = player.Season;
        Records["season_quest.start_timestamp"] = start;
        Records["season_quest.end_time_u"] = start + Week;
        (Records["season_quest.tier_free"], Records["season_quest.tier_pass"], Records["season_quest.pass"]) = (-1, -1, 0);
        DrawSeasonQuest(1);
        (Records["racetrack.score"], Records["racetrack.reward_score"]) = (0, 0);
        foreach (var counter in new[] { "raid_token", "racetrack_score", "racetrack_score_reward" })
            Records[$"weekly_counter.{counter}"] = 0;
    }

    private void BeginGlobalDay()
    {
        player.Notes["global_day"] = GlobalDay;
        (Records["daily_counter.push_random_win_cnt"], Records["daily_counter.push_random_reward_cnt"]) = (0, 0);
        Records["season_schedule.day_of_season"] = (now - Records["season_schedule.start_dateline"]) / Day + 1;
        Records["season_schedule.now"] = now;
    }

    private void BeginLocalDay()
    {
        Records["quest.quest_update_time_u"] = LocalDay;
        for (var slot = 1; slot <= QuestSlots; slot++)
            if (Records[$"quest.s{slot}_reward_time_u"] > 0)
                DrawQuest(slot);
        FillQuests();

        foreach (var (place, gift) in tables.gift.Take(QuestSlots).Index())
            Records[$"quest.g{place + 1}_id_gift"] = gift.id_gift;
        (Records["quest.gift_idx"], Records["quest.gift_reward_time_u"]) = (0, 0);
        if (Records["quest.box_id_reward"] == 0)
            (Records["quest.box_id_reward"], Records["quest.box_req_pt"]) = (1, BoxQuestPoints);

        Records["quest.inf_daily_arena"] = new Belongings(player, tables, now).Arena;
        (Records["quest.inf_daily_wave"], Records["quest.inf_daily_reward"], Records["quest.inf_daily_reward_time_u"]) = (0, 0, 0);
        foreach (var counter in LocalCounters)
            Records[$"local_daily_counter.{counter}"] = 0;
        foreach (var group in tables.game_mode_group.Where(row => row.ticket_cnt_basis > 0))
            Records.Put(
                "list_game_ticket",
                new JsonData
                {
                    ["game_mode_group"] = group.game_mode_group,
                    ["ticket"] = player.PassSeason > 0 ? group.ticket_cnt_pass : group.ticket_cnt_basis,
                    ["next_update_time_u"] = LocalDay + Day,
                }
            );
    }
}
