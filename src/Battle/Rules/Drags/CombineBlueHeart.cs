namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The heart goes, and the target stays what it is, with a buff: the blue heart makes it faster, the yellow one luckier.</summary>
public sealed class CombineBlueHeart(bool isYellow) : Drag
{
    public override CardActionType Type => isYellow ? CardActionType.CombineYellowHeart : CardActionType.CombineBlueHeart;

    public override DragRefusal? Check(UnitData source, UnitData target) => RequireSameStar(source, target, -75267);

    public override float? GetStrengthening(ConstCard source) => 1 + source.CombineAction.Projectile.BuffValue / 10000f;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineSetBuff(source, rule.CurrentTick), CannotCombine, -75268);
        Require(GameRuleHelper.CanCombineSetBuff(target, rule.CurrentTick), CannotCombine, -75269);

        var leaveTick = GetLeaveTick(rule, player);
        var buffTick = GameRuleHelper.GetLandingTick(target, leaveTick + UnitData.NextActiveDelay);
        Require(buffTick > 0, CannotCombine, -75269);

        var detail = isYellow ? UnitStateReasonArg2.CombineYellowHeart : UnitStateReasonArg2.CombineBlueHeart;
        Spend(source, target, leaveTick, UnitStateReason.CombineSrc, detail);
        // An action at once would take the target away just when the heart arrives.
        target.ActionBlockTick = leaveTick;
        if (source.StrigoyStarCnt > 0)
        {
            target.BeginChange().StrigoyCardKey = source.StrigoyCardKey;
            target.ActionBlockTick = buffTick;
            target.OnChangeSyncData();
            rule.SetSchedule(buffTick, target.Usn, ScheduleType.Unit, new ScheduleAddStrigoyStar { Star = source.StrigoyStarCnt });
        }

        var buff = source.ConstCard!.CombineAction.Projectile;
        rule.SetUnitBuff(target, buffTick, source.IdCard, buff.BuffType, buff.BuffValue, buff.BuffTick);
    }
}
