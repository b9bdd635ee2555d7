namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.UI;

/// <content>
/// What the unit shows from moment to moment. Movements begin ahead of the change that they show, so that both come to their point
/// together.
/// </content>
public partial class UnitEntity
{
    /// <summary>So many ticks before a unit acts, or leaves, it is seen to arrive or go.</summary>
    private const int LeadTick = 300;

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (Data is not { } data)
            return;

        SetCycle(baseAttackCoolTime >= 1 ? data.AttackTotalTime : data.JobInterval);
        UpdateCountdowns(data);
        ChangeState(GetNextState(tick, data), force: false);
    }

    private void ChangeState(UnitState next, bool force)
    {
        var before = UnitState;
        if (before == next && !force)
            return;

        if (before == UnitState.None)
            Begin();
        hpBarVisible.Value = next is not (UnitState.Spawn or UnitState.Combine);
        foreach (var effect in ConditionalVFXs)
            if (effect.State == next)
                VFXPlayer?.Play(effect.VFXId, VFXPlayerParameter.FireForget);
        if (Data is { } data)
            animatorController?.OnChangeState(before, next, data.StateReason, data.StateReasonArg, data.StateReasonArg2);
        UnitState = next;
    }

    private UnitState GetNextState(int tick, UnitData data)
    {
        if (UnitState == UnitState.None)
            return GetFirstState(tick, data);
        if (UnitState == UnitState.Spawn && (data.IsActive() || data.ReplaceActionType == ReplaceActionType.SuperGrowUpUnitInactiveUntil))
            return UnitState.Idle;
        if (!UnitNewReceived)
            return UnitState;
        if (!IsExpire && Expires(tick, data))
            return UnitState.Expire;
        if (!IsCombine && data.ActiveTick < GetExpireTick() && GetLeavingState(tick, data) is not UnitState.None and var leaving)
            return leaving;

        return
            UnitState != UnitState.Job01
            && data.GetNextJobTick(tick) is > 0 and var jobTick
            && jobTick - tick < HrUtility.GetTickFromSeconds(JobDuration)
            ? UnitState.Job01
            : UnitState;
    }

    /// <summary>One that is late for its arrival waits for the host's news and then simply stands there.</summary>
    private UnitState GetFirstState(int tick, UnitData data)
    {
        if (UnitNewReceived && data.IsActive())
            return UnitState.Idle;
        if (tick >= ActiveTick)
            return UnitState.None;
        if (data.StateReason.IsSwitch())
            return UnitState.Switch;

        return tick >= ActiveTick - LeadTick ? UnitState.Spawn : UnitState.None;
    }

    private bool Expires(int tick, UnitData data)
    {
        var expireTick = GetExpireTick();
        if (!data.IsActive() || data.HasBuffType(BuffType.Freeze))
            return data.IdCard > 0
                && data.StateReason is UnitStateReason.CopySrc or UnitStateReason.SuperCopySrc
                && data.GetExpireTick() >= tickObserver.Tick;

        return ExpireActionTime > 0
            && data.ActiveTick < expireTick
            && data.StateReason is UnitStateReason.GrowUp or UnitStateReason.Decay
            && tick >= expireTick - HrUtility.GetTickFromSeconds(ExpireActionTime);
    }

    /// <summary>How it leaves by the reason that its data gives; none while it doesn't.</summary>
    private UnitState GetLeavingState(int tick, UnitData data)
    {
        var expireTick = GetExpireTick();
        var isSoon = tick >= expireTick - LeadTick;
        var isNow = isSoon && tick < expireTick;
        var record = data.GetSyncData();
        switch (data.StateReason)
        {
            case UnitStateReason.CombineSrc when isSoon:
                return UnitState.Combine;
            case UnitStateReason.CombineTgt when data.ConstCard is { HasCombineAction: true }:
                return UnitState.CombineAction;
            case UnitStateReason.CombineTgt when isSoon && data.ConstCard != null:
                CombineTarget = true;
                return UnitState.Combine;
            case UnitStateReason.IncreaseStarSrc or UnitStateReason.ChangeStarTeddySrc when isSoon:
                return UnitState.CombineIncreaseStar;
            case UnitStateReason.IncreaseStarX2Src when isSoon:
                return UnitState.CombineIncreaseX2Star;
            case UnitStateReason.RemoveStar when record.NextStar == 0:
                ShowNotice<FloatingUnitSkillBreakStar>();
                return UnitState.RemoveStarExpire;
            case UnitStateReason.RemoveStarX2 when record.NextStar == 0:
                ShowNotice<FloatingUnitSkillBreakStarX2>();
                return UnitState.RemoveStarExpire;
            case UnitStateReason.KillUnit when isNow:
                ShowNotice<FloatingUnitSkillHeadShot>();
                return UnitState.RemoveStarExpire;
            case UnitStateReason.StarDownOverTime or UnitStateReason.DeathOverTime:
                PlayEndVFX(data);
                return UnitState.Combine;
            case UnitStateReason.KeikaKillUnit when isNow:
                VFXPlayer?.Play(HostRenderConst.KeikaKillUnitVFX, VFXPlayerParameter.FireForget);
                return UnitState.RemoveStarExpire;
            case UnitStateReason.BelialKillUnit when isNow:
                VFXPlayer?.Play(HostRenderConst.BelialKillUnitVFX, VFXPlayerParameter.FireForget);
                return UnitState.RemoveStarExpire;
            case UnitStateReason.DecreaseStarAria when isNow:
                if (data.Star == 1)
                    VFXPlayer?.Play(HostRenderConst.DecreaseStarAriaVfx, VFXPlayerParameter.FireForget);
                return UnitState.RemoveStarExpire;
            default:
                return UnitState.None;
        }
    }
}
