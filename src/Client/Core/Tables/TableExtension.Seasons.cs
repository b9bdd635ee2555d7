using System.Collections.Generic;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <content>What a season brings. A season without a row of its own has that of season 0.</content>
public static partial class TableExtension
{
    public enum EEventBurstRewardType
    {
        Undefined = 0,
        Gem = 1,
        Gold = 2,
        Soul = 3,
        Crown = 4,
    }

    public static tc_season? GetValueOrDefault(this TableSeason container, int season) => container.FindOfSeason(season);

    public static tc_season_quest? GetValueOrDefault(this TableSeasonQuest container, int season, int questGroup, int questIndex) =>
        container.FindOfSeason(season, questGroup, questIndex);

    public static tc_season_quest_reward? GetValueOrDefault(this TableSeasonQuestReward container, int season, int tier) =>
        container.FindOfSeason(season, tier);

    /// <param name="tier">The points that the reward takes.</param>
    public static tc_racetrack_reward? GetValueOrDefault(this TableRacetrackReward container, int season, int tier) =>
        container.FindOfSeason(season, tier);

    public static tc_soul_reward? GetValueOrDefault(this TableSoulReward container, int season, int tier) =>
        container.FindOfSeason(season, tier);

    /// <summary>One reward for each number of points, the lowest first.</summary>
    public static IEnumerable<tc_racetrack_reward> GetValuesOrDefault(this TableRacetrackReward container, int season) =>
        container.MergeOfSeason(season, static row => row.season, static row => row.score);

    public static ItemInfo GetRewardOrDefault(this TableCrystalCrownReward container, int season) =>
        container.FindOfSeason(season) is { } row ? new ItemInfo(row.id_item, row.cnt) : ItemInfo.Empty;

    /// <summary>Whether the first to reach a number of crowns are honoured.</summary>
    public static bool IsEnableCrownRecordEvent(this TableFacade tableFacade, int season) =>
        tableFacade.GetTable<TableSeason>().GetValueOrDefault(season) is { crown_record: > 0 };

    /// <summary>Whether the best of the last season are honoured.</summary>
    public static bool IsEnablePrevRankEvent(this TableFacade tableFacade, int season) =>
        tableFacade.GetTable<TableSeason>().GetValueOrDefault(season) is { prev_rank: > 0 };

    /// <summary>Whether raids are held in this season.</summary>
    public static bool IsEnableSeasonRaid(this TableFacade tableFacade, int season) =>
        tableFacade.GetIntValueOrDefault("raid_active_period", 0) >= season;

    public static EEventBurstRewardType GetEventBurstType(this tc_event_burst? row) =>
        row?.reward_type switch
        {
            "gem" => EEventBurstRewardType.Gem,
            "gold" => EEventBurstRewardType.Gold,
            "soul" => EEventBurstRewardType.Soul,
            "crown" => EEventBurstRewardType.Crown,
            _ => EEventBurstRewardType.Undefined,
        };

    /// <summary>What battles bring beyond the usual for some days, as a number or a share, and how many do.</summary>
    public static TextSetter.Setter? GetDescriptionTextSetter(this tc_event_burst? row)
    {
        if (row is null)
            return null;
        if (row.reward_bp < 1)
            return setter => setter.SetTextFormat(row.sid_info, row.reward_cnt, row.cnt_max);

        return TextSetter.FromFormat(row.sid_info, Numerals.WriteShare(row.reward_bp / 10000.0, 2), row.cnt_max);
    }
}
