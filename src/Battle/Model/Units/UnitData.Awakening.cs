namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;

/// <summary>For a time, a unit may be awake and do more. While it wakes it does nothing.</summary>
public sealed partial class UnitData
{
    /// <summary>When it was last woken.</summary>
    private int wokenTick;

    /// <summary>Ends an awakening. Who is not awake does not wake for it.</summary>
    public void StopAwake(int endTick)
    {
        if (AwakeEndTick == 0)
            return;

        AwakeEndTick = endTick;
        SaveLocalDataToSyncData();
    }

    /// <summary>Wakes the unit. One that is still awake at <paramref name="startTick"/> only stays so for longer.</summary>
    public void DoAwake(int startTick, int activeTick, int endTick, bool sync)
    {
        // It sleeps until it has grown.
        if (ReplaceActionType == ReplaceActionType.SuperGrowUpUnitInactiveUntil)
            return;

        wokenTick = shared.Tick;
        if (AwakeEndTick < startTick)
        {
            AwakeStartTick = startTick;
            AwakeActiveTick = activeTick;
            InactiveTick = startTick;
        }

        AwakeEndTick = Math.Max(endTick, AwakeEndTick);
        if (sync)
            SaveLocalDataToSyncData();
    }

    private void DropPassedAwakening(int tick)
    {
        if (IsDue(AwakeStartTick, tick))
            AwakeStartTick = 0;
        if (IsDue(AwakeActiveTick, tick))
        {
            AwakeActiveTick = 0;
            InactiveTick = 0;
        }

        if (IsDue(AwakeEndTick, tick))
            AwakeEndTick = 0;
    }

    /// <summary>A new unit of a card whose enhancement runs wakes with the others.</summary>
    private void JoinCardEnhancement(int tick)
    {
        if (Upper.GetCardEnhancements(IdCard) is not { Const.Type: CardEnhancementType.Awaken } enhancement)
            return;

        if (enhancement.IsRunning(tick) && enhancement.EndTick == 0)
        {
            DoAwake(tick + CardEnhancementData.SwitchDelay, tick + CardEnhancementData.AwakeDelay, int.MaxValue, true);
        }
        else if (AwakeEndTick == int.MaxValue)
        {
            AwakeEndTick = tick + CardEnhancementData.AwakeDelay - CardEnhancementData.SwitchDelay;
            SaveLocalDataToSyncData();
        }
    }
}
