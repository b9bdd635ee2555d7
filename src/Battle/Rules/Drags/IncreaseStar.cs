namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>The target gains a star, and by chance a second one. Some cards do that for a unit of any stars.</summary>
public sealed class IncreaseStar : StarDrag
{
    public override CardActionType Type => CardActionType.IncreaseStar;
    public override bool RaisesStar => true;

    public override DragRefusal? Check(UnitData source, UnitData target) =>
        !source.ConstCard!.IncreaseAnyStar
            ? RequireSameStar(source, target, -75078)
                ?? (source.Star < UnitData.MaxStar ? null : new(DragRefusalKind.FullStars, CannotIncreaseStar, -75079))
        : target.Star < UnitData.MaxStar ? null
        : new(DragRefusalKind.FullStars, "별이 7인 유닛은 더 이상 올려줄 수 없음.", -75432);

    public override bool IsPromising(ConstCard source, ConstCard target) => source.Star == target.Star && source.Star < UnitData.MaxStar;

    protected override bool Merges(UnitData source, UnitData target) => false;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(CanIncreaseStar(source), CannotIncreaseStar, -75079);
        Require(CanIncreaseStar(target), CannotIncreaseStar, -75080);

        var twice = rule.GetHostRandom().Next(0, 10000) < source.ConstCard!.CombineAction.StarIncX2Bp;
        var leaveTick = GetLeaveTick(rule, player);
        ChangeStar(
            source,
            target,
            target.Star + (twice ? 2 : 1),
            leaveTick,
            twice ? UnitStateReason.IncreaseStarX2Src : UnitStateReason.IncreaseStarSrc,
            twice ? UnitStateReason.IncreaseStarX2Tgt : UnitStateReason.IncreaseStarTgt,
            GetAwakening(target, leaveTick)
        );
    }
}
