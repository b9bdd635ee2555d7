namespace Vorn.Tiel.Model;

using Vorn.Tiel.UI;

/// <summary>Keeps battles from beginning in one season and ending in the next.</summary>
public interface ISeasonMaintenanceProcessor
{
    /// <summary>Tells the player when not.</summary>
    bool CanPlayBattle();
}

/// <inheritdoc cref="ISeasonMaintenanceProcessor"/>
public sealed class SeasonMaintenanceProcessor(ISeasonModel seasonModel, ITimeModel timeModel, ISystemMessage? systemMessage = null)
    : ISeasonMaintenanceProcessor
{
    /// <summary>Seconds before the change of seasons.</summary>
    private const int BeforeTime = 10;
    private const int AfterTime = 10;

    public bool CanPlayBattle()
    {
        var (start, end, now) = (
            seasonModel.SeasonStartTime.CurrentValue,
            seasonModel.SeasonEndTime.CurrentValue,
            timeModel.GetServerUnixTimestamp()
        );
        var change = end - BeforeTime < now ? end : start;
        if (change == start && now >= start + AfterTime)
            return true;

        systemMessage?.ShowMessageFormat("season_change_info_msg", change + AfterTime - now);
        return false;
    }
}
