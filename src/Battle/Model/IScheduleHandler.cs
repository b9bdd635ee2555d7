namespace Vorn.Tiel.Host.GameData;

/// <summary>An object that events can be addressed to.</summary>
public interface IScheduleHandler
{
    void HandleSchedule(ScheduleLocalData schedule);
}
