namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;

/// <summary>For a time, a unit may be awake and do more. While it wakes it does nothing.</summary>
public sealed partial class UnitData
{
    /// <summary>When it was last woken.</summary>
    private int wokenTick;

    /// <summary>
    /// When an awakening ends shortly before the next begins. The record knows only of the next, but clients that are ahead may be past
    /// that end before they hear of it.
    /// </summary>
    private int earlierAwakeEndTick;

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
            earlierAwakeEndTick = AwakeEndTick;
            AwakeStartTick = startTick;
            AwakeActiveTick = activeTick;
            InactiveTick = startTick;
        }

        AwakeEndTick = Math.Max(endTick, AwakeEndTick);
        if (sync)
            SaveLocalDataToSyncData();
    }

    public bool IsAwaken(int tick)
    {
        if (ConstCard is not { } card)
            return false;
        if (card.AttackCountAwaken != 0)
            return SnAttack % card.AttackCountAwaken == card.AttackCountAwaken - 1;

        return tick < earlierAwakeEndTick || (AwakeStartTick == 0 || tick >= AwakeStartTick) && AwakeEndTick != 0 && tick < AwakeEndTick;
    }

    private void UpdateAwakening(int tick)
    {
        if (IsDue(earlierAwakeEndTick, tick))
        {
            FallAsleep(tick);
            earlierAwakeEndTick = 0;
        }

        if (IsDue(AwakeStartTick, tick))
        {
            if (lastUpdateTick < tick)
            {
                CancelAttack();
                AttackState = UnitAttackState.Cooling;
                OnAwaken?.Invoke(this, AwakeStartTick, AwakeEndTick);
            }

            AwakeStartTick = 0;
        }
        else if (IsDue(AwakeActiveTick, tick))
        {
            InactiveTick = 0;
            AwakeActiveTick = 0;
        }
        else if (IsDue(AwakeEndTick, tick))
        {
            FallAsleep(tick);
            AwakeEndTick = 0;
        }
    }

    private void FallAsleep(int tick)
    {
        if (lastUpdateTick >= tick)
            return;

        CancelAttack();
        AttackState = UnitAttackState.Cooling;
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
}
