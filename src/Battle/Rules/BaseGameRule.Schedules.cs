namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Delayed actions that the rule keeps to itself; no client hears of them.</summary>
public abstract partial class BaseGameRule
{
    private readonly FastSortedList<long, GameRuleScheduleData> localSchedules = new();
    private int lastSnSchedule;

    public delegate void ScheduleDelegate(GameRuleScheduleData schedule);

    /// <summary>After an action ran.</summary>
    public event ScheduleDelegate? OnSchedule;

    /// <summary>Plans an action; its payload says what it is.</summary>
    public void PushSchedule(int scheduleTick, IGameRuleSchedule schedule)
    {
        var entry = new GameRuleScheduleData(++lastSnSchedule, scheduleTick, schedule);
        localSchedules.Add(entry.GetSortKey(), entry);
    }

    protected void ProcessLocalSchedule(int currentTick)
    {
        while (localSchedules.Count > 0 && localSchedules.KeyAt(0) < GameRuleScheduleData.TimeToSortKey(currentTick + 1))
        {
            var schedule = localSchedules.ValueAt(0);
            localSchedules.RemoveAt(0);
            try
            {
                schedule.EventObj.DoOnSchedule(this);
                OnSchedule?.Invoke(schedule);
            }
            catch (Exception e)
            {
                GameData.LogScheduleFailure(e);
            }
        }
    }
}
