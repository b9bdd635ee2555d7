namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Delayed actions that the rule keeps to itself; no client hears of them.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>By tick, then in the order in which they were planned.</summary>
    private readonly FastSortedList<long, IGameRuleSchedule> localSchedules = new();
    private int lastSnSchedule;

    /// <summary>Plans an action, which says itself what it does.</summary>
    public void PushSchedule(int scheduleTick, IGameRuleSchedule schedule) =>
        localSchedules.Add(((long)scheduleTick << 32) + ++lastSnSchedule, schedule);

    protected void ProcessLocalSchedule(int currentTick)
    {
        while (localSchedules.Count > 0 && localSchedules.KeyAt(0) < (long)(currentTick + 1) << 32)
        {
            var schedule = localSchedules.ValueAt(0);
            localSchedules.RemoveAt(0);
            try
            {
                schedule.DoOnSchedule(this);
            }
            catch (Exception e)
            {
                GameData.LogScheduleFailure(e);
            }
        }
    }
}
