namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What a unit does besides attacking: timed jobs, card skills, and actions when its card comes or goes.</summary>
public sealed partial class UnitData
{
    /// <summary>When the next job falls; -1 without one.</summary>
    public int GetNextJobTick(int prevTick) =>
        ConstCard is not { } card || card.JobType == JobType.None ? -1 : throw new NotImplementedException();

    public void ProcessJob(int tick)
    {
        OnJob?.Invoke(this, ConstCard!);
        Upper.ReportJob(this);
        LastJobTick = tick;
    }

    /// <summary>Counts a job that succeeded, for cards whose jobs are limited.</summary>
    public void OnJobComplete() => throw new NotImplementedException();

    public void CardSkillBegin() => throw new NotImplementedException();

    public void CardSkillEnd() => AttackState = UnitAttackState.Cooling;

    private void DoActivateAction()
    {
        if (ConstCard is { } card && card.ActivateAction.ActivateActionType != ActivateActionType.None)
            throw new NotImplementedException();
    }

    private void DoDeactivateAction()
    {
        if (ConstCard != null)
            Upper.ReportDeactivateAction(this, ConstCard.DeactivateActionType);
    }
}
