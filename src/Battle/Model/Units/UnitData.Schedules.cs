namespace Vorn.Tiel.Host.GameData;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Events planned for the unit on this cell.</summary>
public sealed partial class UnitData
{
    void IScheduleHandler.HandleSchedule(ScheduleLocalData schedule)
    {
        switch (schedule.EventObj)
        {
            case ScheduleAddStrigoyStar add:
                StrigoyStars.AddStrigoyStar(this, add.Star);
                // The buffs of tower and opponent come with the second pass of a whole refresh.
                shared.DirtyUnit = true;
                break;
            case ScheduleDispell:
                ClearDebuffState();
                break;
            case ScheduleExpireAction:
                break;
            case ScheduleMasteryVfx vfx:
                OnMasteryVFX?.Invoke((MasteryBuffKey)vfx.BuffKey, vfx.Arg1);
                break;
            case ScheduleRuneCombineActionHeadShot or ScheduleSniperQueenKillUnit:
                if (CheckUnitStateForKillUnit())
                    Upper.ReportKillUnit(this);
                break;
            case ScheduleSetUnitBuff buff:
                if (IdCard != 0)
                    AddBuffState(
                        (BuffType)buff.BuffType,
                        buff.BuffValue,
                        buff.SrcIdCard,
                        shared.Tick,
                        buff.BuffDuration,
                        buff.IgnoreShield > 0
                    );
                break;
            case ScheduleSniperQueenReduceStar:
                if (IdCard > 0 && CheckShieldForRemoveStar(0, 0, 1) && CanAction())
                    Upper.ReportRemoveStar(this, 0, 0, 1);
                break;
            case ScheduleStarChangeTargetInstance change:
                if (change.IncStarCnt > 0)
                    Upper.CheckMiss(this, change);
                if (IdCard >= 1 && (change.TargetInstanceId == 0 || change.TargetInstanceId == InstanceId))
                    Upper.ReportStarChangeTargetInstance(this, change.IncStarCnt);
                break;
            case ScheduleStarUpOnCell starUp:
                Upper.ReportAddStar(this, 0, starUp.StarCount, UnitStateReason.StarUpOnCell, starUp.StarCount);
                break;
            default:
                HostLogger.Log(LogLevel.Warning, $"Unhandled schedule message type. ({schedule.EventType})");
                break;
        }
    }
}
