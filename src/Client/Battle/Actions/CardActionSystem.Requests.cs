namespace Vorn.Tiel.HostRender.System;

using global::System.Numerics;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;

/// <content>One unit acts on another: what is seen at once, and what is asked of the host.</content>
public sealed partial class CardActionSystem
{
    private const string CombineVFXId = "Combine_System";
    private const string CombineStrigoyVFXId = "FX_Strigoy_Bite_00";
    private const int StrigoyCardId = 14045;

    /// <returns>Whether it was asked of the host.</returns>
    public bool TryToAction(CellEntity selectedCell, CellEntity targetCell)
    {
        if (selectedCell == targetCell || !selectedCell.CanAction() || !targetCell.CanAction())
            return false;
        if (selectedCell.ConstCard == null)
        {
            HrLogger.e($"-76057|컴바인시에 Cell 정보를 얻어올 수 없음(index:{targetCell.CellIndex})");
            return false;
        }

        if (!CanAction(selectedCell, targetCell, worldObserver))
            return false;

        var (source, target) = (selectedCell.UnitEntity!, targetCell.UnitEntity!);
        var drag = GetDrag(selectedCell, targetCell);
        var isMasked = IsMasked(selectedCell, worldObserver);
        var isFrozen = source.CheckBuff(BuffType.Freeze, 0) || target.CheckBuff(BuffType.Freeze, 0);
        if (drag is ExchangingDrag && !isMasked && isFrozen)
        {
            systemMessage?.ShowMessage("ingame_freeze_msg");
            return false;
        }

        if (source.Id == target.Id || drag is CombineCard)
            vfxSystem?.Play(CombineVFXId, selectedCell.Position, FXExtraInfo.None);
        else if (
            drag is CopyCard
            && selectedCell.UnitData is { IsMasked: false }
            && source.Object.GetComponent<UnitAnimatorController>() is { } animator
        )
            animator.SetTrigger(AnimTrigger.ExpireAction, SetTriggerArg.None);

        var isJoining = !isMasked && drag.Joins;
        var star = GetResultStar(selectedCell, targetCell);
        CommonSFXDefines.Play(
            !isJoining ? "unit_swap"
                : star > 0 ? $"merge_{star}"
                : "merge",
            FXExtraInfo.FactionAlly
        );
        PlayStrigoyVfx(source, target, targetCell.Position);
        isAsked = false;
        SendCardActionPacket(selectedCell, targetCell);
        if (isJoining && isAsked)
            source.Join(target, isDragging.Value);
        return true;
    }

    /// <summary>One card bites whatever isn't like itself.</summary>
    public void PlayStrigoyVfx(UnitEntity src, UnitEntity tgt, Vector3 position)
    {
        if (src.Id == StrigoyCardId && src.UnitData is { IsMasked: false } && (src.Id != tgt.Id || src.Star != tgt.Star))
            vfxSystem?.Play(CombineStrigoyVFXId, position, FXExtraInfo.None);
    }

    /// <summary>Units wait until their tower stands again. After the battle nobody waits for that.</summary>
    private void RefuseForFallenTower(UnitEntity unit)
    {
        if (worldObserver.HostState.CurrentValue != GameState.Playing)
            return;

        unit.ShakeHead();
        CommonSFXDefines.Play("refuse", FXExtraInfo.FactionAlly);
        systemMessage?.ShowMessage("ingame_cooltime_msg");
    }

    /// <summary>The selected unit was dropped on one on which it can't act. Where nobody stands, the player has only changed their mind.</summary>
    private void Refuse(CellEntity target)
    {
        if (Selected is not { ConstCard: not null } source || source == target || target.CardId == 0)
            return;

        isRefused = true;
        if (!CanAction(source, target, worldObserver)) // otherwise it has been told already
            systemMessage?.ShowMessage(Explain(source, target, worldObserver));
    }

    public void SendCardActionPacket(CellEntity source, CellEntity target)
    {
        if (!worldObserver.CanAction(source.Faction))
            return;

        HrLogger.d($"Send Card Action {source.CellIndex} => {target.CellIndex}");
        isAsked = true;
        command.RequestCardAction(source.CellIndex, target.CellIndex);
    }
}
