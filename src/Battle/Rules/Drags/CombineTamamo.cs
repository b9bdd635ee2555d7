namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Tamamo merges with any other unit, into one of their average stars, and throws at others what her card says.</summary>
public sealed class CombineTamamo : MergingDrag
{
    public override CardActionType Type => CardActionType.CombineTamamo;

    public override DragRefusal? Check(UnitData source, UnitData target) => null;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineTamamo(source, rule.CurrentTick), CannotCombine, -75428);
        Require(GameRuleHelper.CanCombineTamamo(target, rule.CurrentTick), CannotCombine, -75429);

        var star = (source.Star + target.Star) / 2;
        var idCard = ChooseCard(rule, player, source, target, star);
        Merge(rule, player, source, target, idCard, star, UnitStateReason.CombineTamamoSrc);
        RunSourceAction(rule, player, source, target);
        rule.RunCombineAction(player, source, target);
        Finish(rule, player, source, target);
    }
}
