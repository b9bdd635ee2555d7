namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>
/// What the host has planned for the board: things that fly between cells so that they arrive in time, and marks that announce it.
/// </content>
public partial class BoardEntity
{
    /// <summary>So many ticks before a star comes down its effect begins.</summary>
    private const int FallTick = 300;
    private const int LeastManaFlightTick = 400;
    private const int LeastNoticeFlightTick = 100;
    private const int HourGlassCardId = 4009;

    [Inject]
    private ITickObserver tickObserver = null!;

    protected override void OnTimeLineEvent(IHREntityEvent entityEvent)
    {
        base.OnTimeLineEvent(entityEvent);
        switch (entityEvent)
        {
            case HREntityEventParam<int, int> { EventType: EntityEventType.ScheduleAddBoardLogicBuffScoreVfx } score:
                var id = $"{HostRenderConst.ScheduleAddBoardLogicBuffScoreVfxIdPrefix}{Math.Clamp(score.Param2, 1, 7):00}";
                PlayOnCell(score.Param1, id);
                break;
            case HREntityEventParam<int, int> { EventType: EntityEventType.ScheduleForecastVFX } forecast:
                PlayUnitForecast(forecast.Param2, forecast.Param1);
                break;
            case HREntityEventParam<int> { EventType: EntityEventType.StarUpOnCellVfx } star:
                PlayOnCell(star.Param1, HostRenderConst.ItemStarShowerFall);
                break;
        }
    }

    private static Vector3 GetAnchorPosition(CellEntity cell, AnchorType anchor) =>
        cell.UnitEntity?.GetAnchorNode(anchor, 0).Transform.Position ?? cell.Position;

    private void ShowSchedule(ScheduleData schedule)
    {
        var tick = schedule.ScheduleTick;
        switch (SyncDataUtils.Create((HostMsgType)schedule.EventType, schedule.EventData))
        {
            case ScheduleModifyMana mana:
                var robbed = worldObserver.FindCell(mana.CellIndex, HrUtility.GetOpponentFaction(Faction));
                if (robbed != null && worldObserver.GetTower(Faction) is { } tower)
                    Shoot(
                        HostRenderConst.ProjectileIdModifyMana,
                        robbed.Position,
                        tower.GetAnchorNode(AnchorType.Hit, 0).Transform.Position,
                        0,
                        Math.Max(tick - FallTick, LeastManaFlightTick)
                    );
                break;
            case ScheduleReflectionAttack reflection:
                ShootReflectionProj(tick, reflection).FireAndForget();
                break;
            case ScheduleNotify { NotifyType: (int)NotifyType.NotifySummonUnit } notice:
                var soon = tickObserver.Tick + LeastNoticeFlightTick;
                ShootNotifyProj(Math.Max(tick - HrUtility.GetTickFromSeconds(0.5f), soon), notice).FireAndForget();
                break;
            case ScheduleSpreadToken token:
                PlayUnitForecast(token.CellIndex, token.IdCard);
                if (FindCell(token.CellIndex)?.UnitEntity is { } giver)
                    floatingPresenterFactory.ShowFloatingUI<FloatingUnitTokenCombine, int>(
                        giver.Transform,
                        giver.FloatingUIOffset,
                        token.Token,
                        giver.ExtraInfo
                    );
                break;
            case ScheduleExpireAction { ExpireActionType: (int)ExpireActionType.ManaBurn } burn:
                if (FindCell(burn.CellIndex)?.UnitEntity is { } burning)
                    floatingPresenterFactory.ShowFloatingUI<TowerManaObtainPresenter, int>(
                        burning.Transform,
                        burning.FloatingUIOffset,
                        -burn.ExpireActionArg,
                        burning.ExtraInfo
                    );
                break;
            case ScheduleBuffUnitOnBoard buff:
                Plan(EntityEventType.ScheduleForecastVFX, tick - buff.ForecastTick, buff.SrcIdCard, buff.SrcCellIndex);
                break;
            case ScheduleStarUpOnCell star:
                PlayOnCell(star.CellIndex, HostRenderConst.ItemStarShowerLocation);
                this.AddTimeLineEvent(
                    new HREntityEventParam<int>
                    {
                        EventType = EntityEventType.StarUpOnCellVfx,
                        Tick = tick - FallTick,
                        Param1 = star.CellIndex,
                    }
                );
                break;
            case ScheduleKeikaMaskChangeIndex mask:
                ShowMaskMove(mask, tick);
                break;
            case ScheduleSummonPresenter summon:
                ShowSummonPresenter(summon, tick);
                break;
            case ScheduleAddBoardLogicBuffScore { IdCard: HostRenderConst.ScheduleAddBoardLogicBuffScoreVfxCardId } score:
                Plan(EntityEventType.ScheduleAddBoardLogicBuffScoreVfx, tick - FallTick, score.ExtraData, score.BoardLogicBuffScore);
                break;
            case ScheduleSetUnitBuff { SrcIdCard: HourGlassCardId } buff:
                worldObserver
                    .FindUnit(buff.CellIndex, Faction)
                    ?.AddTimeLineEvent(new HREntityEvent { EventType = EntityEventType.VfxHourGrassHit, Tick = tick });
                break;
            case ScheduleAriaStar aria:
                ShootAriaProj(aria.SrcCellUsn, aria.EndCellUsn01, aria.EndCellActionTick01 + FallTick);
                ShootAriaProj(aria.SrcCellUsn, aria.EndCellUsn02, aria.EndCellActionTick02 + FallTick);
                break;
        }
    }

    private void Plan(EntityEventType eventType, int tick, int param1, int param2) =>
        this.AddTimeLineEvent(
            new HREntityEventParam<int, int>
            {
                EventType = eventType,
                Tick = tick,
                Param1 = param1,
                Param2 = param2,
            }
        );

    private void PlayOnCell(int cellIndex, string vfxId)
    {
        if (BoardViewData.GetCellViewData(cellIndex, out var view))
            view.Object.GetComponent<VFXPlayer>()?.Play(vfxId, VFXPlayerParameter.Empty);
    }

    private void PlayUnitForecast(int cellIndex, int cardId)
    {
        var (x, y) = BoardData.CellIndexToXyIndex(cellIndex);
        BoardViewData.PlayUnitForecastVFXColumn(x, cardId);
        BoardViewData.PlayUnitForecastVFXRow(y, cardId);
    }

    private void ShowMaskMove(ScheduleKeikaMaskChangeIndex mask, int tick)
    {
        if ((KeikaMaskChangeIndexReason)mask.Reason is not (KeikaMaskChangeIndexReason.Redistributed or KeikaMaskChangeIndexReason.Expire))
            return;

        var previous = FindCell(mask.PrevCellIndex);
        if (previous != null && FindCell(mask.NextCellIndex) is { } next)
            Shoot(HostRenderConst.ProjectileIdKeikaMaskChangeIndex, previous.Position, GetAnchorPosition(next, AnchorType.Hit), 0, tick);
        previous?.UnitEntity?.VFXPlayer?.Stop(HostRenderConst.keikaMaskVfxId);
        previous?.UnitEntity?.VFXPlayer?.Stop(HostRenderConst.keikaMaskMaxVfxId);
    }

    private void ShowSummonPresenter(ScheduleSummonPresenter summon, int tick)
    {
        var sourceSide = summon.FromOpponent != 0 ? HrUtility.GetOpponentFaction(Faction) : Faction;
        if (worldObserver.FindCell(summon.SrcCellIndex, sourceSide) is not { } source || FindCell(summon.TgtCellIndex) is not { } target)
            return;

        Shoot(summon.ProjId, GetAnchorPosition(source, AnchorType.Head), target.Position, summon.ShotTick, tick);
        source.UnitEntity?.GetController<UnitLookAtController>()?.LookAt(TargetType.Cell, target.CellIndex, 0, target.Faction);
    }

    private void ShootAriaProj(int srcUsn, int tgtUsn, int hitTick)
    {
        if (
            srcUsn == 0
            || tgtUsn == 0
            || worldObserver.FindCellByUsn(srcUsn) is not { } source
            || worldObserver.FindCellByUsn(tgtUsn) is not { } target
        )
            return;

        var raised = new Vector3(0, 0.5f, 0);
        Create(HostRenderConst.AriaCombineProjectileId, source.Position + raised, target.Position + raised, 0, hitTick, 0, FactionType.Ally)
            .FireAndForget();
    }

    private async Task ShootReflectionProj(int tick, ScheduleReflectionAttack reflection)
    {
        if (
            worldObserver.FindCellByUsn(reflection.SrcUnitUsn) is not { } source
            || worldObserver.FindCellByUsn(reflection.TgtUnitUsn) is not { } target
        )
            return;

        var (start, end) = (GetAnchorPosition(source, AnchorType.Shoot), GetAnchorPosition(target, AnchorType.Hit));
        var foreNoticeTick = tick - HostRenderConst.ReflectionProjForeNoticeTick;
        if (await Create(reflection.ProjId, start, end, reflection.ShotTick, tick, foreNoticeTick, Faction) is not { } projectile)
            return;

        if (source.UnitEntity is { } unit)
            foreach (var component in projectile.Object.Components)
                if (component is VFXProvider { VFXProviderType: VFXProviderType.ReflectionShoot } provider)
                    provider.Play(unit.Object);
        projectile.SetForeNoticeTargetCell(target);
    }

    private async Task ShootNotifyProj(int tick, ScheduleNotify notice)
    {
        if (notice.ProjId == 0)
        {
            HrLogger.e($"proj notify need proj id - notify-type:{notice.NotifyType}");
            return;
        }

        if (FindCell(notice.Arg1) is not { } source || FindCell(notice.Arg2) is not { } target)
            return;

        var now = worldObserver.TickValue.CurrentValue;
        var (start, end) = (GetAnchorPosition(source, AnchorType.Shoot), GetAnchorPosition(target, AnchorType.Hit));
        if (await Create(notice.ProjId, start, end, now, tick, now, Faction) is { } projectile)
            projectile.SetForeNoticeTargetCell(target);
    }

    private void Shoot(int projId, Vector3 start, Vector3 end, int shotTick, int hitTick) =>
        Create(projId, start, end, shotTick, hitTick, 0, Faction).FireAndForget();

    /// <summary>These are shown however many others fly.</summary>
    private Task<ProjectileEntity?> Create(
        int projId,
        Vector3 start,
        Vector3 end,
        int shotTick,
        int hitTick,
        int foreNoticeTick,
        FactionType faction
    ) =>
        worldObserver.ProjectileFactory.CreateProjectileWithTick(
            projId,
            start,
            end,
            shotTick,
            hitTick,
            foreNoticeTick,
            null,
            null,
            faction,
            true
        );
}
