namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>A purple heart merges with any unit, into one of their average stars.</summary>
public sealed class CombineMeanCard : MergingDrag
{
    public override CardActionType Type => CardActionType.CombineMean;

    public override DragRefusal? Check(UnitData source, UnitData target) => null;

    /// <summary>Carefully: halves go down.</summary>
    public override int GetNewStar(ConstCard source, ConstCard target) => (source.Star + target.Star) / 2;

    public override bool IsPromising(ConstCard source, ConstCard target) => true;

    protected override bool Merges(UnitData source, UnitData target) => false;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineMean(source, rule.CurrentTick), CannotCombine, -75130);
        Require(GameRuleHelper.CanCombineMean(target, rule.CurrentTick), CannotCombine, -75131);

        var star = GetMeanStar(source, target);
        var detail = UnitStateReasonArg2.None;
        if (
            star < UnitData.MaxStar
            && source.IdCard == target.IdCard
            && source.GetRuneValue(RuneBuffKey.rune_sp_combine_star_up_rate) is >= 1 and var rate
            && rule.GetHostRandom().Next(0, 10000) < rate
        )
        {
            star++;
            detail = UnitStateReasonArg2.CombineMeanExtraStarUp;
        }

        Merge(rule, player, source, target, ChooseCard(rule, player, source, target, star), star, detail: detail);
        rule.RunCombineAction(player, source, target);
        RunSourceAction(rule, player, source, target); // for the new unit, which may wait for the target's action
        Finish(rule, player, source, target);
    }
}
