namespace Vorn.Tiel.Host.GameData;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What units, schedules and enhancements tell the rest of the battle. Handlers run at once, in the order in which they
/// subscribed.
/// </summary>
public sealed partial class BoardData
{
    public delegate void UnitDelegate(UnitData unit);

    public delegate void UnitNewDelegate(UnitData unit, int activeTick);

    public delegate void UnitAddStarDelegate(UnitData unit, int x2Bp, int star, UnitStateReason stateReason, int stateReasonArg);

    public delegate void UnitRemoveStarDelegate(UnitData unit, int atkCardLv, int failBp, int star);

    public delegate void UnitTransformDelegate(
        UnitData unit,
        int duration,
        int idCard,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    );

    public delegate void UnitPurpleHeartKingCombineDelegate(UnitData unit, int srcIdCard, int srcStar, bool retry);

    public delegate void ModifiedManaDelegate(int userId, int mana);

    public delegate void DispelledDelegate(UnitData unit, ConstProjectile constProj, bool fromOpponent);

    public delegate void ReflectionAttackDelegate(
        UnitData unit,
        ReflectionType reflectionType,
        int srcIdCard,
        int param1,
        int param2,
        int param3
    );

    public delegate void UnitReflectionAttackedDelegate(UnitData unit, ReflectionType reflectionType, int param1, int param2, int param3);

    public delegate void UnitBuffExpiredDelegate(UnitData unit, StateLocalData stateLocalData);

    public delegate void UnitGrowUpGuaranteeDelegate(UnitData unit, bool refineNextIdCard);

    public delegate void UnitExpireDelegate(UnitData unit, UnitStateReason stateReason);

    public delegate void BoardSummaryCreateDelegate(BoardSummary boardSummary);

    public delegate void CardSkillBeginDelegate(UnitData unit);

    public delegate void UnitActivateAction(UnitData unit, ActivateActionType activateActionType);

    public delegate void UnitDeactivateAction(UnitData unit, DeactivateActionType deactivateActionType);

    public delegate void KeikaMaskChangeIndexFailedDelegate(int keikaMaskId, int failedCellIndex);

    public delegate void CardEnhancementManaCheckDelegate(CardEnhancementData cardEnhancement);

    public delegate void ReportSchedule(BoardData boardData, HostMsgType hostMsgType, IMessage message);

    public delegate void UnitStarChangeDelegate(UnitData unit, int incStarCnt);

    public delegate void UnitMissedDelegate(ScheduleStarChangeTargetInstance stars);

    /// <summary>A unit took a new card, with its level and power.</summary>
    public event UnitNewDelegate? OnUnitNew;

    /// <summary>An aimed shot will not be fired.</summary>
    public event UnitDelegate? OnUnitCastingCancel;

    public event UnitDelegate? OnUnitJob;

    /// <summary>Stars are to be added; the rules do it.</summary>
    public event UnitAddStarDelegate? OnAddStar;

    /// <summary>Stars are to be taken; the rules do it.</summary>
    public event UnitRemoveStarDelegate? OnRemoveStar;

    /// <summary>A unit is to die; the rules do it.</summary>
    public event UnitDelegate? OnKillUnit;

    /// <summary>A unit is to become another; the rules do it.</summary>
    public event UnitTransformDelegate? OnTransform;

    public event UnitPurpleHeartKingCombineDelegate? OnPurpleHeartKingCombine;
    public event ModifiedManaDelegate? OnManaModifyEvent;
    public event DispelledDelegate? OnUnitDispelled;

    /// <summary>A shield threw an effect back at its source.</summary>
    public event ReflectionAttackDelegate? OnUnitReflectionAttack;

    /// <summary>An effect that was thrown back arrives.</summary>
    public event UnitReflectionAttackedDelegate? OnUnitReflectionAttacked;

    public event UnitDelegate? OnUnitFullStarAction;
    public event UnitBuffExpiredDelegate? OnUnitBuffExpired;
    public event UnitDelegate? OnUnitStarDownOverTime;
    public event UnitDelegate? OnUnitDeathOverTime;

    /// <summary>A growing unit is about to change for certain.</summary>
    public event UnitGrowUpGuaranteeDelegate? OnGrowUpGuarantee;

    public event UnitExpireDelegate? OnKeikaMaskUnitExpired;

    /// <summary>Handlers may read the summary, not keep it.</summary>
    public event BoardSummaryCreateDelegate? OnBoardSummaryCreate;

    public event CardSkillBeginDelegate? OnCardSkillBegin;
    public event UnitActivateAction? OnUnitActivateAction;
    public event UnitDeactivateAction? OnUnitDeactivateAction;
    public event KeikaMaskChangeIndexFailedDelegate? OnKeikaMaskChangeIndexFailed;

    /// <summary>On the host, every second of an enhancement that costs mana.</summary>
    public event CardEnhancementManaCheckDelegate? OnCardEnhancementManaCheck;

    /// <summary>A scheduled event that the rules carry out.</summary>
    public event ReportSchedule? OnHandleSchedule;

    /// <summary>On the host: stars that were planned for a unit found it gone or busy.</summary>
    public event UnitMissedDelegate? OnUnitMissed;

    public event UnitDelegate? OnShieldOnceExBroken;
    public event UnitStarChangeDelegate? OnUnitStarChange;

    /// <summary>Gives the unit its level and power before anybody hears of it.</summary>
    public void ReportUnitNew(UnitData unit, int activeTick)
    {
        var (level, power) = CardStats.GetStat(unit.IdCard);
        unit.SetStat(level, power);
        unit.OnRefresh();
        OnUnitNew?.Invoke(unit, activeTick);
    }

    public void ReportActivateAction(UnitData unit, ActivateActionType activateActionType) =>
        OnUnitActivateAction?.Invoke(unit, activateActionType);

    public void ReportUnitCastingCancel(UnitData unit) => OnUnitCastingCancel?.Invoke(unit);

    public void ReportJob(UnitData unit) => OnUnitJob?.Invoke(unit);

    public void ReportAddStar(UnitData unit, int x2Bp, int star, UnitStateReason stateReason, int stateReasonArg) =>
        OnAddStar?.Invoke(unit, x2Bp, star, stateReason, stateReasonArg);

    public void ReportRemoveStar(UnitData unit, int atkCardLv, int failBp, int star) => OnRemoveStar?.Invoke(unit, atkCardLv, failBp, star);

    public void ReportKillUnit(UnitData unit) => OnKillUnit?.Invoke(unit);

    public void ReportTransformUnit(
        UnitData unit,
        int duration,
        int idCard,
        UnitStateReasonTransformArg transformType,
        long transformArg2,
        long transformArg3,
        int source
    ) => OnTransform?.Invoke(unit, duration, idCard, transformType, transformArg2, transformArg3, source);

    public void ReportDispelledUnit(UnitData unit, ConstProjectile constProj, bool fromOpponent) =>
        OnUnitDispelled?.Invoke(unit, constProj, fromOpponent);

    public void ReportReflectionAttack(UnitData unit, ReflectionType reflectionType, int srcIdCard, int param1, int param2, int param3) =>
        OnUnitReflectionAttack?.Invoke(unit, reflectionType, srcIdCard, param1, param2, param3);

    public void ReportFullStarAction(UnitData unit) => OnUnitFullStarAction?.Invoke(unit);

    public void ReportUnitBuffExpired(UnitData unit, StateLocalData stateLocalData) => OnUnitBuffExpired?.Invoke(unit, stateLocalData);

    public void ReportStarDownOverTime(UnitData unit) => OnUnitStarDownOverTime?.Invoke(unit);

    public void ReportDeathOverTime(UnitData unit) => OnUnitDeathOverTime?.Invoke(unit);

    public void ReportGrowUpGuarantee(UnitData unit, bool refineNextIdCard) => OnGrowUpGuarantee?.Invoke(unit, refineNextIdCard);

    public void ReportKeikaMaskUnitExpired(UnitData unit, UnitStateReason stateReason) => OnKeikaMaskUnitExpired?.Invoke(unit, stateReason);

    public void ReportCardSkillBegin(UnitData unit) => OnCardSkillBegin?.Invoke(unit);

    public void ReportDeactivateAction(UnitData unit, DeactivateActionType deactivateActionType) =>
        OnUnitDeactivateAction?.Invoke(unit, deactivateActionType);

    public void ReportCardEnhancementManaCheck(CardEnhancementData cardEnhancement) => OnCardEnhancementManaCheck?.Invoke(cardEnhancement);

    /// <summary>Looks whether a unit is free for the stars that were planned for it, before they come.</summary>
    public void CheckMiss(UnitData unit, ScheduleStarChangeTargetInstance stars)
    {
        if (shared.HostMode && !GameRuleHelper.CanAddOrRemoveStar(unit, shared.Tick))
            OnUnitMissed?.Invoke(stars);
    }

    public void ReportShieldOnceExBroken(UnitData unit) => OnShieldOnceExBroken?.Invoke(unit);

    public void ReportStarChangeTargetInstance(UnitData unit, int incStarCnt) => OnUnitStarChange?.Invoke(unit, incStarCnt);
}
