namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>One of the card's own gains a star, stays what it is, and begins its growth anew.</summary>
public sealed class IncreaseOwl : StarDrag
{
    public override CardActionType Type => CardActionType.IncreaseOwl;
    public override bool RaisesStar => true;

    public override DragRefusal? Check(UnitData source, UnitData target) =>
        RequireSameGroup(source, target, -75116)
        ?? RequireSameStar(source, target, -75117)
        ?? (source.Star < UnitData.MaxStar ? null : new(DragRefusalKind.FullStars, CannotIncreaseStar, -75118));

    public override bool IsPromising(ConstCard source, ConstCard target) => CombineCard.Plain.IsPromising(source, target);

    protected override bool Merges(UnitData source, UnitData target) => false;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(CanIncreaseStar(source), CannotIncreaseStar, -75118);
        Require(CanIncreaseStar(target), CannotIncreaseStar, -75121);

        ChangeStar(
            source,
            target,
            target.Star + 1,
            GetLeaveTick(rule, player),
            UnitStateReason.IncreaseStarSrc,
            UnitStateReason.IncreaseStarTgt,
            UnitStateReasonArg2.None,
            UnitTraits.Same & ~UnitTraits.Growth
        );
    }
}
