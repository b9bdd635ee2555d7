namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

/// <summary>Wears other arms while it is awakened, and turns to whom it throws something back at.</summary>
public sealed class AthenaController()
    : ScheduleController<ScheduleReflectionAttack>(HostMsgType.ScheduleReflectionAttack, isForAnySide: true),
        IAwakenController
{
    private readonly ReactiveProperty<bool> awaken = new();

    public List<SceneObject> AwakenVFXList { get; init; } = [];

    public bool AwakenAttackOverride => false;

    private UnitAnimatorController? UnitAnimator => Unit?.GetController<UnitAnimatorController>();

    public override void OnAwake()
    {
        base.OnAwake();
        Always(awaken, UpdateAwaken);
    }

    public void OnAwaken(int awakenStartTick, int awakenEndTick)
    {
        UnitAnimator?.Animator?.SetTrigger(AnimTrigger.Skill);
        Light(true);
    }

    public void OnAim(UnitData unit, int projSn, TargetType atkTargetType, TargetType projTargetType) { }

    public void OnProjCreated(ProjectileEntity proj) { }

    public override void OnTick(int tick, IHREntity entity) => awaken.Value = Unit!.IsAwaken(tick);

    public override void End()
    {
        base.End();
        awaken.Value = false;
        Light(false);
    }

    protected override void OnSchedule(ScheduleReflectionAttack schedule)
    {
        if (schedule.SrcUnitUsn == Unit!.Usn && WorldObserver.FindCellByUsn(schedule.TgtUnitUsn) is { } struck)
            Unit.GetController<UnitLookAtController>()
                ?.LookAt(TargetType.Cell, struck.CellIndex, 0, HrUtility.GetOpponentFaction(Unit.Faction));
    }

    /// <summary>One that stands still takes on its new bearing at once.</summary>
    private void UpdateAwaken(bool isOn)
    {
        Light(isOn);
        if (UnitAnimator is not { } animator)
            return;

        animator.Animator?.SetBool(AnimTrigger.Awaken, isOn);
        if (animator.LastTrigger == AnimTrigger.Idle || animator.LastTrigger == 0)
            animator.SetTrigger(AnimTrigger.Idle, SetTriggerArg.Force | SetTriggerArg.ResetTriggers);
    }

    private void Light(bool isOn)
    {
        foreach (var part in AwakenVFXList)
            part.SetActive(isOn);
    }
}
