namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Shows the mask that its tower has put on the unit, until it moves on to another.</summary>
public sealed class KeikaMaskController() : ScheduleController<ScheduleKeikaMaskChangeIndex>(HostMsgType.ScheduleKeikaMaskChangeIndex)
{
    private const string MaskVfxId = "KeikaMask";
    private const string MaskMaxVfxId = "KeikaMaskMax";

    private readonly ReactiveProperty<int> keikaMaskId = new();

    /// <summary>The same sign as beside the tower: who wears it merges with nobody.</summary>
    public SceneObject? Badge { get; init; }

    public override void Begin()
    {
        base.Begin();
        if (WorldObserver.GetSpecialLogicType(Unit!.Faction).HasFlag(SpecialLogicType.KeikaMask))
            UntilEnd(keikaMaskId, Show);
    }

    public override void OnTick(int tick, IHREntity entity) => keikaMaskId.Value = Data?.KeikaMaskId ?? 0;

    public override void End()
    {
        keikaMaskId.Value = 0;
        base.End();
    }

    /// <summary>The mask goes before the unit's data says so.</summary>
    protected override void OnSchedule(ScheduleKeikaMaskChangeIndex schedule)
    {
        if (
            schedule.KeikaMaskId == Data?.KeikaMaskId
            && schedule.PrevCellIndex == Unit!.Cell?.CellIndex
            && schedule.NextCellIndex != schedule.PrevCellIndex
        )
            Hide();
    }

    private void Show(int maskId)
    {
        Hide();
        if (
            maskId < 1
            || WorldObserver.GetTower(Unit!.Faction) is not { TowerData: { } data, ConstCard: { } card }
            || data.GetKeikaMask(maskId) is not { } mask
        )
            return;

        Badge?.SetActive(true);
        Hold(mask.Level < card.KeikaMaskMaxLevel ? MaskVfxId : MaskMaxVfxId, true);
        Play(HostRenderConst.KeikaCombinedVFX);
    }

    private void Hide()
    {
        Badge?.SetActive(false);
        Hold(MaskVfxId, false);
        Hold(MaskMaxVfxId, false);
    }
}
