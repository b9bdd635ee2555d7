namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// What happens when a unit is dragged onto another one of its board. The card of the dragged one, the source, has it. The host lets it happen,
/// players are shown beforehand where it may go, and computer players ask what it is good for.
/// </summary>
public abstract class Drag
{
    protected const string CannotCombine = "병합 할 수 없는 상태";
    private const int CardActionDelay = 300;

    /// <summary>From the moment a unit stands on its cell until it is weakened.</summary>
    private const int WeakenDelay = 100;

    /// <summary>By which views and statistics know a card. Who isn't asked for needs none.</summary>
    public virtual CardActionType Type => CardActionType.None;

    /// <summary>Whether the source is lost in the target. Others change places with it, or become like it.</summary>
    public virtual bool Joins => true;

    /// <summary>Whether the target's cell certainly has a star more afterwards.</summary>
    public virtual bool RaisesStar => false;

    /// <summary>What dragging one onto the other does: most cards merge with their like, whatever else they can do.</summary>
    public static Drag Between(UnitData source, UnitData target)
    {
        var drag = source.ConstCard!.Drag;
        return drag.Merges(source, target) ? CombineCard.Plain : drag;
    }

    /// <summary>On the host.</summary>
    public static void Run(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        var drag = Between(source, target);
        if (drag.Check(source, target) is { } refusal)
            throw refusal.ToException(source, target);

        drag.Act(rule, player, source, target);
    }

    /// <summary>Why cards or stars forbid it; null if they don't. Players are told before they let go.</summary>
    public abstract DragRefusal? Check(UnitData source, UnitData target);

    /// <summary>
    /// Plans what becomes of both units. Whether they are free just now is asked first: <see cref="Require"/> refuses while nothing has changed.
    /// </summary>
    protected abstract void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target);

    /// <summary>Whether these two merge as all cards do.</summary>
    protected virtual bool Merges(UnitData source, UnitData target) => source.IdCard == target.IdCard;

    /// <summary>For computer players: how many times as much the target is worth afterwards; null if another unit takes its place.</summary>
    public virtual float? GetStrengthening(ConstCard source) => null;

    /// <summary>For computer players: the stars of the unit that takes the target's place.</summary>
    public virtual int GetNewStar(ConstCard source, ConstCard target) => target.Star + 1;

    /// <summary>Whether computer players that look at every pair should reckon with this one.</summary>
    public virtual bool IsPromising(ConstCard source, ConstCard target) =>
        GetStrengthening(source) != null && source.Star == target.Star && source.Star < UnitData.MaxStar;

    protected static DragRefusal? RequireSameGroup(UnitData source, UnitData target, int code)
    {
        var group = source.ConstCard!.CombineGroup;
        return group != 0 && group != target.ConstCard!.CombineGroup
            ? new(DragRefusalKind.OtherGroup, "두 Unit 의 CombineGroup이 다름", code)
            : null;
    }

    protected static DragRefusal? RequireSameStar(UnitData source, UnitData target, int code) =>
        source.Star != target.Star ? new(DragRefusalKind.OtherStars, "두 Unit 의 별이 다름", code) : null;

    protected static void Require(bool allowed, string refusal, int code)
    {
        if (!allowed)
            throw new LogicException(refusal, code);
    }

    /// <summary>When the units of an action leave their cells.</summary>
    internal static int GetLeaveTick(BaseGameRule rule, PlayerData player) =>
        rule.CurrentTick + GameRuleHelper.PlayerCustomDelay(player, CardActionDelay);

    /// <summary>The source is used up by the action.</summary>
    protected static void Spend(
        UnitData source,
        UnitData target,
        int leaveTick,
        UnitStateReason reason,
        UnitStateReasonArg2 detail = UnitStateReasonArg2.None
    )
    {
        source.BeginChange();
        source.Retire(leaveTick);
        source.SetReason(reason, target.CellIndex, detail);
        source.OnChangeSyncData();
    }

    /// <summary>Some cards weaken what comes onto their cell.</summary>
    protected static void Weaken(BaseGameRule rule, UnitData source)
    {
        var card = source.ConstCard!;
        if (card.ActionTypeArg > 0)
            rule.SetUnitBuff(source, source.NextActiveTick + WeakenDelay, card.IdCard, BuffType.DebuffDmgDown, card.ActionTypeArg, 0);
    }

    /// <summary>Whether a unit that goes on elsewhere, or with other stars, is awake when it does.</summary>
    protected static UnitStateReasonArg2 GetAwakening(UnitData unit, int leaveTick) =>
        unit.IsAwaken(leaveTick + UnitData.NextActiveDelay) ? UnitStateReasonArg2.Awaken : UnitStateReasonArg2.None;
}
