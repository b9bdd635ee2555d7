namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Chance decides whether the target gains stars or loses some. The card's four arguments weigh the changes.</summary>
public sealed class CombineChangeStarTeddy : StarDrag
{
    /// <summary>In the order of the weights.</summary>
    private static readonly (int Stars, UnitStateReason Reason)[] TeddyChanges =
    [
        (2, UnitStateReason.IncreaseStarTeddyTgtX2),
        (1, UnitStateReason.IncreaseStarTeddyTgtX1),
        (-1, UnitStateReason.DecreaseStarTeddyTgtX1),
        (-2, UnitStateReason.DecreaseStarTeddyTgtX2),
    ];

    public override CardActionType Type => CardActionType.ChangeStarTeddy;

    public override DragRefusal? Check(UnitData source, UnitData target) => null;

    /// <summary>A star is about a quarter.</summary>
    public override float? GetStrengthening(ConstCard source)
    {
        var weights = source.ActionTypeArg + source.ActionTypeArg02 + source.ActionTypeArg03 + source.ActionTypeArg04;
        return weights == 0
            ? 1
            : 1
                + (
                    0.5f * source.ActionTypeArg
                    + 0.25f * source.ActionTypeArg02
                    - 0.25f * source.ActionTypeArg03
                    - 0.5f * source.ActionTypeArg04
                ) / weights;
    }

    protected override bool Merges(UnitData source, UnitData target) => source.IdCard == target.IdCard && source.Star == target.Star;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineChangeStarTeddy(source, rule.CurrentTick), CannotCombine, -75460);
        Require(GameRuleHelper.CanCombineChangeStarTeddy(target, rule.CurrentTick), CannotCombine, -75461);

        var card = source.ConstCard!;
        var choice = GameRuleHelper.GetWeightRandom(
            rule.GetHostRandom(),
            [card.ActionTypeArg, card.ActionTypeArg02, card.ActionTypeArg03, card.ActionTypeArg04]
        );
        if (choice < 0)
            throw new LogicException($"[CombineChangeStarTeddy] 발생할 수 없는 선택 - idx:{choice}", -75462);

        var (stars, reason) = TeddyChanges[choice];
        var leaveTick = GetLeaveTick(rule, player);
        var star = Math.Max(1, target.Star + stars);
        ChangeStar(source, target, star, leaveTick, UnitStateReason.ChangeStarTeddySrc, reason, GetAwakening(target, leaveTick));
    }
}
