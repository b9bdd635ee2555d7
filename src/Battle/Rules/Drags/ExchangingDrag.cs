namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Two units trade places, and each stays itself. Frozen ones can't.</summary>
public abstract class ExchangingDrag : Drag
{
    private const string CannotSwitch = "위치교체 할 수 없는 상태";
    private const int SwitchBuffsDelay = 200;

    public sealed override bool Joins => false;

    protected static void RequireSwitch(BaseGameRule rule, UnitData source, UnitData target, int sourceCode, int targetCode)
    {
        Require(GameRuleHelper.CanSwitch(source, rule.CurrentTick), CannotSwitch, sourceCode);
        Require(GameRuleHelper.CanSwitch(target, rule.CurrentTick), CannotSwitch, targetCode);
    }

    /// <param name="rule">The host's.</param>
    /// <param name="player">Whose units they are.</param>
    /// <param name="source">The unit that was dragged.</param>
    /// <param name="target">The unit that it trades places with.</param>
    /// <param name="lostStars">What the way costs the source; it may not arrive at all.</param>
    /// <param name="targetReason">How clients show what happens on the target's cell.</param>
    protected static void SwitchCardCore(
        BaseGameRule rule,
        PlayerData player,
        UnitData source,
        UnitData target,
        int lostStars = 0,
        UnitStateReason targetReason = UnitStateReason.SwitchTgt
    )
    {
        var leaveTick = GetLeaveTick(rule, player);
        var strigoyCardKey = StrigoyStars.GetStrigoyCardKey(source, target);
        var (first, second) = (source.BeginChange(), target.BeginChange());
        (first.SameStarStoneRebirthCnt, second.SameStarStoneRebirthCnt) = (second.SameStarStoneRebirthCnt, first.SameStarStoneRebirthCnt);
        first.StrigoyCardKey = second.StrigoyCardKey = strigoyCardKey;

        TakeOver(source, target, target.Star, leaveTick);
        source.SetReason(UnitStateReason.SwitchSrc, target.CellIndex, GetAwakening(target, leaveTick));
        TakeOver(target, source, source.Star - lostStars, leaveTick);
        target.SetReason(targetReason, source.CellIndex, GetAwakening(source, leaveTick));
        source.OnChangeSyncData();
        target.OnChangeSyncData();
        rule.SetSchedule(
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
