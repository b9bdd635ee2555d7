namespace Vorn.Tiel.Host.Host;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Two units trade places, and each stays itself.</summary>
public sealed partial class Host
{
    private const string CannotSwitch = "위치교체 할 수 없는 상태";
    private const int SwitchBuffsDelay = 200;

    private void SwitchCard(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        Require(source.Star == target.Star, DifferentStars, -75040);
        RequireSwitch(source, target, -75041, -75042);
        SwitchCardCore(player, source, target);
    }

    /// <summary>Semele may go anywhere, at the price of a star, and weakens the unit that makes room for her.</summary>
    private void SwitchSemele(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard == target.IdCard)
        {
            CombineCard(player, source, target);
            return;
        }

        RequireSwitch(source, target, -75181, -75182);
        SwitchCardCore(player, source, target, 1, UnitStateReason.SwitchTgtSemele);
        Weaken(source, source);
    }

    private void CombineYamiBuff(PlayerData player, UnitData source, UnitData target)
    {
        if (source.IdCard != target.IdCard || source.Star == target.Star)
        {
            CombineCard(player, source, target);
            return;
        }

        RequireSwitch(source, target, -75466, -75467);
        SwitchCardCore(player, source, target);
    }

    /// <summary>The joker trades places for a star, unless it meets its equal.</summary>
    private void CombineGeguteChamp(PlayerData player, UnitData source, UnitData target)
    {
        RequireSameGroup(source, target, -75469);
        if (source.UniqueProperty != Faces.Joker || target.UniqueProperty == Faces.Joker && source.Star == target.Star)
        {
            CombineCard(player, source, target);
            return;
        }

        RequireSwitch(source, target, -75470, -75471);
        SwitchCardCore(player, source, target, 1);
    }

    /// <summary>The skill of Gegute's card: one of her units comes again as the joker.</summary>
    private bool ChangeGeguteChampToJoker(PlayerData player, int idCard, int targetCellIndex)
    {
        if (player.World.Board.GetCells(targetCellIndex) is not { } unit || !GameRuleHelper.CanChangeGeguteChampToJoker(unit, shared.Tick))
            return false;

        if (unit.IdCard != idCard)
        {
            HostLogger.Log(LogLevel.Debug, $"Change GeguteChamp To Joker Fail. idCard:{idCard}, tgtUnit.IdCard:{unit.IdCard}");
            return false;
        }

        var leaveTick = GetLeaveTick(player);
        unit.BeginChange();
        unit.Leave(leaveTick);
        unit.SetNext(idCard, unit.Star, leaveTick + UnitData.NextActiveDelay);
        unit.Carry(unit, UnitTraits.Same & ~(UnitTraits.CreateTick | UnitTraits.Growth));
        unit.GetSyncData().NextUniqueProperty = Faces.Joker;
        unit.SetReason(UnitStateReason.ChangeGeguteChampToJoker);
        unit.OnChangeSyncData();
        return true;
    }

    private void RequireSwitch(UnitData source, UnitData target, int sourceCode, int targetCode)
    {
        Require(GameRuleHelper.CanSwitch(source, shared.Tick), CannotSwitch, sourceCode);
        Require(GameRuleHelper.CanSwitch(target, shared.Tick), CannotSwitch, targetCode);
    }

    /// <param name="player">Whose units they are.</param>
    /// <param name="source">The unit that was dragged.</param>
    /// <param name="target">The unit that it trades places with.</param>
    /// <param name="lostStars">What the way costs the source; it may not arrive at all.</param>
    /// <param name="targetReason">How clients show what happens on the target's cell.</param>
    private void SwitchCardCore(
        PlayerData player,
        UnitData source,
        UnitData target,
        int lostStars = 0,
        UnitStateReason targetReason = UnitStateReason.SwitchTgt
    )
    {
        var leaveTick = GetLeaveTick(player);
        var strigoyCardKey = StrigoyStars.GetStrigoyCardKey(source, target);
        var (first, second) = (source.BeginChange(), target.BeginChange());
        (first.SameStarStoneRebirthCnt, second.SameStarStoneRebirthCnt) = (second.SameStarStoneRebirthCnt, first.SameStarStoneRebirthCnt);
        first.StrigoyCardKey = second.StrigoyCardKey = strigoyCardKey;

        TakeOver(source, target, target.Star, leaveTick);
        source.SetReason(UnitStateReason.SwitchSrc, target.CellIndex, GetAwakening(player, target));
        TakeOver(target, source, source.Star - lostStars, leaveTick);
        target.SetReason(targetReason, source.CellIndex, GetAwakening(player, source));
        source.OnChangeSyncData();
        target.OnChangeSyncData();
        gameData.PushSchedule(
            leaveTick + SwitchBuffsDelay,
            player.World.Board.Usn,
            ScheduleType.Board,
            new ScheduleSwitchBuffState { CellIndex1 = source.CellIndex, CellIndex2 = target.CellIndex }
        );
    }

    /// <summary>A unit comes onto the cell of another; without a star it is lost on the way.</summary>
    private static void TakeOver(UnitData unit, UnitData from, int star, int leaveTick)
    {
        unit.Retire(leaveTick);
        if (star < 1)
            return;

        unit.SetNext(from.IdCard, star, leaveTick + UnitData.NextActiveDelay);
        unit.Carry(from, UnitTraits.Same | UnitTraits.LastShot);
    }
}
