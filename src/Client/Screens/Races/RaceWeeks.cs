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
        int season = seasonModel.SeasonId.CurrentValue;
        return beginning < seasonModel.SeasonStartTime.CurrentValue
            ? TextSetter.FromFormat("racetrack_clan_reward_title_previous_end", season - 1)
            : TextSetter.FromFormat("racetrack_clan_reward_title_info", season, seasonModel.Week.CurrentValue - 1);
    }
}
