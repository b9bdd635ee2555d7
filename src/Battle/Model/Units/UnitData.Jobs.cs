namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What a unit does besides attacking: timed jobs, card skills, and actions when its card comes or goes.</summary>
public sealed partial class UnitData
{
    /// <summary>The host counts the jobs that a unit may do. Sooner, clients ahead of it would do the next one without having heard.</summary>
    private const int ShortestJob = 500;

    /// <summary>When the next job falls; -1 without one.</summary>
    public int GetNextJobTick(int prevTick)
    {
        if (
            ConstCard is not { JobType: not JobType.None } card
            || HasBuffType(BuffType.Freeze)
            || card.JobMaxCount >= 1 && SuccessJobCount >= card.JobMaxCount
        )
            return -1;

        var next =
            LastJobTick <= CreateTick && card.JobInitTick >= 1
                ? CreateTick + card.JobInitTick
                : LastJobTick + Math.Max(JobInterval, ShortestJob);
        return Math.Max(next, prevTick + 1);
    }

    public void ProcessJob(int tick)
    {
        OnJob?.Invoke(this, ConstCard!);
        Upper.ReportJob(this);
        LastJobTick = tick;
    }

    /// <summary>Counts a job that succeeded, for cards whose jobs are limited.</summary>
    public void OnJobComplete()
    {
        if (UnitConstCard is not { UseSuccessJobCount: true })
            return;

        SuccessJobCount++;
        SaveLocalDataToSyncData();
    }

    public void CardSkillBegin()
    {
        if (HasBuffType(BuffType.Freeze))
            return;

        CancelAttack();
        ApplyBuffState(shared.Tick);
        AttackState = UnitAttackState.CardSkill;
        LastAttackTick = shared.Tick + cardSkillTime;
        Upper.ReportCardSkillBegin(this);
        OnCardSkill?.Invoke(this);
    }

    public void CardSkillEnd() => AttackState = UnitAttackState.Cooling;

    private void DoActivateAction()
    {
        if (ConstCard is not { } card)
            return;

        if (card.OnArrived != null && !StateReason.FilterActivateAction())
            card.OnArrived(this);
        if (card.ActivateAction.ActivateActionType != ActivateActionType.None)
            Upper.ReportActivateAction(this, card.ActivateAction.ActivateActionType);
    }

    private void DoDeactivateAction()
    {
        if (ConstCard != null)
            Upper.ReportDeactivateAction(this, ConstCard.DeactivateActionType);
    }
}
