namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>The plain merge, which most cards fall back on: equal stars give one star more.</summary>
public sealed class CombineCard : MergingDrag
{
    public static readonly CombineCard Plain = new();

    private CombineCard() { }

    public override CardActionType Type => CardActionType.Combine;
    public override bool RaisesStar => true;

    public override DragRefusal? Check(UnitData source, UnitData target) =>
        RequireSameGroup(source, target, -75012)
        ?? RequireSameStar(source, target, -75013)
        ?? (GameRuleHelper.CanMerge(source, target) ? null : new(DragRefusalKind.FullStars, CannotCombine, -75014));

    /// <summary>Equal stars of one group.</summary>
    public override bool IsPromising(ConstCard source, ConstCard target) =>
        source.Star == target.Star
        && source.Star < UnitData.MaxStar
        && (source.CombineGroup == 0 || source.CombineGroup == target.CombineGroup);

    protected override bool Merges(UnitData source, UnitData target) => true;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        Require(GameRuleHelper.CanCombine(source, target, rule.CurrentTick), CannotCombine, -75014);

        var star = Math.Min(UnitData.MaxStar, target.Star + 1);
        Merge(rule, player, source, target, ChooseCard(rule, player, source, target, star), star);
        var headShot = TryHeadShot(rule, player, target);
        SummonByRune(rule, player, source, target);
        // At full stars there is none to give away.
        if (!headShot)
            rule.RunCombineAction(player, source, target, givesStar: target.Star < UnitData.MaxStar);
        RunSourceAction(rule, player, source, target);
        Finish(rule, player, source, target);
    }

    /// <summary>A rune may kill a unit of the opponent in place of the action of the target's card.</summary>
    private static bool TryHeadShot(BaseGameRule rule, PlayerData player, UnitData target)
    {
        if (
            rule.RuleType.IsCoopType()
            || target.GetRuneValue(RuneBuffKey.rune_sp_headshot) is not (> 0 and var rate)
            || rule.GetHostRandom().Next(0, 10000) >= rate
        )
            return false;

        var card = target.ConstCard!;
        if (card.HasCombineAction)
        {
            target.WaitForCombineAction();
            target.OnChangeSyncData();
        }

        var action = card.CombineAction;
        rule.RuneHeadShot(
            player.IdUser,
            target,
            action.TargetSelectType,
            action.Projectile.IdProj,
            action.ProjShotDelay,
            action.ProjDuration
        );
        return true;
    }

    /// <summary>A rune brings one more unit of a card that is merged with its like.</summary>
    private static void SummonByRune(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        if (
            source.IdCard == target.IdCard
            && target.GetRuneValue(RuneBuffKey.rune_sp_aurora_summon_self_rate) is > 0 and var rate
            && rule.GetHostRandom().Next(0, 10000) < rate
        )
            rule.CallUnits(
                player,
                target.ExpireTick + BaseGameRule.CalledDelay,
                1,
                GetMeanStar(source, target),
                target.IdCard,
                target.IdCard
            );
    }
}
