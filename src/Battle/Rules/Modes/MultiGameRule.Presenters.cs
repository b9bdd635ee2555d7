namespace Vorn.Tiel.Host.GameRule;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// Presenters that a combination throws onto a board: a helpful one while the card's enhancement runs, else one that takes the
/// opponent a cell. Where a unit stands by the time it lands, it turns into a buff.
/// </summary>
public abstract partial class MultiGameRule
{
    protected override void OnBoardHandleScheduleMessage(int idUser, BoardData board, HostMsgType type, IMessage message)
    {
        if (message is not ScheduleSummonPresenter presenter)
            return;

        var player = GetPlayer(idUser)!;
        if (player.World.Board.GetCells(presenter.TgtCellIndex) is not { } unit)
            throw new LogicException(
                $"OnBoardHandleScheduleMessage - type:{type}, cell_index:{presenter.TgtCellIndex} failed to find cell",
                -75449
            );

        // Clients may still see a unit that has only just left.
        if (unit.IsEmpty() && UnitData.IsEmpty(unit.GetSyncData(), CurrentTick - GameData.StepTick))
        {
            var activeTick = CurrentTick + UnitData.NextActiveDelay;
            SummonCardByCard(player, unit.CellIndex, presenter.SummonIdCard, presenter.Star, activeTick, presenter.SummonerIdCard);
            return;
        }

        var card = ConstCard.GetData(RuleType, presenter.SummonIdCard, ConstCard.DefaultLv, presenter.Star)!;
        BuffOnCrossArea(
            CurrentTick,
            idUser,
            500,
            unit.CellIndex,
            card.IdCard,
            card.GrowUpGuaranteeBuffType,
            card.GrowUpGuaranteeBuffValue,
            card.GrowUpGuaranteeActionArg
        );
    }

    private void CombineAction_SummonPresenter(PlayerData player, UnitData? srcUnit, UnitData tgtUnit)
    {
        var card = tgtUnit.ConstCard!;
        var action = card.CombineAction;
        var star = srcUnit == null ? tgtUnit.Star : (srcUnit.Star + tgtUnit.Star + 1) / 2;
        var board = player.World.Board;
        BoardScores.ScorePresenter(this, tgtUnit, star, CurrentTick + MinScheduleTick);

        var shotTick = GetShotTick(tgtUnit);
        var helps = board.GetCardEnhancements(card.IdCard) is { } enhancement && enhancement.IsRunning(shotTick);
        var target = (helps ? player : GetOpPlayer(player.IdUser)!).World.Board;
        GameData.PushSchedule(
            Math.Max(shotTick + action.ProjDuration, CurrentTick + MinScheduleTick),
            target.Usn,
            ScheduleType.Board,
            new ScheduleSummonPresenter
            {
                SrcCellIndex = tgtUnit.CellIndex,
                TgtCellIndex = SelectLanding(target, srcUnit),
                ShotTick = shotTick,
                Star = star,
                SummonIdCard =
                    helps || RuleType.IsCoopType()
                        ? ConstCommon.davi_champ_angel_presenter_card_id
                        : ConstCommon.davi_champ_doroz_presenter_card_id,
                SummonerIdCard = card.IdCard,
                ProjId = (helps ? action.Projectile : action.Projectile02).IdProj,
                FromOpponent = helps ? 0 : 1,
            }
        );
    }

    /// <summary>An empty cell; on a full board that of the source, or any.</summary>
    private int SelectLanding(BoardData board, UnitData? srcUnit)
    {
        var cell = board.SelectEmptyUnitIndex(HostRandom);
        return cell != BoardData.NoCell ? cell : srcUnit?.CellIndex ?? HostRandom.Next(0, BoardData.CellCount);
    }
}
