namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Counts what a player does towards all quests that ask for it.</summary>
internal sealed class Progress(Player player, TableMap tables, int now)
{
    private const int DaySeconds = 86400;
    private const int SeasonTiersPerDay = 3;

    /// <summary>Where the quests under way stand.</summary>
    private static readonly string[] Places = ["quest.s1_", "quest.s2_", "quest.s3_", "season_quest.", "quest_guide."];

    private Records Records => player.Records;

    /// <summary>Whether the day of the season quest's tier has come. Those with its pass needn't wait.</summary>
    public bool IsSeasonQuestOpen =>
        Records["season_quest.pass"] > 0
        || now >= Records["season_quest.start_timestamp"] + (Records["season_quest.tier_free"] + 1) / SeasonTiersPerDay * DaySeconds;

    /// <summary>What is counted, with the number that it is about: a star, a type of box, a grade.</summary>
    public static string GetKey(string condition, int reference)
    {
        var number = reference.ToString(CultureInfo.InvariantCulture);
        return condition.Contains("{ref_value}", StringComparison.Ordinal)
                ? condition.Replace("{ref_value}", number, StringComparison.Ordinal)
            : reference > 0 ? $"{condition}:{number}"
            : condition;
    }

    /// <summary>Something was done so many times more.</summary>
    public void Add(string key, int count) => Change(key, value => value + count);

    /// <summary>Something has reached a number, such as a wave.</summary>
    public void Reach(string key, int number) => Change(key, value => Math.Max(value, number));

    /// <summary>Some quests ask for what a player has, whenever they came by it.</summary>
    public void Review()
    {
        Reach("user_level", Records["user.level"]);
        Reach("arena", new Belongings(player, tables, now).Arena);
        foreach (var key in Places.Select(place => Records.GetText($"{place}cond_key")).ToArray())
            if (key.Split(':') is ["card_lv_cnt", var level])
                Reach(
                    key,
                    Records.State["card"]!.Members.Values.Count(card =>
                        card!.GetInt("lv") >= int.Parse(level, CultureInfo.InvariantCulture)
                    )
                );
    }

    private void Change(string key, Func<int, int> change)
    {
        foreach (var place in Places)
        {
            if (Records.GetText($"{place}cond_key") != key || place == "season_quest." && !IsSeasonQuestOpen)
                continue;

            var value = Records[$"{place}cond_val"];
            var changed = Math.Min(GetGoal(place), change(value));
            if (changed != value)
                Records[$"{place}cond_val"] = changed;
        }

        if (player.Notes.GetText("race.cond_key") == key)
            player.Notes["race.cond_val"] = change(player.Notes["race.cond_val"]);
    }

    private int GetGoal(string place) =>
        place switch
        {
            "season_quest." => FindSeasonQuest()?.cond_goal ?? 0,
            "quest_guide." => tables.quest_guide.GetValue((Records["quest_guide.step"], Records["quest_guide.seq"]), false)?.cond_goal ?? 0,
            _ => tables.quest.GetValue(Records[$"{place}id_quest"], false)?.cond_goal ?? 0,
        };

    /// <summary>The season quest under way; none when all are done.</summary>
    public tc_season_quest? FindSeasonQuest() =>
        tables.season_quest.FindOfSeason(player.Season, Records["season_quest.quest_group"], Records["season_quest.quest_index"]);
}
