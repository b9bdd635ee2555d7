namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Kubaba takes the place of a unit of other stars, and faces the way that she came.</summary>
public sealed class CombineKubaba : MergingDrag
{
    public override CardActionType Type => CardActionType.CombineKubaba;

    public override DragRefusal? Check(UnitData source, UnitData target) => RequireSameGroup(source, target, -75147);

    protected override bool Merges(UnitData source, UnitData target) => source.Star == target.Star;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineKubaba(source, target, rule.CurrentTick), CannotCombine, -75149);

        var direction = GetUniquePropertyOnKubabaCombine(source, target, rule.GetHostRandom());
        var star = GetMeanStar(source, target);
        Merge(rule, player, source, target, source.IdCard, star, UnitStateReason.CombineTamamoSrc, direction);
        RunSourceAction(rule, player, source, target);
        if (target.ConstCard!.HasCombineAction)
            rule.CombineAction(player.IdUser, source, target, target.NextActiveTick);
        Finish(rule, player, source, target);
    }

    /// <summary>The direction of the way; by chance if it is a slanted one.</summary>
    public static int GetUniquePropertyOnKubabaCombine(UnitData srcUnit, UnitData tgtUnit, ManagedRandom random)
    {
        var (srcX, srcY) = BoardData.CellIndexToXyIndex(srcUnit.CellIndex);
        var (tgtX, tgtY) = BoardData.CellIndexToXyIndex(tgtUnit.CellIndex);
        var (dx, dy) = (tgtX - srcX, tgtY - srcY);
        var horizontal = dy == 0 || dx != 0 && random.Next(0, Math.Abs(dx) + Math.Abs(dy)) < Math.Abs(dx);
        if (horizontal)
            return (int)(dx < 1 ? Direction.Left : Direction.Right);

        return (int)(dy < 1 ? Direction.Up : Direction.Down);
    }
}
