namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>What the weeks of the race are called.</summary>
internal static class RaceWeeks
{
    /// <summary>The last week, which may have been the end of the last season.</summary>
    /// <param name="beginning">When the week began.</param>
    public static TextSetter.Setter FromPastWeek(ISeasonModel seasonModel, int beginning)
    {
        var (season, lastWeek) = (seasonModel.SeasonId.CurrentValue, seasonModel.Week.CurrentValue - 1);
        if (season > 1 && beginning < seasonModel.SeasonStartTime.CurrentValue)
            return TextSetter.FromFormat("racetrack_clan_reward_title_previous_end", season - 1);

        // before the first week of all there was none
        return lastWeek > 0 ? TextSetter.FromFormat("racetrack_clan_reward_title_info", season, lastWeek) : TextSetter.FromRawText("");
    }
}
