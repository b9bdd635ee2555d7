namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Counts what a player does towards all quests that ask for it.</summary>
internal sealed class Progress(Player player, TableMap tables, int now)
{
    /// <summary>The quests under way.</summary>
    private ICounted[] Quests =>
        [player.Quest.Slots[1], player.Quest.Slots[2], player.Quest.Slots[3], player.SeasonQuest, player.QuestGuide];

    /// <summary>Whether the day of the season quest's tier has come. Those with its pass needn't wait.</summary>
    public bool IsSeasonQuestOpen =>
        player.SeasonQuest.Pass || now >= SeasonQuestTiers.GetUnlockTime(player.SeasonQuest.StartTime, player.SeasonQuest.FreeTier + 1);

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
        Reach("user_level", player.User.Level);
        Reach("arena", new Belongings(player, tables, now).Arena);
        foreach (var key in Quests.Select(quest => quest.CondKey).ToArray())
            if (key.Split(':') is ["card_lv_cnt", var level])
                Reach(key, player.Cards.Values.Count(card => card.Level >= int.Parse(level, CultureInfo.InvariantCulture)));
    }

    private void Change(string key, Func<int, int> change)
    {
        foreach (var quest in Quests)
        {
            if (quest.CondKey != key || quest is SeasonQuestRecord && !IsSeasonQuestOpen)
                continue;

            var changed = Math.Min(GetGoal(quest), change(quest.CondVal));
            if (changed != quest.CondVal)
                quest.CondVal = changed;
        }

        if (player.Notes.Race.CondKey == key)
            player.Notes.Race.CondVal = change(player.Notes.Race.CondVal);
    }

    private int GetGoal(ICounted quest) =>
        quest switch
        {
            QuestSlotRecord slot => tables.quest.GetValue(slot.QuestId, false)?.cond_goal ?? 0,
            QuestGuideRecord guide => tables.quest_guide.GetValue((guide.Step, guide.Seq), false)?.cond_goal ?? 0,
            _ => FindSeasonQuest()?.cond_goal ?? 0,
        };

    /// <summary>The season quest under way; none when all are done.</summary>
    public tc_season_quest? FindSeasonQuest() =>
        tables.season_quest.FindOfSeason(player.SeasonQuest.Season, player.SeasonQuest.QuestGroup, player.SeasonQuest.QuestIndex);

    /// <summary>The last tier of the season quests that the player has reached. The first one asks for nothing.</summary>
    public int SeasonQuestTier =>
        FindSeasonQuest() is { } quest && player.SeasonQuest.CondVal >= quest.cond_goal
            ? Math.Max(1, player.SeasonQuest.FreeTier + 1)
            : Math.Max(0, player.SeasonQuest.FreeTier);
}
