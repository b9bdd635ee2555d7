namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// The heart goes, and the target comes again and grows up by the heart's rules: by a star, or by two while it sleeps. The card says after
/// how long, and which.
/// </summary>
public sealed class CombineGreenHeart : Drag
{
    public override CardActionType Type => CardActionType.CombineGreenHeart;
    public override bool RaisesStar => true;

    public override DragRefusal? Check(UnitData source, UnitData target) =>
        RequireSameStar(source, target, -75164)
        ?? (source.Star < UnitData.MaxStar ? null : new(DragRefusalKind.FullStars, "최고 별인 상태에서는 컴바인은 불가", -75170));

    public override bool IsPromising(ConstCard source, ConstCard target) => CombineCard.Plain.IsPromising(source, target);

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombineSetBuff(source, rule.CurrentTick), CannotCombine, -75165);
        Require(GameRuleHelper.CanCombineSetBuff(target, rule.CurrentTick), CannotCombine, -75166);

        var leaveTick = GetLeaveTick(rule, player);
        Spend(source, target, leaveTick, UnitStateReason.CombineSrc, UnitStateReasonArg2.CombineGreenHeart);
        var record = target.BeginChange();
        target.Leave(leaveTick);
        target.SetNext(target.IdCard, target.Star, leaveTick + UnitData.NextActiveDelay);
        target.Carry(target, UnitTraits.Same & ~(UnitTraits.CreateTick | UnitTraits.Growth));
        var heart = source.ConstCard!;
        record.NextReplaceActionType = (int)(
            heart.ActionTypeArg02 == 0 ? ReplaceActionType.GrowUp : ReplaceActionType.SuperGrowUpUnitInactiveUntil
        );
        record.NextReplaceActionArg = heart.ActionTypeArg;
        StrigoyStars.Join(source, target);
        target.SetReason(UnitStateReason.ReplaceGrowUp, source.CellIndex, UnitStateReasonArg2.CombineGreenHeart);
        target.OnChangeSyncData();
    }
}
