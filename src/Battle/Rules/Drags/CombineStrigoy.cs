namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Strigoy drinks as many stars as it has itself, and leaves them as strength.</summary>
public sealed class CombineStrigoy : Drag
{
    public override CardActionType Type => CardActionType.CombineStrigoy;

    public override DragRefusal? Check(UnitData source, UnitData target) =>
        source.IdCard == target.IdCard && source.Star == target.Star ? new(DragRefusalKind.FullStars, CannotCombine, -75452)
        : StrigoyStars.IsFull(source, target) ? new(DragRefusalKind.NoEffect, CannotCombine, -75451)
        : null;

    public override float? GetStrengthening(ConstCard source) => 1 + source.Star * source.ActionTypeArg / 10000f;

    protected override bool Merges(UnitData source, UnitData target) =>
        source.IdCard == target.IdCard && source.Star == target.Star && source.Star < UnitData.MaxStar;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineStrigoy(source, rule.CurrentTick), CannotCombine, -75450);
        Require(GameRuleHelper.CanCombineStrigoy(target, rule.CurrentTick), CannotCombine, -75451);

        var leaveTick = GetLeaveTick(rule, player);
        var star = source.Star == target.Star ? target.Star : Math.Max(0, target.Star - source.Star);
        Spend(source, target, leaveTick, UnitStateReason.CombineStrigoySrc);
        target.BeginChange();
        if (star == 0)
        {
            target.Retire(leaveTick);
        }
        else
        {
            target.Leave(leaveTick);
            target.SetNext(target.IdCard, star, leaveTick + GameData.StepTick);
            target.Carry(target, UnitTraits.Same);
            StrigoyStars.Drink(source, target);
        }

        target.SetReason(UnitStateReason.RemoveStar);
        target.OnChangeSyncData();
        if (star < target.Star)
            rule.UnitExpireActionOnDecreaseStar(player, target, leaveTick, target.Star - star);
    }
}
